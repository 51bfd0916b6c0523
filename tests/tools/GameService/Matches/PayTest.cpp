/*
 * Checks what a match pays and what becomes of it afterwards. Play sends a first place through
 * PayMatch, which draws murbles and points from the treasury, adds bonuses, uses up boosters and
 * tires the character. The later tests collect points for the tiers of a season and move from one
 * season to another. Each test starts with a fresh profile, but within a test the steps build on
 * what the earlier ones have left in it, so their order matters.
 */
#include "tools/GameService/Matches/Pay.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Helpers/CharacterTirednessData.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Players/Player.h"
#include "tools/GameService/Rewards/Season.h"
#include "tools/GameService/Rewards/Treasury.h"

namespace Tools::GameService {

using Game::Common::Definitions::Enums::BattleBoosterType;
using Game::Common::Definitions::Enums::ResourceType;
using Game::Common::Entities::Treasury::TreasuryEntry;

class PayTest : public testing::Test {
protected:
    PayTest() {
        // The amounts are small enough for two matches to empty the treasury: after 68 of the 120
        // murbles are paid, the 52 left don't cover the next 63. Leagues count from 0 in LeagueOf,
        // hence the 2 for league 3.
        User.Treasury = TreasuryEntry{.Vudovaz = 120, .Bp = 40};
        while (LeagueOf(User) < 2) ++User.Characters[User.InventorySlot->Character]->Level; // league 3
    }
    /// Murbles and points that he got.
    std::pair<int, int> Play(int murbles, bool isRevenge = false) {
        const auto reward = PayMatch(User, {.Place = 1, .VudovazTakenAway = murbles}, isRevenge);
        return {reward.DetailedActual()->Vudovaz->Total(), reward.DetailedActual()->Bp->Total()};
    }
    std::pair<int, int> Treasury() const { return {User.Treasury->Vudovaz, User.Treasury->Bp}; }

