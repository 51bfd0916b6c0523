/*
 * Checks the map objects of the client, some made alone and some mirrored from a server in the
 * same process. In the mirrored tests the server's snapshot or news is passed to the guest by
 * hand, and the guest's copy and its physics are then examined. A snapshot starts a guest off, and
 * news brings what has changed later, such as a destroyed entity. The rest covers how polygons are
 * transformed and how enemies are reused.
 */
#include "Game/Client/Fight/Actors/Enemies/Enemies.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Wall.h"
#include "Game/Client/Fight/Actors/Obstacle.h"
#include "Game/Common/Definitions/Models/Level/ObstacleDef.h"
#include "tests/World/Content.h"
#include "tests/World/GameView/GameView.h"
#include "tests/World/Server/Participant.h"

#include <gtest/gtest.h>

namespace Game::Client::Fight::Actors {

using Common::Base::Vector2;
using Common::Definitions::Models::Level::ObstacleDef;

/// Stands for an obstacle on the server.
class ServerObstacle final : public Common::Fight::Actors::Actor {
    // Carries the code of an obstacle on the server's side, so the guest answers it with its own
    // Obstacle.
    CLASS(ServerObstacle, Common::Fight::Actors::Actor,
          Code<Protocol::EntityTypeCode::Obstacle, Side::Server>)
    PROPERTY(ObstacleDefId, int) = 1;
    PROPERTY(Scale, Vector2) = Vector2(1, 1);
    PROPERTY(Rotation, float) = 0;
};
MEMBERS(ServerObstacle);

class MapObjectsTest : public testing::Test {
protected:
    // One round in the order it needs: the server moves on, its news goes to user 1, and the
    // guest's tick follows, so the mirror is up to date on return.
    void Exchange() {
        Match.Tick();
        Guest.Hear(Match.News(1));
        Guest.Tick();
    }

