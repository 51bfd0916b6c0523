/*
 * Fills four conditions from lists of loosely typed parameters through SubstituteParameters, then
 * reads the typed members back and checks which errors come out when a value doesn't fit.
 */
#include "Game/Common/Definitions/Models/Stuff/Conditions/UserProfileCondition.h"

#include "tests/Core/Base/Raised.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions::Models::Stuff::Conditions {

using Parameters = std::vector<ConditionParameter>;

TEST(UserProfileCondition, TakesLooseParameters) {
    BpSeasonPeriodCondition season;
    // The list has an order of its own: TillEndMax, then TillEndMin, then SeasonId, where the
    // double 7.0 becomes the whole number 7.
    season.SubstituteParameters(Parameters{"5", "1", 7.0});
    EXPECT_EQ(season.SeasonId, 7);
    EXPECT_EQ(season.TillEndMax, "5");
    EXPECT_EQ(season.TillEndMin, "1");

    LostNTimesInARowCondition lost;
    // N is set beforehand to show that a list with one value fills CharacterId and leaves N alone.
    lost.N = 3;
    lost.SubstituteParameters(Parameters{"6001"});
    EXPECT_EQ(lost.CharacterId, 6001);
    EXPECT_EQ(lost.N, 3);

    PurchaseInCategoryCondition purchase;
    // Whole-number members round, so 2.5 gives 2 and 3.5 gives 4, while Days is a float and keeps
    // 1.5.
    purchase.SubstituteParameters(Parameters{"Pass", 2.5, 3.5, 1.5});
    EXPECT_EQ(purchase.Category, StoreShop::GoodCategory::Pass);
    EXPECT_EQ(purchase.TotalCount, 2) << "halves go to the even number";
    EXPECT_EQ(purchase.CategoryCount, 4);
    EXPECT_EQ(purchase.Days, 1.5f);

    ResourceAmountGteCondition resource;
    resource.SubstituteParameters(Parameters{Enums::ResourceType::Vudovaz, 10.0});
    EXPECT_EQ(resource.ResourceType, Enums::ResourceType::Vudovaz);

    // A plain number isn't taken for an enum value, and the message counts parameters from zero.
    EXPECT_EQ(Core::MessageOf([&] { resource.SubstituteParameters(Parameters{1.0}); }),
              "Cannot convert parameter [0] to type Game.Common.Definitions.Enums.ResourceType");
    EXPECT_EQ(Core::KindOf([&] { purchase.SubstituteParameters(Parameters{5.0}); }),
              Core::ErrorKind::Argument);
    // The inner braces make one parameter without a value, not an empty list.
    EXPECT_EQ(Core::KindOf([&] { lost.SubstituteParameters(Parameters{{}}); }), Core::ErrorKind::Argument);
    // The whole text must be a number; "5x" isn't read as 5.
    EXPECT_EQ(Core::KindOf([&] { lost.SubstituteParameters(Parameters{"5x"}); }), Core::ErrorKind::Argument);
}

} // namespace Game::Common::Definitions::Models::Stuff::Conditions
