/*
 * Fixes the exact arithmetic of Mathf, Vector2 and Vector2Int, down to single bits where another
 * side has to reach the same result. The cases cover NaN, negative zero, overflow and halves, and
 * the difference between tolerant == and exact Equals.
 */
#include "Core/Records/Json.h"
#include "Core/Records/Print.h"
#include "Game/Common/Base/Vector2Int.h"

#include <gtest/gtest.h>
#include <limits>
#include <nlohmann/json.hpp>

namespace Game::Common::Base {

using Core::Same;

constexpr float NaN = std::numeric_limits<float>::quiet_NaN();

// The other side computes with the same bits.
static_assert(std::bit_cast<uint32_t>(Mathf::PI) == 0x40490FDB);
static_assert(std::bit_cast<uint32_t>(Mathf::Deg2Rad) == 0x3C8EFA35);
static_assert(std::bit_cast<uint32_t>(Mathf::Rad2Deg) == 0x42652EE1);
static_assert(std::bit_cast<uint32_t>(Mathf::Epsilon * Mathf::Epsilon) == 0x2EDBE6FE);

TEST(Mathf, RoundsHalvesToTheEvenNeighbour) {
    // NaN becomes 0, and a value beyond the range of int stops at its largest number.
    const std::pair<float, int> cases[] = {{0.5f, 0},  {1.5f, 2},          {2.5f, 2},   {3.5f, 4},
                                           {-0.5f, 0}, {-1.5f, -2},        {-2.5f, -2}, {2.4999998f, 2},
                                           {NaN, 0},   {1e20f, 2147483647}};
    for (const auto& [f, rounded] : cases) EXPECT_EQ(Mathf::RoundToInt(f), rounded) << f;
}

TEST(Mathf, KeepsItsEdges) {
    EXPECT_EQ(Mathf::Sign(-0.0f), 1);
    EXPECT_EQ(Mathf::Sign(NaN), 1);
    // In this line and the next the first argument comes back, so with NaN the order of arguments
    // matters.
    EXPECT_EQ(Mathf::Min(1.0f, NaN), 1);
    EXPECT_TRUE(std::isnan(Mathf::Max(NaN, 1.0f)));
    // The limits are reversed here, and the lower one wins.
    EXPECT_EQ(Mathf::Clamp(5, 10, 0), 10);
    EXPECT_EQ(Mathf::Lerp(0, 10, 1.5f), 10);
    EXPECT_EQ(Mathf::Repeat(-1, 3), 2);
    EXPECT_EQ(Mathf::Repeat(3, 3), 0);
    EXPECT_EQ(Mathf::Repeat(5.5f, 2), 1.5f);
    EXPECT_TRUE(Mathf::Approximately(0, 1e-5f));
    EXPECT_FALSE(Mathf::Approximately(1, 1.0001f));

    // The step never passes the target, and a negative maxDelta moves away from it.
    const int steps[][4] = {{0, 10, 3, 3}, {0, -10, 3, -3}, {5, 5, 0, 5}, {0, 10, -3, -3}, {0, 2, 3, 2}};
    for (const auto& [current, target, maxDelta, next] : steps)
        EXPECT_EQ(Mathf::MoveTowards(current, target, maxDelta), next);
}

TEST(Vector2, TurnsToTheLastBit) {
    // The two ways of turning leave different remainders in x, so one can't replace the other
    // where bits must agree.
    EXPECT_TRUE(Vector2::Rotate(Vector2::right, 90).Equals({-4.371139e-8f, 1}));
    EXPECT_TRUE(Vector2::right.RotatePointAroundCenter(90).Equals({6.123234e-17f, 1}));
    EXPECT_EQ(Vector2::Angle(Vector2::right, Vector2::zero), 90);
    EXPECT_EQ(Vector2::Angle(Vector2::right, Vector2::left), 180);
    EXPECT_EQ(Vector2::Angle360(Vector2::down), 270);
    // The tiny negative angle is lost when added to 360 in float, so 360 itself is a possible
    // result.
    EXPECT_EQ(Vector2::Angle360({1, -1e-9f}), 360);
    EXPECT_EQ(Vector2::left.AngleInDegrees(), 180);
    EXPECT_EQ(Vector2::down.AngleInDegrees(), -90);
}

TEST(Vector2, ComparesTolerantlyAndExactly) {
    // The points are about 4.2e-6 apart and count as equal; a distance of 1e-5 no longer does.
    EXPECT_TRUE(Vector2::zero == Vector2(3e-6f, 3e-6f));
    EXPECT_FALSE(Vector2::zero.Equals({3e-6f, 3e-6f}));
    EXPECT_FALSE(Vector2::zero == Vector2(1e-5f, 0));
    EXPECT_TRUE(Vector2(NaN, 0).Equals({NaN, -0.0f}));
    // Equals takes 0 and -0 for the same, so their hashes must agree.
    EXPECT_EQ(Core::HashOf(Vector2(0, 0)), Core::HashOf(Vector2(-0.0f, 0)));
}

TEST(Vector2, NormalizesAndRounds) {
    EXPECT_EQ(Vector2(3, 4).Magnitude(), 5);
    EXPECT_TRUE(Vector2(1e-6f, 0).Normalized().Equals(Vector2::zero));
    // As floats both numbers lie just below the half and go down. 0.125 is an exact half and goes
    // to the even 0.12.
    EXPECT_TRUE(Vector2(1.005f, 2.675f).Round().Equals({1.0f, 2.67f}));
    EXPECT_TRUE(Vector2(0.125f, 1e20f).Round().Equals({0.12f, 1e20f}));
    EXPECT_THROW(Vector2().Round(16), Core::Error);
}

TEST(Vector2, IsARecordOfTwoNumbers) {
    EXPECT_EQ(Core::ToJson(Vector2(1.5f, -2)).dump(), R"({"x":1.5,"y":-2.0})");
    EXPECT_EQ(Core::Print(Vector2(1.5f, -2)), "(1.5, -2)");
    EXPECT_EQ(Vector2::RecordOf_().Name(), "Game.Common.Base.Vector2");
}

TEST(Vector2Int, WrapsAround) {
    constexpr int max = std::numeric_limits<int>::max(), min = std::numeric_limits<int>::min();
    // Overflow wraps in both directions: max + 1 is min, and min - 1 is max.
    EXPECT_EQ(Vector2Int(max, min) + Vector2Int(1, -1), Vector2Int(min, max));
    EXPECT_EQ(Vector2Int(max, 3) * 2, Vector2Int(-2, 6));
    EXPECT_EQ(Vector2(Vector2Int(2, -3)), Vector2(2, -3));
}

} // namespace Game::Common::Base
