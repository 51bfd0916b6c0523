/*
 * Walks through the season road, the championship and the change of seasons on screen, and checks
 * the outcome against the profile and the messages held by the service in Local. A test changes
 * the player there, waits with PlayUntil until the screen has followed, then taps and compares.
 * State that decides what is shown on arrival, such as the championship, old tiers or the clock,
 * has to be set before the program reaches the hub. The last test also replaces the service
 * itself, keeping the player in a file between one and the next.
 */
#include "Core/Chron/PreciseDateTime.h"
#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassSeasonCompletedViewModel.h"
#include "Game/Common/Protocol/ChampMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Kit/Ui/Label.h"
#include "tests/Program/AppStage.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Rewards/Season.h"

namespace Code {

/// A player on the road of the season, with the real service. Pictures lie below build/pass/.
class PassTest : public AppStage {
protected:
    static constexpr const char* Screen = "Canvas/Pages/BattlePass";
    static std::string TextOf(const std::string& path) { return Find(path)->Get<Kit::Label>()->Text(); }
    // Builds the path from the first child of the road, so no test has to know the tier's own
    // name. The road must be open, as the tiers are looked up in the scene.
    static std::string FirstTier(const char* track) {
        return Find(std::string(Screen) + "/Strip/Road/Tiers")->Child(0)->Path() + "/" + track;
    }
    // Asks the service and not the screen, so it tells what he owns even while a window still
    // hides or delays the new amount.
    int Has(Game::Common::Definitions::Enums::ResourceType resource) {
        int amount = 0;
        Local->Do([&] { amount = Local->Player.Profile.Resources[resource]; });
        return amount;
    }
    // Starts from the hub, whose button it taps; the frames after it let the page come up before
    // anything on it is looked for.
    void OpenRoad() {
        Tap("Canvas/Hub/TitleScreen/BattlePass/Body");
        Frames(10);
    }
};

TEST_F(PassTest, WhatIsTakenIsHis) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    Local->ChangePlayer(
        [](Tools::GameService::Player& player) { Tools::GameService::AddBattlePoints(player.Profile, 230); });
    // Of 230 points 150 went into the first tier, which leaves 80 of the 200 for the next. Waiting
    // for this caption makes sure that the change has reached the screen before the road is
    // opened.
    ASSERT_TRUE(PlayUntil(
        [&] { return TextOf("Canvas/Hub/TitleScreen/BattlePass/Body/Points/Caption") == "80/200"; }));
    Frames(5);
    SavePicture("pass/hub.png");
    Tap("Canvas/Hub/TitleScreen/BattlePass/Body");
    Frames(10);
    SavePicture("pass/walk1.png");
    ASSERT_TRUE(IsSeen(Screen));
    const auto first = Find(std::string(Screen) + "/Strip/Road/Tiers")->Child(0);
    const auto free = first->Path() + "/Free";
    Tap(free);
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(free + "/Taken"); }));
    const std::string chest = "Canvas/Stack/RewardSeries";
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(chest); }));
    // The window may hold several rewards, so Next is tapped whenever it is there, until the whole
    // window has gone.
    ASSERT_TRUE(PlayUntil([&] {
        if (IsSeen(chest + "/Next")) Tap(chest + "/Next");
        return !IsSeen(chest);
    }));
    // A second tap on a reward already taken must not send another request. The frames give one
    // time to go out before the count is compared.
    Tap(free);
    Frames(5);
    EXPECT_EQ(Local->Count<Game::Common::Protocol::GetBattlePassRewardC2S>(), 1);
    Tap(std::string(Screen) + "/Closest");
    Frames(10);
    SavePicture("pass/walk2.png");
    Tap(std::string(Screen) + "/Back");
    Frames(5);
    EXPECT_FALSE(IsSeen(Screen));
}

