/*
 * Drives the daily reward screen against a faked server: how days in a row fold into rounds of
 * seven, which prizes show as taken, ready or ahead, and what the closing cross does. A test
 * writes the player's days into his entry and pushes it, opens the screen, taps a day or the cross
 * to send a claim, then plays the server's answer and reads the screen again. The claim has to go
 * out before its answer is played.
 */
#include "Game/Client/Engine/UI/ViewModels/DailyReward/DailyRewardViewModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels::DailyReward;
using Client::UI::Models::DailyReward::InChain;
using Client::UI::Models::DailyReward::LoginDays;
using Common::Entities::LoginReward::DailyLoginRewardEntry;
using Common::Protocol::ClaimDailyLoginRewardC2S;
using Common::Protocol::ClaimDailyLoginRewardS2C;

class DailyRewardTest : public HubTest {
protected:
    DailyRewardTest() { Client::UI::Models::BindNoVideos(Services); }
    // Both counters get the same numbers, so the common group and the chain read alike. With
    // claimed one less than days today's prize is ready; with both equal it is taken.
    void Come(int days, int claimed) {
        Entry.DailyLoginReward = DailyLoginRewardEntry{.TotalLoginDays = days,
                                                       .ConsecutiveLoginDays = days,
                                                       .LastRewardTotal = claimed,
                                                       .LastRewardConsecutive = claimed};
        Push();
    }
    // Answers a claim that a tap or the cross has sent. The entry already counts the day as
    // claimed when the reply comes, and the short pass lets the screen act on both.
    void Pay(int day) {
        Come(day, day);
        ClaimDailyLoginRewardS2C reply;
        reply.Status = Common::Protocol::StatusCode::Ok;
        reply.Rewards = {Common::Definitions::Models::Stuff::StuffRewardDescription{100001, 50}};
        Server->Reply<ClaimDailyLoginRewardC2S>(reply);
        Pass(0.2);
    }
    /// Received, Available or Standart for each day, with "+" for tomorrow and "v" for a video.
    static std::string DaysOf(const DailyRewardGroupViewModel& group) {
        // Six days, a space, then the seventh as the main prize: "RRAS+SS S" is two taken, the
        // third ready and the fourth due tomorrow.
        std::string days;
        for (const auto& day : group.Days()) {
            days += day->RewardStates().substr(0, 1);
            if (day->IsNextReward()) days += "+";
            if (day->AdButton()) days += "v";
        }
        return days + " " + group.MainReward()->RewardStates().substr(0, 1);
    }
    DailyRewardModel& ModelOf(const DailyRewardViewModel& screen) {
        return *Core::As<DailyRewardModel>(screen.GetModel());
    }
};

TEST_F(DailyRewardTest, TheChainCountsTheDaysOfItsRound) {
    const auto days = [](int came, int claimed) {
        // The result holds the days claimed and the days come within the round. For 9 and 6 the
        // days fold to 9 - 7 = 2, while the six claimed belong to the round before and count as 0.
        // A full round stays 7 and doesn't fold to 0.
        return InChain({.ConsecutiveLoginDays = came, .LastRewardConsecutive = claimed}, 7);
    };
    EXPECT_EQ(days(8, 7), (LoginDays{0, 1})) << "a new round begins";
    EXPECT_EQ(days(7, 6), (LoginDays{6, 7}));
    EXPECT_EQ(days(7, 7), (LoginDays{7, 7}));
    EXPECT_EQ(days(9, 6), (LoginDays{0, 2}));
    EXPECT_EQ(days(0, 0), (LoginDays{0, 0}));
}

