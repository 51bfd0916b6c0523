/*
 * Checks a physics world with steps of 50 ms: how far bodies move, which types meet and what their
 * listeners are told. Watched bodies write touches and pushes into one shared list; a test moves a
 * single body or the whole world, then takes the list and compares it, order included. Box sizes
 * count from the centre to each side, and the distances in the tests rest on that.
 */
#include "Game/Common/Fight/PhysicSystem/TarsWorldAdapter.h"
#include "tests/Core/Logging/RecordedLog.h"

#include <gtest/gtest.h>

namespace Game::Common::Fight::PhysicSystem {

using Base::Vector2;
using enum LogicalBodyTypes;

class PhysicWorldTest : public testing::Test {
protected:
    struct Owner : IBodyOwner {
        explicit Owner(std::string name) : Name(std::move(name)) {}
        std::string Name;
    };

    /// A body that writes its touches into `Events`: "player touches wall".
    Core::Ref<IPhysicBody> Watch(Owner& owner, Core::Ref<IPhysicBody> body) {
        // The owner is captured by reference, so it must outlive the body's events; the fixture's
        // own members do.
        body->OnTouch.Add([this, &owner](Core::Ptr<IBodyOwner> other) {
            Events.push_back(owner.Name + " touches " + As<Owner>(other)->Name);
        });
        body->OnStaticObjectCollision.Add([this, &owner](const CollisionInfo& info) {
            Events.push_back(fmt::format("{} pushed by {} to {}", owner.Name,
                                         As<Owner>(info.CollidedObject)->Name, info.Normal));
        });
        return body;
    }

    Core::Ref<IPhysicBody> Circle(Owner& owner, float radius, Vector2 position, LogicalBodyTypes type) {
        return Watch(owner, World.CreateCirclePhysicBody(&owner, radius, position, type));
    }
    Core::Ref<IPhysicBody> Box(Owner& owner, Vector2 size, Vector2 position, LogicalBodyTypes type) {
        return Watch(owner, World.CreateRectanglePhysicBody(&owner, size, position, 0, type));
    }
    // Empties the list while returning it, so each check sees only what happened since the last
    // one.
    std::vector<std::string> TakeEvents() { return std::exchange(Events, {}); }

