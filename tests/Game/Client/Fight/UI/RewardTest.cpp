/*
 * Tests how the reward of a finished match is turned into steps to count up, and how the treasury
 * limits them. GetResourcesChanges makes a list of changes from the reward that Match builds,
 * SplitAtFirstEmpty cuts such a list where the treasury runs out, and Count applies one change to
 * a running Counted. The capacity tests rely on the small treasury set up in Content.
 */
#include "Game/Client/Fight/UI/MatchResults/Reward.h"

#include "Game/Common/Definitions/Models/Dto/DefinitionCommonDto.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/World/Content.h"

namespace Game::Client::Fight::UI::MatchResults {

using Common::Definitions::Models::Treasury::TreasuryBoosterLevel;
using Common::Definitions::Models::Treasury::TreasuryDef;
using Common::Definitions::Models::Treasury::TreasuryLevel;

// Sixteen set bits stand for a user who has every feature these tests need.
constexpr auto All = static_cast<FeatureCodes>(0xFFFF);

class RewardTest : public testing::Test {
protected:
    /// Murbles only. What the treasury has paid is gone from it.
    static FinishedMatch Match(int base, int enemy, int booster, int paid, int treasuryBefore) {
        FinishedMatch match;
        // The treasury holds what is left after the match. Taking all of it also sets
        // IsFirstEmptied: 35 paid out of 35 leaves 0.
        match.Treasury.Vudovaz = treasuryBefore - paid;
        match.Reward.IsFirstEmptied = paid == treasuryBefore;
        match.Reward.DetailedCollected = Core::New;
        match.Reward.DetailedReceived = Core::New;
        for (const auto& variant : {&match.Reward.DetailedCollected, &match.Reward.DetailedReceived}) {
            (*variant)->Bp = Core::New;
            (*variant)->Vudovaz = Core::New;
            (*variant)->Vudovaz->BaseValue = base;
            (*variant)->Vudovaz->EnemyBonus = enemy;
            (*variant)->Vudovaz->FromMmBooster = booster;
        }
        match.Reward.DetailedReceived->Vudovaz->ToBeSubtractedFromTreasury = paid;
        return match;
    }

    const Core::RecordedLog Log;
    World::Content Content{[](auto& definitions) {
        definitions.Common = Core::New;
        definitions.Common->TreasuryDef = TreasuryDef{
            .Levels = {TreasuryLevel{.VudovazCapacity = 100, .BpCapacity = 15}},
            .MultiLevelBoosters = {TreasuryBoosterLevel{.Level = 1, .VudovazCapacityMultiplier = 1.25f}},
            .VipPassMultiplier = 1.5f};
    }};
};

TEST_F(RewardTest, TheTreasuryRunsEmptyOnTheWay) {
    const auto match = Match(30, 10, 5, 35, 35);
    const TreasuryResult treasury(match, All, false);
    EXPECT_TRUE(treasury.WasEmptied);
    const auto [until, after] = SplitAtFirstEmpty(GetResourcesChanges(match.Reward, All), treasury);

    // Index 0 is murbles, here the 35 held before the match. Count changes counted, so the two
    // loops must run in this order.
    Counted counted{.Treasury = treasury.PreMatchValues[0]};
    std::string told;
    for (const auto& change : until) {
        const auto step = Count(change, counted);
        told += fmt::format("{}/{}{} ", step.To.Treasury, step.To.Total, step.Empties() ? "!" : "");
    }
    // The first change takes 30 of the 35 and leaves 5; the second takes those 5 and empties the
    // treasury. The changes after that bring the total from 35 to 40.
    EXPECT_EQ(told, "5/30 0/35! ");
    for (const auto& change : after) Count(change, counted);
    EXPECT_EQ(counted.Total, 40);
    EXPECT_EQ(counted.Treasury, 0);
}

TEST_F(RewardTest, WhatTheTreasuryLacksIsGivenTheFirstTimeOnly) {
    auto match = Match(80, 0, 0, 80, 80);
    match.Reward.DetailedCollected->Vudovaz->BaseValue = 120;
    // 120 collected less 80 received leaves 40 that the treasury did not pay; they come first and
    // are marked false. Without IsFirstEmptied only the 80 remain.
    const ResourceChanges expected = {{Source::Base, Resource::Murble, 40, false},
                                      {Source::Base, Resource::Murble, 80, true}};
    EXPECT_EQ(GetResourcesChanges(match.Reward, All), expected);
    match.Reward.IsFirstEmptied = false;
    EXPECT_EQ(GetResourcesChanges(match.Reward, All), ResourceChanges{expected[1]});
}

TEST_F(RewardTest, FeaturesThatTheUserLacksBringNothing) {
    auto match = Match(0, 0, 5, 0, 50);
    match.Reward.DetailedReceived->Vudovaz->FromMultipliers = 7;
    match.Reward.DetailedReceived->Bp->BaseValue = 20;
    // One object serves for both, so that collected and received agree.
    match.Reward.DetailedCollected = match.Reward.DetailedReceived;
    EXPECT_EQ(GetResourcesChanges(match.Reward, All).size(), 3u);
    EXPECT_TRUE(GetResourcesChanges(match.Reward, FeatureCodes::None).empty());
}

TEST_F(RewardTest, BoosterAndVipPassEnlargeTheTreasury) {
    // Murbles: 100 * 1.25 * 1.5 = 187.5, which goes to 188. The booster sets no factor for Bp: 15
    // * 1.5 = 22.5, which goes to 22.
    EXPECT_EQ(CapacitiesOf({.BoosterLevel = 1}, true), (PerResource<int>{188, 22}))
        << "halves go to the even";
    EXPECT_EQ(CapacitiesOf({}, false), (PerResource<int>{100, 15}));
    // Level 9 is not among the defined levels, which gives no capacity at all.
    EXPECT_EQ(CapacitiesOf({.Level = 9}, false), (PerResource<int>{0, 0}));
    // Half of each, again to the even: 12.5 becomes 12 and 7.5 becomes 8.
    EXPECT_EQ(std::pair(RefillOf(25), RefillOf(15)), std::pair(12, 8));
}

} // namespace Game::Client::Fight::UI::MatchResults
