/*
 * Checks rotations, matrices, rectangles, colours, curves and random points against known values.
 * Rotations are mostly judged by where they turn a vector, within a tolerance. Later tests read
 * the same kinds of values from the short JSON forms that content uses, and draw random points
 * twice from one seed.
 */
#include "Core/Records/Json.h"
#include "Kit/Base/Color.h"
#include "Kit/Base/Curve.h"
#include "Kit/Base/Matrix.h"
#include "Kit/Base/Random.h"
#include "Kit/Base/Rect.h"
#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

namespace Kit {

TEST(Math, RotationsTurnAboutZThenXThenY) {
    // Z turns (1, 0, 0) to (0, 1, 0), and X then turns that to (0, 0, 1); in the other order it
    // would end at (0, 1, 0).
    EXPECT_TRUE(IsNear(Quaternion::FromEuler({90, 0, 90}) * Vector3(1, 0, 0), {0, 0, 1}));
    EXPECT_TRUE(IsNear(Quaternion::FromEuler({0, 90, 90}) * Vector3(0, 1, 0), {0, 0, 1}));
    for (const Vector3 degrees :
         {Vector3(10, 20, 30), Vector3(90, 40, 0), Vector3(270, 0, 0), Vector3(0, 200, 350)})
        EXPECT_LT(Distance(Quaternion::FromEuler(degrees).Euler(), degrees), 0.05f)
            << degrees.X << " " << degrees.Y << " " << degrees.Z;

    // Opposite directions have no single axis between them, so -up is a case of its own.
    const Vector3 up = {0, 1, 0};
    for (const Vector3 target : {up, -up, Vector3(1, 0, 0), Vector3(0.6f, 0, -0.8f)})
        EXPECT_TRUE(IsNear(Quaternion::Between(up, target) * up, target));
    EXPECT_TRUE(IsNear(Quaternion::Between({0, 0, 1}, {0, 0, -1}) * Vector3(0, 0, 1), {0, 0, -1}));
    EXPECT_FLOAT_EQ(SignedAngle({0, -1}, {1, 0}), 90);

    // The short way from 350 to 30 is 40 degrees through zero, so half of it is at 10, not at 190.
    const auto half = Lerp(Quaternion::Turn(350), Quaternion::Turn(30), 0.5f);
    EXPECT_TRUE(IsNear(half * Vector3(1, 0, 0), Quaternion::Turn(10) * Vector3(1, 0, 0)));
}

TEST(Math, MatricesLeadThereAndBack) {
    const auto place = Matrix::Place({3, 4, 5}, Quaternion::FromEuler({10, 20, 30}), {2, -1, 0.5f});
    EXPECT_TRUE(IsNear((place.Inverse() * place).Point({7, 8, 9}), {7, 8, 9}));
    EXPECT_TRUE(
        IsNear(Matrix::Place({1, 2, 0}, Quaternion::Turn(90), {2, 2, 2}).Point({1, 0, 0}), {1, 4, 0}));
    // A scale of 0 can't be undone; this inverse leads to the origin instead.
    const auto flat = Matrix::Place({1, 2, 3}, {}, {0, 1, 1}).Inverse();
    EXPECT_EQ(flat.Point({5, 5, 5}), Vector3());
}

TEST(Math, VectorsAndRectangles) {
    EXPECT_EQ(Normalized(Vector2{3, 4}), (Vector2{0.6f, 0.8f}));
    EXPECT_EQ(Normalized(Vector2{1e-6f, 0}), Vector2());
    const Rect rect{{10, 20}, {30, 40}};
    EXPECT_TRUE(rect.Contains({10, 20}));
    // The right edge lies at 10 + 30 = 40 and no longer belongs to the rectangle, unlike the left
    // one.
    EXPECT_FALSE(rect.Contains({40, 30}));
    EXPECT_TRUE(rect.Overlaps({{39, 59}, {5, 5}}));
    EXPECT_FALSE(rect.Overlaps({{40, 20}, {5, 5}}));
    const float samples[][2] = {{0.3f, 0.3f}, {0.7f, 0.3f}, {1.2f, 0.2f}, {-0.1f, 0.1f}};
    for (const auto& [t, value] : samples) EXPECT_NEAR(PingPong(t, 0.5f), value, 1e-6f) << t;
}

TEST(Math, ColoursAreReadFromTexts) {
    // The short form doubles its digits, so 8 is 0x88 = 136. Behind the slash stands the opacity
    // in hex: 0x80 = 128.
    const std::pair<const char*, std::optional<Color32>> texts[] = {
        {"#0F8", Color32(0, 255, 136)},
        {"#00FE0A", Color32(0, 254, 10)},
        {"#00fe0a80", Color32(0, 254, 10, 128)},
        {"white", Color32(255, 255, 255)},
        {"red/80", Color32(255, 0, 0, 128)},
        {"whiter", std::nullopt},
        {"red/half", std::nullopt},
        {"#12345", std::nullopt},
        {"#GG0000", std::nullopt},
        {"", std::nullopt},
        {"#-12345", std::nullopt},
    };
    for (const auto& [text, expected] : texts) {
        const auto color = Color::Parse(text);
        EXPECT_EQ(color ? std::optional(Color32(*color)) : std::nullopt, expected) << text;
    }
}

TEST(Math, ContentWritesValuesShort) {
    const auto read = [](const char* text) { return Core::Json::parse(text); };
    EXPECT_EQ(Core::FromJson<Vector2>(read("[1, 2]")), (Vector2{1, 2}));
    EXPECT_EQ(Core::FromJson<Vector3>(read("[1, 2]")), Vector3(1, 2, 0));
    EXPECT_EQ(Core::FromJson<Quaternion>(read("90")), Quaternion::Turn(90));
    EXPECT_EQ(Core::FromJson<Color>(read("\"red\"")), (Color{1, 0, 0, 1}));
    EXPECT_EQ(Core::MessageOf([&] { Core::FromJson<Core::List<Vector2>>(read("[[1, 2], [3]]")); }),
              "[1]: 2 numbers are wanted, not 1");
    EXPECT_EQ(Core::KindOf([&] { Core::FromJson<Curve>(read("[[1, 2], [0, 3]]")); }),
              Core::ErrorKind::InvalidData);

    // The mark on the second key makes the way to the next one smooth: at 2.5 a quarter of the
    // time is gone, and 3 / 16 - 2 / 64 = 0.15625 of the rise of 20 gives 23.125. Outside the keys
    // the end values hold.
    const auto curve = Core::FromJson<Curve>(read("[[1, 10], [2, 20, true], [4, 40]]"));
    const float samples[][2] = {{0, 10}, {1.5f, 15}, {2, 20}, {2.5f, 23.125f}, {3, 30}, {9, 40}};
    for (const auto& [time, value] : samples) EXPECT_FLOAT_EQ(curve.Evaluate(time), value) << time;
    EXPECT_EQ(curve.Duration(), 4);
}

TEST(Math, RandomPointsLieInTheCircleAndRepeat) {
    Random::Seed(7);
    const auto first = Random::InCircle();
    int inner = 0;
    for (int i = 0; i < 1000; ++i) {
        const float distance = Length(Random::InCircle());
        EXPECT_LE(distance, 1);
        inner += distance < 0.5f;
    }
    EXPECT_NEAR(inner, 250, 60); // a quarter of the area
    Random::Seed(7);
    EXPECT_EQ(Random::InCircle(), first);
}

} // namespace Kit
