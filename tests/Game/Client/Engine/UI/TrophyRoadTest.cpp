/*
 * Plays the trophy road from the claim of a reward to the counting of trophies and the opening of
 * a house. Reach writes the profile, OpenCity shows a city, Pay answers the claim that the opened
 * screen has sent, and CountsOf lets time run until the road rests. The order matters: a reward
 * must wait in the profile before there is a claim to answer. Most results are read from the view
 * model, the others from its model, the recorded events and the requests to the server.
 */
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels::TrophyRoad;
using Common::Protocol::GetTrophyRoadRewardC2S;
using Common::Protocol::GetTrophyRoadRewardS2C;
using UserProfile::ResourceType;

class TrophyRoadTest : public HubTest {
protected:
    // Sets the present and the best number alike and forgets earlier goals, so each call must name
    // all goals that still count.
    void Reach(int trophies, std::initializer_list<int> taken, std::initializer_list<int> waiting = {}) {
        Entry.Resources[ResourceType::TotalReputation] = Entry.Resources[ResourceType::TotalReputationMax] =
            trophies;
        Entry.ReachedTrGoals = Core::New;
        for (const int goal : taken) Entry.ReachedTrGoals[goal] = true;
        for (const int goal : waiting) Entry.ReachedTrGoals[goal] = false;
        Push();
    }
    Core::Ref<TrophyRoadViewModel> OpenCity(int city, TrophyRoadVisualSettings settings = Sizes()) {
        const auto screen = Open<TrophyRoadViewModel>();
        // The sizes come before the city, so that the road is laid out with them from the start.
        screen->SetVisualSettings(std::move(settings));
        ModelOf(*screen).SetOpenCity(city);
        return screen;
    }
    static TrophyRoadModel& ModelOf(const TrophyRoadViewModel& screen) {
        return *Core::As<TrophyRoadModel>(screen.GetModel());
    }
    // Round numbers that let positions be worked out by hand; the straight curve adds no bend of
    // its own.
    static TrophyRoadVisualSettings Sizes() {
        TrophyRoadVisualSettings sizes;
        sizes.LeftBorder = sizes.RightBorder = 100;
        sizes.RoundSize = 200;
        sizes.RewardSize = 50;
        sizes.LastRewardBorder = 40;
        sizes.ProgressBarLeftOffset = sizes.ProgressBarRightOffset = 20;
        sizes.RewardCalcCurve = Kit::Curve({{0, 0, true}, {1, 1}});
        sizes.UpdateAnimationSeconds = 1.2f;
        return sizes;
    }
    void Pay(bool isPaid = true, const std::vector<int>& stuffIds = {2100001}) {
        GetTrophyRoadRewardS2C reply;
        // Without this the reply keeps its initial status, which counts as a refusal.
        if (isPaid) reply.Status = Common::Protocol::StatusCode::Ok;
        reply.Rewards = Core::New;
        for (const int id : stuffIds)
            reply.Rewards.push_back(Common::Definitions::Models::Stuff::StuffRewardDescription{id, 1});
        Server->Reply<GetTrophyRoadRewardC2S>(reply);
    }
    static int OpenHouse(const TrophyRoadViewModel& screen) {
        const auto& open = ModelOf(screen).OpenedRound();
        // Houses count from one here, as in the tests, and zero means that none is open.
        return open ? open->Index + 1 : 0;
    }
    /// All numbers that the road shows until it has come to rest.
    std::vector<int> CountsOf(const TrophyRoadViewModel& screen) {
        std::vector<int> counts;
        // The first three frames run in any case, as the road may not be blocked yet when the
        // celebration is about to begin. The limit of 200 frames, 10 seconds, ends a road that
        // never comes to rest.
        for (int frame = 0; frame < 200 && (frame < 3 || screen.IsInteractionBlocked()); ++frame) {
            Pass(0.05);
            const int count = std::stoi(screen.CurrentReputationValue());
            // Notes a number only when it changes, so a fall would show up as an unsorted list.
            if (counts.empty() || counts.back() != count) counts.push_back(count);
        }
        return counts;
    }
};

