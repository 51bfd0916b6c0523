#include "Game/Client/Engine/Fight/MatchView/GameView.h"
#include "Game/Client/Fight/Actors/Enemies/Enemies.h"
#include "Game/Client/Fight/Actors/Obstacle.h"
#include "Game/Client/Fight/Arena.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Collectors.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Grave.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Pickup.h"
#include "tests/Game/Client/Engine/Fight/PlayersStage.h"

namespace Game::Client::Engine::Fight::MatchView {

using namespace Client::Fight::Actors;
using namespace Client::Fight::Actors::InteractiveObjects;
using Common::Base::Vector2;
using Common::Protocol::SyncOptimizations::SyncedKinematicsPv;

/// What a player sees in the yard. The picture lies in the folder of the build, for who wants to look.
class MatchPictureTest : public PlayersStage {
protected:
    MatchPictureTest() : PlayersStage(true) {}

    template <class T> T& Put(Vector2 at, auto fill) {
        return Entities().Create<T>([&](T& made) {
            fill(made);
            made.SetPosition(at);
        });
    }
};

TEST_F(MatchPictureTest, TheYard) {
    Entities().Create<Game::Client::Fight::Arena>();
    for (const float x : {-3.6f, 3.6f})
        Put<Obstacle>({x, 2}, [](auto& made) {
            made.SetObstacleDefId(1);
            made.SetScale({1, 1});
        });
    Put<Obstacle>({-1, 2.9f}, [](auto& made) {
        made.SetObstacleDefId(2);
        made.SetScale({1, 1});
    });
    Put<Collector>({2.4f, 0.8f}, [](auto& made) { made.SetCollectorInfoId(1); });
    Put<Grave>({0.9f, 1.5f}, [](auto& made) {
        made.SetGraveDefId(5001);
        made.SetResourceAmount(7);
    });
    for (int i = 0; i < 8; ++i)
        Put<Pickup>({0.6f + 0.3f * static_cast<float>(i % 4), -2.2f + 0.25f * static_cast<float>(i / 4)},
                    [&](auto& made) { made.SetPickupDefId(i == 0 ? 6 : i == 1 ? 10 : 1); });
    AddPlayer(1, 1, 6101, {-1, -0.9f});
    AddPlayer(2, 1, 6111, {-3.2f, -1.4f});
    AddPlayer(3, 2, 6102, {1.6f, -0.9f}).SetHealth(40);
    AddPlayer(4, 2, 6112, {4.2f, -1.3f}).SetHealth(10);
    for (int i = 0; i < 3; ++i)
        Entities().Create<Enemies::Enemy>([&](auto& made) {
            made.SetEnemyDescriptor({SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources::Wave, i == 2 ? 2 : 1, 1 + i % 2, 0});
            made.SetHealth(20);
            made.SetSyncedKinematicsPv(SyncedKinematicsPv::FromVectors({-4.6f + 1.6f * static_cast<float>(i), 0.4f}, {}));
        });
    PassGameTime(1.5);
    SavePicture("battle.png");
    EXPECT_EQ(Domain().All<PlayerView>().size(), 4u);
    for (const auto view : Domain().All<PlayerView>()) EXPECT_TRUE(view->IsEnabled());
    std::string missing;
    for (const auto& id : Resources->Missing) missing += id + " ";
    EXPECT_EQ(missing, "");
}

} // namespace Game::Client::Engine::Fight::MatchView
