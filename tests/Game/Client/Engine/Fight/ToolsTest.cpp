/*
 * Checks the geometry and motion helpers behind the fight's view: points along a curve, the
 * cutting of outlines into triangles, a view that follows its actor, and values that move to a
 * target over time. The first two are pure calculation. The motion tests share a stage whose clock
 * moves on by Frame, so each expected value depends on the frames run before it.
 */
#include "Game/Client/Engine/Fight/BezierCurves/ParametricBezier2.h"
#include "Game/Client/Engine/Fight/MatchView/Helpers/ViewForwardMoveHelper.h"
#include "Game/Client/Engine/Fight/Utils/Interpolators.h"
#include "Game/Client/Engine/Fight/Utils/Triangulator.h"
#include "Kit/Scene/SceneObject.h"
#include "tests/Kit/Scene/TestStage.h"

namespace Game::Client::Engine::Fight {

using BezierCurves::ParametricBezier2;
using Kit::Vector2;
using Utils::Triangulator;

TEST(ParametricBezier2Test, PointsLieEvenlyOnTheArc) {
    // The middle of a quadratic curve rises half as high as its control point, so a height of 4
    // gives 2 at x = 5.
    const auto arc = ParametricBezier2::Between({0, 0}, {10, 0}, 0, 4);
    EXPECT_LT(Distance(arc.PointAt(0.5f), {5, 2}), 1e-3f);
    std::vector<Vector2> points;
    arc.GetPoints(1, points);
    EXPECT_EQ(points.front(), Vector2());
    EXPECT_EQ(points.back(), (Vector2{10, 0}));
    for (size_t i = 1; i < points.size(); ++i)
        EXPECT_NEAR(Distance(points[i - 1], points[i]), arc.Length() / static_cast<float>(points.size() - 1),
                    0.01f);

    // With the three points in one place the length is 0. There are still two points, a start and
    // an end, and the direction is zero rather than a division by that length. The vector still
    // holds the arc's points, so GetPoints has to replace them.
    const ParametricBezier2 nowhere({1, 2}, {1, 2}, {1, 2});
    nowhere.GetPoints(0.06f, points);
    EXPECT_EQ(points, (std::vector<Vector2>{{1, 2}, {1, 2}}));
    EXPECT_EQ(nowhere.DirectionAt(0.5f), Vector2());
}

TEST(TriangulatorTest, FillsWhatLiesWithin) {
    struct Case {
        std::vector<Vector2> Points;
        size_t Triangles;
    };
    // An L of area 3 with a notch at {1, 1}. Six corners make 6 - 2 = 4 triangles, in whichever
    // direction the outline runs.
    const std::vector<Vector2> corner = {{0, 0}, {2, 0}, {2, 1}, {1, 1}, {1, 2}, {0, 2}};
    const Case cases[] = {{corner, 4},
                          {{corner.rbegin(), corner.rend()}, 4},
                          {{{0, 0}, {1, 0}, {2, 0}}, 0},
                          {{{0, 0}, {1, 0}}, 0}};
    for (const auto& [points, triangles] : cases) {
        const auto indexes = Triangulator::Triangulate(points);
        EXPECT_EQ(indexes.size(), triangles * 3);
        float area = 0;
        for (size_t i = 0; i < indexes.size(); i += 3) {
            const auto at = [&](size_t k) { return points[static_cast<size_t>(indexes[i + k])]; };
            // Summed without abs, so triangles wound to a negative area would show up; the
            // outline's own area may have either sign.
            area += Triangulator::Area(std::vector{at(0), at(1), at(2)});
        }
        EXPECT_FLOAT_EQ(area, std::abs(Triangulator::Area(points)));
    }
}

struct MovementTest : Kit::TestStage {
    const Kit::Handle<Kit::SceneObject> Object = Kit::SceneObject::Create("view");
    float X() const { return Object->Transform().Position().X; }
};

TEST_F(MovementTest, AViewGlidesAfterItsActorOrJumps) {
    MatchView::Helpers::ViewForwardMoveHelper move(Object->Transform(), 0.05f);
    move.SetStart({0, 0});
    move.Update({.Position = {0, 0}, .Velocity = {4, 0}});
    Frame(0.1f);
    move.Update({.Position = {3, 0}, .Velocity = {4, 0}});
    EXPECT_GT(X(), 0);
    EXPECT_LT(X(), 1);
    const float before = X();
    for (int i = 0; i < 30; ++i) {
        Frame(0.1f);
        // Velocity is left out here, so the actor stands still and the view must settle on the
        // spot, not run past it.
        move.Update({.Position = {3, 0}});
    }
    EXPECT_NEAR(X(), 3, 1e-3f) << "it catches up with one who has stopped";
    EXPECT_LT(before, 3);

    // No frame passes before this update, so reaching 8 at once can only be a jump.
    move.Update({.Position = {8, 0}});
    EXPECT_EQ(X(), 8) << "5 away, at a top speed of 4";
    Frame(0.1f);
    // Just 1 away, less than the 3 it glided over before; the changed Incarnation is what makes it
    // jump.
    move.Update({.Position = {9, 0}, .Incarnation = 1});
    EXPECT_EQ(X(), 9) << "a new life";
}

TEST_F(MovementTest, ValuesFollowTheirTargets) {
    Utils::SmoothDampInterpolator soft;
    float value = 0;
    // Twenty frames of 0.05 make one second, in which the value may neither fall back nor
    // overshoot.
    for (int i = 0; i < 20; ++i) {
        Frame(0.05f);
        const float next = soft.Interpolate(10);
        EXPECT_GE(next, value);
        EXPECT_LE(next, 10);
        value = next;
    }
    EXPECT_NEAR(value, 10, 0.01f);
    // From 350 to 10 is 20 degrees up through 360 but 340 down, so the first step must go above
    // 350.
    soft.Reset(350);
    Frame(0.05f);
    EXPECT_GT(soft.InterpolateAngle(10), 350) << "the shorter way";

    // A way of 5 in 0.2 seconds: after 0.1 it stands at 2.5. A target moved by just 0.005 then
    // starts no new way.
    Utils::TargetLinearInterpolator even({0, 0}, 0.2);
    even.Interpolate({5, 0});
    Frame(0.1f);
    EXPECT_FLOAT_EQ(even.Interpolate({5, 0}).X, 2.5f);
    Frame(0.2f);
    EXPECT_EQ(even.Interpolate({5.005f, 0}).X, 5) << "too near to count";

    Utils::SmoothLinearInterpolator line;
    // From 4 to 8 in one second: a quarter of it gives 5, and after 1.25 seconds the value stays
    // at 8.
    line.Start(4, 8, 1);
    Frame(0.25f);
    EXPECT_FLOAT_EQ(line.Value(), 5);
    Frame(1);
    EXPECT_EQ(line.Value(), 8);
}

} // namespace Game::Client::Engine::Fight
