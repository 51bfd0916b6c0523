/*
 * Drives the title screen through its view models, with profile, server, store and clock in the
 * hands of the test. A test first prepares what the screen reads on opening, then opens it and
 * changes the profile, clicks or lets time pass. Changes to Entry reach the screen through Push,
 * which Have calls by itself. The results are read from the panels, the log, the requests sent to
 * the server and the names of the open screens, which stand in the order of opening.
 */
#include "Core/Base/Flags.h"
#include "Core/Client/Engine/SpriteAtlasAsset.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/ShopPurchasingViewModel.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ChampMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels;
using namespace ViewModels::TitleScreen;
using Client::UI::TopControlsState;
using UserProfile::ResourceType;

class TitleScreenTest : public HubTest {
protected:
    Core::Ref<TitleScreenViewModel> Open() { return HubTest::Open<TitleScreenViewModel>(); }
    // Changes one resource and leaves the rest of Entry as it was, so several calls add up to one
    // profile.
    void Have(ResourceType resource, int amount) {
        Entry.Resources[resource] = amount;
        Push();
    }
    void PressBack() { Hub->Buttons->Clicks->OnNext(Core::Make<Client::App::ClickInfo>()); }
};

TEST_F(TitleScreenTest, HasAllItsPanels) {
    const auto hub = Open();
    // Anything above the level of information fails the test, except for lines about the platform.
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
    // Replaces the whole set of features instead of adding to it.
    Entry.AvailableFeatures = FeatureCodes::TrophyRoad;
    Push();
    EXPECT_EQ(hub->ButtonsChampTrophyIds(), Core::List<std::string>{"SubVM_TrophyRoadButtonForNewbie"});
}

TEST_F(TitleScreenTest, TheRoadLeadsToTheNextGoalOrToARewardThatWaits) {
    const auto hub = Open();
    const auto road = hub->TrophyRoadSubViewModel();
    // Each call describes a complete state: the map of goals starts anew, so nothing reached in an
    // earlier call remains. A goal maps to true once its reward is taken and to false while it
    // waits.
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
    // The ids are read from the road itself, in the order in which the player comes to them, so
    // goals[0] is the first goal.
    for (const auto& city : Services.Resolve<Contexts::ITrophyRoadContext>()->TrophyRoadCities())
        for (const auto& building : city.Buildings)
            for (const auto& goal : building.Goals) goals.push_back(goal.Id);
    // The bar covers only the stretch between two goals: from 30 to 60, a player with 35 has gone
    // 5 of 30, which is 0.17.
    EXPECT_EQ(see(35, 35, {{goals[0], true}, {goals[1], true}}), "35<color=white>/60</color> 0.17");
    // The next goal follows from the best result, not from the present one. With 60 already
    // reached and 35 left the player stands before the start of the stretch, and the bar stops at
    // zero instead of going negative.
    EXPECT_EQ(see(35, 70, {{goals[0], true}, {goals[1], true}, {goals[2], true}}),
              "35<color=white>/110</color> 0.00");
    // A waiting reward goes before the progress: the label turns into the call to claim it and the
    // bar is full.
    EXPECT_EQ(see(35, 35, {{goals[0], true}, {goals[1], false}}),
              "TITLE_SCREEN_TROPHY_ROAD_CLAIM_BUTTON 1.00");
    // Past the last goal there is no target to show, so the number stands alone.
    EXPECT_EQ(see(50000, 50000, {}), "50000 1.00");
}

TEST_F(TitleScreenTest, ThePassCountsThePointsOfTheNextTier) {
    auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
    definitions.BattlePass->Seasons[1]->Tiers.resize(3);
    // The three tiers cost 10, 20 and 30 points, 60 in all.
    for (auto& tier : definitions.BattlePass->Seasons[1]->Tiers) tier->BattlePoints = 10 * (tier->Id - 100);
    const Common::Definitions::TestDefinitions world(std::move(definitions));
    ServerState->SetCurrentBattlePassSeasonId(1);
    const auto hub = Open();
    const auto pass = hub->BattlePassSubViewModel();
    const auto see = [&](int points) {
        Have(ResourceType::BattlePointsSeasonTotal, points);
        return Core::Format("{0}: {1} {2:.2f}", pass->BattlePassTierLevelValue(),
                            pass->BattlePassBattlePointsValue(), pass->BattlePassProgressFillAmount());
    };
    EXPECT_EQ(see(1), "0: 1/10 0.10");
    // The first two tiers use up 10 + 20 points, so the third begins with 0 of its 30.
    EXPECT_EQ(see(30), "2: 0/30 0.00");
    // The tiers take 60 points and the other 150 count towards a further step of 300, whose size
    // isn't set here. The level stays at 2.
    EXPECT_EQ(see(60 + 150), "2: 150/300 0.50") << "what comes after the last tier";
    ServerState->SetCurrentBattlePassSeasonId(99);
    // Without a season the target is zero, and the bar is full rather than the result of a
    // division by zero.
    EXPECT_EQ(see(30), "0: 0/0 1.00") << "there is no such season";
    // The model ends here while world still exists, as locals are destroyed only after the last
    // statement.
    hub->GetModel()->Dispose();
}

