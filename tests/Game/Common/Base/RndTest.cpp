/*
 * Tests the random generator with fixed seeds, so every run draws the same numbers. Distributions
 * are checked by counting many draws and allowing some deviation.
 */
#include "Game/Common/Base/Rnd.h"
#include "Game/Common/Base/Circle.h"

#include <gtest/gtest.h>
#include <numeric>

namespace Game::Common::Base {

TEST(Rnd, RepeatsItselfForASeed) {
    Rnd first(5), second(5), other(6);
    const int drawn = first.GetNext();
    EXPECT_EQ(drawn, second.GetNext());
    EXPECT_NE(drawn, other.GetNext());
}

TEST(Rnd, StaysInItsIntervalEvenly) {
    Rnd rnd(1);
    int counts[5] = {};
    // The upper end is excluded: -2 to 2 are five values, shifted to the indices 0 to 4. A drawn 3
    // would write past the array.
    for (int i = 0; i < 50000; ++i) ++counts[rnd.InsideInterval(-2, 3) + 2];
    for (const int count : counts) EXPECT_NEAR(count, 10000, 400);
    EXPECT_EQ(rnd.InsideInterval(5, 5), 5);
    EXPECT_THROW(rnd.InsideInterval(5, 4), Core::Error);
    EXPECT_THROW(rnd.GetNext(-1), Core::Error);
}

TEST(Rnd, FillsBucketsUpToTheirSize) {
    Rnd rnd(1);
    std::vector sizes{2, 0, 1};
    auto [buckets, placed] = rnd.ArrangeToBuckets(sizes, 5);
    EXPECT_EQ(placed, 3);
    EXPECT_EQ(sizes, (std::vector{0, 0, 0}));
    // The order of the placed entries is random, so they are sorted first. Entries behind placed
    // are 0, which is also the index of the first bucket; only placed tells them apart.
    std::sort(buckets.begin(), buckets.begin() + placed);
    EXPECT_EQ(buckets, (std::vector{0, 0, 2, 0, 0}));
}

TEST(Rnd, ChoosesByWeight) {
    Rnd rnd(1);
    int counts[3] = {}, none = 0;
    for (int i = 0; i < 4000; ++i) {
        ++counts[rnd.GetWeighted(std::vector{1, 0, 3})];
        // The weights add up to 2 out of a total of 4, so half of the draws choose nothing and
        // give -1.
        none += rnd.GetWeighted(std::vector{1, 1}, 4) == -1;
    }
    EXPECT_NEAR(counts[0], 1000, 150);
    EXPECT_EQ(counts[1], 0);
    EXPECT_NEAR(none, 2000, 200);
    EXPECT_NE(rnd.GetWeighted(std::vector{0, 0, 0}), -1) << "without weights all are equal";
    EXPECT_THROW(rnd.GetWeighted({}), Core::Error);
}

TEST(Rnd, ShuffleKeepsTheItems) {
    Rnd rnd(1);
    std::vector<int> items(20);
    std::iota(items.begin(), items.end(), 0);
    const auto sorted = items;
    rnd.Shuffle(items);
    EXPECT_NE(items, sorted);
    EXPECT_TRUE(std::is_permutation(items.begin(), items.end(), sorted.begin()));
}

TEST(Rnd, GathersPointsAroundTheCentreOfACircle) {
    Rnd rnd(1);
    const Circle circle{{1, 1}, 2};
    int near = 0;
    for (int i = 0; i < 2000; ++i) {
        const float distance = Vector2::Distance(circle.GetRndPointInside(rnd), circle.Center);
        EXPECT_LE(distance, 2.00001f);
        // Points spread evenly over the area would put a quarter, 500, within half the radius.
        // Expecting 1000 means the distance itself is even, which crowds the centre.
        near += distance < 1;
    }
    EXPECT_NEAR(near, 1000, 100);
}

} // namespace Game::Common::Base
