/*
 * Reads a list of two special offers from raw bytes, where the first offer carries a condition of
 * an unknown kind. Such a condition must be skipped whole, or everything after it would be read
 * from the wrong position.
 */
#include "Game/Common/Definitions/Models/SpecialOffer/SpecialOfferEntry.h"
#include "Core/PlayerProto/Reader.h"
#include "tests/Core/Protocol/Hex.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions::Models::SpecialOffer {

TEST(SpecialOfferEntry, ReadsPastConditionsThatItDoesNotKnow) {
    const auto bytes = Core::FromHex("92 98 07 01 00 01 05 02 0a 92"
                                     "d6 32 63 92 01 02" // 99 is none of the conditions
                                     "c7 05 32 03 91 d1 07 d5"
                                     "98 08 01 00 02 06 03 14 c0");
    const auto offers = Core::PlayerProto::Reader(bytes).Read<Core::List<Core::Box<SpecialOfferEntry>>>();
    // Stops the test on a wrong size, since the lines below index into the list.
    ASSERT_EQ(offers.size(), 2u);
    EXPECT_EQ(offers[0]->GoodId, 7);
    ASSERT_EQ(offers[0]->Conditions.size(), 2u);
    // The unknown condition leaves an empty entry, so the known one keeps its index 1.
    EXPECT_FALSE(offers[0]->Conditions[0]);
    EXPECT_EQ(offers[0]->Conditions[1].As<Stuff::Conditions::HasItemCondition>()->ItemId, 2005);
    EXPECT_EQ(offers[1]->GoodId, 8);
    EXPECT_EQ(offers[1]->Rareness, Enums::RarenessCode::VeryRare);
    // Absent conditions stay nil and are not turned into an empty list.
    EXPECT_TRUE(offers[1]->Conditions.IsNil());
}

} // namespace Game::Common::Definitions::Models::SpecialOffer