    Core::RecordedLog Log;
    // The only obstacle is a square from -1 to 1 on both axes, and its id is the one that
    // ServerObstacle starts with.
    World::Content Content{[](auto& definitions) {
        definitions.BattleObject = Core::New;
        definitions.BattleObject->ObstacleDefs = {
            {1,
             ObstacleDef{.Id = 1, .Polygon = Common::Base::Polygon{{{1, 1}, {1, -1}, {-1, -1}, {-1, 1}}}}}};
    }};
    World::Server Match;
    World::Client Guest;
    Container& Entities = Match.Core.Container;
};

TEST_F(MapObjectsTest, AnObstacleIsMirroredScaledAndTurned) {
    const auto corners = [&](Vector2 scale, float rotation) {
        return Guest.Core.Container
            .Create<Obstacle>([&](Obstacle& obstacle) {
                obstacle.SetObstacleDefId(1);
                obstacle.SetScale(scale);
                obstacle.SetRotation(rotation);
            })
            .Polygon()
            .Points;
    };
    EXPECT_EQ(corners({1, 1}, 0)[0], Vector2(1, 1));
    // One mirrored axis would reverse the direction in which the corners run, so their order is
    // reversed too and the last one, (-1, 1), becomes the first as (1, 1).
    EXPECT_EQ(corners({-1, 1}, 0)[0], Vector2(1, 1)) << "the last corner, mirrored";
    // Two mirrored axes amount to a half turn and keep the direction, so the first corner stays
    // first: (1, 1) becomes (-2, -1).
    EXPECT_EQ(corners({-2, -1}, 0)[0], Vector2(-2, -1));
    // A quarter turn takes (1, 1) to (-1, 1), so positive angles turn counterclockwise; the sine
    // and cosine leave a small error.
    const auto turned = corners({1, 1}, 90)[0];
    EXPECT_NEAR(turned.x, -1, 1e-5);
    EXPECT_NEAR(turned.y, 1, 1e-5);
}

TEST_F(MapObjectsTest, AWallIsARingOfBodiesUntilItsEnd) {
    auto& wall = Entities.Create<World::Wall<Side::Server>>([](auto& made) { made.SetRadius(1); });
    Exchange();
    // The mirror exists only after an exchange, so it cannot be fetched earlier.
    auto& mirror = Guest.Mirror<InteractiveObjects::Wall>(wall);
    const Common::Fight::Actors::WallRing ring{{}, 1};
    EXPECT_NEAR(ring.Point(1).x, 0.890, 0.001);
    EXPECT_NEAR(ring.Point(1).y, 0.388, 0.001);
    EXPECT_EQ(mirror.Polygons().size(), 10u);
    // The ray crosses the whole ring, so it must hit something now and nothing once the server's
    // wall is gone.
    EXPECT_FALSE(Guest.Physics.Raycast({-5, 0}, {5, 0}).empty());
    Entities.Destroy(wall);
    Exchange();
    EXPECT_TRUE(Guest.Physics.Raycast({-5, 0}, {5, 0}).empty());
}

TEST_F(MapObjectsTest, AnObstacleHoldsTheOwnPlayer) {
    const auto user = World::Join(Match.Core, 1, {-3, 0});
    auto& obstacle = Entities.Create<ServerObstacle>();
    Guest.Hear(Match.Snapshot(1));
    Guest.Tick();
    auto& own = *Guest.Core.Domain.Get<Common::Fight::Actors::PlayerCommon>();
    own.ProfileCommon()->Input()->SetWalkAxis({1, 0});
    for (int tick = 0; tick < 40; ++tick) Guest.Tick();
    // The square's left side is at x = -1, so the centre of the player comes to rest 0.32 before
    // it and does not enter.
    EXPECT_NEAR(own.Position().x, -1.32, 0.011);
    Entities.Destroy(obstacle);
    Guest.Hear(Match.News(1));
    for (int tick = 0; tick < 20; ++tick) Guest.Tick();
    // He has been walking all the time, so with the obstacle gone he must pass the place where it
    // stood.
    EXPECT_GT(own.Position().x, 0);
}

TEST_F(MapObjectsTest, WithHisStickThePlayerSlidesRoundAnObstacle) {
    Guest.Core.Container.Create<World::GameView>();
    const auto user = World::Join(Match.Core, 1, {-3, 0});
    Entities.Create<ServerObstacle>();
    Guest.Hear(Match.Snapshot(1));
    // The raw axis goes through the input manager and not straight into the player's input as in
    // the test above. There he stops at the obstacle; here, aimed at the middle of the same
    // square, he gets round it and past its right side at x = 1.
    Guest.Core.Domain.Get<Common::Fight::Input::InputManagerEntity>()->SetWalkRawAxis({1, 0});
    for (int tick = 0; tick < 40; ++tick) Guest.Tick();
    EXPECT_GT(Guest.Core.Domain.Get<Common::Fight::Actors::PlayerCommon>()->Position().x, 2);
}

TEST_F(MapObjectsTest, AnEnemyTellsWhereItIsAndComesBackAsNew) {
    auto& server = Entities.Create<World::Enemy<Side::Server>>([](auto& made) {
        made.SetHasTarget(true);
        // The position is sent in hundredths: 150 and -20 arrive as 1.5 and -0.2. The other two
        // numbers carry the velocity.
        made.SetSyncedKinematicsPv({150, -20, 25, 127});
    });
    Guest.Hear(Match.Snapshot(1));
    auto& enemy = Guest.Mirror<Enemies::PompelEnemy>(server);
    EXPECT_TRUE(enemy.HasTarget()) << "as the snapshot says";
    EXPECT_TRUE(enemy.Position().Equals({1.5f, -0.2f}));
    EXPECT_NEAR(enemy.Velocity().x, -2.5, 0.001);
    EXPECT_NEAR(enemy.Velocity().y, 0, 0.001);
    enemy.SetState(Common::Fight::Actors::EnemyState::Dying);
    EXPECT_FALSE(enemy.CanReceiveDamage());

    auto& factory = Guest.Core.GameNodeFactory;
    const auto first = factory.Create<Enemies::FatEnemy>();
    // These two leave traces of a former life on the enemy, which the next one to get this node
    // must not inherit.
    first->SetKilledByNetId(1);
    first->SetCurrentCapabilities(Common::Fight::Actors::Capabilities::None);
    factory.Release(*first);
    const auto again = factory.Create<Enemies::FatEnemy>();
    // The factory hands out the released node again, so the values below are the work of a reset
    // and not of a new object.
    EXPECT_EQ(again, first);
    EXPECT_EQ(again->CurrentCapabilities(), Common::Fight::Actors::Capabilities::EnemyCapabilitySet);
    EXPECT_EQ(again->KilledByNetId(), 255);
    EXPECT_FALSE(again->SettingsData());
    EXPECT_EQ(again->Radius(), 0);
}

} // namespace Game::Client::Fight::Actors
