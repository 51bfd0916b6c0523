#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels;
using namespace ViewModels::TitleScreen;
using Client::UI::TopControlsState;
using Core::Client::UI::OpenedScreens;
using UserProfile::ResourceType;

class TitleScreenTest : public Contexts::PlayerContextTest, protected Rooms::RoomServices {
protected:
    TitleScreenTest() : RoomServices(Services) {
        Services.Bind<Core::Client::UI::IUIManager>().ToObject(Screens);
        Hub.emplace(Services, PlayerContextTest::Rooms);
        Preloader->IsUp = false;
    }
    ~TitleScreenTest() override {
        for (const auto& screen : Screens->All) screen->GetModel()->SafeDispose();
    }

    Core::Ref<TitleScreenViewModel> Open() {
        Screens->ShowView<TitleScreenViewModel>();
        const auto hub = Screens->Last<TitleScreenViewModel>();
        hub->SetIsShown(true);
        hub->SetIsFocused(true);
        return hub;
    }
    void Have(ResourceType resource, int amount) {
        Entry.Resources[resource] = amount;
        Push();
    }
    void PressBack() { Hub->Buttons->Clicks->OnNext(Core::Make<Client::App::ClickInfo>()); }
    /// Also what counts by the clock of the frames.
    void Wait(float seconds) {
        for (auto frames = std::lround(seconds / 0.05f); frames > 0; --frames) {
            Kit::Time::Advance(0.05f);
            Pass(0.05);
        }
    }

    Core::Ref<OpenedScreens> Screens = Core::Make<OpenedScreens>(Services);
    std::optional<HubServices> Hub;
};

TEST_F(TitleScreenTest, HasAllItsPanels) {
    const auto hub = Open();
    for (const auto& line : Log.Lines())
        EXPECT_TRUE(line.starts_with("Info") || line.starts_with("Debug") || line.starts_with("Trace") ||
                    line.find("Platform: ") != line.npos)
            << line;
    EXPECT_TRUE(hub->ShopSubViewModel() && hub->SideMenuSubViewModel() && hub->QuestCounter());
    EXPECT_EQ(Hub->TopControls->State, TopControlsState::TitleState);
    hub->BattleClickHandler();
    EXPECT_EQ(PlayerContextTest::Rooms->Joined, std::vector{Client::Rooms::RoomTypeCode::MatchMaking});
}

TEST_F(TitleScreenTest, FeaturesBringTheirButtons) {
    const auto hub = Open();
    Entry.AvailableFeatures = static_cast<FeatureCodes>(256 + 1 + 8192); // shop, quests, videos
    Push();
    EXPECT_EQ(hub->ButtonsGroupIds(),
              (Core::List<std::string>{"SubVM_ShopButton", "SubVM_QuestsButton", "SubVM_AdTvButton"}));
    Entry.AvailableFeatures = FeatureCodes::TrophyRoad;
    Push();
    EXPECT_EQ(hub->ButtonsChampTrophyIds(), Core::List<std::string>{"SubVM_TrophyRoadButtonForNewbie"});
}

TEST_F(TitleScreenTest, TheRoadLeadsToTheNextGoalOrToARewardThatWaits) {
    const auto hub = Open();
    const auto road = hub->TrophyRoadSubViewModel();
    const auto see = [&](int now, int best, std::vector<std::pair<int, bool>> reached) {
        Entry.Resources[ResourceType::TotalReputation] = now;
        Entry.Resources[ResourceType::TotalReputationMax] = best;
        Entry.ReachedTrGoals = Core::New;
        for (const auto& [goal, isTaken] : reached) Entry.ReachedTrGoals[goal] = isTaken;
        Push();
        return Core::Format("{0} {1:.2f}", road->ReputationProgressBarLabel(),
                            road->TrophyRoadReputationFillAmount());
    };
    std::vector<int> goals;
    for (const auto& city : Services.Resolve<Contexts::ITrophyRoadContext>()->TrophyRoadCities())
        for (const auto& building : city.Buildings)
            for (const auto& goal : building.Goals) goals.push_back(goal.Id);
    ASSERT_EQ(goals.size(), 5u);
    EXPECT_EQ(see(35, 35, {{goals[0], true}, {goals[1], true}}), "35<color=white>/60</color> 0.17");
    EXPECT_EQ(see(35, 70, {{goals[0], true}, {goals[1], true}, {goals[2], true}}),
              "35<color=white>/110</color> 0.00");
    EXPECT_EQ(see(35, 35, {{goals[0], true}, {goals[1], false}}),
              "TITLE_SCREEN_TROPHY_ROAD_CLAIM_BUTTON 1.00");
    EXPECT_EQ(see(250, 250, {}), "250 1.00");
}

