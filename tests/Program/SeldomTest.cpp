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
    SeldomTest() : AppStage(60, 1, {.AllowsDeveloperCommands = true}) {
        Local->ChangePlayer([](auto& player) { Tools::GameService::SkipLessons(player.Profile); });
    }

    static constexpr const char* Results = "Canvas/Hub/MatchResultsPlayerInfoScreen/Page/";

    void Command(DevModeGameToolCommandCode code) {
        Game::Common::Protocol::CheatDevModeCommandC2S message;
        message.Command = code;
        Program->Services().Resolve<Game::Client::Messaging::IGameServerApi>()->Send(message);
    }
    /// He has brought so many murbles and 1 more, and stands before what that has earned.
    void Wins(int murbles) {
        Tap("Canvas/Hub/TitleScreen/Battle");
        ASSERT_TRUE(PlayUntil([&] { return ShowsRoom(RoomTypeCode::Battle); }));
        PlayUntil([] { return false; }, 1);
        for (int given = 0; given < murbles; given += 10)
            Command(DevModeGameToolCommandCode::GiveVudovazToAll);
        Command(DevModeGameToolCommandCode::WinFinishBattle);
        ASSERT_TRUE(TapUntilGone("Canvas/Hub/MatchResultsScreen/Page/Next"));
        ASSERT_TRUE(TapUntilGone(Results + std::string("Tap")));
    }
    int Owned(ResourceType resource) {
        int amount = 0;
        Local->Do([&] { amount = Local->Player.Profile.Resources[resource]; });
        return amount;
    }
    bool IsStreakBroken() {
        bool isBroken = false;
        Local->Do([&] { isBroken = Local->Player.Contest.IsBroken; });
        return isBroken;
    }
    void BreakStreak() {
        Local->ChangePlayer([](Tools::GameService::Player& player) {
            player.Contest.Streak = 3;
            player.Contest.Score = 50;
            player.Contest.IsBroken = player.Contest.WasBroken = true;
            player.Profile.Resources[ResourceType::HighScoresRestorer] = 1;
        });
    }
};

TEST_F(SeldomTest, WhoBringsMuchIsAskedForStars) {
    const std::string stars = "Canvas/Stack/RateUs/Window/";
    ASSERT_TRUE(ReachesTheHub());
    ASSERT_NO_FATAL_FAILURE(Wins(200));
    ASSERT_TRUE(PlayUntil([&] {
        if (!IsSeen(stars + "DefaultState") && !TapFirst(AfterMatch))
            TapIfSeen(Results + std::string("Exit"));
        return IsSeen(stars + "DefaultState");
    }));
    SavePicture("seldom/stars.png");
    Tap(stars + "DefaultState/Stars/Star2");
    EXPECT_TRUE(PlayUntil([&] { return IsSeen(stars + "SendingImpressionReport"); }));
    SavePicture("seldom/two_stars.png");
    Tap(stars + "Close");
    EXPECT_TRUE(PlayUntil([&] {
        TapIfSeen(Results + std::string("Exit"));
        return ShowsRoom(RoomTypeCode::Meta);
    })) << "he is asked once";
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(SeldomTest, ABrokenStreakIsMended) {
    const auto save = Results + std::string("Panels/Streak/Body/Save");
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    BreakStreak();
    ASSERT_NO_FATAL_FAILURE(Wins(10));
    SavePicture("seldom/streak.png");
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(save); }));
    Tap(save);
    EXPECT_TRUE(PlayUntil([&] { return !IsStreakBroken() && !IsSeen(save); }));
    EXPECT_EQ(Owned(ResourceType::HighScoresRestorer), 0);

    EXPECT_EQ(Errors(), std::vector<std::string>());
}

} // namespace Code
