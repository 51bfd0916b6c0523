/*
 * Plays cut scenes by changing the scene's id on an entity, as a server would, and watches the
 * camera, the HUD and the connection. The time scale is zero meanwhile, since the match is held,
 * so a scene has to advance by frames alone. Id 0 ends a scene, and the HUD and camera must then
 * be left in a definite state.
 */
#include "Game/Client/Engine/Fight/CutScenes/CutSceneManagerView.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Collectors.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

namespace Game::Client::Engine::Fight::CutScenes {

using Common::Protocol::SetMatchStateC2S;
using Common::Protocol::SetMatchStateS2C;
using Common::Protocol::StatusCode;

/// The own player before a collector, and a match that the server holds for a scene. The test is the server.
class CutScenesTest : public UI::HudStage {
protected:
    CutScenesTest() {
        const auto match = Services.Create<Client::Fight::Contexts::MatchContext>();
        match->Initialize();
        Services.Bind<Client::Fight::Contexts::MatchContext>().ToObject(match);
        AddPlayer(1, 1, 6101, {});
        Entities().Create<Client::Fight::Actors::InteractiveObjects::Collector>([](auto& made) {
            made.SetCollectorInfoId(1);
            made.SetPosition({4, 0});
        });
        // Time has to pass while the scale is still 1; the manager of the scenes and the
        // standstill come afterwards.
        PassGameTime(0.5);
        Scenes = &Entities().Create<Client::Fight::CutScene::CutSceneManager>();
        Kit::Time::SetScale(0);
    }
    // The scale is shared by the whole process, so it is put back for the next test.
    ~CutScenesTest() override { Kit::Time::SetScale(1); }

    void Play(int scene) {
        Scenes->SetCutSceneId(scene);
        // The tick lets the fight take in the new id; Watch then runs frames without ticks.
        Tick();
    }
    void Watch(double seconds) {
        // Rounding keeps the count exact where a division falls just short: 0.9 seconds make 18
        // frames.
        for (auto frames = std::lround(seconds / 0.05); frames > 0; --frames) Frame(0.05f);
    }

    Client::Fight::CutScene::CutSceneManager* Scenes;
};

TEST_F(CutScenesTest, TheCameraGoesToTheCollectorWhileTheMatchStandsStill) {
    auto& camera = *Domain().Get<GameCamera>();
    camera.SetPosition({});
    Play(1);
    Watch(1); // half a second to read, and half of the way's time
    // At half the time the camera has gone 1 of 4 units, a quarter: it sets off slowly, as 0.5
    // squared would have it.
    EXPECT_NEAR(camera.Position().X, 1, 1e-3f);
    Play(0);
    EXPECT_EQ(camera.Position().X, 4) << "a way that is cut short ends where it leads";
}

TEST_F(CutScenesTest, TheHudHasItsPartsBackAfterAScene) {
    using Client::Fight::UI::MainHUD::MainHudPartsEnum;
    Screens->CanOpen = true;
    Begin<Client::Fight::GameModes::BattleForVudovazGameMode>(UI::GameModeCode::BattleForVudovaz);
    // Set once more after Begin, so that the scene plays over a match that stands still.
    Kit::Time::SetScale(0);
    const auto hud = Domain().Get<GameView>()->OpenHud();
    // The mask is kept from before the scene, since exactly this one must return, whatever the
    // mode shows.
    const auto usual = hud->MainHudPartsVisibility();
    Play(2);
    Watch(0.2);
    EXPECT_EQ(hud->MainHudPartsVisibility(), static_cast<int>(MainHudPartsEnum::Perk1));
    Play(0);
    EXPECT_EQ(hud->MainHudPartsVisibility(), usual);
}

TEST_F(CutScenesTest, WithoutAStoryTheMatchIsAskedToGoOnUntilItDoes) {
    const auto server = Core::As<ClientSide::Ether::TestConnection>(
        Services.Resolve<ClientSide::Ether::IConnectionAdapter>());
    // The reply reaches the client only through the dispatcher, which is run by hand here so that
    // it has acted before the next frame.
    const auto answer = [&](StatusCode status) {
        SetMatchStateS2C reply;
        reply.Status = status;
        server->Reply<SetMatchStateC2S>(reply);
        Core::As<Core::Client::TestDispatcher>(Services.Resolve<Core::Client::IUIDispatcher>())->Run();
    };
    Play(5);
    Watch(3);
    ASSERT_EQ(server->Count<SetMatchStateC2S>(), 1) << "one at a time";
    EXPECT_FALSE(server->Last<SetMatchStateC2S>()->IsPause);
    // After each refusal there is no new request at 0.9 seconds but there is one at 1.1, so the
    // wait is about a second. The two rounds bring the count from 1 to 3.
    for (int requests = 1; requests < 3; ++requests) {
        answer(StatusCode::NotAllowed);
        Watch(0.9);
        EXPECT_EQ(server->Count<SetMatchStateC2S>(), requests);
        Watch(0.2);
        EXPECT_EQ(server->Count<SetMatchStateC2S>(), requests + 1);
    }
    answer(StatusCode::Ok);
    // The match goes on as the server agreed, and three more seconds add no request.
    Kit::Time::SetScale(1);
    Watch(3);
    EXPECT_EQ(server->Count<SetMatchStateC2S>(), 3);
}

} // namespace Game::Client::Engine::Fight::CutScenes
