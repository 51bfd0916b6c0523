/*
 * Checks the championship screens: results, the climb to a new place, the page of the running
 * season and the list of leagues. The fixture makes a season and its players and sends them as the
 * server would; the championships context keeps the news, and a window's model takes its data from
 * there or straight from the test. Leagues and places count from nought in messages and in the
 * models, but league ids and the labels on screen count from one. The visual states are compared
 * by name.
 */
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipLeaguesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipResultsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/PlaceChangedViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/UserProfile/UserRuntimeProfile.h"
#include "Game/Common/Protocol/ChampMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels::Competitions;
using namespace Common::Entities::Champ;
using Common::Definitions::Models::Stuff::StuffRewardDescription;
using Common::Entities::Social::ShortUserInfo;
using enum UserChampResultStatus;

/// Eleven leagues, the last three of them super ones; eight players, each with ten murbles less than the one
/// before.
class LeagueScreensTest : public HubTest {
protected:
    // The hub already stands when this runs, so these bindings serve what is resolved later. The
    // push then turns the championships on for the player.
    LeagueScreensTest() {
        Client::UI::Models::BindNoVideos(Services);
        Services.Bind<Contexts::ChampService>().ToSelf().Single();
        Services.Bind<UserProfile::UserRuntimeProfile>().ToSelf().Single();
        Entry.AvailableFeatures = Common::Definitions::Enums::FeatureCodes::Champs;
        Push();
    }
    // Ids start at one, so league 3 of a message is the one with id 4, and the super ones, ids 9
    // to 11, are 8 to 10 there. Places holds the sizes of the zones, not their ends: 3, 7, 30 and
    // 10 make fifty places.
    static ClientChampSeasonInfo Season(int leagues = 11) {
        ClientChampSeasonInfo season;
        for (int16_t id = 1; id <= leagues; ++id)
            season.Leagues.push_back(ClientChampLeagueInfo{
                .Id = id,
                .IsFrozen = id == 1,
                .IsSuper = id > 8,
                .Places = {std::byte(3), std::byte(7), std::byte(30), std::byte(10)},
                .ScoreThreshold = 50,
                .ScoreFastPass = 400,
                .Rewards = ChampLeagueRewards{.FirstTime = StuffRewardDescription{100002, 5},
                                              .Winner = StuffRewardDescription{2100001, 2}}});
        return season;
    }
    // Puts the player at the given index, with his own id and the given status; the others get ids
    // from 1000 and are plain participants.
    Contexts::ChampUsers Users(int player, UserChampResultStatus status = Participant) const {
        Contexts::ChampUsers users = Core::New;
        for (int i = 0; i < 8; ++i) {
            ChampBinUserEntry user{.Place = static_cast<uint8_t>(i),
                                   .Score = 110 - 10 * i,
                                   .Status = i == player ? status : Participant};
            user.UserInfo = ShortUserInfo{
                .UserId = i == player ? Entry.Id : 1000 + i, .UserName = "<b>", .AvatarId = 8001};
            users.push_back(std::move(user));
        }
        return users;
    }
    // The message goes first, because the context gets its data from it and the window's model is
    // filled from the context. The player stands first in the table whatever his status, and a
    // reward is sent even to a loser, so the window itself has to judge by status.
    Core::Ref<ChampionshipResultsViewModel> ShowResults(int league, UserChampResultStatus status,
                                                        bool isFastPassed = false) {
        Common::Protocol::ChampFinishedS2C over;
        over.League = static_cast<int16_t>(league);
        over.IsFastPassed = isFastPassed;
        over.Users = Users(0, status);
        over.Def = Season();
        over.Rewards = Core::New;
        over.Rewards.push_back(StuffRewardDescription{100002, 5});
        Server->Receive(over);
        const auto window = Open<ChampionshipResultsViewModel>();
        ModelOf(window).InitializeFromData(
            Services.Resolve<Contexts::IChampionshipsContext>()->ChampionshipFinishedData());
        return window;
    }
    // Answers the request of an open screen, with the player fifth at 70 points. The change is
    // made to the finished message just before it goes out, so it can override anything set here.
    void TellLeague(int league, std::function<void(Common::Protocol::GetChampInfoS2C&)> change = nullptr) {
        Common::Protocol::GetChampInfoS2C info;
        info.IsRunning = true;
        info.TimeExpire = Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(1);
        info.League = static_cast<int16_t>(league);
        info.Users = Users(4);
        info.Def = Season();
        if (change) change(info);
        Server->Reply<Common::Protocol::GetChampInfoC2S>(info);
    }
};