TEST_F(PassTest, HeClimbs) {
    // Five hours are left, so the league is still running. Place 7 is the one he last saw, and 210
    // points put him on place 4 by now; the difference brings up the window.
    Local->Player.Championship = {.Id = 1,
                                  .Ends = Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(5),
                                  .Score = 210,
                                  .ShownPlace = 7};
    ASSERT_TRUE(ReachesTheHub());
    const std::string window = "Canvas/Stack/PlaceChanged";
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(window); }));
    // Single frames, so that pictures can be taken in the midst of the climb; the last is at i =
    // 39, when the loop ends.
    for (int i = 0; i < 40; ++i) {
        Frames(1);
        if (i == 5 || i == 20 || i == 25 || i == 39) SavePicture(fmt::format("pass/climb{}.png", i));
    }
    std::string places;
    // Only captions within the rows are gathered, which leaves out the place on the left side of
    // the same window. The text depends on the rows being found from the top down.
    for (const auto& label : Kit::Scene::FindAll<Kit::Label>())
        if (label->Object()->Path().find("/Rows/") != std::string::npos &&
            label->Object()->Path().ends_with("/Place/Caption"))
            places += label->Text();
    EXPECT_EQ(places.substr(0, 7), "1234567") << "the last one may have too few murbles for a place";
    EXPECT_EQ(TextOf(window + "/Left/Place/Caption"), "4");
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(PassTest, HeRises) {
    // The end is set to now, so the league is over by the time he enters, and he gets the results
    // instead of a change of place.
    Local->Player.Championship = {
        .Id = 1, .Ends = Core::PreciseDateTime::Now(), .Score = 290, .ShownPlace = 7};
    ASSERT_TRUE(ReachesTheHub());
    const std::string window = "Canvas/Stack/ChampionshipResults";
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(window); }));
    Frames(8);
    SavePicture("pass/rises.png");
    Tap(window + "/Window/Info/Take");
    Frames(8);
    SavePicture("pass/risen.png");
    EXPECT_FALSE(IsSeen(window));
    EXPECT_EQ(TextOf("Canvas/Hub/TitleScreen/Championship/Body/Caption"), "League 2");
}

TEST_F(PassTest, WhatWasLeftInASeasonIsHis) {
    auto& user = Local->Player.Profile;
    // Tiers with fresh entries stand for rewards he has reached but not taken. They are written
    // before the program enters the hub, so it finds them on arrival.
    for (const int tier : {101, 102, 104, 105, 106, 107, 108}) user.BpTiers[tier] = Core::New;
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    const auto screens = Program->Services().Resolve<Core::Client::UI::IUIManager>();
    // Opens the window directly, without having to play through the end of a season.
    ASSERT_TRUE(screens->ShowView<Engine::UI::ViewModels::BattlePass::BattlePassSeasonCompletedViewModel>());
    Frames(8);
    SavePicture("pass/seasonover.png");
    const auto told = [&] { return Local->Count<Game::Common::Protocol::UpdateShownBattlePassSeasonC2S>(); };
    const auto before = told(); // for the new season, when he came
    Tap("Canvas/Stack/SeasonCompleted/Window/Take");
    ASSERT_TRUE(PlayUntil([&] { return !IsSeen("Canvas/Stack/SeasonCompleted"); }));
    // Compared with the earlier count because one such message was already sent on arrival;
    // closing this window has to add exactly one.
    EXPECT_EQ(told(), before + 1);
    EXPECT_FALSE(Program->Services().Resolve<Contexts::IBattlePassContext>()->HasUnreceivedRewards(2));
}