    const Core::RecordedLog Log;
    Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    Player Owner;
    // Refers into Owner, so EnterSeason(Owner) and the functions that take User change the same
    // profile. Owner has to stay declared before it.
    UserProfileEntry& User = Owner.Profile;
};

TEST_F(PayTest, TheTreasuryPaysUntilItIsEmpty) {
    ASSERT_EQ(LeagueOf(User), 2);
    const int before = User.Resources[ResourceType::Vudovaz];
    // The numbers fit a bonus of 5 percent: 64 * 1.05 = 67.2 becomes 68, and 60 * 1.05 = 63
    // further down. The bonus comes out of the treasury too: 120 - 68 = 52 murbles and 40 - 21 =
    // 19 points.
    EXPECT_EQ(Play(64), std::pair(68, 21)) << "the bonus of his class is rounded up";
    EXPECT_EQ(Treasury(), std::pair(52, 19));
    EXPECT_EQ(User.Resources[ResourceType::TotalReputation], 8);
    // Just 52 murbles and 19 points are left, yet he gets 63 and 21. The treasury ends at 0
    // instead of going below it, and the next match pays nothing.
    EXPECT_EQ(Play(60), std::pair(63, 21)) << "the first time that it runs empty he gets all";
    EXPECT_EQ(Treasury(), std::pair(0, 0));
    EXPECT_EQ(Play(60), std::pair(0, 0));
    EXPECT_EQ(User.Resources[ResourceType::Vudovaz], before + 68 + 63);
}

TEST_F(PayTest, WhoShareTheFirstPlaceHaveDrawnAndWhoWatchesHasLost) {
    using enum Game::Common::Definitions::Enums::GameModeCode;
    BattleRoom room;
    room.Players = Core::New;
    for (const int id : {1, 2, 3, 4}) {
        UserProfileBattleEntry player;
        player.Id = id;
        // Players 1 and 2 form one team, 3 and 4 the other. The places in the table below follow
        // this order, and the first player is the one who is judged and paid.
        player.TeamId = id < 3 ? 1 : 2;
        player.Character = Core::New;
        room.Players.push_back(std::move(player));
    }
    // A first place shared by both teams is a draw in CoopHotSpot and CoopLama: 5 trophies and no
    // win. In CoopTrain all four share the first place when they win, so there it counts as a win
    // with 8 trophies. Second place in BattleForVudovaz brings 5 trophies and still adds to
    // BattleFirstPlaceCount.
    const struct {
        Game::Common::Definitions::Enums::GameModeCode Mode;
        std::array<int, 4> Places;
        int Trophies;
        bool IsWon;
        // These two matter in the CoopTrain cases. Without anything brought or picked up, a first
        // place falls to 2 trophies and no win, the same as place 4; a single murble picked up is
        // enough to keep the 8.
        int Brought = 10;
        int PickedUp = 0;
    } Ends[] = {{CoopHotSpot, {1, 1, 3, 3}, 8, true},      {CoopHotSpot, {1, 1, 1, 1}, 5, false},
                {CoopLama, {1, 1, 1, 1}, 5, false},        {CoopHotSpot, {3, 3, 1, 1}, 3, false},
                {BattleForVudovaz, {2, 1, 3, 4}, 5, true}, {CoopTrain, {1, 1, 1, 1}, 8, true},
                {CoopTrain, {1, 1, 1, 1}, 2, false, 0},    {CoopTrain, {4, 4, 4, 4}, 2, false},
                {CoopTrain, {1, 1, 1, 1}, 8, true, 0, 1}};
    for (const auto& end : Ends) {
        std::vector<PlayerBattleRawStatsDto> records;
        for (int i = 0; i < 4; ++i)
            records.push_back({.ProfileId = i + 1,
                               .GameMode = end.Mode,
                               .Place = end.Places[i],
                               .VudovazPutIntoCollector = end.Brought});
        if (end.PickedUp) records[0].CollectedResources[ArenaResourceType::Vudovaz] = end.PickedUp;
        // ResultsOf leaves the place as recorded even where Judge turns it into a draw or a loss,
        // so the two must not be mixed up.
        EXPECT_EQ(ResultsOf(room, records).Results[0]->Place, end.Places[0]) << "as the match tells it";
        const auto own = Judge(room, records, records[0]);
        // Read again for each case, because the profile keeps what the earlier cases have paid.
        const int trophies = User.Resources[ResourceType::TotalReputation];
        const int wins = User.Resources[ResourceType::BattleFirstPlaceCount];
        PayMatch(User, own, false);
        EXPECT_EQ(User.Resources[ResourceType::TotalReputation], trophies + end.Trophies);
        EXPECT_EQ(User.Resources[ResourceType::BattleFirstPlaceCount], wins + end.IsWon);
    }
}

TEST_F(PayTest, TheTreasuryRefillsWithTime) {
    const auto start = Core::PreciseDateTime::Now();
    const auto after = [&](int minutes) {
        return start + Core::TimeSpan(minutes * Core::TimeSpan::TicksPerMinute);
    };
    // A refill comes every 20 minutes and brings 50 murbles and 25 points. RefillTreasury returns
    // whether anything was added, so 19 minutes give false.
    User.Treasury = TreasuryEntry{.StartRefillingTime = start, .IsRefillingStarted = true};
    EXPECT_FALSE(RefillTreasury(User, after(19)));
    EXPECT_EQ(NextRefill(User), after(20));
    EXPECT_TRUE(RefillTreasury(User, after(50))) << "two times have passed";
    EXPECT_EQ(Treasury(), std::pair(2 * 50, 2 * 25));
    // The 10 minutes beyond the second refill aren't lost: the next one is due at 60, counted from
    // the start and not from the call at 50.
    EXPECT_EQ(NextRefill(User), after(60));
    EXPECT_TRUE(RefillTreasury(User, after(24 * 60)));
    EXPECT_EQ(Treasury(), std::pair(200, 100));
    EXPECT_EQ(NextRefill(User), Core::DateTime::MaxValue) << "it is full";

    User.Treasury->Level = 1;
    // A higher level makes room again, but the refilling had stopped. It starts anew from the time
    // that is passed in, so the first refill is due 20 minutes later and the full hours before it
    // don't count.
    KeepRefilling(User, after(24 * 60));
    EXPECT_EQ(NextRefill(User), after(24 * 60 + 20)) << "a larger one isn't";

    User.Treasury = TreasuryEntry{.BoosterLevel = 2};
    User.Licences[Game::Common::Definitions::Enums::LicenceFlags::RoleVipPass] = Core::DateTime::MaxValue;
    // Half of the enlarged treasury: murbles grow from 200 to 600, points just from 100 to 150.
    FillHalf(User);
    EXPECT_EQ(Treasury(), std::pair(300, 75)) << "it holds 600 and 150 with the booster and the VIP pass";
}

TEST_F(PayTest, ABoosterServesOnce) {
    User.ActiveBattleBoosters = {BattleBoosterType::VudovazPercentLvl1};
    User.Resources[ResourceType::BattleBoosterVudovazPercentLvl1] = 1;
    const int gold = User.Resources[ResourceType::ZidaDurudud];
    // The booster adds the 64 once more on top of the class bonus: 67.2 + 64 = 131.2, rounded up
    // to 132. It comes from the stock, so the gold stays as it is.
    EXPECT_EQ(Play(64).first, 132);
    EXPECT_TRUE(User.ActiveBattleBoosters.empty());
    EXPECT_EQ(User.Resources[ResourceType::BattleBoosterVudovazPercentLvl1], 0);
    EXPECT_EQ(User.Resources[ResourceType::ZidaDurudud], gold);
    // The match has cleared the active boosters, so each one has to be switched on again. The
    // stock is now 0, which is why this one costs 5 gold.
    User.ActiveBattleBoosters = {BattleBoosterType::VudovazPercentLvl1};
    Play(1);
    EXPECT_EQ(User.Resources[ResourceType::ZidaDurudud], gold - 5) << "it is bought for the match";
    User.ActiveBattleBoosters = {BattleBoosterType::VudovazPercentLvl1};
    User.Resources[ResourceType::ZidaDurudud] = 4;
    // With 4 gold the price of 5 can't be paid. The match is paid without the booster, and the
    // gold must not go below zero or be taken in part.
    EXPECT_EQ(PayMatch(User, {.Place = 1}, false).MurblePercentBooster, BattleBoosterType::Undefined);
    EXPECT_EQ(User.Resources[ResourceType::ZidaDurudud], 4) << "he has spent the gold meanwhile";
}

TEST_F(PayTest, ALobbyHidesNoBoosterThatCostsSomething) {
    using enum Game::Common::Definitions::Enums::GameModeCode;
    // A booster stays on just where the mode is BattleForVudovaz and one is in stock. Without
    // stock it would be bought with gold when the match is paid; in CoopTrain it goes even though
    // there is one.
    for (const auto& [mode, stock, isKept] :
         {std::tuple(BattleForVudovaz, 1, true), std::tuple(BattleForVudovaz, 0, false),
          std::tuple(CoopTrain, 1, false)}) {
        User.CurrentGameMode = mode;
        User.ActiveBattleBoosters = {BattleBoosterType::VudovazPercentLvl2};
        User.Resources[ResourceType::BattleBoosterVudovazPercentLvl2] = stock;
        EXPECT_EQ(SwitchHiddenBoostersOff(User), !isKept);
        EXPECT_EQ(User.ActiveBattleBoosters.empty(), !isKept) << Core::NameOf(mode) << ", " << stock;
    }
}

TEST_F(PayTest, EachMatchTiresUntilHeHasRested) {
    Core::TestClock clock;
    using Game::Common::Helpers::CharacterTirednessData;
    const int id = User.InventorySlot->Character;
    const auto rest = Game::Common::Definitions::BaseDataFacade::Instance().CharacterDefs().At(id).RestTime;
    const auto start = Core::PreciseDateTime::Now();
    // Looks ahead from the start without moving the clock, while Play uses the time that the clock
    // has reached.
    const auto tirednessAfter = [&](Core::TimeSpan time) {
        return CharacterTirednessData::At(start + time, id, *User.Characters[id]).Tiredness;
    };
    Play(1);
    EXPECT_EQ(tirednessAfter({}), 1);
    clock.Advance(rest - Core::TimeSpan::FromSeconds(60));
    // Played one minute before the first rest ends. Both matches count until then; after it one is
    // left, and by twice the rest time none.
    Play(1);
    EXPECT_EQ(tirednessAfter(rest - Core::TimeSpan::FromSeconds(30)), 2);
    EXPECT_EQ(tirednessAfter(rest + Core::TimeSpan::FromSeconds(1)), 1)
        << "he goes on resting from the first";
    EXPECT_EQ(tirednessAfter(rest * 2 + Core::TimeSpan::FromSeconds(1)), 0);
}

TEST_F(PayTest, MultipliersWaitUntilTheResultsCountThem) {
    using Game::Common::Definitions::Enums::FeatureCodes;
    User.Resources[ResourceType::MurbleMultipliers] = 30;
    User.AvailableFeatures = FeatureCodes::MurblePass;
    EXPECT_EQ(Play(64).first, 68);
    User.AvailableFeatures = FeatureCodes::Boosters;
    // 20 * 1.05 = 21, and 20 multipliers add one murble each: 41. The 10 left of 30 show that the
    // match before, without the Boosters feature, used none.
    EXPECT_EQ(Play(20).first, 41);
    EXPECT_EQ(User.Resources[ResourceType::MurbleMultipliers], 10);
}

TEST_F(PayTest, WhatPaysNothingServesAnotherMatch) {
    int& videoBonuses = User.Resources[ResourceType::BattleAdBonuses];
    int& gold = User.Resources[ResourceType::ZidaDurudud];
    videoBonuses = 2;
    gold = 10;
    for (const auto& [murbles, bonusesLeft, goldLeft] : {std::tuple(0, 2, 10), std::tuple(70, 1, 5)}) {
        // WasEmptied takes away the first-time favour, so the pay is capped at what the treasury
        // holds. With 0 murbles neither the video bonus nor the 5 gold for the insurance is spent;
        // with 70 both are, and he gets exactly 70.
        User.Treasury = TreasuryEntry{.Vudovaz = murbles, .WasEmptied = true};
        User.ActiveBattleBoosters = {BattleBoosterType::VudovazInsurance};
        EXPECT_EQ(Play(60), std::pair(murbles, 0));
        EXPECT_EQ(videoBonuses, bonusesLeft);
        EXPECT_EQ(gold, goldLeft);
    }
}

TEST_F(PayTest, ARevengePaysMore) {
    // A revenge adds 20 percent beside the 5 of the class: 64 * 1.25 = 80.
    EXPECT_EQ(Play(64, true).first, 80);
}

TEST_F(PayTest, PointsLeadAlongTheRoadOfTheSeason) {
    using enum BattlePassRewardType;
    AddBattlePoints(User, 230);
    EXPECT_EQ(User.BpTiers.size(), 2u);
    EXPECT_EQ(TakeSeasonReward(User, 101, FreeReward).size(), 1u);
    EXPECT_TRUE(TakeSeasonReward(User, 101, FreeReward).empty()) << "once";
    EXPECT_TRUE(TakeSeasonReward(User, 101, PaidReward).empty()) << "without the pass";
    EXPECT_TRUE(TakeSeasonReward(User, 103, FreeReward).empty()) << "he isn't there yet";
    BuyTiers(User, 1);
    // The first two tiers take 150 of the 230 points. Buying the third adds its whole cost of 200,
    // so the 80 he had over stay with him: 350 + 80 = 430.
    EXPECT_EQ(User.Resources[ResourceType::BattlePointsSeasonTotal], 430)
        << "80 are still there, now of the next tier";
    constexpr int WholeRoad = 3050;
    // Brings the total to 650 points beyond the road. Each 300 of them earn a final reward, so two
    // are waiting and 50 are over.
    AddBattlePoints(User, WholeRoad - 430 + 650);
    EXPECT_EQ(User.BpTiers.size(), 12u);
    EXPECT_EQ(User.BpFinalRewards[1], 2);
    for (const int left : {350, 50}) {
        EXPECT_EQ(TakeSeasonReward(User, 1, FinalReward).size(), 1u);
        // Points are spent when a final reward is taken, not when it is earned: 650 falls to 350,
        // then to 50. That is why 249 more give 299 and nothing, and one more gives the next
        // reward.
        EXPECT_EQ(User.Resources[ResourceType::BattlePointsSeasonTotal], WholeRoad + left);
    }
    AddBattlePoints(User, 249);
    EXPECT_TRUE(TakeSeasonReward(User, 1, FinalReward).empty());
    AddBattlePoints(User, 1);
    EXPECT_EQ(User.BpFinalRewards[1], 1);
}

/// Final rewards once left the points where they were. What still waits keeps its own.
TEST_F(PayTest, PointsOfRewardsTakenLongAgoAreSpent) {
    const Core::TestClock clock; // in the first season
    constexpr int WholeRoad = 3050;
    // Points are counted from the end of the road. What stays is 300 for each waiting reward plus
    // the rest below 300: 1550 with 2 waiting keeps 600 + 50 = 650. Whoever hasn't finished the
    // road, as with -100, loses nothing.
    constexpr struct {
        int Points, Waiting, Left;
    } Cases[] = {{1550, 0, 50}, {1550, 2, 650},  {1550, 5, 1550}, {650, 2, 650},
                 {299, 0, 299}, {-100, 0, -100}, {-100, 1, -100}};
    int& points = User.Resources[ResourceType::BattlePointsSeasonTotal];
    for (const auto& [before, waiting, left] : Cases) {
        SCOPED_TRACE(fmt::format("{} points, {} rewards", before, waiting));
        points = WholeRoad + before;
        User.BpFinalRewards[1] = waiting;
        // The second sign-in must find nothing more to take away.
        for (int signIn = 0; signIn < 2; ++signIn) EXPECT_EQ(EnterSeason(Owner), 1);
        EXPECT_EQ(points, WholeRoad + left);
        EXPECT_EQ(User.BpFinalRewards[1], waiting);
    }
}

TEST_F(PayTest, WhatIsLeftOfASeasonIsGivenOnce) {
    AddBattlePoints(User, 230); // two tiers of the first one
    User.BpPremiums.push_back(1);
    EXPECT_EQ(EnterSeason(Owner), 2);
    EXPECT_EQ(User.Resources[ResourceType::BattlePointsSeasonTotal], 0);
    // Two tiers with a free and a paid reward each make four, since he owns the pass of season 1.
    EXPECT_EQ(LeaveOldSeasons(User).size(), 4u);
    EXPECT_TRUE(LeaveOldSeasons(User).empty());
    EXPECT_EQ(User.LastShownBpSeasonId, 2);
    Player newcomer;
    EnterSeason(newcomer);
    EXPECT_EQ(newcomer.Profile.LastShownBpSeasonId, 2) << "nothing has ended for him";
}

TEST_F(PayTest, APassThatIsNoLongerSoldPromisesNothing) {
    Core::TestClock clock; // in the first season
    AddBattlePoints(User, 230);
    clock.Advance(Core::TimeSpan::FromDays(500));
    EnterSeason(Owner);
    EXPECT_FALSE(User.BpTiers.At(101).IsPaidRewardReceived) << "he can still buy it";
    LeaveOldSeasons(User);
    clock.Advance(Core::TimeSpan::FromDays(600));
    EXPECT_EQ(EnterSeason(Owner), 3);
    // He never had the pass, so the flag doesn't mean that he was given the reward. It closes the
    // tier once the pass can't be bought any more, two seasons later.
    EXPECT_TRUE(User.BpTiers.At(101).IsPaidRewardReceived);
}

/// It was ahead, or behind; he has bought a tier in each.
TEST_F(PayTest, AWrongClockTakesNoPointsOfASeason) {
    Core::TestClock clock; // in the first one
    // Read through a lambda because the total belongs to the season he is in and changes with
    // EnterSeason.
    const auto points = [&] { return User.Resources[ResourceType::BattlePointsSeasonTotal]; };
    AddBattlePoints(User, 230);
    BuyTiers(User, 1);
    const int first = points();
    clock.Advance(Core::TimeSpan::FromDays(500));
    EXPECT_EQ(EnterSeason(Owner), 2);
    BuyTiers(User, 1);
    AddBattlePoints(User, 30);
    const int second = points();
    // Gives out the first season before the clock goes back, so what comes after the return can
    // just be from the second.
    LeaveOldSeasons(User);
    clock.Advance(-Core::TimeSpan::FromDays(500));
    EXPECT_EQ(EnterSeason(Owner), 1);
    EXPECT_EQ(points(), first);
    EXPECT_EQ(User.BpTiersBought, 1);
    EXPECT_EQ(User.LastShownBpSeasonId, 1) << "the second one will be news";
    EXPECT_FALSE(LeaveOldSeasons(User).empty()) << "what he has reached there is his";
    clock.Advance(Core::TimeSpan::FromDays(500));
    // Each season has kept its own points over both changes, and the rewards given while the clock
    // was back aren't given again.
    EXPECT_EQ(EnterSeason(Owner), 2);
    EXPECT_EQ(points(), second);
    EXPECT_TRUE(LeaveOldSeasons(User).empty()) << "he has had it";
}

} // namespace Tools::GameService