TEST_F(TrophyRoadTest, ThePlayerStandsWhereHisTrophiesAre) {
    auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
    auto& houses = definitions.TrophyRoad->Cities[0]->Buildings;
    houses.resize(3);
    // Each goal holds the trophies needed since the one before. With 100, 50, 50 and 100 the goals
    // lie at 100, 150, 200 and 300.
    const auto build = [&](size_t house, std::vector<int> goals) {
        houses[house]->Goals.resize(goals.size());
        for (size_t i = 0; i < goals.size(); ++i) houses[house]->Goals[i]->Reputation = goals[i];
    };
    build(0, {100});
    // Growing the list by resize would add an empty reference that build then writes through, so a
    // real goal is borrowed first. The third house loses it when its own list is cut to one.
    houses[1]->Goals.push_back(houses[2]->Goals[1]);
    build(1, {50, 50});
    build(2, {100});
    Common::Definitions::BaseDataFacade::Instance().UseDatabase(
        Core::Make<Common::Definitions::Models::DefinitionsDbRawDtoAdapter>(std::move(definitions)), false);
    Prefs->SetBool("TrophyIsInfoShown", true);
    Reach(125, {1});
    const auto screen = OpenCity(1);
    screen->SetViewPortWidth(400);
    // With all houses closed each takes 200, so the middle of the second lies at 100 + 200 + 100 =
    // 400.
    EXPECT_EQ(screen->CalculateLenghtValue(125), 400) << "no house is open yet";
    CountsOf(*screen);
    ASSERT_EQ(OpenHouse(*screen), 2);
    EXPECT_EQ(screen->CalculateLenghtValue(125), 500);
    // The open house grows by its two rewards and their border: 200 + 2 * 50 + 40 = 340. With the
    // other two houses and both borders that makes 100 + 200 + 340 + 200 + 100 = 940.
    EXPECT_EQ(screen->RoadDeltaSize().X, 940);
    // The bar starts and ends 20 inside the road: (500 - 20) / (940 - 40).
    EXPECT_FLOAT_EQ(screen->ReputationProgressBarCurrentFillAmount(), 480 / 900.0f);
    // The player is kept in the middle of the view: (500 - 400 / 2) over the 940 - 400 that can be
    // scrolled.
    EXPECT_FLOAT_EQ(screen->NormalizedScrollPosition(), 300 / 540.0f);
    // Within the open house one trophy is one unit here. The last goal of the house jumps to the
    // middle of the next, 640 + 100 = 740.
    EXPECT_EQ(screen->CalculateLenghtValue(199), 574);
    EXPECT_EQ(screen->CalculateLenghtValue(200), 740);
}

TEST_F(TrophyRoadTest, CountsUpToTheRewardAndOn) {
    Prefs->SetBool("TrophyIsInfoShown", true);
    Reach(65, {1, 2}, {3});
    const auto screen = OpenCity(1);
    EXPECT_EQ(Server->Last<GetTrophyRoadRewardC2S>()->GoalId, 3);
    // Closing is refused while the claim is on its way.
    screen->CloseClickHandler();
    EXPECT_TRUE(screen->IsInitialized()) << "not before the answer";
    Pay();
    const auto redeemed = std::ranges::find_if(Events->All, [](const auto& event) {
        return event.template As<Analytics::GameViewEventTrophyRoadLevelRedeemed>();
    });
    ASSERT_NE(redeemed, Events->All.end());
    const auto& told = *redeemed->As<Analytics::GameViewEventTrophyRoadLevelRedeemed>();
    EXPECT_EQ(std::tuple(told.TrophyIndex, told.TrophyId, told.StuffId, told.Amount),
              std::tuple(0, 3, 2100001, 1));
    Pass(0.2); // the profile comes later
    // The answer alone doesn't move the number; it waits until the profile lists the goal as
    // taken.
    EXPECT_EQ(screen->CurrentReputationValue(), "35");
    Reach(65, {1, 2, 3});
    const auto counts = CountsOf(*screen);
    EXPECT_TRUE(std::ranges::is_sorted(counts));
    // The count must touch the number just before the goal, the goal at 60 and the final 65, not
    // leap over the reward.
    for (const int count : {59, 60, 65}) EXPECT_TRUE(std::ranges::binary_search(counts, count)) << count;
    EXPECT_EQ(OpenHouse(*screen), 3);
    EXPECT_EQ(Server->Count<GetTrophyRoadRewardC2S>(), 1);
    EXPECT_EQ(Screens->Names(), "TrophyRoadViewModel RewardSeriesViewModel ");
    screen->CloseClickHandler();
    EXPECT_FALSE(screen->IsInitialized());
}

