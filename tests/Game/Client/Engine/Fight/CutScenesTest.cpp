#include "Game/Client/Engine/Fight/CutScenes/CutSceneManagerView.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Collectors.h"
#include "tests/Game/Client/Engine/Fight/UI/HudStage.h"

namespace Game::Client::Engine::Fight::CutScenes {

class CutScenesTest : public UI::HudStage {
protected:
    ~CutScenesTest() override { Kit::Time::SetScale(1); }
};

TEST_F(CutScenesTest, TheCameraGoesToTheCollectorWhileTheMatchStandsStill) {
    using Client::Fight::Actors::InteractiveObjects::Collector;
    AddPlayer(1, 1, 6101, {});
    Entities().Create<Collector>([](Collector& made) {
        made.SetCollectorInfoId(1);
        made.SetPosition({4, 0});
    });
    PassGameTime(0.5);
    auto& scenes = Entities().Create<Client::Fight::CutScene::CutSceneManager>();
    auto& camera = *Domain().Get<GameCamera>();
    camera.SetPosition({});
    Kit::Time::SetScale(0);
    scenes.SetCutSceneId(1);
    Tick();
    for (int i = 0; i < 20; ++i) Frame(0.05f); // half a second to read, and half of the way's time
    EXPECT_NEAR(camera.Position().X, 1, 1e-3f);
    scenes.SetCutSceneId(0);
    Tick();
    EXPECT_EQ(camera.Position().X, 4) << "a way that is cut short ends where it leads";
}

} // namespace Game::Client::Engine::Fight::CutScenes
