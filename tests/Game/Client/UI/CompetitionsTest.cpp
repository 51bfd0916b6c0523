/*
 * Checks the models of championships and high score contests with made-up tables, seasons and
 * server messages. The fixture builds eight users and a season of leagues, and turns participant
 * rows into a line of text, so that one comparison covers order, places and who the player is.
 * Some tests hand the data to a model directly, others let it come through the fake server. Places
 * in the championship data count from zero and are shown from one, which explains many of the
 * expected numbers.
 */
#include "Game/Client/UI/Models/Competitions/ChampionshipLeaguesModel.h"
#include "Game/Client/UI/Models/Competitions/ChampionshipResultsModel.h"
#include "Game/Client/UI/Models/Competitions/CompetitionModel.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Game::Client::UI::Models::Competitions {

using namespace Common::Protocol;
using Common::Definitions::Enums::FeatureCodes;
using Common::Entities::Champ::ChampLeagueRewards;

constexpr int Murbles = 100001; // a thing of the definitions

class CompetitionsTest : public HubModelsTest {
protected:
    /// Eight of them in a row; the player is the one with the number.
    Contexts::ChampUsers Users(int player) const {
        // Places run from 0 to 7 and scores from 80 down to 10. A player of -1 matches no index,
        // so the table then holds strangers alone.
        Contexts::ChampUsers users = Core::New;
        for (int i = 0; i < 8; ++i) {
            ChampBinUserEntry user{.Place = static_cast<uint8_t>(i),
                                   .Score = 80 - 10 * i,
                                   .Status =
                                       i == 0 ? UserChampResultStatus::Winner : UserChampResultStatus::None};
            user.UserInfo = ShortUserInfo{.UserId = i == player ? Entry.Id : 1000 + i};
            users.push_back(std::move(user));
        }
        return users;
    }
    // Makes one league for each flag, the lowest first. Ids start at 1, while the tests address
    // leagues by their index from 0.
    static ClientChampSeasonInfo Season(std::initializer_list<bool> frozen) {
        ClientChampSeasonInfo season;
        for (const bool isFrozen : frozen) {
            // The four group sizes add up to 1 + 2 + 3 + 2 = 8, as many as Users makes and as many
            // as the leagues screen has to count.
            ClientChampLeagueInfo league{.Id = static_cast<int16_t>(season.Leagues.size() + 1),
                                         .IsFrozen = isFrozen,
                                         .Places = {std::byte(1), std::byte(2), std::byte(3), std::byte(2)},
                                         .ScoreThreshold = 50};
            league.Rewards = ChampLeagueRewards();
            league.Rewards->Winner = Common::Definitions::Models::Stuff::StuffRewardDescription{Murbles, 30};
            season.Leagues.push_back(std::move(league));
        }
        return season;
    }
    // Writes the rows in the order of the collection, not sorted by place, and marks the player's
    // own with "!". That lets a test see a place change while the row stays where it is.
    static std::string Places(const ModelCollection<ParticipantModel>& rows) {
        std::string text;
        for (const auto& row : rows.Items())
            text += std::to_string(row->Place()) + (row->IsSelf() ? "! " : " ");
        return text;
    }
};

TEST_F(CompetitionsTest, WhoHasRisenPassesTheOthersOneByOne) {
    const auto data = Core::Make<Contexts::ChampionshipPlaceChangedData>();
    *data = {.PlaceOld = 5, .PlaceNew = 2, .Users = Users(2), .SeasonInfo = Season({false})};
    const auto change = Open<ChampionshipPlaceChangedModel>();
    change->InitializeFromData(data);
    // The player's row is third, where he ends up, but still shows his old place, 5 + 1 = 6. Those
    // he has yet to pass stand one place higher than they will in the end: 3, 4 and 5.
    EXPECT_EQ(Places(change->Participants), "1 2 6! 3 4 5 7 8 ");
    // Index 5 is where he starts, and the next three steps take him past one user at a time.
    // Afterwards the places agree with the order of the rows.
    for (const int index : {5, 4, 3, 2}) change->SetSelfIndex(index);
    EXPECT_EQ(Places(change->Participants), "1 2 3! 4 5 6 7 8 ");
    EXPECT_EQ(data->Users, Users(2)) << "others read them, too";

    // Two things are missing here: the season has one league, so index 3 finds none, and the
    // player isn't among the users. The model has to log the league, keep its own index at -1 and
    // ignore SetSelfIndex.
    const auto stranger = Core::Make<Contexts::ChampionshipPlaceChangedData>();
    *stranger = {.LeagueId = 3, .Users = Users(-1), .SeasonInfo = Season({false})};
    const auto empty = Open<ChampionshipPlaceChangedModel>();
    empty->InitializeFromData(stranger);
    empty->SetSelfIndex(1);
    EXPECT_EQ(empty->SelfIndex(), -1);
    EXPECT_TRUE(Errors().ends_with("ChampionshipPlaceChangedModel: The season has no league 3\n"));
}

