/*
 * Sets up two crowded scenes, lets them run for a moment, saves a picture of each and checks that
 * the expected views exist and that no resource was missing. The first shows a fight with
 * obstacles, pickups, players and enemies; the second shows objects on the ground and those that
 * wait for an activator. Things are created through the model, and the views follow from that.
 * Nothing compares the pictures themselves: the tests fail on counts, on disabled player views and
 * on missing resources.
 */
#include "Game/Client/Engine/Fight/Activatables/ActivatableObjectView.h"
#include "Game/Client/Engine/Fight/MatchView/GameView.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/AreaViews.h"
#include "Game/Client/Engine/Fight/MatchView/InteractiveObjects/CollectorViews.h"
#include "Game/Client/Fight/Actors/Activatables/Activator/Activators.h"
#include "Game/Client/Fight/Actors/Enemies/Enemies.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Collectors.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Grave.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/PerkObjects.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Pickup.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Traps.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Wall.h"
#include "Game/Client/Fight/Actors/Obstacle.h"
#include "Game/Client/Fight/Arena.h"
#include "Game/Client/Fight/Pipes/Pipes.h"
#include "tests/Game/Client/Engine/Fight/PlayersStage.h"

namespace Game::Client::Engine::Fight::MatchView {

using namespace Client::Fight::Actors;
using namespace Client::Fight::Actors::InteractiveObjects;
using namespace MatchView::InteractiveObjects;
using Common::Protocol::SyncOptimizations::SyncedKinematicsPv;

/// What a player sees in the yard. The picture lies in the folder of the build, for who wants to look.
class MatchPictureTest : public PlayersStage {
protected:
    MatchPictureTest() : PlayersStage(true) {}

