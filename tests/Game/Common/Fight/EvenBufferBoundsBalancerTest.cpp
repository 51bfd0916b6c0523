/*
 * Feeds counts with frame numbers to the balancer and checks the bounds it derives at the end of
 * each window.
 */
#include "Game/Common/Fight/EvenBufferBoundsBalancer.h"

#include <gtest/gtest.h>

namespace Game::Common::Fight {

TEST(EvenBufferBoundsBalancer, FollowsTheMiddleOfEachWindow) {
    EvenBufferBoundsBalancer balancer;
    const auto bounds = [&] { return std::pair(balancer.MinCount(), balancer.MaxCount()); };
    const auto report = [&](std::initializer_list<int> counts, int lastFrame) {
        // The first count gets an earlier frame so that the last one falls on lastFrame: three
        // counts up to 20 take frames 18, 19 and 20. The windows here close at 0, 20, 40 and -20.
        int frame = lastFrame - static_cast<int>(counts.size());
        for (const int count : counts) balancer.Process(count, ++frame);
        return bounds();
    };
    EXPECT_EQ(bounds(), std::pair(0, 2));
    EXPECT_EQ(report({3}, 0), std::pair(2, 4)) << "it came from 0 to 3";
    EXPECT_EQ(report({3, 3, 3}, 20), std::pair(3, 3));
    EXPECT_EQ(report({9, 9}, 39), std::pair(3, 3)) << "the window isn't over";
    EXPECT_EQ(report({1}, 40), std::pair(6, 12)) << "9 is the middle one, and it jumped by 6";
    // The middle count is 1 and the jumps are 5, half of which is 2 in whole numbers. That gives
    // -1, raised to 0, and 3.
    EXPECT_EQ(report({6, 1, 6, 1, 1}, -20), std::pair(0, 3)) << "never below 0";
    balancer.Clean();
    EXPECT_EQ(bounds(), std::pair(0, 2));
}

} // namespace Game::Common::Fight
