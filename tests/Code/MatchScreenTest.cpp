#include "Core/Client/Engine/UI/UIManager.h"
#include "Game/Client/Fight/Arena.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"
#include "Kit/Input/Input.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

#include <fstream>
#include <nlohmann/json.hpp>

namespace Code {

using namespace Game::Client;
using namespace Game::Client::Engine::Fight::UI;
using namespace Game::Common::Definitions::Models::GameModes;
using Engine::Fight::UI::MainHUD::MainHUDViewModel;
using Game::Common::Base::Vector2;
using Game::Common::Fight::Input::InputManagerEntity;

/// A match under its HUD, played by fingers. Pictures lie below build/hud/.
class MatchScreenTest : public HudStage {
protected:
    MatchScreenTest() : HudStage(true) {
        const auto texts = nlohmann::json::parse(std::ifstream("content/locale/English.json"));
        for (const auto& [key, text] : texts.items())
            Localizer->Texts[key] = text.get<std::string>();
        Services.Bind<Core::Client::UI::IUIManager>().To<Core::Client::Engine::UI::UIManager>().Single();
        Kit::Scene::SetProgramServices(&Services);
        Kit::Scene::Load("Main");
        Kit::Scene::SetActive(Scene);
        Manager = Core::As<Core::Client::Engine::UI::UIManager>(Services.Resolve<Core::Client::UI::IUIManager>());
        Manager->SetTemplateFinder([this](std::string_view id) {
            return Core::Ref<const Kit::ObjectTemplate>(
                Resources->PickFromCache<Kit::ObjectTemplate>(std::string(id)));
        });
    }
    ~MatchScreenTest() override {
        Manager->ResetLayers();
        Kit::Scene::SetProgramServices(nullptr);
    }

    template <class Mode, class Config> Mode& Start(GameModeCode code, Config config) {
        Entities().template Create<Game::Client::Fight::Arena>();
        auto& mode = Begin<Mode>(code, std::move(config));
        const int skins[] = {6101, 6111, 6102, 6112};
        const Vector2 places[] = {{-1, -0.9f}, {-3.2f, -1.4f}, {1.6f, -0.9f}, {14, 2}};
        for (uint8_t id = 1; id <= 4; ++id) {
            Players.push_back(&AddPlayer(id, id, skins[id - 1], places[id - 1]));
            SetScore(*Players.back(), 3 * id);
        }
        PassGameTime(1);
        Hud = Manager->ShowView<MainHUDViewModel>();
        if (Hud) Hud->SetIsVisible(true);
        SetTimeLeft(mode, 95);
        PassGameTime(0.5);
        return mode;
    }
    void Save(std::string_view name) { SavePicture(fmt::format("hud/{}.png", name)); }

    std::vector<Player*> Players;
    Core::Ref<Game::Client::Fight::UI::MainHUD::MainHUDModel> Hud;
    Core::Ref<Core::Client::Engine::UI::UIManager> Manager;
};

TEST_F(MatchScreenTest, ThumbsPlay) {
    BattleForMurbleConfig config;
    config.VudovazToCollect = 25;
    Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, config);
    ASSERT_TRUE(Hud);
    const_cast<Game::Common::Definitions::Models::Inventory::WeaponDef&>(*Match->GetCurrentPlayerMainWeapon()->WeaponDef())
        .AimingType = Game::Common::Definitions::Enums::AimingType::InSectorRelease;
    using enum Kit::PointerPhase;
    Kit::Input::Touch(0, {150, 150}, Began);
    Kit::Input::Touch(1, {1130, 150}, Began);
    Frame(0.05f);
    Kit::Input::Touch(0, {220, 190}, Moved);
    Kit::Input::Touch(1, {1200, 150}, Moved);
    Frame(0.05f);
    const auto input = Match->GetCurrentInput();
    EXPECT_GT(input->WalkAxis().x, 0.3f);
    EXPECT_EQ(input->AttackAxisState(), Game::Common::Fight::Input::InputAxisState::GoodAiming);
    EXPECT_NEAR(input->AttackAxis().x, 1, 0.01);
    Save("touch");
    Kit::Input::Touch(0, {220, 190}, Ended);
    Kit::Input::Touch(1, {1200, 150}, Ended);
    Frame(0.05f);
    EXPECT_EQ(input->AttackAxisState(), Game::Common::Fight::Input::InputAxisState::ManualShoot);
    EXPECT_EQ(input->WalkAxis(), Vector2());
    EXPECT_FALSE(Log.Contains("Error")) << Log.Lines().back();
}

} // namespace Code