TEST_F(PassTest, ThePassIsBought) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    const auto points = [&] {
        int total = 0;
        Local->Do([&] {
            total = Local->Player.Profile
                        .Resources[Game::Common::Definitions::Enums::ResourceType::BattlePointsSeasonTotal];
        });
        return total;
    };
    // The points come before the purchase, so that the first paid tier is already reached and can
    // be taken as soon as the pass is his.
    Local->ChangePlayer(
        [](Tools::GameService::Player& player) { Tools::GameService::AddBattlePoints(player.Profile, 230); });
    ASSERT_TRUE(PlayUntil(
        [&] { return TextOf("Canvas/Hub/TitleScreen/BattlePass/Body/Points/Caption") == "80/200"; }));
    Tap("Canvas/Hub/TitleScreen/BattlePass/Body");
    Frames(10);
    const auto paid = Find(std::string(Screen) + "/Strip/Road/Tiers")->Child(0)->Path() + "/Paid";
    Tap(paid);
    Frames(10);
    SavePicture("pass/offer.png");
    Tap("Canvas/Stack/NewSeason/Window/Plain/Price/Buy");
    Frames(8);
    Tap("Canvas/Messages/MessageBox/Window/Buttons", 1);
    const auto takeAll = [&] { // whatever is shown to him
        // Runs at least 11 rounds, or 55 frames, because the rewards may appear late. After that
        // it stops at the first round without the window, and after 60 rounds in any case.
        for (int i = 0; i < 60 && !(i > 10 && !Find("Canvas/Stack/RewardSeries")); ++i) {
            Frames(5);
            if (Find("Canvas/Stack/RewardSeries")) Tap("Canvas/Stack/RewardSeries");
        }
    };
    takeAll();
    EXPECT_FALSE(IsSeen("Canvas/Stack/NewSeason"));
    EXPECT_TRUE(IsSeen(paid + "/Take")) << "it was reached before";
    SavePicture("pass/unlocked.png");

    // Read only after the rewards have been taken, so that the difference below comes from the
    // bought tier alone.
    const int before = points();
    Tap(std::string(Screen) + "/BuyTier");
    Frames(8);
    SavePicture("pass/nexttier.png");
    Tap("Canvas/Stack/BuyTier/Window/Buy");
    ASSERT_TRUE(PlayUntil([&] { return !IsSeen("Canvas/Stack/BuyTier"); }));
    // The tier adds its full 200 points and not just the 120 he lacked, which is why 80 are left
    // over for the next one.
    EXPECT_EQ(points(), before + 200);
    ASSERT_TRUE(PlayUntil([&] { return TextOf(std::string(Screen) + "/Progress/Bar/Caption") == "80/200"; }))
        << "he keeps what he had";
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(PassTest, TheLeagueHasItsTable) {
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    Tap("Canvas/Hub/TitleScreen/Championship/Body");
    Frames(15);
    SavePicture("pass/rules.png");
    // Each of the two tabs greets him with its rules, and they have to be closed before the page
    // below can be used.
    Tap("Canvas/Pages/Competition/Intro/Window/Close");
    Frames(3);
    SavePicture("pass/league.png");
    Tap("Canvas/Pages/Competition/Tabs/Highscore");
    Frames(12);
    SavePicture("pass/contestrules.png");
    Tap("Canvas/Pages/Competition/Intro/Window/Close");
    Frames(8);
    SavePicture("pass/contest.png");
    Tap("Canvas/Pages/Competition/Tabs/Championship");
    Frames(8);
    Tap("Canvas/Pages/Competition/Pages/League/Championship/League/Leagues");
    Frames(12);
    SavePicture("pass/leagues.png");
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

/// The first season ends on the last evening of the year.
TEST_F(PassTest, ASeasonEndsWhileHeLooksOn) {
    const Core::DateTime end(2025, 1, 1);
    // The clock is set before the program enters, so that he arrives in the old season with an
    // hour to go.
    Clock.GoTo(end - Core::TimeSpan::FromHours(1));
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    Local->ChangePlayer(
        [](Tools::GameService::Player& player) { Tools::GameService::AddBattlePoints(player.Profile, 230); });
    Frames(5);
    OpenRoad();
    SavePicture("pass/lasthour.png");
    EXPECT_FALSE(IsSeen(std::string(Screen) + "/Time/Over"));
    Clock.GoTo(end + Core::TimeSpan::FromSeconds(1));
    // Nothing is tapped between the jump of the clock and this check: the open page has to notice
    // the end by itself.
    ASSERT_TRUE(PlayUntil([] { return IsSeen(std::string(Screen) + "/Time/Over"); }));
    const auto free = FirstTier("Free");
    Tap(free);
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(free + "/Taken"); })) << "it still counts";
    SavePicture("pass/over.png");

    SeesPopups = true;
    // Sends him out of the session, so that he enters anew and meets the windows of the changed
    // season.
    Program->Services().Resolve<GameStates::IGameStateMachine>()->SetDisconnectState(
        GameStates::DisconnectCodes::LANGUAGE_CHANGE);
    const std::string window = "Canvas/Stack/SeasonCompleted", offer = "Canvas/Stack/NewSeason",
                      rewards = "Canvas/Stack/RewardSeries";
    std::string passed;
    const auto goOnUntil = [&](auto isThere) { // past all that is shown to him
        return PlayUntil([&] {
            // Asked before anything is tapped, as the offer is itself among the windows to be
            // closed: when waiting for it, the other order would tap it away.
            if (isThere()) return true;
            for (const auto& way :
                 {offer + "/Window/Close", rewards, std::string("Canvas/Pages/DailyReward/Close")})
                if (IsSeen(way)) {
                    // The paths are strung together, so that it can be told afterwards which
                    // windows he met on the way.
                    passed += way;
                    Tap(way);
                    Frames(5);
                    break;
                }
            return false;
        });
    };
    ASSERT_TRUE(goOnUntil([&] { return IsSeen(window); }));
    EXPECT_NE(passed.find("DailyReward"), passed.npos) << "the new day comes before the season";
    Frames(8);
    SavePicture("pass/leftbehind.png");
    Tap(window + "/Window/Take");
    ASSERT_TRUE(PlayUntil([&] { return IsSeen(rewards); }));
    Frames(20);
    EXPECT_FALSE(IsSeen(offer)) << "first he sees what he got";
    ASSERT_TRUE(goOnUntil([&] { return IsSeen(offer); })) << "the new season";
    Frames(8);
    SavePicture("pass/newseason.png");
    ASSERT_TRUE(goOnUntil([&] { return IsSeen(TitleScreen) && !IsSeen(offer) && !IsSeen(rewards); }));
    Frames(30);
    OpenRoad();
    SavePicture("pass/secondseason.png");
    using enum Game::Common::Definitions::Enums::ResourceType;
    // The points come from the service, since the daily reward may have added some. With 0 the bar
    // reads 0/150, with 20 it reads 20/150.
    EXPECT_EQ(TextOf(std::string(Screen) + "/Progress/Bar/Caption"),
              fmt::format("{}/150", Has(BattlePointsSeasonTotal)))
        << "but for what the day has brought, he begins anew";
    Local->Do([&] {
        auto& user = Local->Player.Profile;
        EXPECT_EQ(user.LastShownBpSeasonId, 2);
        EXPECT_TRUE(user.BpTiers[102]->IsFreeRewardReceived);
        EXPECT_TRUE(Tools::GameService::LeaveOldSeasons(user).empty()) << "all of it was given";
    });
}

