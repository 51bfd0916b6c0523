/*
 * Steps particles by hand, without a scene, and compares their number and the bounds and colours
 * of the mesh they build. Start reads the settings from JSON and begins to play but does not
 * remove older particles, so tests that start again call Clear. CountAfter advances with the
 * current Settings and Place, which a test may change between steps.
 */
#include "Kit/Effects/Particles.h"

#include "Kit/Base/Random.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace Kit {

struct ParticlesTest : testing::Test {
    void Start(const char* settings) {
        Settings = Core::FromJson<ParticleSettings>(Core::Json::parse(settings), Core::JsonKeys::AnyCase);
        Particles.Play();
    }
    size_t CountAfter(int steps, float seconds = 0.1f) {
        for (int i = 0; i < steps; ++i) Particles.Advance(Settings, Place, seconds);
        return Particles.Count();
    }
    Mesh Build() const {
        Mesh mesh;
        Particles.Build(Settings, {{0, 0}, {1, 1}}, mesh);
        return mesh;
    }

    ParticleSettings Settings;
    Matrix Place;
    Kit::Particles Particles;
};

TEST_F(ParticlesTest, LiveForTheirTime) {
    Start(R"({"rate": 20, "duration": 0.5})");
    // Two come with each step, up to 10 after half a second. After 1.2 seconds the four from the
    // first 0.2 seconds are gone, which leaves 6, and after 1.6 seconds all are.
    EXPECT_EQ(CountAfter(4), 8);
    EXPECT_EQ(CountAfter(5), 10);
    EXPECT_EQ(CountAfter(3), 6);
    EXPECT_EQ(CountAfter(4), 0);
    Particles.Play();
    EXPECT_EQ(CountAfter(1, 0.4f), 8) << "one long step gives as many";
    Particles.Stop();
    EXPECT_EQ(CountAfter(1), 8);
    Particles.Clear();
    EXPECT_EQ(CountAfter(5), 0);
}

TEST_F(ParticlesTest, BurstsComeOnceInEachPass) {
    Start(
        R"({"rate": 0, "duration": 0.5, "loop": true, "lifetime": 10, "limit": 30, "bursts": [[0, 3], [0.25, 4]]})");
    EXPECT_EQ(CountAfter(1), 3);
    EXPECT_EQ(CountAfter(2), 7);
    // The step from 0.3 to 0.8 seconds crosses the second pass's bursts at 0.5 and 0.75, so 3 + 4
    // join the 7. A step of zero length must not repeat any.
    EXPECT_EQ(CountAfter(1, 0.5f), 14);
    EXPECT_EQ(CountAfter(1, 0), 14);
    EXPECT_EQ(CountAfter(1, 5), 30) << "never more than the limit";
}

TEST_F(ParticlesTest, FallFasterAndFaster) {
    Start(R"({"rate": 0, "bursts": [[0, 1]], "lifetime": 9, "size": 0, "speed": 0, "gravity": 10})");
    CountAfter(10);
    const float first = Build().Bounds().Min.Y;
    // Without speed or size the bounds are the particle's own place. It falls 10 · t² / 2, that
    // is, 5 after one second and 20 after two; the tolerance leaves room for the steps.
    EXPECT_NEAR(first, -5, 1);
    CountAfter(10);
    EXPECT_NEAR(Build().Bounds().Min.Y, -20, 2);
}

TEST_F(ParticlesTest, StayBehindInTheWorld) {
    for (const bool inWorld : {false, true}) {
        Start(R"({"rate": 10, "speed": 2, "size": 0.5, "sizefactory": 2, "color": "#FF0000",
                  "coloroverlife": [[0, "white"], [1, "#FFFFFF00"]]})");
        Settings.InWorld = inWorld;
        Particles.Clear();
        // The place counts at birth for particles in the world, and at drawing for the others, so
        // it is reset in between.
        Place = Matrix::Place({100, 0, 0}, Quaternion::Turn(90), {2, 2, 1});
        CountAfter(1);
        Place = {};
        EXPECT_EQ(CountAfter(1, 0.05f), 1);
        const auto mesh = Build();
        const auto bounds = mesh.Bounds();
        // In 0.05 seconds a speed of 2 covers 0.1. In the world the scale doubles this and the
        // turn points it upwards; the size 0.5 × 1 becomes 2 × 1.
        const Vector2 center = inWorld ? Vector2{100, 0.2f} : Vector2{0.1f, 0},
                      size = inWorld ? Vector2{2, 1} : Vector2{0.5f, 1};
        EXPECT_LT(Distance(bounds.Center(), center), 1e-3f) << bounds.Center().X << ' ' << bounds.Center().Y;
        EXPECT_LT(Distance(bounds.Size, size), 1e-3f) << bounds.Size.X << ' ' << bounds.Size.Y;
        // After a twentieth of its life the alpha has gone from 255 to 242.
        EXPECT_EQ(mesh.Vertices[0].Color, Color32(255, 0, 0, 242));
    }
}

TEST_F(ParticlesTest, StartWithinTheirShape) {
    // A fixed seed gives the same particles at each run.
    Random::Seed(1);
    // The particles have flown one unit when they are measured. From a point, 30 degrees to either
    // side gives x from 0.866 to 1 and y within 0.5; from a circle of radius 2 they reach 3.
    const struct {
        const char* Shape;
        Rect Within;
    } cases[] = {
        {R"("point", "angle": 30)", {{0.86f, -0.5f}, {0.14f, 1}}},
        {R"("line", "length": 4)", {{1, -2}, {0.001f, 4}}},
        {R"("cone", "length": 2, "angle": 30)", {{0.86f, -1.5f}, {2.14f, 3}}},
        {R"("circle", "length": 2)", {{-3, -3}, {6, 6}}},
    };
    for (const auto& [shape, within] : cases) {
        Particles.Clear();
        Start(fmt::format(R"({{"rate": 0, "bursts": [[0, 500]], "lifetime": 2, "size": 0, "shape": {}}})",
                          shape)
                  .c_str());
        EXPECT_EQ(CountAfter(1, 1), 500);
        const auto bounds = Build().Bounds();
        EXPECT_GE(bounds.Min.X, within.Min.X - 0.01f) << shape;
        EXPECT_GE(bounds.Min.Y, within.Min.Y - 0.01f) << shape;
        EXPECT_LE(bounds.Max().X, within.Max().X + 0.01f) << shape;
        EXPECT_LE(bounds.Max().Y, within.Max().Y + 0.01f) << shape;
        // They must also spread out, not merely stay inside.
        EXPECT_GT(bounds.Size.Y, within.Size.Y * 0.8f) << shape;
    }
}

} // namespace Kit