TEST_F(CompetitionsTest, NobodyFallsBelowTheLastFrozenLeague) {
    const auto season = Season({false, true, true, false, true});
    std::string fireproof;
    // A league counts when it is frozen and the one above it isn't. Index 1 is frozen, but so is
    // 2, so it gets "-"; 2 gets "+" because 3 is open, and 4 because nothing lies above it.
    for (int league = 0; league < 5; ++league)
        fireproof += ChampionshipLeaguesModel::IsFireproof(season, league) ? '+' : '-';
    EXPECT_EQ(fireproof, "--+-+");

    const auto leagues = Open<ChampionshipLeaguesModel>();
    leagues->InitializeFromData(3, season);
    EXPECT_EQ(leagues->LeagueEntries.Items().front()->LeagueId(), 4) << "the highest comes first";
    EXPECT_EQ(leagues->LeagueParticipantsCount(), 8);
    // The last entry is the lowest league. Selecting it moves LeagueId to 0, but the user's own
    // league must stay index 3, shown as number 4.
    leagues->LeagueEntries.Items().back()->Select();
    EXPECT_EQ(leagues->LeagueId(), 0);
    EXPECT_EQ(leagues->UserLeagueNumber(), 4);
    // Season sets a reward for the winner and for nobody else, so the champions have one and the
    // outsiders none.
    EXPECT_EQ(leagues->ChampionRewards().size(), 1u);
    EXPECT_TRUE(leagues->OutsidersRewards().empty());
}

TEST_F(CompetitionsTest, ThePageShowsWhatTheServerTells) {
    Entry.AvailableFeatures = FeatureCodes::Champs;
    Entry.Name = "Mirabel";
    Push();
    const auto screen = Open<CompetitionModel>();
    const auto page = screen->Championship();
    ASSERT_TRUE(page);
    struct Case {
        int16_t League;
        int Player;
        std::string Places;
        int SelfPlace;
        int WinnerCount;
    };
    // With index 4 the text shows place 5, while SelfPlace stays counted from zero. League 7 isn't
    // among the two of the season, so the rows, the own place and the winner count must fall back
    // to empty, -1 and 0 instead of keeping those of the pass before.
    for (const auto& [league, player, places, self, winners] :
         {Case{1, 4, "1 2 3 4 5! 6 7 8 ", 4, 1}, Case{1, -1, "1 2 3 4 5 6 7 8 ", -1, 1},
          Case{7, 4, "", -1, 0}}) {
        GetChampInfoS2C info;
        info.IsRunning = true;
        info.TimeExpire = Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(3600);
        info.League = league;
        info.Users = Users(player);
        info.Def = Season({false, false});
        Server->Reply<GetChampInfoC2S>(info);
        EXPECT_EQ(Places(page->Participants), places);
        EXPECT_EQ(page->SelfPlace(), self);
        EXPECT_EQ(page->LeagueWinnerCount(), winners);
        // Comes after the checks, so that the refresh can't disturb what this pass has compared,
        // and ahead of the reply in the next one.
        page->UpdateData();
    }
    EXPECT_TRUE(Errors().ends_with("ChampionshipModel: The season has no league 7\n"));
    screen->ChangePage(CompetitionPage::Highscore);
    EXPECT_EQ(screen->CurrentPage(), CompetitionPage::None) << "contests aren't open to him";
    screen->Dispose();
}

TEST_F(CompetitionsTest, EachGroupOfPlacesHasItsRewards) {
    using Common::Entities::HighScores::HighScoresClientRewardsInfo;
    using Common::Protocol::Service::ApiMsgHighScores;
    const auto contests = Services.Resolve<HighScores::IHighScoreService>();
    // The service has to be initialized before the server's message arrives, because the message
    // is sent once and the models below read what the service has kept of it.
    contests->Initialize();
    ApiMsgHighScores::ClientModelInitS2C model;
    model.ClientDef = Core::New;
    // The numbers are pairs of first and last place: 1 to 1, 2 to 3 and 4 to 10. The amounts
    // follow in the same order, so place 2 gets 200 and its group ends at 3. Place 11 lies outside
    // the last pair and gets 0 and no rewards.
    model.ClientDef->RewardPlaceIntervals = {1, 1, 2, 3, 4, 10};
    for (const int amount : {300, 200, 100})
        model.ClientDef->RewardPlaceValues.push_back(HighScoresClientRewardsInfo{
            .Stuffs = {Common::Definitions::Models::Stuff::StuffRewardDescription{Murbles, amount}}});
    Server->Receive(Wrap<ApiHighScoresEvent>(std::move(model)));

    const auto results = Open<HighscoreResultsModel>();
    results->SetUserContestShort({.ContestId = 4, .Place = 2});
    EXPECT_EQ(results->GroupMaxPlace(), 3);
    ASSERT_EQ(results->Rewards().size(), 1u);
    EXPECT_EQ(results->Rewards()[0]->Amount, 200);
    const auto others = Open<HighscoreResultsModel>();
    others->SetUserContestShort({.ContestId = 4, .Place = 11});
    EXPECT_EQ(others->GroupMaxPlace(), 0);
    EXPECT_TRUE(others->Rewards().empty());
}

TEST_F(CompetitionsTest, AFinishedChampionshipShowsTheLeaguesOwnRewardFirst) {
    const auto data = Core::Make<Contexts::ChampionshipFinishedData>();
    *data = {
        .LeagueId = 0, .Users = Users(0), .User = Users(0)[0], .ChampLeagueInfo = Season({false}).Leagues[0]};
    // The amounts differ from the 30 in the league's own definition, so the checks show that the
    // rewards come from this list: the first becomes the big one, the rest are extras.
    for (const int amount : {10, 20})
        data->RewardsToDisplay.push_back(
            Common::Definitions::Models::Stuff::StuffRewardDescription{Murbles, amount});
    const auto results = Open<ChampionshipResultsModel>();
    results->InitializeFromData(data);
    EXPECT_EQ(results->Place(), 1);
    EXPECT_EQ(results->BigReward()->Amount, 10);
    ASSERT_EQ(results->ExtraRewards().size(), 1u);
    EXPECT_EQ(results->ExtraRewards()[0]->Amount, 20);
    EXPECT_TRUE(results->IsLeagueRewardAlreadyReceived()) << "winners have had it before";
}

} // namespace Game::Client::UI::Models::Competitions
