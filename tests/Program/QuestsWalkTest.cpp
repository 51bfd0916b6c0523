/*
 * Walks through the quest page and the daily reward page by tapping tiles, tabs and cards, and
 * compares the outcome with the profile the service holds. Both tests use TakesRewards to clear
 * the reward series that a claim brings up. The second test then replaces the service's reply with
 * an empty one, to see that the player is told and can still leave the page.
 */
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsViewModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "tests/Program/AppStage.h"
#include "tools/GameService/Rewards/Quests.h"

namespace Code {

using namespace Game::Common::Protocol;
using Game::Common::Definitions::Enums::GameModeCode;
using Game::Common::Definitions::Enums::ResourceType;

/// A player sees what tomorrow is worth. Pictures lie below build/road/.
class QuestsWalkTest : public AppStage {
protected:
    static constexpr const char *Rewards = "Canvas/Stack/RewardSeries", *Quests = "Canvas/Pages/Quests",
                                *Days = "Canvas/Pages/DailyReward",
                                *Tiles = "Canvas/Hub/TitleScreen/TilesLeft/";

    /// Taps until all has been seen.
    bool TakesRewards() {
        // False in two cases: no series comes at all, or forty taps haven't ended it.
        if (!PlayUntil([] { return static_cast<bool>(Find(Rewards)); })) return false;
        for (int i = 0; i < 40 && Find(Rewards); ++i) {
            Tap(Rewards);
            Frames(5);
        }
        return !Find(Rewards);
    }
    // Asks the service's profile and not the screen. The returned number relies on Do having run
    // the lambda before it comes back.
    int Murbles() {
        int murbles = 0;
        Local->Do([&] { murbles = Local->Player.Profile.Resources[ResourceType::Vudovaz]; });
        return murbles;
    }
};

TEST_F(QuestsWalkTest, ADoneTaskIsTakenAndARunningOneChoosesItsMode) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(20);
    // Two wins in first place finish one task, which then stands first in the list.
    Local->Do([&] {
        for (int win = 0; win < 2; ++win)
            Tools::GameService::AdvanceQuests(*Local, Local->Player, {.ProfileId = 1, .Place = 1});
        Local->ChangePlayer([](auto&) {});
    });
    Frames(5);
    Tap(std::string(Tiles) + "Quests/Body");
    Frames(12);
    SavePicture("road/walk_quests.png");
    Tap(std::string(Quests) + "/Tabs/Tasks");
    Frames(8);
    SavePicture("road/walk_tasks.png");
    const int murbles = Murbles();
    const auto cards = std::string(Quests) + "/List/Sections/Section/Rows";
    Tap(cards, 0);
    ASSERT_TRUE(TakesRewards());
    // The finished task pays 50, and the count below makes sure that one tap has sent one request.
    EXPECT_EQ(Murbles(), murbles + 50);
    EXPECT_EQ(Local->Count<QuestFinishC2S>(), 1);
    Frames(5);
    // The finished task is gone, so the same index now meets a running one. Tapping that leaves
    // the page and sets the mode.
    Tap(cards, 0); // lama hunts
    ASSERT_TRUE(PlayUntil([] { return !Find(Quests); }));
    Frames(12);
    SavePicture("road/walk_mode.png");
    Local->Do([&] { EXPECT_EQ(Local->Player.Profile.CurrentGameMode, GameModeCode::CoopLama); });
}

TEST_F(QuestsWalkTest, TheNextDayHasAReward) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(20);
    const auto cross = std::string(Days) + "/Close";
    const auto open = [&] {
        Tap(std::string(Tiles) + "DailyReward/Body");
        Frames(12);
    };
    open();
    SavePicture("road/walk_days.png");
    // The first tap on the cross brings the day's reward, so a second one is needed to close the
    // page.
    Tap(cross);
    ASSERT_TRUE(TakesRewards());
    Tap(cross);
    Frames(12);
    EXPECT_FALSE(Find(Days));
    Local->Do([&] { // it was yesterday
        // Moved back by 24 hours, the last login lies a day ago and the next reward is due. The
        // empty reply then makes the claim bring nothing.
        Local->Player.Profile.DailyLoginReward->LastLogin -= Core::TimeSpan::FromHours(24);
        Local->On<ClaimDailyLoginRewardC2S>([](auto&, const auto&) { return ClaimDailyLoginRewardS2C(); });
    });
    open();
    SavePicture("road/walk_tomorrow.png");
    // The count is 2 before the cross is tapped, so it doesn't depend on the claim that fails
    // below.
    Local->Do([&] { EXPECT_EQ(Local->Player.Profile.DailyLoginReward->ConsecutiveLoginDays, 2); });
    Tap(cross); // the service gives nothing
    ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
    AnswerMessage(); // which says so
    Frames(12);
    Tap(cross);
    Frames(12);
    EXPECT_FALSE(Find(Days)) << "nobody is locked in";
}

} // namespace Code