TEST_F(TrophyRoadTest, NobodyIsHurriedPastAHero) {
    constexpr int Hero = 1106010, Chest = 2100001;
    Prefs->SetBool("TrophyIsInfoShown", true);
    // What counts is how many rewards come before the first hero: one is too few for the button,
    // three are enough, whatever follows the hero.
    const std::pair<std::vector<int>, bool> cases[] = {
        {{Chest}, false},
        {{Chest, Hero, Chest}, false},
        {{Chest, Chest, Chest}, true},
        {{Chest, Chest, Chest, Hero, Chest, Chest, Chest}, true}};
    for (const auto& [rewards, isAllAtOnce] : cases) {
        Reach(65, {1, 2}, {3});
        const auto screen = OpenCity(1);
        Pay(true, rewards);
        CountsOf(*screen);
        const auto window = Screens->Last<ViewModels::Rewards::RewardSeriesViewModel>();
        ASSERT_TRUE(window);
        EXPECT_EQ(window->IsGetAllButtonActive(), isAllAtOnce) << rewards.size();
        Screens->CloseLastView();
        // Ends this road before the next case opens its own, so that only one of them answers to
        // the profile.
        screen->GetModel()->SafeDispose();
    }
}

TEST_F(TrophyRoadTest, NobodySeesHisNumberFall) {
    Prefs->SetBool("TrophyIsInfoShown", true);
    Reach(100, {1, 2}, {3});
    const auto screen = OpenCity(1);
    Screens->Broken.insert("RewardSeriesViewModel"); // it goes on without the window
    Pay();
    const auto counts = CountsOf(*screen);
    // The profile never reports goal 3 as taken in this test, yet the number still has to reach
    // 100 from just below the goal.
    EXPECT_EQ(counts.front(), 59);
    EXPECT_EQ(counts.back(), 100);
    EXPECT_TRUE(std::ranges::is_sorted(counts));
}

TEST_F(TrophyRoadTest, ARefusedClaimIsNotRepeated) {
    Prefs->SetBool("TrophyIsInfoShown", true);
    // Two goals wait, so one claim is sent for both, with -1 in place of a goal.
    Reach(65, {2}, {1, 3});
    const auto screen = OpenCity(1);
    EXPECT_EQ(Server->Last<GetTrophyRoadRewardC2S>()->GoalId, -1) << "all at once";
    Pay(false);
    CountsOf(*screen);
    EXPECT_EQ(Server->Count<GetTrophyRoadRewardC2S>(), 1);
    EXPECT_EQ(OpenHouse(*screen), 3);
    // Goal 4 is new since the refusal and allows another claim; the same goals pushed again would
    // not be a reason for one.
    Reach(112, {2}, {1, 3, 4});
    EXPECT_EQ(Server->Count<GetTrophyRoadRewardC2S>(), 2) << "there is a new one";
    Pay(false);
    Pass(0.1);
    screen->CloseClickHandler();
    EXPECT_FALSE(screen->IsInitialized());
}

TEST_F(TrophyRoadTest, PeopleWakeUpWhenTheirHouseIsFree) {
    Prefs->SetBool("TrophyIsInfoShown", true);
    Reach(140, {1, 2, 3, 4});
    const auto screen = OpenCity(1);
    CountsOf(*screen);
    // Gives the number of residents and the first six letters of the first one's animation, enough
    // to tell the kinds apart.
    const auto people = [&](size_t house) {
        const auto& residents = screen->Rounds()[house - 1]->Residents();
        return residents.empty()
                   ? "nobody"
                   : fmt::format("{} {}", residents.size(), residents[0]->Animations()[0].substr(0, 6));
    };
    EXPECT_EQ(people(2), "5 human_");
    EXPECT_EQ(people(3), "nobody");
    EXPECT_EQ(people(4), "5 zombie");
    const auto before = screen->Rounds()[3]->Residents()[0];
    // At 190 the third house is finished. The residents behind it must change in place: a new
    // object would lose the passage from one kind to the other.
    Reach(190, {1, 2, 3, 4, 5});
    EXPECT_EQ(screen->Rounds()[3]->Residents()[0], before);
    EXPECT_EQ(before->Animations()[0], "zombie2human");
}