TEST_F(LeagueScreensTest, ResultsLookAsTheyAre) {
    struct Case {
        int League;
        UserChampResultStatus Status;
        bool IsFastPassed;
        // In the order of the states read from the window below, each without its "-State" ending.
        const char *Place, *Wings, *Header, *Right, *Next, *Qualification, *Panel;
    };
    // The first row names its type and the others take theirs from it. League 8 is the first super
    // one and 10 the last, which is why they have panels of their own; league 0 has none below it,
    // so there he stays even without qualifying.
    for (const auto& [league, status, isFastPassed, place, wings, header, right, next, qualification, panel] :
         {Case{3, Winner, false, "Gold", "Gold", "Gold", "Silver", "NextLeague", "Qualified", "Championship"},
          {3, Awardee, false, "Silver", "Gold", "Gold", "Silver", "NextLeague", "Qualified", "Championship"},
          {3, Participant, false, "Loser", "Silver", "Silver", "Loser", "StayLeague", "Qualified",
           "Championship"},
          {3, Loser, false, "Loser", "None", "Loser", "Loser", "PreviousLeague", "NotQualified",
           "Championship"},
          {0, None, false, "Loser", "Silver", "Silver", "Loser", "StayLeague", "NotQualified",
           "Championship"},
          {3, Loser, true, "Loser", "None", "Loser", "Loser", "PreviousLeague", "FastPassed", "Championship"},
          {8, Winner, false, "Gold", "Gold", "Gold", "Gold", "NextLeague", "Qualified", "SuperLeagueUp"},
          {9, Loser, false, "Loser", "Loser", "Loser", "Loser", "PreviousLeague", "NotQualified",
           "SuperLeagueDown"},
          {10, Winner, false, "Gold", "Gold", "Gold", "Gold", "NextLeague", "Qualified",
           "SuperLeagueFinal"}}) {
        const auto window = ShowResults(league, status, isFastPassed);
        const auto states =
            fmt::format("{} {} {} {} {} {} {}", window->PlaceStates(), window->WingsStates(),
                        window->HeaderStates(), window->BackgroundStates(), window->LeagueStates(),
                        window->PlaceLabelState(), window->LeftStates());
        EXPECT_EQ(states, fmt::format("{}-State {}-State {}-State {}-State {}-State {}-State {}-State", place,
                                      wings, header, right, next, qualification, panel))
            << league << Core::NameOf(status);
        // A fast pass leaves no results of his own to show.
        EXPECT_EQ(window->IsResultsAvailable(), !isFastPassed);
        window->ClaimRewardsClickHandler();
        // Relies on the order of the statuses: participant and those above it are given their
        // rewards, while none and loser just see the window close.
        EXPECT_EQ(Screens->Names(), status >= Participant ? "RewardSeriesViewModel " : "");
        // Claiming also forgets the data, so the next row can't be shown the results of this one.
        EXPECT_FALSE(Services.Resolve<Contexts::IChampionshipsContext>()->ChampionshipFinishedData());
        // Closes the reward window, or its name would turn up in the list of the next row.
        if (status >= Participant) Screens->CloseLastView();
    }
    // The table has left events of its own. From here a single result must give a single sound.
    Events->All.clear();
    ShowResults(3, Winner);
    std::vector<std::string> sounds;
    for (const auto& event : Events->All)
        if (const auto* one = event.As<GameViewEventChampionshipResultScreenAppear>())
            sounds.push_back(one->Cue.Postfix);
    EXPECT_EQ(sounds, std::vector<std::string>{"Up"});
}

