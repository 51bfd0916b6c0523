#include "Core/Client/Engine/UI/UIManager.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDMessageViewModels.h"
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDVignetteViewModel.h"
#include "Game/Client/Fight/Arena.h"
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"
#include "Kit/Assets/Assets.h"
#include "Kit/Input/Input.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

#include <fstream>
#include <nlohmann/json.hpp>

namespace Code {

using namespace Game::Client;
using namespace Game::Client::Engine::Fight::UI;
using namespace Game::Common::Definitions::Models::GameModes;
using Engine::Fight::UI::MainHUD::MainHUDViewModel;
using Game::Client::Fight::GameEvents::MainHUD::GameEventMainHUDMessage;
using Game::Common::Base::Vector2;
using Game::Common::Fight::Input::InputManagerEntity;

/// A match under its HUD, played by fingers. Pictures lie below build/hud/.
class MatchScreenTest : public HudStage {
protected:
    MatchScreenTest() : HudStage(true) {
        const auto texts = nlohmann::json::parse(std::ifstream("content/locale/English.json"));
        for (const auto& [key, text] : texts.items())
            Localizer->Texts[key] = text.get<std::string>();
        OwnServices.Bind<Core::Client::UI::IUIManager>().To<Core::Client::Engine::UI::UIManager>().Single();
        OwnServices.Run();
        Scene->SetServices(&OwnServices);
        Kit::Scene::SetProgramServices(&OwnServices);
        Kit::Assets::Find<Kit::ObjectTemplate>("common/canvas")->Root().Copy();
        Manager = Core::As<Core::Client::Engine::UI::UIManager>(OwnServices.Resolve<Core::Client::UI::IUIManager>());
        Manager->SetTemplateFinder([this](std::string_view id) {
            return Core::Ref<const Kit::ObjectTemplate>(
                Resources->PickFromCache<Kit::ObjectTemplate>(std::string(id)));
        });
    }
    ~MatchScreenTest() override {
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
            SetScore(*Players.back(), 3 * id);
        }
        Skip(1);
        Hud = Manager->ShowView<MainHUDViewModel>();
        if (Hud) Hud->SetIsVisible(true);
        SetTimeLeft(mode, 95);
        Skip(0.5);
        return mode;
    }
    /// Ticks, and one long frame at their end: pictures take time.
    void Skip(float seconds) {
        for (auto ticks = std::lround(seconds / 0.05f); ticks > 0; --ticks) {
            Clock->SetGameTick(Clock->GameTick() + 1);
            Tick();
        }
        Frame(seconds);
    }
    void Save(std::string_view name) { SavePicture(fmt::format("hud/{}.png", name)); }

    Core::Container OwnServices{&Services}; // where screens can be shown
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

TEST_F(MatchScreenTest, AFlagMatchAndItsBanners) {
    FlagCaptureConfig config;
    config.OneMurbleTimingMs = {3000, 2000, 1000};
    auto& mode = Start<FlagCaptureGameMode>(GameModeCode::FlagCapture, config);
    mode.GameModeLogic()->SetFlagSpeedStage(2);
    mode.GameModeLogic()->SetFlagOwner(*Players[3]);
    const auto banners = Manager->ShowView<Engine::Fight::UI::MainHUD::MainHUDMessageContainerViewModel>();
    ASSERT_TRUE(banners);
    Skip(0.3);
    Domain().Get<Game::Client::Fight::ActivityTracker>()->PlayerDead().Call(
        {.Victim = *Players[1]->Profile(), .Killer = *Players[2]->Profile()});
    Core::Client::GameEventSystem::Publish(GameEventMainHUDMessage::FlagCapture_OtherGrabbedTheFlag(
        "Player 4", PlayerDescriptor::FromSkinId(6112), {}));
    SetTimeLeft(mode, 9.9);
    Skip(1.2);
    Save("flag");
    Core::Client::GameEventSystem::Publish(GameEventMainHUDMessage::FlagCapture_BonusValue(3));
    Skip(1);
    Save("bonus");
    EXPECT_FALSE(Log.Contains("Error")) << Log.Lines().back();
}

TEST_F(MatchScreenTest, TeamsHaveTheirScores) {
    CoopHotSpotConfig config;
    config.TargetScore = 12;
    Start<CoopHotSpotGameMode>(GameModeCode::CoopHotSpot, config);
    Save("hotspot");
    Manager->ResetLayers();
    Match->SetCore({Fight, &Fight->Core});
    Room->GameMode = GameModeCode::CoopLama;
    ASSERT_TRUE(Hud = Manager->ShowView<MainHUDViewModel>());
    Hud->SetIsVisible(true);
    Skip(0.5);
    Save("lama");
    EXPECT_FALSE(Log.Contains("Error")) << Log.Lines().back();
}

TEST_F(MatchScreenTest, MouseAndKeys) {
    Platform->Scheme = App::InputScheme::MouseAndKeyboard;
    BattleForMurbleConfig config;
    auto& mode = Start<BattleForVudovazGameMode>(GameModeCode::BattleForVudovaz, config);
    ASSERT_TRUE(Hud);
    using Game::Client::Fight::StatusEffectsSystem::StatusEffects::InkStatusEffect;
    Players[0]->StatusEffectHolder()->StatusEffects()->Add(InkStatusEffect().StatusEffectType(),
                                                           Entities().Create<InkStatusEffect>());
    mode.GameModeLogic()->SetIsFinalTimerStarted(true);
    mode.GameModeLogic()->SetLeader(*Players[3]);
    SetTimeLeft(mode, 12.9);
    const auto vignette = Manager->ShowView<Engine::Fight::UI::MainHUD::MainHUDVignetteViewModel>();
    ASSERT_TRUE(vignette);
    Skip(1.5);
    Players[0]->SetHealth(10);
    Players[0]->ImpactHealthReceived().Call(true);
    Skip(0.1);
    Save("keys");
    Kit::Input::SetKey('w', true);
    Skip(0.1);
    EXPECT_EQ(Match->GetCurrentInput()->WalkAxis(), Vector2(0, 1));
    EXPECT_FALSE(Log.Contains("Error")) << Log.Lines().back();
}

} // namespace Code
