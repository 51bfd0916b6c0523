/*
 * Checks the world's queries against slower ways to the same answer: casting at bodies one by one,
 * walking along a ray, or working out positions by hand. Shapes and points come from one random
 * sequence, so adding or moving a draw changes the scenes that follow. The random tests also count
 * their hits, because a run in which nothing was hit would prove nothing.
 */
#include "Core/Base/Random.h"
#include "TarselPhysics/TarsWorld.h"
#include "tests/Core/Logging/RecordedLog.h"

#include <gtest/gtest.h>
#include <set>

namespace Tarsel {

class TarsQueryTest : public testing::Test {
protected:
    float Between(float from, float to) {
        return from + (to - from) * static_cast<float>(_random.NextDouble());
    }
    Vector2 Point(float range) { return {Between(-range, range), Between(-range, range)}; }

    // A circle is given in world space and so needs the position, while polygon vertices are
    // relative to the body.
    TarsShape AnyShape(Vector2 position) {
        if (_random.Next(2) == 0) return TarsCircle(position, Between(0.2f, 1));
        const float x = Between(0.2f, 1), y = Between(0.2f, 1);
        return TarsPolygon::FromBodyVertices(std::vector<Vector2>{{x, y}, {x, -y}, {-x, -y}, {-x, y}});
    }

    Core::RecordedLog Log;
    // Keeps three past ticks, which LooksIntoThePast counts on.
    TarsWorld World{Core::LogManager::GetLogger<TarsWorld>(), 3};

private:
    Core::Random _random{1};
};

/// The tree leaves out most bodies; none that a query would find may be among them.
TEST_F(TarsQueryTest, FindsWhatALookAtEveryBodyFinds) {
    std::vector<TarsBody*> bodies;
    for (int i = 0; i < 300; ++i) {
        const auto position = Point(20);
        bodies.push_back(&World.CreateStaticBody(position, {AnyShape(position)}));
        bodies.back()->SetAngle(0);
        // After each third body one from the middle goes, so that the tree is also changed by
        // removals: 100 of the 300 go and 200 stay.
        if (i % 3 == 2) {
            World.DestroyBody(*bodies[i / 2]);
            bodies.erase(bodies.begin() + i / 2);
        }
    }
    size_t hits = 0;
    for (int i = 0; i < 100; ++i) {
        const TarsRayCast ray(Point(20), Point(20));
        const auto found = World.RayCast(ray);
        std::set<TarsBody*> seen, expected;
        for (const auto body : found) seen.insert(body.Get());
        for (auto* body : bodies)
            if (body->RayCast(ray)) expected.insert(body);
        EXPECT_EQ(seen, expected);
        hits += expected.size();
        // A limit of one still has to find something wherever the full cast does.
        EXPECT_EQ(World.RayCast(ray, 1).size(), expected.empty() ? 0 : 1);
    }
    EXPECT_GT(hits, 100);
}

/// Casts are compared with a walk along the ray in small steps.
TEST_F(TarsQueryTest, CastsStopWhereAWalkMeetsTheShape) {
    constexpr float step = 0.01f;
    int hits = 0;
    for (int i = 0; i < 300; ++i) {
        auto& body = World.CreateStaticBody({0, 0}, {AnyShape({0, 0})});
        body.SetAngle(Between(0, 6));
        const TarsRayCast ray(Point(3), Point(1));
        // Even rounds cast a thin ray, odd ones a circle. A radius of 0 makes the walk below ask
        // about a point.
        const float radius = i % 2 == 0 ? 0 : Between(0.1f, 0.5f);
        const auto result = radius == 0 ? World.RayCastOne(ray) : World.CircleCast(ray, radius);

        float walked = 0;
        const auto isInside = [&] {
            return World.QueryCircle(ray.origin + ray.direction * walked, radius).size() > 0;
        };
        while (walked <= ray.distance && !isInside()) walked += step;
        if (result.IsValid()) {
            // The walk stops at the first step inside, so it overshoots by up to one step: contact
            // at 1.234 gives about 1.24. The second step leaves room for rounding.
            EXPECT_NEAR(result.distance, walked, step * 2) << i;
            EXPECT_TRUE(result.IsContained() || Vector2::Dot(result.normal, ray.direction) < 0) << i;
            ++hits;
        } else {
            // A miss may still touch within the last step of the walk.
            EXPECT_GT(walked, ray.distance - step) << i;
        }
        World.DestroyBody(body);
    }
    EXPECT_GT(hits, 100);
}

TEST_F(TarsQueryTest, LooksIntoThePast) {
    auto& body = World.CreateDynamicBody({0, 0}, {TarsCircle({0, 0}, 0.3f)});
    World.DeltaTime = 1;
    for (int i = 0; i < 5; ++i) {
        // Damping is applied before the move, so dividing by it makes each tick cover 2: the body
        // ends at 10, after 8, 6 and 4.
        body.SetLinearVelocity({2 / TarsConfig::DefaultDamping, 0});
        World.Update();
    }
    for (int ticksBehind = 0; ticksBehind <= 3; ++ticksBehind)
        EXPECT_EQ(World.QueryPoint({10 - 2.0f * ticksBehind, 0}, {}, ticksBehind).size(), 1) << ticksBehind;
    EXPECT_EQ(World.QueryPoint({4, 0}, {}, 9).size(), 1) << "the oldest state that is kept";
    Vector2 position, facing;
    EXPECT_TRUE(body.TryGetSpace(3, position, facing));
    EXPECT_FALSE(body.TryGetSpace(4, position, facing));
    EXPECT_THROW(World.QueryPoint({0, 0}, {}, -1), Core::Error);
}

TEST_F(TarsQueryTest, ExplosionsStopAtOccluders) {
    const auto circle = [&](Vector2 position) -> TarsBody& {
        return World.CreateDynamicBody(position, {TarsCircle(position, 0.5f)});
    };
    // At -4 the circle lies wholly in the shadow of the wall at -2.
    auto &shown = circle({2, 0}), &hidden = circle({-4, 0});
    const std::vector<Vector2> wall{{0.1f, 1}, {0.1f, -1}, {-0.1f, -1}, {-0.1f, 1}};
    World.CreateStaticBody({-2, 0}, {TarsPolygon::FromBodyVertices(wall)});

    std::set<TarsBody*> reached;
    float weight = 0;
    World.PerformExplosion(
        {0, 0}, 5,
        [&](const TarsRayCast&, const TarsRayResult& hit, float rayWeight) {
            reached.insert(hit.Body.Get());
            weight = rayWeight;
        },
        [](const TarsBody& body) { return !body.IsStatic(); },
        [](const TarsBody& body) { return body.IsStatic(); }, 0, 8);
    EXPECT_TRUE(reached.contains(&shown));
    EXPECT_FALSE(reached.contains(&hidden));
    // Eight rays share the whole weight: 1 / 8 = 0.125.
    EXPECT_EQ(weight, 0.125f);
}

} // namespace Tarsel