TEST_F(TitleScreenTest, WithoutASeasonThePassIsEmptyAndFull) {
    const auto pass = Open()->BattlePassSubViewModel();
    ServerState->SetCurrentBattlePassSeasonId(99);
    EXPECT_EQ(pass->BattlePassBattlePointsValue(), "0/0");
    EXPECT_EQ(pass->BattlePassProgressFillAmount(), 1);
}

TEST_F(TitleScreenTest, NewModesAreMarkedUntilThePlayerLooks) {
    const auto hub = Open();
    const auto modes = hub->AntiGameModeSubViewModel();
    EXPECT_FALSE(modes->IsNotificationActive());
    Prefs->SetInt("AvailableGmHashSum", 20);
    hub->GetModel()->Dispose();
    const auto again = Open()->AntiGameModeSubViewModel();
    EXPECT_TRUE(again->IsNotificationActive());
    again->AntiGameModeClickHandler();
    EXPECT_FALSE(again->IsNotificationActive());
    EXPECT_EQ(Prefs->GetInt("AvailableGmHashSum"), 0);
}

TEST_F(TitleScreenTest, TheMenuSlidesAndHidesTheTopBar) {
    const auto hub = Open();
    const auto menu = hub->SideMenuSubViewModel();
    hub->OpenSideMenuClickHandler();
    EXPECT_EQ(Hub->TopControls->State, TopControlsState::None);
    Wait(0.3f);
    EXPECT_EQ(menu->MenuAnchoredPosition(), Kit::Vector2(0, 0));
    PressBack();
    Wait(0.1f);
    EXPECT_TRUE(menu->IsMenuVisible()) << "it is on its way out";
    hub->OpenSideMenuClickHandler();
    Wait(0.3f);
    EXPECT_EQ(menu->MenuAnchoredPosition(), Kit::Vector2(0, 0));
    EXPECT_EQ(menu->MenuAlpha(), 1);
    hub->SetIsShown(false);
    EXPECT_FALSE(menu->IsMenuVisible());
    EXPECT_EQ(Hub->TopControls->State, TopControlsState::TitleState);
}

TEST_F(TitleScreenTest, TwoQuickBacksAskWhetherToLeave) {
    Open();
    const auto asked = [&] { return Screens->Names().find("MessageBox") != std::string::npos; };
    Wait(0.3f);
    PressBack(); // it has closed another window
    Wait(0.3f);
    PressBack();
    Wait(0.6f);
    PressBack();
    EXPECT_FALSE(asked());
    Wait(0.4f);
    PressBack();
    EXPECT_TRUE(asked());
}

TEST_F(TitleScreenTest, TheFingerHelpsWhoIsNew) {
    Have(ResourceType::BattleCount, 9);
    const auto hub = Open();
    Wait(11);
    EXPECT_FALSE(hub->IsFingerActive());
    Have(ResourceType::Vudovaz, 5); // doesn't begin the wait anew
    Wait(1.2f);
    EXPECT_TRUE(hub->IsFingerActive());
    Have(ResourceType::BattleCount, 10);
    EXPECT_FALSE(hub->IsFingerActive());
}

TEST_F(TitleScreenTest, NewsOpenByThemselvesOnceThePointsHaveFlown) {
    Hub->Scores->TakesTime = true;
    const auto hub = Open();
    const auto contests =
        Core::As<HighScores::HighScoreService>(Services.Resolve<HighScores::IHighScoreService>());
    const auto brokenStreak = Core::Make<HighScores::ContestCounters>();
    brokenStreak->IsStreakBroken = true;
    brokenStreak->Streak = 3;
    contests->SetContestCounter(brokenStreak);
    contests->SetCounterShodBeShowed(true);
    EXPECT_EQ(Screens->Names(), "TitleScreenViewModel ");
    Hub->Scores->End();
    EXPECT_EQ(Screens->Names(), "TitleScreenViewModel HighscoreSaveStreakViewModel ");
}

} // namespace Game::Client::Engine::UI
