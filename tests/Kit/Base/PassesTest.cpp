/*
 * Checks where ForEachPass starts its passes for a given stretch, down to lengths of zero or
 * nearly zero.
 */
#include "Kit/Base/Passes.h"

#include <gtest/gtest.h>

#include <vector>

namespace Kit {

TEST(Passes, AreTheOnesPlayedAndEndHoweverShortTheyAre) {
    const auto starts = [](double from, double until, double length) {
        std::vector<double> found;
        ForEachPass(from, until, length, [&](const Pass& pass) { found.push_back(pass.Start); });
        return found;
    };
    EXPECT_EQ(starts(-1, 1, 0), std::vector<double>({0}));
    // 2.5 lies in the pass from 2 to 4, and a pass starting exactly at the end counts.
    EXPECT_EQ(starts(2.5, 6, 2), std::vector<double>({2, 4, 6}));
    EXPECT_LE(starts(0, 5, 1e-17).size(), 1002u);
}

} // namespace Kit
