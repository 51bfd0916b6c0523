/*
 * Checks which participants of a competition table the groups pick. The fixture fills Table with
 * five places, a test binds a group to it, and PlacesIn turns the choice into a string of place
 * numbers. Groups choose by place, status or points, so one participant can be in several of them.
 * The last test needs no table and feeds league data straight to a view model.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/ParticipantGroups.h"

#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Client::UI::Models::Competitions::UserChampResultStatus;
using Core::Client::UI::OpenedScreens;

class ParticipantGroupsTest : public Contexts::PlayerContextTest, protected Rooms::RoomServices {
protected:
    ParticipantGroupsTest() : RoomServices(Services) {
        // Bound before Hub is built, so that the hub services get a container that already has its
        // UI manager.
        Services.Bind<Core::Client::UI::IUIManager>().ToObject(Core::Make<OpenedScreens>(Services));
        Hub.emplace(Services, PlayerContextTest::Rooms);
        Push();
        using enum UserChampResultStatus;
        Add(80, Winner);
        Add(40, Awardee);
        Add(50, Participant);
        Add(60, Loser);
        Add(49, None);
    }
    ~ParticipantGroupsTest() override {
        // The members are destroyed after this body, so Table and Hub still exist while the models
        // are disposed.
        for (const auto& participant : Table) participant->GetModel()->SafeDispose();
    }

    /// The next place of a league in which one needs 50.
    void Add(int score, UserChampResultStatus status) {
        const auto model = Core::Client::UI::ModelBase::Create<ParticipantModel>(Services);
        model->Initialize();
        model->SetPlace(static_cast<int>(Table.size()) + 1);
        model->SetScore(score);
        model->SetCurrentStatus(status);
        model->SetRequireVudovaz(50);
        Table.push_back(Core::Client::UI::ViewModel::Create<ParticipantViewModel>(Services, model));
        Table.back()->Initialize();
    }
    std::string PlacesIn(ParticipantGroupViewModel& group) const {
        // A group must come here unbound. To bind one again, call Bind directly, as the
        // qualification test does.
        EXPECT_EQ(group.Count(), 0);
        group.Bind(Table);
        std::string places;
        for (const auto& participant : group.Participants())
            places += std::to_string(participant->PlaceLabel());
        return places;
    }
    void MakeTheLastOneThePlayer() {
        auto& model = dynamic_cast<ParticipantModel&>(*Table.back()->GetModel());
        model.SetUser({.UserId = Entry.Id});
    }

    std::optional<HubServices> Hub;
    ParticipantList Table = Core::New;
};

TEST_F(ParticipantGroupsTest, EachHasItsPlaceInTheTable) {
    const auto localizer = Services.Resolve<Core::Client::ILocalizer>();
    EXPECT_EQ(PlacesIn(*HighscoreChampions(3)), "123");
    EXPECT_EQ(PlacesIn(*HighscoreParticipants(*localizer, 2, 4)), "234");
    EXPECT_EQ(PlacesIn(*ChampionshipParticipants()), "34");
    EXPECT_EQ(PlacesIn(*SuperLeagueChampions()), "123");
    EXPECT_EQ(PlacesIn(*SuperLeagueParticipants(*localizer)), "4");
    ParticipantGroupChampionshipChampionViewModel champions({});
    EXPECT_EQ(PlacesIn(champions), "12");
    champions.Unbind();
    EXPECT_EQ(champions.Count(), 0);
}

TEST_F(ParticipantGroupsTest, WhoLacksPointsIsNotQualifiedWhateverHisPlace) {
    ParticipantGroupChampionshipQualificationViewModel group;
    // Place 2 has 40 points and place 5 has 49, both under 50, though place 2 is among the
    // champions as well.
    EXPECT_EQ(PlacesIn(group), "25");
    EXPECT_TRUE(group.IsQualified());
    MakeTheLastOneThePlayer();
    group.Bind(Table);
    EXPECT_FALSE(group.IsQualified());
}

TEST_F(ParticipantGroupsTest, AHighScoreLeadsStraightToTheNextLeague) {
    ParticipantGroupChampionshipChampionViewModel champions({});
    const auto expect = [&](bool isAvailable) {
        EXPECT_EQ(champions.IsFastPassAvailable(), isAvailable);
        EXPECT_EQ(champions.FastPassValue(), "100");
        EXPECT_FLOAT_EQ(champions.FastPassProgressBarFillAmount(), 1.5f);
        EXPECT_EQ(champions.NextLeagueIcon(), "icon_league_4");
    };
    champions.UpdateLeagueData(3, 150, 100);
    expect(true);
    // Without a target the old 100, the fill of 150 / 100 = 1.5 and the icon stay, and just the
    // availability goes.
    champions.UpdateLeagueData(4, 10, std::nullopt);
    expect(false);
    // A target of zero empties the bar instead of dividing by it.
    champions.UpdateLeagueData(4, 10, 0);
    EXPECT_EQ(champions.FastPassProgressBarFillAmount(), 0);
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