TEST_F(LeagueScreensTest, HeClimbsWithASoundForEachPlace) {
    const auto championships = Services.Resolve<Contexts::IChampionshipsContext>();
    Common::Protocol::ChampPlaceChangedS2C news;
    // Counted from nought: he climbs from the eighth place to the fourth, and Users puts him at
    // index 3 to match.
    news.PlaceOld = 7;
    news.PlaceNew = 3;
    news.Users = Users(3);
    news.ClientDef = Season();
    Server->Receive(news);
    const auto window = Open<ChampionshipPlaceChangedViewModel>();
    const auto data = championships->ChampionshipPlaceChangedData(); // it is forgotten once it is shown
    ModelOf(window).InitializeFromData(data);
    Events->All.clear();
    window->OnBeginScaleAnimation();
    // Stands for no row and makes no sound: five indexes are set, but four dots are expected.
    window->SetSelfIndex(-1);
    for (const int index : {6, 5, 4, 3}) window->SetSelfIndex(index);
    window->OnEndScaleAnimation();
    std::string told, places;
    for (const auto& event : Events->All)
        told += event.As<GameViewEvents::GameViewEventPlaceChangeBegin>() ? '('
                : event.As<GameViewEvents::GameViewEventPlaceChangeEnd>() ? ')'
                                                                          : '.';
    EXPECT_EQ(told, "(....)");
    for (const auto& row : window->Participants())
        places += row->PlaceLabel() + (row->IsPlaceChangedEffectActive() ? "* " : " ");
    EXPECT_EQ(places, "1 2 3 4* 5 6 7 - ") << "one hasn't got the fifty murbles that it takes";
    // Nothing is compared after this: closing, ending the animation once more and closing again
    // must simply go through.
    window->CloseClickHandler();
    window->OnEndScaleAnimation();
    window->CloseClickHandler();
}

TEST_F(LeagueScreensTest, RowsTellWhoHasQualified) {
    const auto window = ShowResults(3, None);
    const auto& rows = window->Participants();
    // His own row has its own background. The others alternate by index, odd ones ending in 2 and
    // even ones in 1, and the last takes the qualification kind for its 40 points.
    EXPECT_EQ(rows[0]->BackgroundSprite(), "board_championship_leaderboard_player_small");
    EXPECT_EQ(rows[1]->BackgroundSprite(), "board_championship_leaderboard_participants_2");
    EXPECT_EQ(rows[6]->BackgroundSprite(), "board_championship_leaderboard_participants_1");
    EXPECT_EQ(rows[7]->BackgroundSprite(), "board_championship_leaderboard_qualification_2");
    // Both are among the first three places, so the colour differs between rows of the same zone.
    EXPECT_NE(rows[1]->ResourcesBackgroundColor(), rows[2]->ResourcesBackgroundColor());
    // The second row belongs to another user and the first to the player, so different profile
    // windows open.
    rows[1]->OpenProfileClickHandler();
    rows[0]->OpenProfileClickHandler();
    EXPECT_EQ(Screens->Names(), "ChampionshipResultsViewModel OtherProfileViewModel ProfileViewModel ");
}

TEST_F(LeagueScreensTest, TheRulesOfHisLeagueComeOnce) {
    for (const int league : {8, 3, 8}) {
        // Static, so the count lasts from one pass of the loop to the next. It picks the rules
        // expected: super, ordinary, then none, since he has seen the super ones on the first
        // visit.
        static int visit = 0;
        const auto screen = Open<CompetitionViewModel>();
        EXPECT_EQ(screen->IntroRulesState(), "") << "the server hasn't told which league it is";
        TellLeague(league);
        EXPECT_EQ(screen->IntroRulesState(), (std::array{"SuperLeague", "Championship", ""})[visit]);
        // On the first two visits this click puts the rules away and leaves the screen open. On
        // the third there are none, so the single click below closes it.
        if (visit++ < 2) screen->CloseClickHandler();
        EXPECT_TRUE(screen->IsInitialized());
        screen->CloseClickHandler();
        EXPECT_FALSE(screen->IsInitialized());
    }
}

