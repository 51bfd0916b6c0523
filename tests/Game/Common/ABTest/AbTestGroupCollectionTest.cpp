/*
 * Checks that a group list read from text is written back in a uniform form, and that groups can
 * be looked up and removed.
 */
#include "Game/Common/ABTest/AbTestGroupCollection.h"
#include "Game/Common/ABTest/AbTestNames.h"

#include <gtest/gtest.h>

namespace Game::Common::ABTest {

TEST(AbTestGroupCollection, ReadsAndWritesTheProfilesText) {
    // Spaces are trimmed. Entries without a value, without a colon or with two colons are dropped,
    // so "x:" vanishes while the later "x:b" stays.
    const std::pair<const char*, Core::Text> cases[] = {
        {"dynamic_shop : c ,vip_available:b,x:y:z", "dynamic_shop:c, vip_available:b"},
        {"x:, alone, x:b,y:a", "x:b, y:a"},
        {"", Core::Text()},
        {" , ", Core::Text()},
    };
    for (const auto& [text, written] : cases)
        EXPECT_EQ(AbTestGroupCollection(text).Serialize(), written) << text;

    AbTestGroupCollection groups("vip_available:b");
    EXPECT_EQ(groups.TryGetValue(AbTestNames::VipAvailable), AbTestConst::GroupNameB);
    EXPECT_EQ(groups.TryGetValue(AbTestNames::DynamicShop), std::nullopt);
    EXPECT_TRUE(groups.Remove(AbTestNames::VipAvailable));
    EXPECT_TRUE(groups.IsEmpty());
}

} // namespace Game::Common::ABTest
