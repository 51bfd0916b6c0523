/*
 * Covers models that turn flat definition lists into an order a player moves through: booster
 * levels, reputation goals, seasons, badge thresholds and store goods. Several inputs are
 * deliberately out of order or hold ties, so that the sorting and the choice among equals show in
 * the results. The treasury and battle pass tests go through BaseDataFacade and need their
 * TestDefinitions first, while the others hand a definition straight to the model's constructor.
 */
#include "Game/Common/Definitions/Derived/BadgesModel.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Definitions/Derived/CurrencyModel.h"
#include "Game/Common/Definitions/Derived/TreasuryModel.h"
#include "Game/Common/Definitions/Derived/TrophyRoadDataModel.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions::Derived {

using Models::StoreShop::GoodDef;

// The levels arrive as 3, 1, 4, yet the level after 1 is 3, so the next level goes by value and
// not by position in the list.
TEST(TreasuryModel, LeadsFromLevelToLevel) {
    using Models::Treasury::TreasuryBoosterLevel;
    // Goods are tied to levels through StuffId, here 1400000 plus the level: 1400003 belongs to
    // level 3. Goods 12 and 13 both offer it.
    const TestDefinitions definitions(
        {.Common = Models::Dto::DefinitionCommonDto{.TreasuryDef =
                                                        Models::Treasury::TreasuryDef{
                                                            .MultiLevelBoosters = {TreasuryBoosterLevel{3},
                                                                                   TreasuryBoosterLevel{1},
                                                                                   TreasuryBoosterLevel{4}}}},
         .Customization = Core::New,
         .Chest = Core::New,
         .BattlePass = Core::New,
         .GoodDefs = {{11, GoodDef{.Id = 11, .StuffId = 1400001}},
                      {12, GoodDef{.Id = 12, .StuffId = 1400003}},
                      {13, GoodDef{.Id = 13, .StuffId = 1400003}},
                      {14, GoodDef{.Id = 14, .StuffId = 1400004}}}});
    const auto& model = BaseDataFacade::Instance().TreasuryModel();
    EXPECT_EQ(model.GetNextLevel(1), 3);
    // Level 3 comes after level 1, and of its two goods the one with the lower id, 12, is
    // returned.
    EXPECT_EQ(model.GetNextBoosterGoodId(1), 12);
    // Level 4 is the highest, so 0 stands for "no next level", and likewise for "no good" below.
    EXPECT_EQ(model.GetNextLevel(4), 0);
    EXPECT_EQ(model.GetNextBoosterGoodId(4), 0);
    // Level 2 lies between two existing levels but is not rounded to either; an unknown level is
    // an error.
    EXPECT_EQ(Core::MessageOf([&] { model.GetBoosterByLevel(2); }), "Invalid treasury booster level: 2");
}

// Reputation is summed across buildings and cities without starting again: 10, then 10 + 20 = 30,
// then 30 + 30 = 60. The building without goals adds nothing and does not disturb the sum.
TEST(TrophyRoadDataModel, AddsUpReputation) {
    using namespace Models::TrophyRoad;
    const TrophyRoadDef def{
        .Cities = {TrophyRoadCity{.Id = 1,
                                  .Buildings = {TrophyRoadBuilding{
                                      .Goals = {TrophyRoadGoal{.Id = 5, .Reputation = 10},
                                                TrophyRoadGoal{.Id = 6, .Reputation = 20}}}}},
                   TrophyRoadCity{.Id = 2,
                                  .Buildings = {TrophyRoadBuilding{.Goals = Core::New},
                                                TrophyRoadBuilding{
                                                    .Goals = {TrophyRoadGoal{.Id = 7, .Reputation = 30}}}}}}};
    const TrophyRoadDataModel model(def);
    std::vector<int> unlocked;
    std::vector<bool> main;
    for (const auto& goal : model.Goals()) {
        unlocked.push_back(goal.UnlockReputation());
        main.push_back(goal.IsMain);
    }
    EXPECT_EQ(unlocked, (std::vector{10, 30, 60}));
    // Goal 6 ends its building's list and goal 7 is alone in its own, so both are main; goal 5 has
    // a goal after it and is not.
    EXPECT_EQ(main, (std::vector{false, true, true}));
    // Addresses are compared because the index by id must lead to the very goal held in the city
    // tree, not to a copy of it.
    EXPECT_EQ(&model.Cities()[1].Buildings[1].Goals.front(), &model.GoalsByIds().At(7));
}

