/*
 * Checks how treasury capacity and refill grow with a pass and a booster.
 */
#include "Game/Common/Helpers/TreasuryVolume.h"

#include <gtest/gtest.h>

namespace Game::Common::Helpers {

using namespace Definitions::Models::Treasury;
using Entities::Treasury::TreasuryEntry;

TEST(TreasuryVolume, PassAndBoosterMakeItGreater) {
    TreasuryDef definition;
    definition.Levels = {
        TreasuryLevel{.VudovazCapacity = 3, .BpCapacity = 10, .RefillVudovaz = 2, .RefillBp = 4}};
    // A booster is found by its Level, not its place in the list, so level 1 finds none and
    // changes nothing.
    definition.MultiLevelBoosters = {
        TreasuryBoosterLevel{.Level = 2, .VudovazCapacityMultiplier = 2, .VudovazRefillMultiplier = 3}};
    definition.VipPassMultiplier = 1.5f;
    const struct {
        TreasuryEntry Entry;
        bool HasVipPass;
        TreasuryVolume Expected;
    } cases[] = {
        {{}, false, {3, 2, 10, 4}},
        {{}, true, {4, 3, 15, 4}}, // a half goes to the even number
        {{.BoosterLevel = 1}, false, {3, 2, 10, 4}},
        {{.BoosterLevel = 2}, true, {9, 9, 15, 4}},
        {{.Level = 1}, true, {}},
    };
    for (const auto& [entry, hasVipPass, expected] : cases)
        EXPECT_EQ(TreasuryVolume::Of(entry, definition, hasVipPass), expected);
}

} // namespace Game::Common::Helpers
