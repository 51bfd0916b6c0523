/*
 * Drives the two ways a world moves bodies: Update() steps the dynamic ones together, and
 * Update(body) sweeps one shared body against what it meets. Two tests compare with recorded
 * paths, the others look at what callbacks see, what disabling and removing do, and which input is
 * refused. A tick is 0.05, so a swept body with a speed of 1 covers 0.05 in an update.
 */
#include "TarselPhysics/TarsWorld.h"
#include "tests/Core/Logging/RecordedLog.h"

#include <gtest/gtest.h>

namespace Tarsel {

// The origin is in world space, so a caller passes the body's position again; Box instead takes
// its vertices around the body's own centre.
TarsShape Circle(Vector2 origin, float radius) {
    return TarsCircle(origin, radius);
}

/// A rectangle of half the width and height, turned counter-clockwise.
TarsShape Box(float x, float y, float degrees = 0) {
    // Clockwise, as polygons need it: RefusesWhatCannotMove shows that the other order gives no
    // usable mass.
    std::vector<Vector2> vertices{{x, y}, {x, -y}, {-x, -y}, {-x, y}};
    for (auto& vertex : vertices) vertex = vertex.RotatePointAroundCenter(degrees);
    return TarsPolygon::FromBodyVertices(vertices);
}

class TarsWorldTest : public testing::Test {
protected:
    TarsWorldTest() { World.DeltaTime = 0.05f; }

    /// A body that its owner sweeps.
    TarsBody& Walker(Vector2 position, float radius = 0.3f) {
        auto& body = World.CreateDynamicBody(position, {Circle(position, radius)});
        // Update(body) does nothing for a body that is not shared, and only logs that.
        body.IsSharedBody = body.IsSensor = true;
        return body;
    }

    /// Writes what the body touches into `Touched`, by UserObjectType.
    void Watch(TarsBody& body) {
        // The fixture takes UserData here, so a watched body has no room for data of its own. The
        // callback captures nothing and finds the fixture through it.
        body.UserData = this;
        body.OnTouching = [](TarsBody& self, TarsBody& other) {
            static_cast<TarsWorldTest*>(self.UserData)->Touched.push_back(other.UserObjectType);
        };
    }