TEST_F(LeagueScreensTest, ThePageFollowsTheChampionship) {
    using Request = Common::Protocol::GetChampInfoC2S;
    const auto screen = Open<CompetitionViewModel>();
    const auto page = screen->ChampionshipPage();
    ASSERT_TRUE(page);
    EXPECT_TRUE(page->IsWaiting());
    // No league is known yet, so this opens nothing; a list of leagues would still be among the
    // names at the end.
    page->LeaguesClickHandler();
    TellLeague(3);
    EXPECT_EQ(page->ChampionshipPageStates(), "Scroll-State");
    EXPECT_FALSE(page->IsSuperLeague());
    // Taken before the boosters, so that exactly one new request can be seen when the focus
    // returns.
    const int asked = Server->Count<Request>();
    page->BoostersButtonClickHandler();
    // The focus is taken and given back by hand, as it would be with the booster window above the
    // page.
    screen->SetIsFocused(false);
    screen->SetIsFocused(true);
    EXPECT_EQ(Server->Count<Request>(), asked + 1) << "a booster changes the score";
    Screens->CloseLastView();
    // Also answers the request made on the return of the focus. With no season running and no
    // definition the page pauses, and the leagues button can only bring up a message.
    TellLeague(3, [](auto& info) {
        info.IsRunning = false;
        info.Def = nullptr;
    });
    EXPECT_EQ(page->ChampionshipPageStates(), "Pause-State");
    page->LeaguesClickHandler();
    EXPECT_EQ(Screens->Names(), "CompetitionViewModel MessageBoxViewModel ") << "the season is over";
}

TEST_F(LeagueScreensTest, ResultsOpenAlsoAfterALookAtTheContests) {
    // Sets sixteen feature bits at once, so the page of the contests is there beside the
    // championship.
    Entry.AvailableFeatures = static_cast<Common::Definitions::Enums::FeatureCodes>(0xFFFF);
    Push();
    const auto screen = Open<CompetitionViewModel>();
    screen->SetIsFocused(true);
    screen->OpenHighscorePage();
    ASSERT_TRUE(screen->HighscorePage());
    EXPECT_TRUE(screen->HighscorePage()->IsFocused());
    screen->OpenChampionshipPage();
    Common::Protocol::ChampFinishedS2C over;
    over.Users = Users(0);
    over.Def = Season();
    over.Rewards = Core::New;
    // Nobody opens the results by hand here: the screen has to do it on the news, though its
    // championship page was left and entered again.
    Server->Receive(over);
    EXPECT_EQ(Screens->Names(), "CompetitionViewModel ChampionshipResultsViewModel ");
}

TEST_F(LeagueScreensTest, LeaguesCountFromNoughtAndFromOne) {
    const auto leagues = Open<ChampionshipLeaguesViewModel>();
    // League 2 of the ten that count 0 to 9 scrolls to 2 / 9.
    ModelOf(leagues).InitializeFromData(2, Season(10));
    EXPECT_FLOAT_EQ(leagues->ScrollNormalizedPosition(), 2 / 9.0f);
    // Sums of the zone sizes: after the first 3 come 7 more, places 4 to 10, and then 30 and 10,
    // places 11 to 50.
    EXPECT_EQ(leagues->TopPlayersRewardsLabel(), "4-10");
    EXPECT_EQ(leagues->ParticipantsRewardsLabel(), "11-50");
    EXPECT_EQ(leagues->RewardsTableStates(), "RegularLeagueRewards-State");
    EXPECT_FALSE(leagues->LeagueEntries().back()->IsUiPoleActive());
    // The entries run from the highest league down, so the front one is the final super league,
    // and the back one, without a pole, is the lowest.
    leagues->LeagueEntries().front()->ClickHandler();
    EXPECT_EQ(leagues->RewardsTableStates(), "FinalSuperLeagueRewards-State");
    const auto one = Open<ChampionshipLeaguesViewModel>();
    ModelOf(one).InitializeFromData(0, Season(1));
    // With a single league the share would be 0 / 0, so the position is fixed at 1.
    EXPECT_EQ(one->ScrollNormalizedPosition(), 1);
}

} // namespace Game::Client::Engine::UI