    // Stands before World, so it is built before the world gets its logger and destroyed after it.
    Core::RecordedLog Log;
    TarsWorldAdapter World{Core::LogManager::GetLogger<TarsWorldAdapter>(),
                           Core::TimeSpan::FromMilliseconds(50)};
    std::vector<std::string> Events;
    Owner Player{"player"}, Wall{"wall"}, Zombie{"zombie"}, Shot{"shot"};
};

using Lines = std::vector<std::string>;

TEST_F(PhysicWorldTest, PlayerStopsAtAnObstacle) {
    // The wall's face is at 1.03 - 0.5 = 0.53, so a radius of 0.3 must stop at 0.23. Steps of 2 *
    // 0.05 lead to 0.1 and 0.2; the third would reach 0.3 and is pushed back. This wall isn't
    // watched, so it writes no lines.
    const auto wall = World.CreateRectanglePhysicBody(&Wall, {0.5f, 2}, {1.03f, 0}, 0, Obstacle);
    const auto player = Circle(Player, 0.3f, {0, 0}, PlayerClient);
    for (int tick = 1; tick <= 40; ++tick) {
        player->SetVelocity({2, 0});
        player->ForceSeparateBodyUpdate();
        if (tick <= 2) {
            EXPECT_FLOAT_EQ(player->Position().x, 0.1f * tick);
            EXPECT_EQ(TakeEvents(), Lines());
        } else {
            EXPECT_GT(player->Position().x, 0.19f);
            EXPECT_LT(player->Position().x, 0.23f);
            EXPECT_EQ(TakeEvents(), (Lines{"player touches wall", "player pushed by wall to (-1, 0)"}));
        }
    }
}

TEST_F(PhysicWorldTest, FlyingThroughTouchesEachOnce) {
    // The shot flies 60 * 0.05 = 3 a tick. Tick 1 passes the legs at 2, which its type ignores.
    // Tick 2 goes from 3 to 6 through the box between 4.3 and 4.7 and ends beyond it, so the whole
    // path must be tested, not just its end.
    const auto body = Box(Zombie, {0.2f, 0.2f}, {4.5f, 0}, EnemyForBulletsBody);
    const auto legs = Circle(Zombie, 0.3f, {2, 0}, EnemyMovement);
    const auto shot = Circle(Shot, 0.1f, {0, 0}, MultiCollisionBullet);
    shot->SetVelocity({60, 0});
    const Lines once{"shot touches zombie", "zombie touches shot"};
    for (int tick = 1; tick <= 3; ++tick) {
        shot->ForceSeparateBodyUpdate();
        EXPECT_EQ(TakeEvents(), tick == 2 ? once : Lines()) << tick;
    }
    // After this the second flight from 3 to 6 reports the same body again.
    shot->ResetMultiCollisionIgnoreMask();
    shot->ForceSetPosition({3, 0});
    shot->ForceSeparateBodyUpdate();
    EXPECT_EQ(TakeEvents(), once);
}

TEST_F(PhysicWorldTest, TypesDecideWhoMeetsWhom) {
    struct Case {
        LogicalBodyTypes Mover, Other;
        Lines Events;
    };
    const Lines both{"player touches wall", "wall touches player"}, none;
    const Lines pushed{"player touches wall", "player pushed by wall to (-1, 0)", "wall touches player"};
    // Player needs its enum's name, because the fixture's owner Player hides the short one.
    const Case cases[] = {
        {Bullet, EnemyMovement, none},
        {Bullet, EnemyForBulletsBody, both},
        {Bullet, ObstacleOnlyForBodies, none},
        {LogicalBodyTypes::Player, ObstacleOnlyForBodies, pushed},
        {LogicalBodyTypes::Player, PlayerTrigger, both},
        {PlayerClient, PlayerTrigger, none},
        {PlayerClient, EnemyMovement, none},
        {PlayerClient, WallPart, pushed},
    };
    for (const auto& [mover, other, events] : cases) {
        // The box's face is at 1.2 - 1 = 0.2 and the circle reaches 0.3, so they overlap from the
        // start and no velocity is needed.
        const auto still = Box(Wall, {1, 1}, {1.2f, 0}, other);
        const auto moving = Circle(Player, 0.3f, {0, 0}, mover);
        moving->ForceSeparateBodyUpdate();
        EXPECT_EQ(TakeEvents(), events) << Core::NameOf(mover) << " and " << Core::NameOf(other);
    }
}

TEST_F(PhysicWorldTest, EnemiesMoveWithTheWorld) {
    const auto zombie = Circle(Zombie, 0.3f, {0, 0}, EnemyMovement);
    const auto player = Circle(Player, 0.3f, {5, 0}, PlayerClient);
    zombie->SetVelocity({1, 0});
    player->SetVelocity({1, 0});
    World.RecalculatePhysicWorldState();
    // Slightly less than 1 * 0.05, and the comparison is strict enough to tell them apart.
    EXPECT_FLOAT_EQ(zombie->Position().x, 0.04995f);
    EXPECT_EQ(player->Position(), Vector2(5, 0)) << "players move alone";
}

TEST_F(PhysicWorldTest, RaycastNamesTheOwners) {
    const auto wall = Box(Wall, {0.5f, 0.5f}, {3, 0}, Obstacle);
    const auto zombie = Circle(Zombie, 0.3f, {1, 0}, EnemyMovement);
    // The zombie is nearer to the start yet comes second, so the result isn't sorted by distance.
    EXPECT_EQ(World.Raycast({0, 0}, {5, 0}), (std::vector<Core::Ptr<IBodyOwner>>{&Wall, &Zombie}));
    EXPECT_TRUE(World.Raycast({0, 0}, {0, 5}).empty());
}

TEST_F(PhysicWorldTest, BodiesEndInTheirOwnTouchAndOutliveTheWorld) {
    const auto wall = Box(Wall, {1, 1}, {1.5f, 0}, Obstacle);
    auto shot = World.CreateCirclePhysicBody(&Shot, 0.1f, {0, 0}, Bullet);
    // The listener disposes of its body and drops the test's Ref while that body's update is still
    // running. The wall is watched, yet no line from it is expected.
    shot->OnTouch.Add([&] {
        Events.push_back("hit");
        shot->Dispose();
        shot.Reset();
    });
    shot->SetVelocity({40, 0});
    const auto kept = shot.Get();
    kept->ForceSeparateBodyUpdate();
    EXPECT_EQ(TakeEvents(), Lines{"hit"});
    EXPECT_FALSE(shot);

    // The world and its bodies must still accept calls after this; the wall then reports zero and
    // no longer 1.5.
    World.Dispose();
    World.RecalculatePhysicWorldState();
    wall->SetVelocity({1, 0});
    wall->ForceSeparateBodyUpdate();
    EXPECT_FALSE(wall->IsEnabled());
    EXPECT_EQ(wall->Position(), Vector2::zero);
    wall->Dispose();
}

} // namespace Game::Common::Fight::PhysicSystem