TEST_F(TitleScreenTest, ASeasonWithoutItsPictureShowsThatOfThePass) {
    const auto picture = Core::Make<Kit::Sprite>();
    // The picture is found by its name, which is the number of the season. Season 99 has none and
    // gives an empty name and the other state.
    picture->SetName("1");
    const auto atlas = Core::Make<Core::Client::Engine::SpriteAtlasAsset>();
    atlas->Sprites.push_back(picture);
    // The atlas must be in place before the screen opens, as the panel takes its pictures from
    // there.
    Resources->Assets["atlases_seasonunique"] = atlas;
    Resources->References["atlases_seasonunique"] = 1;
    const auto pass = Open()->BattlePassSubViewModel();
    const auto see = [&](int season) {
        ServerState->SetCurrentBattlePassSeasonId(season);
        return pass->SeasonSprite() + " " + pass->ButtonStateBySeasonResources();
    };
    EXPECT_EQ(see(1), "1 ZuvMask-State");
    EXPECT_EQ(see(99), " UIHelper-State");
}

TEST_F(TitleScreenTest, AnOfferShowsItsPriceOnceTheStoreKnowsIt) {
    auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
    auto& good = *definitions.GoodDefs[60];
    good.StoreProductId = "";
    good.Currency = ResourceType::ZidaDurudud;
    good.CurrencyAmount = 150;
    // The price is what remains after the discount, so the old one is worked out backwards: 150 /
    // (1 - 0.40) = 250.
    good.DiscountPercents = 40;
    const Common::Definitions::TestDefinitions world(std::move(definitions));
    const auto hub = Open();
    const auto offer = hub->OfferSubViewModel();
    Offer(60);
    const std::string gold = R"(%><sprite="CommonFontIcons" name="Icons-ZidaDurudud"></size>)";
    EXPECT_EQ(offer->PriceOrLoaderState(), "Price-State");
    EXPECT_EQ(offer->PriceValue(), "<size=100" + gold + "150");
    EXPECT_EQ(offer->OldPriceValue(), "<size=83" + gold + "250");
    // Until the price is known the loader takes its place, and no text of the former offer may
    // remain.
    Offer(4); // for real money, and not on the store's list
    EXPECT_EQ(offer->PriceOrLoaderState(), "Loading-State");
    EXPECT_EQ(offer->PriceValue(), "");
    hub->GetModel()->Dispose();
}

TEST_F(TitleScreenTest, NewModesAreMarkedUntilThePlayerLooks) {
    using enum GameModeCode;
    GameModes::GameModeSlotList slots = Core::New;
    for (const auto mode :
         {BattleForVudovaz, FlagCapture, BattleNewbieCollectVudovaz}) // nobody chooses the last
        slots.push_back(
            Common::Entities::Modes::GameModeSlotDto{.CurrentGameMode = mode, .IsAvailable = true});
    // The modes are handed over before the screen opens, so that the marker is right from the
    // start.
    Services.Resolve<GameModes::GameModeController>()->SetInitialGameModeSlots(slots, {}, BattleForVudovaz);
    const auto modes = Open()->AntiGameModeSubViewModel();
    EXPECT_TRUE(modes->IsNotificationActive());
    modes->AntiGameModeClickHandler();
    EXPECT_FALSE(modes->IsNotificationActive());
    // The look is remembered in the preferences as one number for the modes on offer.
    EXPECT_EQ(Prefs->GetInt("AvailableGmHashSum"), 60);
}

TEST_F(TitleScreenTest, InvitationsAreMarkedUntilThePlayerHasBeenThere) {
    const auto hub = Open();
    EXPECT_TRUE(hub->ReferralBonusSubViewModel()->IsAttentionMarkerActive());
    hub->SetIsFocused(false); // their page lies above it
    // The flag changes while the screen has no focus; the marker must follow when the focus
    // returns, without a new screen.
    Prefs->SetBool("ReferralInfoShown", true);
    hub->SetIsFocused(true);
    EXPECT_FALSE(hub->ReferralBonusSubViewModel()->IsAttentionMarkerActive());
}

