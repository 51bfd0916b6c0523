/*
 * Sets up a four-player match with its HUD on screen, as a base for tests that look at it. The
 * constructor adds a second container with a real UI manager on top of the stage's services and
 * makes the canvas. Start then begins a mode, adds the players and opens the HUD, and Skip moves
 * game ticks and frames on.
 */
#pragma once

#include "Core/Client/Engine/UI/UIManager.h"
#include "Game/Client/Fight/Arena.h"
#include "Kit/Assets/Assets.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

#include <fstream>
#include <nlohmann/json.hpp>

namespace Code {

using namespace Game::Client;
using namespace Game::Client::Engine::Fight::UI;
using Engine::Fight::UI::MainHUD::MainHUDViewModel;
using Game::Common::Base::Vector2;

/// A match under its HUD, with four players.
class MatchScreen : public HudStage {
protected:
    MatchScreen() : HudStage(true) {
        const auto texts = nlohmann::json::parse(std::ifstream("content/locale/English.json"));
        for (const auto& [key, text] : texts.items()) Localizer->Texts[key] = text.get<std::string>();
        OwnServices.Bind<Core::Client::UI::IUIManager>().To<Core::Client::Engine::UI::UIManager>().Single();
        OwnServices.Run();
        Scene->SetServices(&OwnServices);
        Kit::Scene::SetProgramServices(&OwnServices);
        // Copied once the program services are set and before the UI manager is resolved, so that
        // each finds what came before it.
        Kit::Assets::Find<Kit::ObjectTemplate>("common/canvas")->Root().Copy();
        Manager = Core::As<Core::Client::Engine::UI::UIManager>(
            OwnServices.Resolve<Core::Client::UI::IUIManager>());
        Manager->SetTemplateFinder([this](std::string_view id) {
            return Core::Ref<const Kit::ObjectTemplate>(
                Resources->PickFromCache<Kit::ObjectTemplate>(std::string(id)));
        });
    }
    ~MatchScreen() override {
        // Screens close while their services still exist. The scene then gets the stage's
        // container back, since OwnServices is destroyed before the base class.
        Manager->ResetLayers();
        Kit::Scene::SetProgramServices(nullptr);
        Scene->SetServices(&Services);
    }

    template <class Mode, class Config> Mode& Start(GameModeCode code, Config config) {
        Entities().template Create<Game::Client::Fight::Arena>();
        auto& mode = Begin<Mode>(code, std::move(config));
        const int skins[] = {6101, 6111, 6102, 6112};
        const Vector2 places[] = {{-1, -0.9f}, {-3.2f, -1.4f}, {1.6f, -0.9f}, {14, 2}};
        for (uint8_t id = 1; id <= 4; ++id) {
            Players.push_back(&AddPlayer(id, id, skins[id - 1], places[id - 1]));
            // Gives the players 3, 6, 9 and 12 points, so no two are level and the ranking is
            // clear.
            SetScore(*Players.back(), 3 * id);
        }
        Skip(1);
        Hud = Manager->ShowView<MainHUDViewModel>();
        if (Hud) Hud->SetIsVisible(true);
        // Set after the first second has been skipped; the half second below still runs, so the
        // HUD has had time to take it up.
        SetTimeLeft(mode, 95);
        Skip(0.5);
        return mode;
    }
    /// Ticks, and one long frame at their end: pictures take time.
    void Skip(float seconds) {
        // A tick is 0.05 s, so Skip(1) makes 20 ticks and Skip(0.5) makes 10. The clock moves on
        // before each Tick, which therefore sees the new number.
        for (auto ticks = std::lround(seconds / 0.05f); ticks > 0; --ticks) {
            Clock->SetGameTick(Clock->GameTick() + 1);
            Tick();
        }
        Frame(seconds);
    }

    // Returns the line itself, so a test that expects "" prints the error when it fails.
    std::string FirstError() const {
        for (const auto& line : Log.Lines())
            if (line.starts_with("Error")) return line;
        return "";
    }

    // Declared before Hud and Manager and therefore destroyed after them.
    Core::Container OwnServices{&Services}; // where screens can be shown
    std::vector<Player*> Players;
    Core::Ref<Game::Client::Fight::UI::MainHUD::MainHUDModel> Hud;
    Core::Ref<Core::Client::Engine::UI::UIManager> Manager;
};

} // namespace Code
