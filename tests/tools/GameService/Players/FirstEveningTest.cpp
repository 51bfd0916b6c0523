/*
 * Leads a new player through his first matches in the sample world and checks which modes he is
 * sent to and when the goals, gifts and offers of the hub begin to wait for him. The fixture's
 * match helper pays wins straight into the profile, while the mode tests count matches through
 * NextMode and CountFirstMatch, so the two ways of getting on are tested apart.
 */
#include "tools/GameService/Players/FirstEvening.h"

#include "Core/Chron/PreciseDateTime.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"
#include "tools/GameService/Matches/Pay.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using enum Game::Common::Definitions::Enums::FeatureCodes;

class FirstEveningTest : public testing::Test {
protected:
    void Play(int matches) {
        for (; matches > 0; --matches) PayMatch(User, {.Place = 1, .VudovazTakenAway = 5}, false);
    }
    /// What is there for him besides matches.
    std::string Waits() {
        // The order of these checks fixes the order of the words, and each leaves a space behind,
        // as in "2 goals gift ". Nothing waiting gives an empty string.
        std::string found;
        if (!User.ReachedTrGoals.empty()) found += fmt::format("{} goals ", User.ReachedTrGoals.size());
        if (User.DailyReward && User.DailyReward->IsAvailable) found += "gift ";
        if (User.DailyLoginReward->TotalLoginDays > 0) found += "calendar ";
        if (User.SpecialOffer && !User.SpecialOffer->Slots.empty()) found += "offer ";
        return found;
    }

    const Core::RecordedLog Log;
    // Declared before Player, so the sample definitions stand when NewPlayer runs and outlast him.
    Game::Common::Definitions::TestDefinitions World = Game::Common::Definitions::SampleWorld();
    GameService::Player Player = NewPlayer({.BeginsWithTutorial = true});
    UserProfileEntry& User = Player.Profile;
};

TEST_F(FirstEveningTest, SomethingWaitsBehindEachDoor) {
    SkipFirstMatches(User);
    // The matches add up over the test: the fifth brings two goals, the sixth the gift, the
    // seventh the calendar, the eighth the offer and a third goal.
    Play(4);
    EXPECT_EQ(Waits(), "") << "he has 32 trophies, but there is no road yet";
    Play(1);
    EXPECT_EQ(Waits(), "2 goals ");
    SkipLessons(User);
    EXPECT_EQ(Waits(), "2 goals ") << "not all at once";
    EXPECT_EQ(fmt::format("{}", NextMode(User)), "BattleForVudovaz:C1") << "the stories are still told";
    Play(1);
    EXPECT_EQ(Waits(), "2 goals gift ");
    Play(1);
    EXPECT_EQ(Waits(), "2 goals gift calendar ");
    Play(1);
    EXPECT_EQ(Waits(), "3 goals gift calendar offer ");
    EXPECT_GT(User.SpecialOffer->Slots.front()->ExpireTime, Core::PreciseDateTime::Now())
        << "from tomorrow on";
}

TEST_F(FirstEveningTest, HisFirstMatchesAreThoseForNewcomers) {
    using enum Game::Common::Definitions::Enums::GameModeCode;
    const auto next = [&] { return fmt::format("{}", NextMode(User)); };
    const auto play = [&] { CountFirstMatch(User, NextMode(User)); };
    for (const std::string match :
         {"Tutorial:Default", "BattleNewbieCollectVudovaz:Default", "TutorialBattle:Default",
          "BattleNewbieKillAssist:Default", "BattleForVudovaz:C1"}) {
        EXPECT_FALSE(User.IsMetaRoomAllowed()) << "no hub before " << match;
        EXPECT_EQ(next(), match);
        play();
    }
    EXPECT_TRUE(User.IsMetaRoomAllowed());
    // C1 of BattleForVudovaz was the last of the five above, so that mode goes on with C2; the
    // others begin with C1. One counted match then leads to Default.
    for (const auto& [mode, slot] :
         {std::pair(BattleForVudovaz, "C2"), {FlagCapture, "C1"}, {CoopLama, "C1"}, {CoopTrain, "C1"}}) {
        User.CurrentGameMode = mode;
        EXPECT_EQ(next(), fmt::format("{}:{}", mode, slot)) << "he meets it for the first time";
        play();
        EXPECT_EQ(next(), fmt::format("{}:Default", mode));
    }
    // User refers into Player, so this overwrites the fixture's own profile with that of a default
    // player.
    User = GameService::Player().Profile;
    EXPECT_EQ(next(), "BattleForVudovaz:Default") << "he knows the game";
}

TEST_F(FirstEveningTest, WhoIsInAHurryComesToTheHub) {
    SkipFirstMatches(User);
    EXPECT_TRUE(User.IsMetaRoomAllowed());
    EXPECT_EQ(fmt::format("{}", NextMode(User)), "BattleForVudovaz:C1");
}

TEST_F(FirstEveningTest, TheFirstChestHoldsASecondPerk) {
    constexpr int Chest = 2100004, Perk = 1001007, Murbles = 100001;
    const auto inChest = [&] {
        const auto rewards = Give(Player, Chest, 1);
        EXPECT_EQ(rewards.size(), 2u) << "with the chest itself";
        return std::pair(rewards.back()->StuffId, rewards.back()->Amount);
    };
    // Both calls open the chest for the same player, so the order counts: first the perk, then
    // murbles.
    EXPECT_EQ(inChest(), std::pair(Perk, 1));
    EXPECT_EQ(inChest(), std::pair(Murbles, 50));
}

} // namespace Tools::GameService