TEST_F(TitleScreenTest, APanelThatTheRoomCannotFillLeavesItsPlaceEmpty) {
    // These contexts lack the one for the treasury, which the panel for the modes needs. That
    // panel alone is left out, and the log must name both it and what it lacked.
    Enter({"TitleScreenContext", "ChampionshipContext", "BattlePassContext"});
    const auto hub = Open();
    EXPECT_FALSE(hub->AntiGameModeSubViewModel());
    EXPECT_TRUE(hub->BattlePassSubViewModel() && hub->SideMenuSubViewModel());
    const auto lines = Log.Lines();
    EXPECT_TRUE(std::ranges::any_of(lines, [](const std::string& line) {
        return line.find("TitleScreenAntiGameModeSubModel") != line.npos &&
               line.find("ITreasuryContext") != line.npos;
    }));
}

TEST_F(TitleScreenTest, TheMenuSlidesAndHidesTheTopBar) {
    const auto hub = Open();
    const auto menu = hub->SideMenuSubViewModel();
    hub->OpenSideMenuClickHandler();
    EXPECT_EQ(Hub->TopControls->State, TopControlsState::None);
    Wait(0.3f);
    EXPECT_EQ(menu->MenuAnchoredPosition(), Kit::Vector2(0, 0));
    PressBack();
    // A third of the way out the menu still shows. Opening it now has to turn the movement round,
    // and the old one must not hide the menu when its time is up.
    Wait(0.1f);
    EXPECT_TRUE(menu->IsMenuVisible()) << "it is on its way out";
    hub->OpenSideMenuClickHandler();
    Wait(0.3f);
    EXPECT_EQ(menu->MenuAnchoredPosition(), Kit::Vector2(0, 0));
    EXPECT_EQ(menu->MenuAlpha(), 1);
    // Hiding the screen ends the menu at once, without a slide, and gives the top bar back.
    hub->SetIsShown(false);
    EXPECT_FALSE(menu->IsMenuVisible());
    EXPECT_EQ(Hub->TopControls->State, TopControlsState::TitleState);
}

TEST_F(TitleScreenTest, TwoQuickBacksAskWhetherToLeave) {
    const auto hub = Open();
    const auto asked = [&] { return Screens->Names().find("MessageBox") != std::string::npos; };
    Wait(0.3f);
    // A press so soon after the opening doesn't count as the first of two, or the next one, 0.3
    // seconds later, would already ask.
    PressBack(); // it has closed another window
    Wait(0.3f);
    PressBack();
    // A gap of 0.6 seconds is too long for a pair, but the late press starts a new one: the next
    // follows after 0.4 and asks.
    Wait(0.6f);
    PressBack();
    EXPECT_FALSE(asked());
    Wait(0.4f);
    PressBack();
    EXPECT_TRUE(asked());
    const auto screens = Screens->Names();
    hub->SetIsFocused(false);
    PressBack();
    EXPECT_EQ(Screens->Names(), screens) << "the key is the question's now";
}

TEST_F(TitleScreenTest, AFingerLeadsNewcomersToTheirBattles) {
    using namespace Core::Flags;
    Entry.AvailableFeatures = FeatureCodes::Champs | FeatureCodes::HighScores; // whose news need no finger
    Have(ResourceType::BattleCount, 0);
    const auto hub = Open();
    Common::Protocol::GetChampInfoS2C league;
    league.ChampUid = 8589934595;
    league.IsRunning = true;
    Server->Reply<Common::Protocol::GetChampInfoC2S>(league);
    // The finger comes after more than 11 and at most 12.2 seconds. Had the change of resources
    // restarted the wait, the 1.2 seconds after it would not be enough.
    Wait(11);
    EXPECT_FALSE(hub->IsFingerActive());
    Have(ResourceType::Vudovaz, 5); // doesn't begin the wait anew
    Wait(1.2f);
    EXPECT_TRUE(hub->IsFingerActive());

    // With nine battles the finger moves to the league, and only one may show at a time. A click
    // there marks the league as seen and sends the finger back to the battles without a new wait;
    // the tenth battle ends it.
    Have(ResourceType::BattleCount, 9); // now the league is next
    EXPECT_FALSE(hub->IsFingerActive());
    EXPECT_TRUE(hub->ChampionshipSubViewModel()->IsTutorialFingerVisible());
    hub->ChampionshipSubViewModel()->ClickHandler();
    EXPECT_FALSE(hub->ChampionshipSubViewModel()->IsTutorialFingerVisible());
    EXPECT_TRUE(Services.Resolve<SeenEntities::SeenEntitiesManager>()->WasSeen(
        SeenEntities::SeenCategory::Championship, 1));
    EXPECT_TRUE(hub->IsFingerActive());
    Have(ResourceType::BattleCount, 10);
    EXPECT_FALSE(hub->IsFingerActive());
}