TEST(BattlePassDataModel, FindsTheSeason) {
    using namespace Models::BattlePass;
    const Core::RecordedLog log;
    const auto start = Core::DateTime(2026, 3, 1);
    // Tier ids are the season id times 100, which keeps them distinct across seasons and makes the
    // owner easy to tell below.
    const auto season = [](int id, Core::DateTime startedAt) {
        return BattlePassSeasonDef{
            .Id = id, .StartedAt = startedAt, .Tiers = {BattlePassTier{.Id = id * 100}}};
    };
    const auto next = start + Core::TimeSpan::FromDays(30);
    // Seasons 3 and 5 start at the same moment and season 2, despite its lower id, starts 30 days
    // later. The two tier intervals overlap from 5 to 10.
    const TestDefinitions definitions(
        {.BattlePass = BattlePassDto{
             .Seasons = {{2, season(2, next)}, {3, season(3, start)}, {5, season(5, start)}},
             .TierGoods = {BattlePassTierGoodInterval{1, 10, 71}, BattlePassTierGoodInterval{5, 20, 72}}}});
    const auto& model = BaseDataFacade::Instance().BattlePassDataModel();

    // The clock stands exactly on the start shared by seasons 3 and 5, so the start itself must
    // already count as part of a season.
    Core::TestClock clock(start);
    EXPECT_EQ(model.GetCurrentSeason()->Id, 3);
    // The two accessors settle the tie differently: the season comes back as 3, while the index
    // leads to 5. Code that mixes them cannot assume they name the same season.
    EXPECT_EQ(model.Seasons()[model.GetCurrentSeasonIndex()]->Id, 5);
    // A season ends where the one after it starts. The first of the two tied seasons therefore
    // ends at its own start and has no length.
    EXPECT_EQ(model.Seasons()[0]->EndsAt(), start);
    EXPECT_EQ(model.Seasons()[1]->EndsAt(), next);
    // The last season has no successor to end it, so it still meets an interval that begins 9999
    // days after its start.
    EXPECT_TRUE(model.Seasons()[2]->IntersectsInterval(next + Core::TimeSpan::FromDays(9999),
                                                       Core::DateTime::MaxValue));
    EXPECT_EQ(model.SeasonsByTierIds().At(300).Id, 3);
    // Tier 10 lies in both intervals, 1 to 10 and 5 to 20. The upper bound is inclusive and the
    // earlier interval wins, giving good 71.
    EXPECT_EQ(model.GetGoodIdToBuyTier(10), 71);
    // Tier 21 is just past the end of the last interval, and no good is an error here, not 0.
    EXPECT_EQ(Core::KindOf([&] { model.GetGoodIdToBuyTier(21); }), Core::ErrorKind::InvalidOperation);
}

TEST(BadgesModel, CountsTheThresholdsReached) {
    // An empty list is a valid set of thresholds, unlike a list that was never given, which the
    // last check of this test covers.
    const Core::List<int> none = Core::New;
    const Models::Badges::BadgesDef def{.MurblePassLevels = none,
                                        .VipPassLevels = none,
                                        .KillerLevels = {10, 1, 5},
                                        .ProLevels = none,
                                        .ChampionLevels = none,
                                        .SuperLeagueLevels = none,
                                        .HighScoresLevels = none};
    const BadgesModel model(def);
    // The level is the number of thresholds reached, whatever their order: 9 reaches 1 and 5,
    // giving 2. A threshold counts once it is equalled, so 10 gives 3.
    EXPECT_EQ(model.GetKillerLevel(9), 2);
    EXPECT_EQ(model.GetKillerLevel(10), 3);
    EXPECT_EQ(model.GetProLevel(10), 0);
    // A definition whose lists are all left unset is refused while the model is being built.
    EXPECT_EQ(Core::KindOf([] { BadgesModel({}); }), Core::ErrorKind::InvalidData);
}

TEST(CurrencyModel, SortsByAmount) {
    const Models::Defs<GoodDef> goods = {{1, GoodDef{.Id = 1, .Amount = 500}},
                                         {2, GoodDef{.Id = 2, .Amount = 100}},
                                         {3, GoodDef{.Id = 3, .Amount = 100}}};
    const CurrencyModel model({.SoftCurrencyGameStoreGoodIds = {1, 3, 2}}, goods);
    std::vector<int> ids;
    for (const auto& good : model.SoftCurrencyGameStoreGoodDefs) ids.push_back(good->Id);
    // Amounts rise from 100 to 500. Goods 3 and 2 tie at 100 and keep their order from the id
    // list, where 3 stands before 2; the order of the goods map would have put 2 first.
    EXPECT_EQ(ids, (std::vector{3, 2, 1}));
}

} // namespace Game::Common::Definitions::Derived
