/*
 * Checks the kinds of offer conditions against one player, mostly with a case that holds and one
 * that just misses. The test sets up a profile and a history at a fixed time, builds each
 * condition as JSON, reads it as part of an offer and asks Holds. The kinds that were asked are
 * noted and at the end compared with the members of the enum, so a new kind without a case is
 * noticed.
 */
#include "tools/OfferConditions/OfferConditions.h"

#include "Core/Records/Json.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Players/Player.h"

#include <nlohmann/json.hpp>

namespace Tools::OfferConditions {

using Game::Common::Definitions::Enums::LicenceFlags;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Definitions::Models::SpecialOffer::SpecialOfferEntry;
using Game::Common::Definitions::Models::Stuff::Conditions::UserProfileConditionType;

/// Of one player: what holds, and what is nearly so and doesn't.
TEST(OfferConditionsTest, EachIsAnswered) {
    const Core::RecordedLog log;
    const auto world = Game::Common::Definitions::SampleWorld();
    const auto now = Core::DateTime(2027, 1, 6); // five days before the second season ends
    const auto ago = [now](double days) { return now - Core::TimeSpan::FromDays(days); };
    GameService::Player player;
    auto& user = player.Profile;
    auto& hero = *user.Characters[6001];
    hero.Level = 4;
    hero.Rank = 2;
    hero.Cards = 900;
    hero.ReceivingTime = ago(3);
    user.Characters[6003] = GameService::NewCharacter(6003);
    // Just the 99999 that the case below asks for, as the limit itself still counts.
    user.Resources[ResourceType::Vudovaz] = 99'999;
    user.LastBpSeasonId = 2;
    // The pass of season 1 only, while season 2 is running: that he lacks the current one holds
    // until 2 is added below.
    user.BpPremiums = {1};
    user.CompletedScenarios = {1, 2};
    user.OnboardGameModeSlots = Core::New;
    using enum EventKind;
    // VIP ended two days ago, so VipExpired holds for 3 days and not for 1. Offer 61 counts as
    // shown, offer 60 doesn't.
    History history{.ActiveDays = 5, .VipEnded = ago(2), .Offers = {{61, ago(9)}}};
    // The ages lie between the limits of the cases: bought 20 days ago, 60 is seen within 21 days
    // and not within 19. The two losses after the win make a row of 2, with 1 + 4 = 5 deaths, and
    // both come after the upgrade of three days ago. Events are remembered from the oldest to the
    // newest.
    for (const auto& event : {Event{.Kind = Bought, .At = ago(20), .Id = 60},           // a hero, for money
                              Event{.Kind = Won, .At = ago(6), .Id = 6003, .Value = 3}, //
                              Event{.Kind = Upgraded, .At = ago(3), .Id = 6001, .Value = 4}, //
                              Event{.Kind = Dressed, .At = ago(3), .Id = 6001},              //
                              Event{.Kind = Bought, .At = ago(2.5), .Id = 31},               // a look of his
                              Event{.Kind = Lost, .At = ago(2), .Id = 6001, .Value = 1},     //
                              Event{.Kind = Lost, .At = ago(1), .Id = 6001, .Value = 4}})
        Remember(history, event);

    // Holds and DoesNot are the fields inside the condition's JSON object. A null DoesNot means
    // there is no second question, as for kinds without fields.
    const struct {
        const char *Type, *Holds, *DoesNot;
    } cases[] = {
        {"HasCharacterWithLevelGte", R"("ItemId": 6001, "Level": 4)", R"("ItemId": 6001, "Level": 5)"},
        {"HasCharacterWithRankGte", R"("ItemId": 6001, "Rank": 2)", R"("ItemId": 6003, "Rank": 2)"},
        {"ResourceAmountGte", R"("ResourceType": "Vudovaz", "Value": 99999)",
         R"("ResourceType": "BattleCount", "Value": 1)"},
        {"HasItem", R"("ItemId": 6103)", R"("ItemId": 6104)"}, // of that he has cards
        {"DoesNotHaveItem", R"("ItemId": 6104)", R"("ItemId": 6103)"},
        {"HasCharacter", R"("CharacterId": 6003)", R"("CharacterId": 6008)"},
        {"DoesNotHaveCharacter", R"("CharacterId": 6008)", R"("CharacterId": 6003)"},
        {"CanBeUpgraded", R"("ItemId": 6001)", R"("ItemId": 6003)"},
        {"IsGoodShown", R"("GoodId": 61)", R"("GoodId": 60)"},
        {"ReceivedCharacterAfter", R"("CharacterId": 6001, "TimeAgo": "4.00:00:00")",
         R"("CharacterId": 6001, "TimeAgo": "2.00:00:00")"},
        {"IsSlotUnlocked", R"("ItemId": 1007)", R"("ItemId": 2001)"}, // a perk; a main weapon
        {"NoCurrentSeasonBp", "", nullptr},
        {"BpSeasonPeriod", R"("SeasonId": 2, "TillEndMax": "7.00:00:00", "TillEndMin": "4.00:00:00")",
         R"("SeasonId": 2, "TillEndMax": "4.00:00:00")"},
        {"OfferNotShown", R"("Id": 60)", R"("Id": 61)"},
        {"BoughtCharacter", R"("Days": 21, "CharacterId": 6008)", R"("Days": 19, "CharacterId": 6008)"},
        {"MostUsedCharacter", R"("Days": 7, "CharacterId": 6001)", R"("Days": 7, "CharacterId": 6003)"},
        {"CustomizationChanged", R"("Days": 4, "CharacterId": 6001, "Count": 1)",
         R"("Days": 4, "CharacterId": 6001, "Count": 2)"},
        {"PurchaseInCategory",
         R"("Days": 30, "Category": "Customization", "TotalCount": 2, "CategoryCount": 1)",
         R"("Days": 30, "Category": "Customization", "TotalCount": 2, "CategoryCount": 2)"},
        {"UpgradedCharacter", R"("Days": 4, "CharacterId": 6001, "Level": 4)",
         R"("Days": 2, "CharacterId": 6001, "Level": 4)"},
        {"VipExpired", R"("DaysAgo": 3)", R"("DaysAgo": 1)"},
        {"LostNTimesInARow", R"("Days": 7, "N": 2)", R"("Days": 7, "N": 1, "CharacterId": 6003)"},
        {"DeathCountGte", R"("Days": 3, "Count": 5)", R"("Days": 3, "Count": 6)"},
        {"CustomizationBought", R"("Days": 3, "CharacterId": 6001)", R"("Days": 3, "CharacterId": 6003)"},
        {"NoPayments", R"("Days": 19)", R"("Days": 21)"},
        {"ActiveDays", R"("From": 5)", R"("From": 1, "To": 4)"},
        {"MetaTutorialScenarios", R"("Scenarios": [1, 2])", R"("Scenarios": [1, 3])"},
        {"IsOnboardFinished", "", nullptr},
        {"BattlesAfterPowerUp", R"("Days": 4, "CharacterId": 6001, "Power": 4, "BattlesMin": 2)",
         R"("Days": 4, "CharacterId": 6001, "Power": 4, "BattlesMax": 1)"},
    };
    std::set<UserProfileConditionType> answered;
    const auto holds = [&](const char* type, const std::string& fields) {
        // For HasItem this gives {"Conditions": [{"Type": "HasItemCondition", "ItemId": 6103}]}.
        // The doubled braces are how fmt writes single ones, and without fields the comma goes
        // too.
        const auto text = fmt::format(R"({{"Conditions": [{{"Type": "{}Condition"{}{}}}]}})", type,
                                      fields.empty() ? "" : ", ", fields);
        const auto offer = Core::FromJson<SpecialOfferEntry>(Core::Json::parse(text));
        const auto& condition = *offer.Conditions[0];
        answered.insert(static_cast<UserProfileConditionType>(condition.Record().Code()));
        // An empty reason means that the condition can be answered, so a false from Holds is a
        // real no.
        EXPECT_EQ(WhyUnknown(condition), "");
        return Holds(condition, user, history, now);
    };
    for (const auto& [type, yes, no] : cases) {
        EXPECT_TRUE(holds(type, yes)) << type;
        if (no) EXPECT_FALSE(holds(type, no)) << type;
    }
    user.BpPremiums = {1, 2};
    EXPECT_FALSE(holds("NoCurrentSeasonBp", ""));
    // HasParentItem alone may go unasked; another kind without a case fails here by its name.
    for (const auto& type : Core::EnumOf<UserProfileConditionType>().Members())
        if (!answered.contains(static_cast<UserProfileConditionType>(type.Value)))
            EXPECT_EQ(type.Name, "HasParentItem");
}

} // namespace Tools::OfferConditions