TEST_F(TitleScreenTest, ARiseIsNewsOnceTheLeagueIsKnown) {
    using namespace Common::Protocol;
    Entry.AvailableFeatures = FeatureCodes::Champs;
    Push();
    Open();
    ChampPlaceChangedS2C rise;
    rise.PlaceOld = 5;
    rise.PlaceNew = 3;
    rise.League = 2;
    for (int i = 0; i < 2; ++i) rise.Users.push_back(Common::Entities::Champ::ChampBinUserEntry());
    Server->Receive(rise);

    // Opening the screen and the news of the rise lead to one request between them, not two.
    EXPECT_EQ(Server->Count<GetChampInfoC2S>(), 1);
    // An answer of the wrong type counts as a failure. The request is repeated within 0.4 seconds,
    // and the news stays back until the league is known.
    Server->Reply(*Server->Last<GetChampInfoC2S>(), AccountDeleteS2C()); // which says nothing about it
    Wait(0.4f);
    EXPECT_EQ(Server->Count<GetChampInfoC2S>(), 2) << "the first request has failed";
    EXPECT_EQ(Screens->Names(), "TitleScreenViewModel ");
    GetChampInfoS2C info;
    info.League = 2;
    Server->Reply<GetChampInfoC2S>(info);
    EXPECT_EQ(Screens->Names(), "TitleScreenViewModel ChampionshipPlaceChangedViewModel ");
}

TEST_F(TitleScreenTest, NewsOpenOneAfterTheOtherOnceThePointsHaveFlown) {
    // The flight of the points now lasts until End is called, which lets the test look at the time
    // before it.
    Hub->Scores->TakesTime = true;
    const auto hub = Open();
    const auto contests =
        Core::As<HighScores::HighScoreService>(Services.Resolve<HighScores::IHighScoreService>());
    const auto brokenStreak = Core::Make<HighScores::ContestCounters>();
    brokenStreak->IsStreakBroken = true;
    brokenStreak->Streak = 3;
    contests->SetContestCounter(brokenStreak);
    contests->SetCounterShodBeShowed(true);
    Offer(60);
    EXPECT_EQ(Screens->Names(), "TitleScreenViewModel ");
    Hub->Scores->End();
    EXPECT_EQ(Screens->Names(), "TitleScreenViewModel HighscoreSaveStreakViewModel ");
    // Cleared before the window closes, so that the turn passes to the offer and not to the streak
    // again.
    contests->SetCounterShodBeShowed(false);
    Screens->CloseLastView();
    EXPECT_EQ(Screens->Names(), "TitleScreenViewModel ShopPurchasingViewModel ");
}

TEST_F(TitleScreenTest, NoPointsFlyBehindTheLoadingScreen) {
    Hub->Scores->TakesTime = true;
    Preloader->Turn(true);
    Open();
    EXPECT_FALSE(Hub->Scores->IsPlaying());
    Preloader->Turn(false);
    EXPECT_TRUE(Hub->Scores->IsPlaying());
}

TEST_F(TitleScreenTest, PointsThatAWindowCutsShortHoldUpNoNews) {
    Hub->Scores->TakesTime = true;
    const auto hub = Open();
    Offer(60);
    // Losing the focus ends the flight although End is never called. The offer must wait for the
    // focus too, or it would open over the other window.
    hub->SetIsFocused(false);
    EXPECT_EQ(Screens->Names(), "TitleScreenViewModel ");
    hub->SetIsFocused(true);
    EXPECT_EQ(Screens->Names(), "TitleScreenViewModel ShopPurchasingViewModel ");
}

TEST_F(TitleScreenTest, TheTutorialGoesBeforeAllNews) {
    const auto tutorial = Services.Resolve<UserProfile::MetaTutorialStateModel>();
    int signals = 0;
    // The listener answers as the tutorial would: it ends the waiting and starts a visible step.
    // That step keeps the offer closed, though it was there before the screen opened.
    const auto listening = tutorial->ProceedSignal().Subscribe([&](bool) {
        ++signals;
        tutorial->SetIsWaitingProceedSignal(false);
        tutorial->SetIsVisualStepActive(true);
    });
    tutorial->StartWaitingProceed();
    Offer(60);
    Open();
    EXPECT_EQ(signals, 1);
    EXPECT_EQ(Screens->Names(), "TitleScreenViewModel ");
    // The listener holds a reference to the local signals and must not outlive it.
    listening.Dispose();
}

} // namespace Game::Client::Engine::UI
