/*
 * Opens the pages that the hub leads to, from the trophy road to the championship, and makes sure
 * that the player gets back from them whether rewards are given or refused. Open taps a tile, and
 * GoesBack clears what lies in front until the hub has the focus, so the two are used in pairs.
 * ReachAGoal and WinTwice prepare the profile on the service beforehand. One test repeats the tour
 * and compares objects and memory; the other has claims answered with empty replies.
 */
#include "Core/Client/Engine/UI/ViewBase.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "Kit/Audio/Audio.h"
#include "tests/Program/AppStage.h"
#include "tests/Program/Belongings.h"
#include "tools/GameService/Rewards/Quests.h"

namespace Code {

using namespace Game::Common::Protocol;
using Game::Common::Definitions::Enums::ResourceType;

/// The screens that say why tomorrow is worth coming back for. Pictures lie below build/road/.
class RoadsTest : public AppStage {
protected:
    static constexpr const char *Hub = "Canvas/Hub/TitleScreen/", *Pages = "Canvas/Pages/";

    // Finding the hub isn't enough, as it can exist beneath a page; its view model tells whether
    // it has the focus. Without a hub the answer is false.
    static bool IsInFront() {
        const auto hub = Find("Canvas/Hub/TitleScreen");
        using Game::Client::Engine::UI::ViewModels::TitleScreen::TitleScreenViewModel;
        return hub && Core::As<TitleScreenViewModel>(hub->Get<Core::Client::Engine::UI::View>()->Source())
                          ->IsFocused();
    }
    /// Takes what is shown to him on the way.
    bool GoesBack() {
        // One turn does one thing, plays three frames and looks again. A reward series goes before
        // a message, and Escape is pressed when neither is there, so the key isn't spent on
        // something that wants a tap or an answer.
        return PlayUntil(
            [&] {
                if (IsInFront()) return true;
                if (Find("Canvas/Stack/RewardSeries")) {
                    Tap("Canvas/Stack/RewardSeries");
                } else if (Program->ShowsMessage()) {
                    AnswerMessage();
                } else {
                    Kit::Input::SetKey(Kit::Key::Escape, true);
                    Kit::Input::SetKey(Kit::Key::Escape, false);
                }
                Frames(3);
                return false;
            },
            60);
    }
    void Open(const std::string& tile) {
        // "TilesLeft/Quests" becomes Canvas/Hub/TitleScreen/TilesLeft/Quests/Body. The frames
        // after the tap let the page come in.
        Tap(Hub + tile + "/Body");
        Frames(12);
    }
    void WinTwice() {
        Local->Do([&] {
            for (int win = 0; win < 2; ++win)
                Tools::GameService::AdvanceQuests(*Local, Local->Player, {.ProfileId = 1, .Place = 1});
        });
    }
    /// A goal waits.
    void ReachAGoal() {
        Local->ChangePlayer([](Tools::GameService::Player& player) {
            auto& profile = player.Profile;
            profile.Resources[ResourceType::TotalReputation] =
                profile.Resources[ResourceType::TotalReputationMax] = 65;
            profile.ReachedTrGoals = Core::New;
            // Goals 1 and 2 become true and 3 becomes false, which leaves 3 to be taken. As the
            // map is made anew, the goal waits again however often this is called.
            for (const int goal : {1, 2, 3}) profile.ReachedTrGoals[goal] = goal != 3;
        });
        Frames(3);
    }
};

TEST_F(RoadsTest, RoundsLeaveNothingBehind) {
    // The measure is taken after the round with index 1, the second, so what is loaded once and
    // kept isn't counted as growth. The fifth round is compared with it.
    constexpr int Rounds = 5, FirstComplete = 1;
    constexpr size_t Spare = 400'000; // bytes, of what the log and the service keep
    ASSERT_TRUE(ReachesTheHub());
    Frames(30);
    Belongings early;
    for (int round = 0; round < Rounds; ++round) {
        SCOPED_TRACE(round);
        ReachAGoal();
        Open("TrophyRoad");
        ASSERT_TRUE(GoesBack());
        // The first visit was for the waiting goal; this one goes on to the map, which is a screen
        // of its own to come back from.
        Open("TrophyRoad");
        Tap(std::string(Pages) + "TrophyRoad/Map");
        Frames(8);
        ASSERT_TRUE(GoesBack());
        Open("TilesLeft/Quests");
        for (const auto* tab : {"Tasks", "Events"}) {
            Tap(std::string(Pages) + "Quests/Tabs/" + tab);
            Frames(5);
        }
        ASSERT_TRUE(GoesBack());
        Open("TilesLeft/DailyReward");
        ASSERT_TRUE(GoesBack());
        Open("BattlePass");
        ASSERT_TRUE(GoesBack());
        Open("Championship");
        ASSERT_TRUE(GoesBack());
        // Lets closing pages finish before anything is counted.
        Frames(20);
        if (round == FirstComplete) early = Belongings::Count();
    }
    const auto late = Belongings::Count();
    // The number of objects may not grow at all, while the bytes may grow by up to 400,000 in the
    // three rounds between the two counts.
    EXPECT_LE(late.Objects, early.Objects);
    EXPECT_LE(late.Bytes, early.Bytes + Spare);
    const auto audio = Program->Services().Resolve<Kit::Audio>();
    EXPECT_TRUE(PlayUntil([&] { // a sound ends in its own time
        return std::ranges::none_of(audio->Sounding(),
                                    [](const auto& sound) { return sound.find(":/road/") != sound.npos; });
    })) << testing::PrintToString(audio->Sounding());
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(RoadsTest, WhoIsRefusedCanLeave) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(30);
    ReachAGoal();
    WinTwice(); // which is a task
    // The replies are replaced before the first page is opened, so none of these claims can
    // succeed.
    Local->On<GetTrophyRoadRewardC2S>([](auto&, const auto&) { return GetTrophyRoadRewardS2C(); });
    Local->On<QuestFinishC2S>([](auto&, const auto&) { return QuestFinishS2C(); });
    Local->On<ClaimDailyLoginRewardC2S>([](auto&, const auto&) { return ClaimDailyLoginRewardS2C(); });
    Local->On<GetBattlePassRewardC2S>([](auto&, const auto&) { return GetBattlePassRewardS2C(); });
    Open("TrophyRoad");
    // Sixty frames leave time for the page to ask again. The count of 1 below shows that it asked
    // once.
    Frames(60);
    SavePicture("road/refused.png");
    EXPECT_TRUE(GoesBack());
    EXPECT_EQ(Local->Count<GetTrophyRoadRewardC2S>(), 1);
    Open("TilesLeft/Quests");
    Tap(std::string(Pages) + "Quests/Tabs/Tasks");
    Frames(5);
    // A refused task stays first in the list, so the same index is tapped twice. The count has to
    // be 1 after the first tap and 2 after the second.
    for (int i = 1; i <= 2; ++i) {
        Tap(std::string(Pages) + "Quests/List/Sections/Section/Rows", 0);
        EXPECT_TRUE(PlayUntil([&] { return Local->Count<QuestFinishC2S>() == i; })) << "he may ask again";
        Frames(5);
    }
    EXPECT_TRUE(GoesBack());
    Open("TilesLeft/DailyReward");
    EXPECT_TRUE(GoesBack());
    Open("BattlePass");
    // The path of the first tier is read from the tree, so the test doesn't depend on how tiers
    // are named.
    const auto free = Find(std::string(Pages) + "BattlePass/Strip/Road/Tiers")->Child(0)->Path() + "/Free";
    Tap(free);
    EXPECT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
    SavePicture("pass/refused.png");
    AnswerMessage();
    EXPECT_TRUE(Find(free + "/Take")->IsActiveInScene()) << "the reward still waits";
    EXPECT_TRUE(GoesBack());
}

} // namespace Code