/// In each second of a celebration somebody may take the player away.
TEST_F(TrophyRoadTest, NothingIsLeftOfARoadThatEnds) {
    for (int second = 0; second < 6; ++second) {
        // Even seconds run with the info already shown and odd ones without it, so both beginnings
        // are cut short.
        Prefs->SetBool("TrophyIsInfoShown", second % 2 == 0);
        Reach(65, {1, 2}, {3});
        const auto screen = OpenCity(1);
        Pay();
        Pass(second);
        screen->GetModel()->SafeDispose();
        EXPECT_FALSE(ModelOf(*screen).IsInteractionBlocked()) << second;
        // Once disposed, the road may not send another event, even from a step that was already
        // under way.
        const auto told = Events->All.size();
        Pass(2);
        EXPECT_EQ(Events->All.size(), told) << second;
    }
    std::map<uint64_t, int> loops;
    std::map<std::string, int> snapshots;
    using namespace GameViewEvents;
    for (const auto& event : Events->All) {
        // A loop is judged by its last event, so it may start again as long as it ends switched
        // off. Snapshots are counted instead, as several of one name can be open together.
        if (event.As<GameViewEventTrophyHouseLoopSound>())
            loops[event.Cue()->SourceId] = event.Cue()->IsStart;
        if (event.As<GameViewEventTrophySnapshot>())
            snapshots[event.Cue()->Postfix] += event.Cue()->IsStart ? 1 : -1;
    }
    // Without this the checks below would also pass if no loop had ever been played.
    EXPECT_GT(loops.size(), 5u);
    for (const auto& [source, isOn] : loops) EXPECT_FALSE(isOn) << source;
    for (const auto& [name, open] : snapshots) EXPECT_EQ(open, 0) << name;
}

TEST_F(TrophyRoadTest, TheMapShowsTheWayBetweenTwoHouses) {
    Prefs->SetBool("TrophyIsInfoShown", true);
    Reach(140, {1, 2, 3, 4});
    const auto road = OpenCity(1);
    CountsOf(*road);
    road->OpenGlobalMap();
    const auto map = Screens->Last<TrophyRoadGlobalMapViewModel>();
    ASSERT_TRUE(map);
    EXPECT_EQ(map->Progress(), "0/5");
    const auto& first = *map->Cities()[0];
    EXPECT_EQ(first.LeftIndex() + " " + first.LeftReputationValue() + " " + first.RightIndex() + " " +
                  first.RightReputationValue(),
              "2 60 3 190");
    // The bar covers the way between the two houses, from 60 to 190: (140 - 60) / (190 - 60) = 80
    // / 130.
    EXPECT_FLOAT_EQ(first.ReputationProgressBarCurrentFillAmount(), 80 / 130.0f);
    EXPECT_EQ(first.Progress(), "4/11");
    EXPECT_TRUE(first.IsReached() && !map->Cities()[1]->IsReached());
    // A city that isn't reached yet can still be looked at: the tap closes the map and the road
    // changes to it.
    map->Cities()[1]->CityClickHandler();
    EXPECT_FALSE(map->IsInitialized());
    EXPECT_EQ(ModelOf(*road).ActiveCityId(), 2);
}

TEST_F(TrophyRoadTest, ACityWithoutARoadStaysClosed) {
    auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
    // The first two cities keep their houses; all after them become empty.
    for (size_t city = 2; city < definitions.TrophyRoad->Cities.size(); ++city)
        definitions.TrophyRoad->Cities[city]->Buildings.clear();
    const Common::Definitions::TestDefinitions world(std::move(definitions));
    Prefs->SetBool("TrophyIsInfoShown", true);
    Reach(5000, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20});
    const auto road = OpenCity(1);
    CountsOf(*road);
    road->OpenGlobalMap();
    const auto map = Screens->Last<TrophyRoadGlobalMapViewModel>();
    ASSERT_TRUE(map);
    EXPECT_EQ(map->Cities()[1]->State(), "Available-State") << "no road leads on from there";
    map->Cities()[2]->CityClickHandler();
    EXPECT_TRUE(map->IsInitialized()) << "no road leads there";
}

/// As many cities are finished as the number of the one that he taps.
TEST_F(TrophyRoadTest, AFinishedCityCanBeSeenAgain) {
    Prefs->SetBool("TrophyIsInfoShown", true);
    Reach(5000, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20});
    const auto road = OpenCity(1);
    CountsOf(*road);
    // The number stops at the end of the city on show, though the player has 5000.
    EXPECT_EQ(road->CurrentReputationValue(), "670") << "where the city ends";
    road->OpenGlobalMap();
    const auto map = Screens->Last<TrophyRoadGlobalMapViewModel>();
    ASSERT_TRUE(map);
    EXPECT_EQ(map->Progress(), "2/5");
    EXPECT_EQ(map->Cities()[0]->State(), "Passed-State");
    EXPECT_EQ(map->Cities()[1]->State(), "Passed-State") << "the road leads on from there";
    map->Cities()[1]->CityClickHandler();
    EXPECT_EQ(ModelOf(*road).ActiveCityId(), 2);
    // Changing the city starts a new movement, which must come to rest before the open house can
    // be read.
    CountsOf(*road);
    EXPECT_EQ(OpenHouse(*road), 3);
}

} // namespace Game::Client::Engine::UI
