/*
 * Brings about match results that chance seldom gives, by means of developer commands, and checks
 * what follows them: the question for stars and the mending of a broken streak. Brings plays a
 * match to its end and stops at the results page, from where a test goes on to a window or back to
 * the hub. It begins with the Battle button, so the player has to be in the hub when it is called.
 * The state of the contest is prepared and read on the service through Local.
 */
#include "Game/Client/Messaging/IGameServerApi.h"
#include "Game/Common/Protocol/CheatMessages.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"
#include "tools/GameService/Players/FirstEvening.h"

namespace Code {

using Game::Common::Definitions::Enums::DevModeGameToolCommandCode;
using Game::Common::Definitions::Enums::ResourceType;
using Rooms::RoomTypeCode;

/// What needs a good match, or a bad one. Pictures lie below build/seldom/.
class SeldomTest : public AppStage {
protected:
    // Command depends on developer commands being allowed. The lessons are skipped before a test
    // begins, so that they don't stand in the way of its first match.
    SeldomTest() : AppStage(60, 1, {.AllowsDeveloperCommands = true}) {
        Local->ChangePlayer([](auto& player) { Tools::GameService::SkipLessons(player.Profile); });
    }

    static constexpr const char* Results = "Canvas/Hub/MatchResultsPlayerInfoScreen/Page/";

    // Goes out from the client as a message and isn't waited for, unlike the changes made through
    // Local.
    void Command(DevModeGameToolCommandCode code) {
        Game::Common::Protocol::CheatDevModeCommandC2S message;
        message.Command = code;
        Program->Services().Resolve<Game::Client::Messaging::IGameServerApi>()->Send(message);
    }
    /// He has brought so many murbles and 1 more, or none, and stands before what that has earned.
    void Brings(int murbles) {
        Tap("Canvas/Hub/TitleScreen/Battle");
        ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(RoomTypeCode::Battle); }));
        // The condition can't come true, so this lets the battle run for a while before the
        // commands are sent. The result is of no use and is dropped.
        PlayUntil([] { return false; }, 1);
        // One command stands for ten murbles: 200 takes twenty commands, 10 takes one and 0 takes
        // none.
        for (int given = 0; given < murbles; given += 10)
            Command(DevModeGameToolCommandCode::GiveVudovazToAll);
        // Without murbles everybody is killed and the battle is finished without a win, which
        // makes it a bad match.
        if (murbles == 0) Command(DevModeGameToolCommandCode::KillAllPlayers);
        Command(murbles > 0 ? DevModeGameToolCommandCode::WinFinishBattle
                            : DevModeGameToolCommandCode::FinishBattle);
        ASSERT_TRUE(TapUntilGone("Canvas/Hub/MatchResultsScreen/Page/Next"));
        ASSERT_TRUE(TapUntilGone(Results + std::string("Tap")));
    }
    int Owned(ResourceType resource) {
        int amount = 0;
        Local->Do([&] { amount = Local->Player.Profile.Resources[resource]; });
        return amount;
    }
    // Returns a copy, so a later change on the service needs another call to be seen.
    Tools::GameService::Contest Contest() {
        Tools::GameService::Contest contest;
        Local->Do([&] { contest = Local->Player.Contest; });
        return contest;
    }
    // Leaves IsBroken as it is; a test that needs the streak broken beforehand has to set that
    // itself.
    void BeginStreak(int restorers) {
        Local->ChangePlayer([&](Tools::GameService::Player& player) {
            player.Contest.Streak = 3;
            player.Contest.Score = 50;
            player.Contest.WasBroken = false;
            player.Profile.Resources[ResourceType::HighScoresRestorer] = restorers;
        });
    }
    bool ReturnsToTheHub() {
        return PlayUntil([&] {
            if (!TapFirst(AfterMatch)) TapIfSeen(Results + std::string("Exit"));
            return ShowsRoom(RoomTypeCode::Meta);
        });
    }
};

TEST_F(SeldomTest, WhoBringsMuchIsAskedForStars) {
    const std::string stars = "Canvas/Stack/RateUs/Window/";
    ASSERT_TRUE(ReachesTheHub());
    ASSERT_NO_FATAL_FAILURE(Brings(200));
    ASSERT_TRUE(PlayUntil([&] {
        // Other windows that follow a match are tapped away first, then the exit, until the stars
        // appear. Once they do, nothing more is tapped, so they stay for the picture.
        if (!IsSeen(stars + "DefaultState") && !TapFirst(AfterMatch))
            TapIfSeen(Results + std::string("Exit"));
        return IsSeen(stars + "DefaultState");
    }));
    SavePicture("seldom/stars.png");
    Tap(stars + "DefaultState/Stars/Star2");
    EXPECT_TRUE(PlayUntil([&] { return IsSeen(stars + "SendingImpressionReport"); }));
    SavePicture("seldom/two_stars.png");
    Tap(stars + "Close");
    // Nothing in this loop closes the stars, so if they came a second time the hub would not be
    // reached.
    EXPECT_TRUE(PlayUntil([&] {
        TapIfSeen(Results + std::string("Exit"));
        return ShowsRoom(RoomTypeCode::Meta);
    })) << "he is asked once";
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(SeldomTest, ABrokenStreakIsMended) {
    const auto save = Results + std::string("Panels/Streak/Body/Save");
    const std::string window = "Canvas/Stack/HighscoreSaveStreak/Window/";
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    BeginStreak(0);
    // Here the streak is broken before the match, and another bad one has to offer a new
    // beginning.
    Local->ChangePlayer([](Tools::GameService::Player& player) { player.Contest.IsBroken = true; });
    ASSERT_NO_FATAL_FAILURE(Brings(0));
    EXPECT_TRUE(PlayUntil([&] { return IsSeen(Results + std::string("Again")); })) << "a new one begins";
    ASSERT_TRUE(ReturnsToTheHub());
    // In the first pass he owns one restorer, which is used up; in the second he has none and pays
    // with gold.
    for (const int restorers : {1, 0}) {
        BeginStreak(restorers);
        ASSERT_NO_FATAL_FAILURE(Brings(0));
        EXPECT_TRUE(Contest().IsBroken);
        // Read after the match, so that nothing but the mending can change it before the
        // comparison.
        const int gold = Owned(ResourceType::ZidaDurudud);
        // Ends in either of two ways: with a restorer the streak is mended by Save itself, without
        // one the window with Buy opens.
        ASSERT_TRUE(PlayUntil([&] {
            if (!TapFirst(AfterMatch)) TapIfSeen(save);
            return IsSeen(window + "Buy") || !Contest().IsBroken;
        }));
        SavePicture(fmt::format("seldom/streak_{}.png", restorers));
        if (restorers == 0) { // he is in the hub
            Tap(window + "Buy/Button");
            ASSERT_TRUE(TapUntilGone("Canvas/Stack/RewardSeries"));
        }
        EXPECT_TRUE(PlayUntil([&] { return !Contest().IsBroken && !IsSeen(save) && !IsSeen(window); }));
        EXPECT_EQ(Owned(ResourceType::HighScoresRestorer), 0);
        // The price of 30 is due in the pass without a restorer; with one the gold stays as it
        // was.
        EXPECT_EQ(Owned(ResourceType::ZidaDurudud), gold - (restorers == 0 ? 30 : 0));
        ASSERT_TRUE(ReturnsToTheHub());
    }
    ASSERT_NO_FATAL_FAILURE(Brings(10));
    // The 3 from BeginStreak and this win make 4, so mending has kept the streak and not begun a
    // new one.
    EXPECT_EQ(Contest().Streak, 4) << "it goes on";
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