    // The fill runs inside the creation and the position is set after it, so a position set by the
    // fill would be overwritten. The reference returned lets a caller go on with the object, for
    // example to start its timer.
    template <class T> T& Put(Common::Base::Vector2 at, auto fill) {
        return Entities().Create<T>([&](T& made) {
            fill(made);
            made.SetPosition(at);
        });
    }
    // Joins the missing names and compares the text with an empty one, so that a failure lists
    // them instead of giving a mere number.
    void ExpectAllResources() {
        std::string missing;
        for (const auto& id : Resources->Missing) missing += id + " ";
        EXPECT_EQ(missing, "");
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
    // Two rows of four: i = 5 is in column 1 of row 1, at x = 0.6 + 0.3 = 0.9 and y = -2.2 + 0.25
    // = -1.95. The division must stay one of integers, or the rows would become a slope.
    for (int i = 0; i < 8; ++i)
        Put<Pickup>({0.6f + 0.3f * static_cast<float>(i % 4), -2.2f + 0.25f * static_cast<float>(i / 4)},
                    [&](auto& made) {
                        // The first pickup is of definition 6, the second of 10 and the other six
                        // of 1.
                        made.SetPickupDefId(i == 0 ? 6 : i == 1 ? 10 : 1);
                    });
    AddPlayer(1, 1, 6101, {-1, -0.9f});
    AddPlayer(2, 1, 6111, {-3.2f, -1.4f});
    // The last two players get lower health than they came with, so the picture holds bars of
    // different length.
    AddPlayer(3, 2, 6102, {1.6f, -0.9f}).SetHealth(40);
    AddPlayer(4, 2, 6112, {4.2f, -1.3f}).SetHealth(10);
    for (int i = 0; i < 3; ++i)
        Entities().Create<Enemies::Enemy>([&](auto& made) {
            // The last two numbers before the 0 are 1 and 1, then 1 and 2, then 2 and 1, so no two
            // of the three enemies are alike.
            made.SetEnemyDescriptor({SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources::Wave,
                                     i == 2 ? 2 : 1, 1 + i % 2, 0});
            made.SetHealth(20);
            // Enemies get their place from the synced kinematics, not from SetPosition, which is
            // why they don't go through Put. They stand at x = -4.6, -3 and -1.4.
            made.SetSyncedKinematicsPv(
                SyncedKinematicsPv::FromVectors({-4.6f + 1.6f * static_cast<float>(i), 0.4f}, {}));
        });
    // Player views are enabled a moment after the players come, so time has to pass before the
    // picture and the check below.
    PassGameTime(1.5);
    SavePicture("battle.png");
    EXPECT_EQ(Domain().All<PlayerView>().size(), 4u);
    for (const auto view : Domain().All<PlayerView>()) EXPECT_TRUE(view->IsEnabled());
    ExpectAllResources();
}

/// One of each that lies on the ground or waits for something.
TEST_F(MatchPictureTest, ThingsOnTheGround) {
    using namespace Activatables::Activator;
    Domain().Get<MatchStaticParameters>()->SetLocationId(901);
    Entities().Create<Game::Client::Fight::Arena>();
    auto& own = AddPlayer(1, 1, 6101, {0, 0});
    AddPlayer(2, 2, 6111, {1.8f, -0.2f});
    // The object must exist before its activator, which takes it as owner; the link back is set
    // once both are there.
    const auto place = [&](int config, Common::Base::Vector2 at, auto make) {
        auto& object =
            Put<Activatables::ActivatableObject>(at, [&](auto& made) { made.SetConfigId(config); });
        object.SetCurrentActivator(make(object));
    };
    // Returns a function that makes an activator of type T for a given object. T can't be deduced
    // from the argument, hence the calls through operator(). The fill is copied, because the
    // returned function outlives this call and a reference to the parameter would dangle.
    const auto wait = [&]<class T>(auto fill) {
        return [&, fill](auto& object) -> Link<ActivatorBase> {
            return Entities().Create<T>([&](T& made) {
                made.SetOwner(object);
                fill(made);
            });
        };
    };
    place(0, {-4.6f, 2.2f}, wait.operator()<ActivatorPlayerTouch>([](auto&) {}));
    // The timed activator appears twice, here with a short time and below with a long one, so the
    // picture shows two stages of it.
    place(1, {-2.8f, 1.6f}, wait.operator()<ActivatorTime>([](auto& made) { made.Timer()->Start(4000); }));
    place(3, {-0.6f, 1.6f}, wait.operator()<ActivatorPlayerInRotatedSector>([](auto&) {}));
    place(4, {1.8f, 1.8f}, wait.operator()<ActivatorTime>([](auto& made) { made.Timer()->Start(60000); }));
    place(5, {4.2f, 1.6f}, wait.operator()<ActivatorHealth>([](auto& made) { made.SetHealth(50); }));

    Put<Wall>({-4.4f, -0.4f}, [](auto& made) { made.SetRadius(1); }).TickTimer()->Start(60000);
    Put<Magnet>({-2.4f, -1.9f}, [](auto& made) { made.SetRadius(1); });
    Put<StealCloud>({0.2f, -2.2f}, [](auto& made) { made.SetPerkDefId(1001); });
    Put<EnemyBaitTrap>({4.4f, -0.6f}, [](auto& made) {
        made.SetDescriptor({{.AoeRadius = 1, .LifetimeMs = 5000, .TrapId = 4}});
    });
    Put<Trap>({2.6f, -2.2f}, [](auto& made) {
        made.SetTrapDefId(3);
        made.SetScale({2, 2});
    });
    // Unlike the trap before it, this one has already been triggered.
    Put<Trap>({4.6f, -2.4f}, [](auto& made) {
        made.SetTrapDefId(2);
        made.SetTriggeredByNetId(1);
    });
    auto& collector = Put<Collector>({5.2f, 0.8f}, [](auto& made) { made.SetCollectorInfoId(1); });
    // The pipe links two things, so both the collector and the player have to be there first.
    Entities().Create<Client::Fight::Pipes::PlayerCollectorPipe>([&](auto& made) {
        made.SetCollector(collector);
        made.SetPlayer(own);
    });
    PassGameTime(1.5);
    SavePicture("things.png");
    // Takes a list of view types and returns how many there are of each, in the same order. One
    // comparison then covers six kinds, and a failure shows all the numbers. The 5 stands for the
    // five calls of place.
    const auto count = [&]<class... Views> { return std::vector{Domain().All<Views>().size()...}; };
    EXPECT_EQ((count.operator()<Fight::Activatables::ActivatableObjectView, WallView, MagnetView,
                                StealCloudView, EnemyBaitTrapView, CollectorView>()),
              (std::vector<size_t>{5, 1, 1, 1, 1, 1}));
    ExpectAllResources();
}

} // namespace Game::Client::Engine::Fight::MatchView