TEST_F(DailyRewardTest, TodaysRewardIsTakenAndTheLastDayHasAVideo) {
    Come(3, 2);
    const auto screen = Open<DailyRewardViewModel>();
    ASSERT_EQ(screen->CommonRewardGroups().size(), 4u);
    EXPECT_EQ(DaysOf(*screen->SelectedGroup()), "RRAS+SS S");
    EXPECT_EQ(DaysOf(*screen->ChainRewardGroup()), "RRAS+SS S");
    // The fifth day is still ahead, so a tap explains it and sends no claim.
    screen->SelectedGroup()->Days()[4]->Select();
    EXPECT_EQ(Server->Count<ClaimDailyLoginRewardC2S>(), 0);
    EXPECT_EQ(Screens->Names(), "DailyRewardViewModel InfoMessageViewModel ");
    screen->SelectedGroup()->Days()[2]->Select();
    Pay(3);
    EXPECT_EQ(DaysOf(*screen->SelectedGroup()), "RRRvS+SS S");
    Come(4, 3);
    EXPECT_EQ(DaysOf(*screen->SelectedGroup()), "RRRvAS+S S") << "no other day gets one";
    constexpr int Perk = 1008;
    // Put into the entry before Come, whose push carries it to the screen.
    Entry.CustomizationItems[Perk] = Common::Entities::Inventory::CustomizationItemEntry{.Level = 1};
    Come(5, 5);
    const auto& days = screen->SelectedGroup()->Days();
    EXPECT_FALSE(days[2]->OtherPrize()) << "gold comes once more";
    EXPECT_EQ(days[4]->OtherPrize()->Amount, 150) << "the perk doesn't";
    screen->CommonRewardGroups()[1]->Select();
    EXPECT_TRUE(screen->CommonRewardGroups()[1]->IsSelected());
    EXPECT_EQ(screen->SelectedGroup()->MainReward()->Day(), "DAILY_LOGIN_REWARD_DAY_LABEL");
    EXPECT_TRUE(screen->IsInitialized());
}

TEST_F(DailyRewardTest, TheCrossTakesWhatIsReadyFirst) {
    Come(6, 5);
    auto screen = Open<DailyRewardViewModel>();
    ModelOf(*screen).SetAutoClose();
    screen->CloseClickHandler();
    // The first claim is still unanswered, so a second click neither claims again nor closes the
    // screen.
    screen->CloseClickHandler();
    EXPECT_EQ(Server->Count<ClaimDailyLoginRewardC2S>(), 1);
    EXPECT_TRUE(screen->IsInitialized());
    Pay(6);
    EXPECT_FALSE(screen->IsInitialized()) << "the big reward is next: no day offers a video";

    Come(7, 6);
    // Nine days fold to the second of the new round, with the first claimed.
    Come(9, 8);
    screen = Open<DailyRewardViewModel>();
    ModelOf(*screen).SetAutoClose();
    screen->CloseClickHandler();
    Pay(9);
    EXPECT_TRUE(screen->IsInitialized()) << "it offers a video";
    screen->CloseClickHandler();
    EXPECT_FALSE(screen->IsInitialized());
}

TEST_F(DailyRewardTest, RemindersPromiseNothingThatHeHas) {
    constexpr int Look = 6112;
    Entry.AvailableFeatures = static_cast<Common::Definitions::Enums::FeatureCodes>(0xFFFF);
    Come(3, 3);
    Open<DailyRewardViewModel>();
    const auto next = [&] {
        const auto info = Services.Resolve<Contexts::IDailyLoginRewardInfoIO>()->ReadDailyLoginRewardInfo();
        return std::pair(info.NextBigRewardStuffId, info.DaysToNextBigReward);
    };
    // After three days the seventh is 4 away. Once he owns that look the reminder skips to the
    // fourteenth, 14 - 3 = 11, and the push alone is enough to renew it.
    EXPECT_EQ(next(), std::pair(1006112, 4));
    Entry.CustomizationItems[Look] = Common::Entities::Inventory::CustomizationItemEntry{.Level = 1};
    Push();
    EXPECT_EQ(next(), std::pair(2100001, 11));
}

TEST_F(DailyRewardTest, WhoIsRefusedCanLeave) {
    Come(3, 2);
    const auto screen = Open<DailyRewardViewModel>();
    const auto refuse = [&] {
        screen->CloseClickHandler();
        // An empty answer counts as a refusal. The prize stays ready, so a tap can claim it again,
        // while the next cross after a refusal closes the screen instead of claiming.
        Server->Reply<ClaimDailyLoginRewardC2S>({});
    };
    refuse();
    EXPECT_EQ(Screens->Names(), "DailyRewardViewModel MessageBoxViewModel ");
    screen->SelectedGroup()->Days()[2]->Select();
    Pay(3);
    EXPECT_EQ(Screens->Names(), "DailyRewardViewModel MessageBoxViewModel RewardSeriesViewModel ");
    Come(4, 3);
    refuse();
    screen->CloseClickHandler();
    EXPECT_FALSE(screen->IsInitialized());
}

} // namespace Game::Client::Engine::UI