    // Stands before World because members are built in order and World asks for its logger at
    // once.
    Core::RecordedLog Log;
    TarsWorld World{Core::LogManager::GetLogger<TarsWorld>()};
    std::vector<int> Touched;
};

// The recorded paths below come from a separate model of the same rules. They hold to the last bit.

TEST_F(TarsWorldTest, SlidesAlongATurnedBox) {
    World.CreateStaticBody({2, 0.5f}, {Box(1, 0.5f, 30)});
    auto& body = Walker({0, 0});
    // Ticks must rise, and the last row must be the loop's last tick, or expected would be read
    // past its end. Until tick 3 the way is free: 3 * 3.8 * 0.05 = 0.57 and 3 * 1.2 * 0.05 = 0.18.
    // At tick 4 the box holds x back to 0.656 instead of 0.76.
    const std::pair<int, Vector2> path[] = {
        {3, {0.569999993f, 0.180000007f}},   {4, {0.656076908f, 0.180000007f}},
        {5, {0.677775264f, 0.180056572f}},   {10, {0.70832473f, 0.135339394f}},
        {20, {0.743442893f, 0.0309050418f}}, {30, {0.804541826f, -0.0585292876f}},
        {33, {0.741826952f, 0.0256993026f}}, {45, {0.579890549f, 0.448594332f}},
        {46, {0.578626633f, 0.522651315f}},  {60, {1.27862644f, 2.97265077f}},
    };
    auto expected = std::begin(path);
    for (int tick = 1; tick <= 60; ++tick) {
        body.SetLinearVelocity(tick <= 30 ? Vector2(3.8f, 1.2f) : Vector2(1, 3.5f));
        World.Update(body);
        if (tick != expected->first) continue;
        EXPECT_TRUE(body.Position().Equals(expected->second)) << tick << ": " << body.Position().x;
        ++expected;
    }
    // Taking the flag clears it, so the second call finds nothing.
    EXPECT_TRUE(body.TakeNearWithStatic());
    EXPECT_FALSE(body.TakeNearWithStatic());
}

TEST_F(TarsWorldTest, BodiesPushEachOther) {
    auto& box = World.CreateDynamicBody({0, 0}, {Box(0.5f, 0.5f)});
    auto& turned = World.CreateDynamicBody({1.3f, 0.3f}, {Box(0.4f, 0.6f, 20)});
    auto& circle = World.CreateDynamicBody({0.7f, -1.4f}, {Circle({0.7f, -1.4f}, 0.3f)});
    box.SetLinearVelocity({3, 0});
    turned.SetLinearVelocity({-2, 0.5f});
    circle.SetLinearVelocity({0, 4});

    struct Row {
        int Tick;
        Vector2 Positions[3], Velocities[3];
    };
    // Speeds are damped before the move: 3 becomes 2.997 in tick 1, and 2.997 * 0.05 = 0.14985. In
    // tick 2 the two boxes have met, which changes their speeds but not yet the distance covered
    // in that tick.
    const Row rows[] = {
        {1,
         {{0.149849996f, 0}, {1.20009995f, 0.324975014f}, {0.699999988f, -1.20019996f}},
         {{2.99699998f, 0}, {-1.99800003f, 0.499500006f}, {0, 3.99600005f}}},
        {2,
         {{0.299550146f, 0}, {1.10029984f, 0.349925041f}, {0.699999988f, -1.00059974f}},
         {{0.0896615982f, 0.0768876374f}, {1.02935326f, 0.418909252f}, {0, 3.99200416f}}},
        {4,
         {{0.308479846f, 0.00766890263f}, {1.20310473f, 0.39176181f}, {0.699999988f, -0.601997912f}},
         {{-0.0207880884f, 0.964865923f}, {1.14828217f, 0.676673889f}, {-0.0207848474f, -0.0351338536f}}},
        {30,
         {{0.281477928f, 1.24525607f}, {2.67634034f, 1.26063514f}, {0.672998309f, -0.650561392f}},
         {{-0.0205223858f, 0.940159857f}, {1.11915636f, 0.660068989f}, {-0.020522384f, -0.0370914526f}}},
    };
    const TarsBody* bodies[] = {&box, &turned, &circle};
    int tick = 0;
    for (const auto& row : rows) {
        // The tick runs on across the rows, so only the updates still missing are made: 1, 1, 2
        // and 26.
        for (; tick < row.Tick; ++tick) World.Update();
        for (int i = 0; i < 3; ++i) {
            EXPECT_TRUE(bodies[i]->Position().Equals(row.Positions[i])) << tick << " " << i;
            EXPECT_TRUE(bodies[i]->LinearVelocity().Equals(row.Velocities[i])) << tick << " " << i;
        }
    }
}

TEST_F(TarsWorldTest, KeepsOffWhatIsDeepInside) {
    World.CreateStaticBody({0, 0}, {Box(3, 3)});
    // Right is the shortest way out, but the body is clear of the box only at x = 3.3, so one
    // update does not free it.
    auto& body = Walker({1, 0});
    World.Update(body);
    EXPECT_NEAR(body.Position().x, 1.6f, 1e-5) << "20 steps of 0.03";

    World.CreateStaticBody({20, 0}, {Circle({20, 0}, 1)});
    auto& other = Walker({19, 0});
    World.Update(other);
    EXPECT_NEAR(other.Position().x - 19, other.Position().y, 1e-4) << "a round wall pushes along (1, 1)";
}

TEST_F(TarsWorldTest, MovesInStepsUpToTheGoal) {
    struct Case {
        float Speed;
        int Touches; // of a trigger that covers the whole way: one for each step
    };
    // The ways for one tick are 0.515, 0.045 and 0. Even a body at rest takes one step and so
    // learns what it touches.
    const Case cases[] = {{10.3f, 10}, {0.9f, 1}, {0, 1}};
    auto& trigger = World.CreateDynamicBody({0, 0}, {Box(5, 5)});
    // Lets the walker through, so that it is touched but not held back.
    trigger.CollideWithDynamic = false;
    for (const auto& [speed, touches] : cases) {
        auto& body = Walker({0, 0});
        Watch(body);
        Touched.clear();
        body.SetLinearVelocity({speed, 0});
        World.Update(body, true);
        EXPECT_EQ(std::ssize(Touched), touches);
        EXPECT_FLOAT_EQ(body.Position().x, speed * 0.05f);
        World.DestroyBody(body);
    }
}

TEST_F(TarsWorldTest, ListenersMayDestroyAnyBody) {
    auto& wall = World.CreateStaticBody({1, 0}, {Box(0.5f, 2)});
    auto& body = Walker({0, 0});
    const TarsBodyHandle handle(body), wallHandle(wall);
    struct Scene {
        TarsWorld& World;
        TarsBodyHandle Wall;
        TarsBody* Born = nullptr;
    } scene{World, wallHandle};
    body.UserData = &scene;
    // The order matters: scene is fetched before self is destroyed, and the new body comes last so
    // that it can take the freed place.
    body.OnTouching = [](TarsBody& self, TarsBody&) {
        auto& scene = *static_cast<Scene*>(self.UserData);
        scene.World.DestroyBody(*scene.Wall.Get());
        scene.World.DestroyBody(self);
        scene.Born = &scene.World.CreateDynamicBody({5, 5}, {Circle({5, 5}, 0.3f)});
    };
    Watch(wall);
    body.SetLinearVelocity({20, 0});
    World.Update(body);

    // The handle is empty for the old body even though a new one now has the same address.
    EXPECT_EQ(handle.Get(), nullptr);
    EXPECT_EQ(wallHandle.Get(), nullptr);
    EXPECT_TRUE(Touched.empty()) << "the wall is gone before its turn";
    EXPECT_EQ(scene.Born, &body) << "the new body lies where the swept one was";
    EXPECT_TRUE(scene.Born->Position().Equals({5, 5}));
}

TEST_F(TarsWorldTest, DisabledBodyRestsAndTouchesNothing) {
    auto& wall = World.CreateStaticBody({0.2f, 0}, {Box(0.5f, 2)});
    auto& body = Walker({0, 0});
    Watch(body);
    body.SetIsEnabled(false);
    body.SetLinearVelocity({1, 0});
    World.Update(body);
    World.Update();
    EXPECT_EQ(body.Position(), Vector2::zero);
    EXPECT_TRUE(Log.Contains("Updating static or not shared body, doing nothing"));

    body.SetIsEnabled(true);
    // The walker overlaps the wall from the start, so only the wall's being disabled keeps it from
    // a touch. The speed set while the body was disabled still holds: 1 * 0.05.
    wall.SetIsEnabled(false);
    World.Update(body);
    EXPECT_TRUE(Touched.empty());
    EXPECT_FLOAT_EQ(body.Position().x, 0.05f);
}

TEST_F(TarsWorldTest, RemovedBodyWaitsOutside) {
    auto& body = World.CreateDynamicBody({0, 0}, {Box(0.5f, 0.5f)});
    body.SetLinearVelocity({1, 0});
    World.RemoveBody(body);
    World.Update();
    EXPECT_FALSE(body.IsInWorld());
    EXPECT_EQ(body.Position(), Vector2::zero);
    World.AddBody(body, {3, 0});
    body.SetLinearVelocity({1, 0});
    World.Update();
    EXPECT_GT(body.Position().x, 3);
}

TEST_F(TarsWorldTest, RefusesWhatCannotMove) {
    // Empty when nothing was thrown, which then fails the comparison.
    const auto message = [](auto action) -> std::string {
        try {
            action();
        } catch (const Core::Error& error) {
            return error.Message();
        }
        return "";
    };
    const Vector2 counterClockwise[] = {{-1, -1}, {1, -1}, {1, 1}, {-1, 1}};
    EXPECT_TRUE(message([&] {
                    World.CreateDynamicBody({0, 0}, {TarsPolygon::FromBodyVertices(counterClockwise)});
                }).starts_with("Mass of dynamic too small."));
    EXPECT_EQ(message([&] { World.CreateStaticBody({0, 0}, {TarsPolygon()}); }), "s1 == 0.0f && s2 == 0.0f");

    auto& body = Walker({0, 0});
    body.SetLinearVelocity({1, 2});
    EXPECT_EQ(message([&] { body.SetLinearVelocity({0, std::nanf("")}); }), "LinearVelocity - value is NaN");
    // The bad value is refused before anything is written.
    EXPECT_EQ(body.LinearVelocity(), Vector2(1, 2));
}

} // namespace Tarsel