TEST_F(PassTest, WhoLeavesAWindowBehindHasNoHubBehindIt) {
    SeesPopups = true;
    Local->Player.Profile.BpTiers[101] =
        Game::Common::Entities::BattlePass::BattlePassTierEntry{.IsFreeRewardReceived = true};
    // Launched without waiting for the hub, because the windows that come before it are what this
    // test needs.
    Program->Launch();
    ASSERT_TRUE(PlayUntil([&] {
        WaitForVeil(); // the answer may close a window
        for (const auto* way : {"Canvas/Stack/SeasonCompleted/Window/Take", "Canvas/Stack/RewardSeries",
                                "Canvas/Pages/DailyReward/Close"})
            if (IsSeen(way)) {
                Tap(way);
                break;
            }
        return IsSeen("Canvas/Stack/NewSeason");
    }));
    Program->Services().Resolve<Rooms::IRoomController>()->RoomJoin(Rooms::RoomTypeCode::MatchMaking);
    bool hasOpened = false;
    ASSERT_TRUE(PlayUntil([&] {
        // Looked for at each poll, since a hub that opened for a moment would be gone again by the
        // time the room is shown.
        hasOpened |= bool(Find(TitleScreen));
        return ShowsRoom(Rooms::RoomTypeCode::MatchMaking);
    }));
    EXPECT_FALSE(hasOpened);
    EXPECT_EQ(Errors(), std::vector<std::string>());
}

/// Whether he has the reward before his service ends, or not: he gets it once.
TEST_F(PassTest, AClaimOutlivesTheService) {
    using namespace Game::Common::Protocol;
    using Game::Common::Definitions::Enums::ResourceType;
    auto settings = SettingsForReturn();
    // The player is kept in a file, so that the next service can go on with the same one.
    settings.PlayerFile = Folder.Path / "player.json";
    const auto begin = [&] {
        // The old service must be gone first; assignment alone would build the new one while the
        // old still runs.
        Local.reset();
        Local = std::make_unique<Service>(settings);
    };
    begin();
    ASSERT_TRUE(ReachesTheHub());
    Frames(10);
    // The unpaid round has to come first: it leaves the reward to be taken, while after the paid
    // one there would be no Take left to tap.
    for (const bool isPaid : {false, true}) {
        SCOPED_TRACE(isPaid);
        OpenRoad();
        ASSERT_TRUE(IsSeen(FirstTier("Free") + "/Take"));
        const int murbles = Has(ResourceType::Vudovaz);
        // The handler refers to isPaid of this round, which is sound because the service holding
        // it is dropped before the round ends.
        Local->On<GetBattlePassRewardC2S>(
            [&](auto&, const GetBattlePassRewardC2S& request) { // without an answer
                if (!isPaid) return;
                Local->ChangePlayer([&](Tools::GameService::Player& player) {
                    Tools::GameService::Give(player, Tools::GameService::TakeSeasonReward(
                                                         player.Profile, request.TierId, request.RewardType));
                });
            });
        Tap(FirstTier("Free"));
        // The request must have arrived before the service is dropped; otherwise the paid round
        // would have nothing booked.
        ASSERT_TRUE(PlayUntil([&] { return Local->Count<GetBattlePassRewardC2S>() == 1; }));
        Local.reset();
        ASSERT_TRUE(PlayUntil([&] { return Program->ShowsMessage(); }));
        ASSERT_TRUE(FindsAgain(settings));
        Frames(10);
        // In the paid round 50 are added once, even though he never got an answer; in the other
        // nothing has changed.
        EXPECT_EQ(Has(ResourceType::Vudovaz), murbles + (isPaid ? 50 : 0));
    }
    OpenRoad();
    EXPECT_TRUE(IsSeen(FirstTier("Free") + "/Taken"));
    SavePicture("pass/afterwards.png");
}

} // namespace Code
