/*
 * Opens the screens that follow a match and checks what they show, play and send, from the first
 * quick message to the page with rank, treasury, quests, videos and revenge. Results->End puts the
 * outcome in place and has to come before Show, since the models read it when they open. Pass then
 * moves tweens and timers, handlers stand for clicks, and Server plays the other side of the
 * network, whose messages take effect when Dispatcher runs. Where the player goes is read from
 * Joins()->Joined, and which windows have opened from Screens. Both add up within a test, even
 * when several results are shown one after another.
 */
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultPlayerInfoViewModelRevised.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/MatchResultsViewModels.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryEmptyViewModel.h"
#include "Game/Client/Engine/Fight/UI/MatchResults/TreasuryFirstEmptyViewModel.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Share/ShareViewModel.h"
#include "Game/Client/Fight/UI/MatchResults/MatchResultShareSubModel.h"
#include "Game/Client/UserProfile/ReferralBonusStateModel.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "Kit/Base/Time.h"
#include "tests/Game/Client/Engine/Fight/UI/ResultsServices.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

using namespace GameViewEvents;
using Client::Rooms::RoomTypeCode;
using Common::Definitions::Enums::GameModeCode;
using Common::Definitions::Enums::GameModeConfigSlot;
using Common::Entities::MatchResult::PlayerMatchRewardDetailedDto;
using Common::Entities::PlayAgain::PlayAgainMemberStatus;
using Common::Protocol::ApiAdsC2S;
using Common::Protocol::ApiAdsS2C;
using Common::Protocol::Service::AdRewardResultCode;
using Common::Protocol::Service::ApiMsgAds;
using Common::Protocol::Service::ApiMsgPlayAgain;
using ::Core::Client::Engine::UI::Extensions::InfoMessageModel;
using Core::Client::UI::OpenedScreens;

/// A match that has just ended, without scenes.
class MatchResultsTest : public Client::Contexts::PlayerContextTest, protected Engine::Rooms::RoomServices {
protected:
    MatchResultsTest() : RoomServices(Services), WindowServices(Services) {
        // Has to be bound before any screen opens, so that windows opened by the models themselves
        // land in Screens as well.
        Services.Bind<Core::Client::UI::IUIManager>().ToObject(Screens);
        Entry.AvailableFeatures = static_cast<FeatureCodes>(0x7FFF); // all but contests
        Entry.IsMetaTutorialSkipped = true;
        // The profile takes its values from Entry at this call. Tests that change Entry later call
        // Initialize again for the change to count.
        Profile->Initialize(Entry);
        Services.Bind<DebugTools::DevToolSettings>().ToSelf().Single();
        // Hub and Results are built here rather than with the members because they come after the
        // bindings and the profile above.
        Hub.emplace(Services, Joins());
        Results.emplace(Services);
    }
    ~MatchResultsTest() override {
        // The body of the destructor runs before the members go, so the models are disposed while
        // the services they use still exist. Models which a test has already disposed are among
        // them.
        for (const auto& screen : Screens->All) screen->GetModel()->SafeDispose();
    }

    // The recorder of rooms entered. An empty Joined means that the player is still at his
    // results; Meta in it means that he has gone to the hub.
    Core::Ref<Client::Contexts::RecordedRooms>& Joins() { return PlayerContextTest::Rooms; }
    template <class T> Core::Ref<T> Show() {
        Screens->ShowView<T>();
        const auto screen = Screens->Last<T>();
        // There is no scene to report that the screen is visible, so it is said here.
        screen->SetIsShown(true);
        return screen;
    }
    /// Tweens go by the frames of the program.
    void Pass(double seconds) {
        constexpr float Frame = 0.05f;
        // Rounding matters: 0.05f is slightly more than 0.05, so 0.25 / Frame is just under 5 and
        // would be cut to 4 frames. Both clocks get the same step in each frame, to keep tweens
        // and timers together.
        for (auto frames = std::lround(seconds / Frame); frames > 0; --frames) {
            Kit::Time::Advance(Frame);
            ClientTest::Pass(Frame);
        }
    }
    static PlayerMatchResult Player(std::string name, int place, int change, bool isCurrent = false) {
        return {.Name = std::move(name), .IsCurrent = isCurrent, .Place = place, .ReputationDiff = change};
    }
    /// Murbles, all of which he gets.
    static PlayerMatchRewardDto Reward(PlayerMatchRewardDetailedDto murbles) {
        PlayerMatchRewardDto reward;
        // Goes by address so that the two fields themselves are filled, not copies. What was
        // collected and what was received are the same, and the battle points are there but empty.
        for (const auto& variant : {&reward.DetailedCollected, &reward.DetailedReceived}) {
            *variant = Core::New;
            (*variant)->Vudovaz = murbles;
            (*variant)->Bp = Core::New;
        }
        return reward;
    }
    // Has the server announce the state of a rematch with one other member, user 2, and 30 seconds
    // left. Calling it again with other values plays the next step of the same talk.
    void OfferRevenge(PlayAgainMode mode, PlayAgainMemberStatus status) {
        ApiMsgPlayAgain::StateS2C state;
        state.Mode = mode;
        state.UntilTimerFinish = Core::TimeSpan::FromSeconds(30);
        state.Members = {Common::Entities::PlayAgain::PlayAgainMemberDto{.UserId = 2, .Status = status}};
        Common::Protocol::ApiPlayAgainEvent message;
        message.Msg = state;
        Server->Receive(message);
        // A received message waits in the queue; without this call the models would still see the
        // old state.
        Dispatcher->Run();
    }
    // Starts the given quests without progress and then has the server raise each to 1, so that a
    // results page opened afterwards has something to count up. It must run before the page is
    // shown.
    void Advance(std::initializer_list<int> quests) {
        const auto manager = Services.Resolve<Quests::IQuestManager>();
        Core::List<Common::Entities::Quest::UserQuestDto> all = Core::New;
        for (const int id : quests) all.push_back({.Id = id, .State = Quests::UserQuestState::Running});
        manager->Initialize(all);
        for (auto& quest : all) {
            Common::Protocol::QuestUpdatedS2C message;
            message.UserQuest = quest;
            message.UserQuest.Counter = 1;
            Server->Receive(message);
        }
        Dispatcher->Run();
    }

    // Declared first of these, so destroyed last: the services below are gone before the record of
    // screens.
    Core::Ref<OpenedScreens> Screens = Core::Make<OpenedScreens>(Services);
    Engine::UI::WindowServices WindowServices;
    std::optional<Engine::UI::HubServices> Hub;
    std::optional<ResultsServices> Results;
};

TEST_F(MatchResultsTest, TheSecondHearsTheWinAndSeesWhoHasWon) {
    // He is second, yet the sound is the good one and later the music is "Win", while the message
    // itself calls it a defeat. Sound and text follow different rules.
    Results->End(*Joins(), {Player("Mirabel", 1, 12), Player("<b>", 2, -3, true)});
    const auto screen = Show<MatchResultsViewModel>();
    EXPECT_TRUE(Events->Last<GameViewEventMatchResultGood>());
    // Five frames bring the message to half its opacity, so both values are caught in the middle
    // of the movement.
    Pass(0.25);
    EXPECT_NEAR(screen->Message()->MessageAlpha(), 0.5, 0.01);
    EXPECT_NEAR(screen->Message()->MessageLabelRotation().Z, 7.03, 0.01);
    EXPECT_EQ(screen->QuickResultState(), "Defeat-State");
    // The quick message gives way after three seconds: 0.25 + 2.65 = 2.9 is before the change, and
    // 0.2 more is after it.
    Pass(2.65);
    EXPECT_EQ(screen->MatchResultType(), "MatchQuickResult");
    Pass(0.2);
    EXPECT_EQ(screen->MatchResultType(), "MatchResult");
    EXPECT_EQ(Events->Last<GameViewEventMatchResultMusic>()->Cue.Postfix, "Win");

    // The winner is shown apart, so the first of the others is the second place, which is the
    // player himself. His name looks like a tag and must stay as it is.
    const auto& own = *screen->PlayerResultOthers()[0];
    EXPECT_EQ(own.Name(), "<b>");
    EXPECT_EQ(own.PlayerAnimationName(), "2nd");
    EXPECT_FLOAT_EQ(own.Scale().X, 0.8f);
    EXPECT_TRUE(own.ReputationValue().starts_with("-3 "));
}

TEST_F(MatchResultsTest, ANewcomerWhoBroughtSomethingHomeHasNotLost) {
    auto own = Player("Tansy", 4, 2, true);
    // Takes own by reference, so the change made between the calls is seen by the next one.
    const auto state = [&](GameModeConfigSlot slot) {
        Results->End(*Joins(), {Player("Mirabel", 1, 12), own}, {}, {},
                     {GameModeCode::BattleForVudovaz, slot});
        return Show<MatchResultsViewModel>()->QuickResultState();
    };
    EXPECT_EQ(state(GameModeConfigSlot::C1), "Defeat-State");
    // With one murble brought home, fourth place is no defeat in slot C1. In the Default slot the
    // same result still is.
    own.TransferredVudovaz = 1;
    EXPECT_EQ(state(GameModeConfigSlot::C1), "Newbie-State");
    EXPECT_EQ(state(GameModeConfigSlot::Default), "Defeat-State");
}

TEST_F(MatchResultsTest, WhoHasNoRowHasNotWon) {
    // No player is marked as the current one. Both kinds of screen must cope with that and treat
    // it as a loss.
    Results->End(*Joins(), {Player("Mirabel", 1, 12)});
    for (const bool inTeams : {false, true}) {
        const Core::Ref<BaseMatchResultsViewModel> screen =
            inTeams ? Core::Ref<BaseMatchResultsViewModel>(Show<CoopMatchResultsViewModel>())
                    : Show<MatchResultsViewModel>();
        EXPECT_EQ(screen->QuickResultState(), "Defeat-State");
        Pass(3.1);
        EXPECT_EQ(Events->Last<GameViewEventMatchResultMusic>()->Cue.Postfix, "Lose");
    }
}

TEST_F(MatchResultsTest, WithoutARewardTheMessageLeadsToTheHub) {
    // In the Demo slot there is no reward to show, so the quick message is followed by the hub and
    // not by the results.
    Results->End(*Joins(), {Player("Mirabel", 1, 12, true)}, {}, {},
                 {GameModeCode::BattleForVudovaz, GameModeConfigSlot::Demo});
    auto screen = Show<MatchResultsViewModel>();
    // Closes the screen at 2.9 s, just before it would move on. The second that follows passes
    // that moment, and nobody may be sent to the hub by a screen that is gone.
    Pass(2.9);
    screen->GetModel()->Dispose();
    Pass(1);
    EXPECT_TRUE(Joins()->Joined.empty()) << "the screen was closed";
    const auto snapshot = Services.Resolve<UserProfile::CharDifficultySnapshotContainer>();
    // Going to the hub without the page must also clear the snapshot of the difficulty, saved here
    // for this match.
    snapshot->SaveSnapshot(3, 0);
    screen = Show<MatchResultsViewModel>();
    Pass(3.1);
    EXPECT_EQ(Joins()->Joined, std::vector{RoomTypeCode::Meta});
    EXPECT_FALSE(snapshot->GetSnapshot()) << "the next results would take it for theirs";
}

TEST_F(MatchResultsTest, WhatTheServerLeavesOutStopsNobody) {
    PlayerMatchRewardDto reward;
    // The received part exists but its murbles and points are null, and the collected part is
    // missing altogether. The screens have to open and let the player leave all the same.
    reward.DetailedReceived = Core::New; // neither murbles nor points
    Results->End(*Joins(), {Player("Somebody without a look", 1, 12, true)}, reward);
    const auto screen = Show<MatchResultsViewModel>();
    Pass(3.1);
    EXPECT_EQ(screen->MatchResultType(), "MatchResult");
    screen->ProceedClickHandler();
    const auto page = Screens->Last<MatchResultPlayerInfoViewModelRevised>();
    ASSERT_TRUE(page);
    page->CloseClickHandler();
    EXPECT_EQ(Joins()->Joined, std::vector{RoomTypeCode::Meta});
}

TEST_F(MatchResultsTest, ANewcomersMessageClosesByItself) {
    Results->End(*Joins(), {Player("Mirabel", 1, 12, true)});
    const auto screen = Show<QuickMatchResultViewModel>();
    // At 3.6 s the message has faded out but its model is alive; by 4.1 s it has disposed itself
    // without a click.
    Pass(3.6);
    EXPECT_FLOAT_EQ(screen->Message()->MessageAlpha(), 0);
    EXPECT_TRUE(screen->GetModel()->IsInitialized());
    Pass(0.5);
    EXPECT_FALSE(screen->GetModel()->IsInitialized());
}

TEST_F(MatchResultsTest, EvenScoresAreADrawWhateverThePlaces) {
    auto own = Player("Mirabel", 1, 0, true), other = Player("Quill", 1, 0);
    own.TeamId = 1;
    other.TeamId = 2;
    // Both are first and each is in a team of his own, so the places can't decide; 5 to 5 makes it
    // a draw.
    own.Score = other.Score = 5;
    Results->End(*Joins(), {own, other}, {}, {}, {GameModeCode::CoopLama, GameModeConfigSlot::Default});
    EXPECT_EQ(Show<MatchResultPlayerInfoViewModelRevised>()->RankPanel()->PlaceLabel(), "MATCH_END_DRAW");
    const auto draw = Show<LamaMatchResultsViewModel>();
    EXPECT_EQ(draw->HeaderStates(), "Draw-State");
    // A draw gets the good sound but the music of a loss, so the two can't be derived from one
    // flag.
    EXPECT_TRUE(Events->Last<GameViewEventMatchResultGood>());
    Pass(3.1);
    EXPECT_EQ(Events->Last<GameViewEventMatchResultMusic>()->Cue.Postfix, "Lose");
}

TEST_F(MatchResultsTest, ATeamThatHasLostSitsDown) {
    // He is second of two, but the losing side takes the pose of the fourth place, whatever the
    // number of players.
    auto own = Player("Mirabel", 2, 0, true), other = Player("Quill", 1, 0);
    own.TeamId = 1;
    other.TeamId = 2;
    other.Score = 3;
    Results->End(*Joins(), {other, own}, {}, {}, {GameModeCode::CoopLama, GameModeConfigSlot::Default});
    EXPECT_EQ(Show<MatchResultPlayerInfoViewModelRevised>()->RankPanel()->PlaceLabel(), "MATCH_END_DEFEAT");
    const auto screen = Show<CoopMatchResultsViewModel>();
    EXPECT_TRUE(Events->Last<GameViewEventMatchResultBad>());
    ASSERT_EQ(screen->MyTeam().size(), 1u);
    EXPECT_EQ(screen->MyTeam()[0]->PlayerAnimationName(), "4th");
    EXPECT_FLOAT_EQ(screen->MyTeam()[0]->Scale().X, 0.8f);
}

// ---- The page

TEST_F(MatchResultsTest, ATapShowsTheEndOfTheCounting) {
    // Three quests make two pages, hence "1/2" and a button for the next one.
    Advance({1, 3, 4});
    auto reward =
        Reward({.BaseValue = 250, .EnemyBonus = 10, .ToBeSubtractedFromTreasury = 35, .FromMmBooster = 5});
    reward.IsFirstEmptied = true;
    reward.MurblePercentBooster = Common::Definitions::Enums::BattleBoosterType::VudovazPercentLvl1;
    Results->End(*Joins(), {Player("Mirabel", 1, 35, true)}, reward);
    const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
    Pass(1);
    // While the reward is being counted, a click on close is ignored.
    page->CloseClickHandler();
    EXPECT_TRUE(Joins()->Joined.empty()) << "it counts";

    // A tap jumps to the end of the part that is running. The treasury's share ends here, and the
    // window about the first empty treasury comes before the booster's.
    page->TapHandler();
    EXPECT_FALSE(page->IsPlaying());
    EXPECT_FLOAT_EQ(page->RankPanel()->PanelAlpha(), 1);
    const auto quests = page->QuestsSubViewModel();
    EXPECT_EQ(quests->PagesLabel(), "1/2");
    EXPECT_TRUE(quests->PagesAnimatedEnabled() && quests->NextPageButtonEnabled());
    EXPECT_EQ(Screens->Names(), "MatchResultPlayerInfoViewModelRevised TreasuryFirstEmptyViewModel ");
    EXPECT_EQ(page->TreasuryPanel()->VudovazProgressBar()->TotalValue(), 35);
    Screens->Last<TreasuryFirstEmptyViewModel>()->CloseWindowClickHandler();
    // With the window closed the booster's part is counted, and a second tap finishes it: 35 + 5 =
    // 40.
    page->TapHandler();
    EXPECT_EQ(page->TreasuryPanel()->VudovazProgressBar()->TotalValue(), 40);

    // The first click opens the request for a rating instead of leaving; the second one leaves.
    // The page must ask once, not at each click.
    page->CloseClickHandler();
    EXPECT_TRUE(Joins()->Joined.empty());
    EXPECT_EQ(Screens->Names(), "MatchResultPlayerInfoViewModelRevised RateUsViewModel ");
    page->CloseClickHandler();
    EXPECT_EQ(Joins()->Joined, std::vector{RoomTypeCode::Meta});
}

TEST_F(MatchResultsTest, WhoLeavesWhileItCountsMissesNoWindow) {
    for (const bool isEmptied : {false, true}) {
        auto reward = Reward({.BaseValue = 100, .ToBeSubtractedFromTreasury = isEmptied ? 100 : 0});
        reward.IsFirstEmptied = isEmptied;
        Results->End(*Joins(), {Player("Bramble", 1, 0), Player("Mirabel", 2, 35, true)}, reward);
        const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
        // Leaving in the middle of the counting must not skip the window. If there is one, it
        // opens and the player stays.
        page->ExitClickHandler();
        EXPECT_EQ(Screens->Last<TreasuryFirstEmptyViewModel>() != nullptr, isEmptied);
        // Joined is kept from one round to the next: the first round leaves and makes it 1, the
        // second stops at the window and adds nothing.
        EXPECT_EQ(Joins()->Joined.size(), 1u) << "only when there was no window";
    }
}

TEST_F(MatchResultsTest, AWindowThatCannotBeOpenedStopsNobody) {
    auto reward = Reward({.BaseValue = 250, .ToBeSubtractedFromTreasury = 250, .FromMmBooster = 5});
    reward.IsFirstEmptied = true;
    reward.MurblePercentBooster = Common::Definitions::Enums::BattleBoosterType::VudovazPercentLvl1;
    Results->End(*Joins(), {Player("Mirabel", 1, 0, true)}, reward);
    const auto results = Show<MatchResultsViewModel>();
    // Names the views that fail to open. Each assignment replaces the list, so what was broken
    // before works again.
    Screens->Broken = {"MatchResultPlayerInfoViewModelRevised"};
    results->ProceedClickHandler();
    EXPECT_EQ(Joins()->Joined, std::vector{RoomTypeCode::Meta}) << "instead of the page";

    Screens->Broken = {"TreasuryFirstEmptyViewModel"};
    const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
    // The window would have held back the booster's part until it was closed. As it can't open,
    // the counting has to go on by itself, and the next tap ends it at 250 + 5 = 255.
    page->TapHandler();
    EXPECT_TRUE(page->IsPlaying()) << "the rest of the reward, which would have waited for the window";
    page->TapHandler();
    EXPECT_EQ(page->TreasuryPanel()->VudovazProgressBar()->TotalValue(), 255);

    Screens->Broken = {"RateUsViewModel"};
    // Without the request for a rating, one click is enough to leave. It is the second time in
    // this test, as the first was in place of the page.
    page->CloseClickHandler();
    EXPECT_EQ(Joins()->Joined.size(), 2u);
}

TEST_F(MatchResultsTest, AShareTakesTheResultAlong) {
    // The share takes its code from this model, so it is bound and filled before the screen opens.
    Services.Bind<UserProfile::ReferralBonusStateModel>().ToSelf().Single();
    Services.Resolve<UserProfile::ReferralBonusStateModel>()->Initialize("MURBLE77", 3);
    // The player is not first in the list, so the share has to pick him by his mark and not by his
    // place.
    Results->End(*Joins(), {Player("Bramble", 1, 0), Player("Mirabel", 2, 0, true)}, Reward({}));
    const auto results = Show<MatchResultsViewModel>();
    results->ShareClickHandler();
    const auto share = Screens->Last<Engine::UI::ViewModels::Share::ShareViewModel>();
    ASSERT_TRUE(share && share->ShareData());
    EXPECT_EQ(share->ShareData()->Player()->UserName(), "Mirabel");
    EXPECT_EQ(share->ShareData()->ShareCode(), "MURBLE77");

    // A share that can't open must leave the results as they were, ready for another click.
    Screens->Broken = {"ShareViewModel"};
    results->ShareClickHandler();
    EXPECT_TRUE(results->IsInitialized()) << "nothing happens";
}

TEST_F(MatchResultsTest, CardsTellWhatHasRaisedTheReward) {
    using Common::Definitions::Enums::BattleBoosterType;
    // The stock after the match. The reward has used up 7 multipliers, so the card starts at 20 +
    // 7 = 27 and counts down to 20.
    Entry.Resources[UserProfile::ResourceType::MurbleMultipliers] = 20;
    Profile->Initialize(Entry);
    auto reward = Reward({.BaseValue = 20, .FromMultipliers = 7});
    reward.League = 3;
    reward.IsAdBonusApplied = true;
    reward.PlayAgainBonusPercent = 20;
    reward.MurblePercentBooster = BattleBoosterType::VudovazPercentLvl2;
    auto own = Player("Mirabel", 1, 0, true);
    // The first card still shows its +10%, but as not available.
    own.IsTired = true;
    Results->End(*Joins(), {own}, reward, {.Vudovaz = 100});
    const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
    const auto& cards = page->TreasuryPanel()->Bonuses();
    const auto labels = [&] {
        std::vector<std::string> all;
        for (const auto& card : cards) all.push_back(card->Label());
        return all;
    };
    EXPECT_EQ(labels(), (std::vector<std::string>{"+10%", "+20%", "", "27", "<size=70%>x</size>5"}));
    EXPECT_FALSE(cards[0]->IsBonusAvailable()) << "his character is tired";
    // Runs the counting to its end, when the card must agree with the stock.
    page->TapHandler();
    EXPECT_EQ(labels()[3], "20") << "what his stock still has";
}

TEST_F(MatchResultsTest, AQuestCountsWhatTheMatchHasBrought) {
    Advance({1, 4});
    auto done = Common::Protocol::QuestUpdatedS2C();
    // Quest 4 goes from 0 to 1 and then to 5, while quest 1 goes from 0 to 1. Each row starts at
    // the value before its latest update, so they begin with "1/5" and "0/3".
    done.UserQuest = {.Id = 4, .State = Quests::UserQuestState::Completed, .Counter = 5};
    Server->Receive(done);
    Dispatcher->Run();
    Results->End(*Joins(), {Player("Mirabel", 1, 0, true)});
    const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
    const auto& rows = page->QuestsSubViewModel()->Quests();
    ASSERT_EQ(rows.size(), 2u);
    EXPECT_EQ(rows[0]->ProgressBarLabel(), "1/5") << "what is done comes first, and had one before";
    EXPECT_EQ(rows[1]->ProgressBarLabel(), "0/3");
    EXPECT_FLOAT_EQ(rows[0]->CheckmarkAlpha(), 0);
    // Only the end of the counting shows the new values. Until then a completed quest still reads
    // as progress, without its checkmark.
    page->TapHandler();
    EXPECT_EQ(rows[0]->ProgressBarLabel(), "QUESTS_COMPLETED");
    EXPECT_EQ(rows[1]->ProgressBarLabel(), "1/3");
    EXPECT_FLOAT_EQ(rows[0]->CheckmarkAlpha(), 1);
    EXPECT_TRUE(std::ranges::any_of(Events->All, [](const auto& event) {
        return event.template As<GameviewEventCheckmark>() != nullptr;
    }));
}

TEST_F(MatchResultsTest, LeaguesAreCountedUpAndDown) {
    Results->End(*Joins(), {Player("Mirabel", 1, 35, true)});
    const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
    auto& model = Core::As<MatchResultPlayerInfoModelRevised>(page->GetModel()).operator*();
    const auto tweens = Services.Resolve<Tween::TweenManager>();
    // Builds a panel of its own for each pair of leagues and plays it for 100 steps of 0.05 s. It
    // returns the leagues in the order in which they appeared, followed by the last percentage.
    const auto count = [&](CharacterLeagueAndDifficultyInfo before, CharacterLeagueAndDifficultyInfo after) {
        model.LeagueBeforeMatch = before;
        model.LeagueAfterMatch = after;
        RankPanel panel(model, Services.Resolve<Core::Client::ILocalizer>());
        std::string leagues = panel.CharLeagueLabel();
        const auto tween = panel.BuildTween(*tweens);
        tween->Play();
        for (int i = 0; i < 100; ++i) {
            Pass(0.05);
            // Checked in each step, because a bar that runs back through a change of league could
            // dip below zero on the way.
            EXPECT_GE(panel.ProgressBarCharDifficultyFillValue(), 0);
            // Adds a league when it differs from the last one noted, so 1 for many frames and then
            // 2 gives "12".
            if (!leagues.ends_with(panel.CharLeagueLabel())) leagues += panel.CharLeagueLabel();
        }
        // The tween was built by the panel, which ends with this function, so it is disposed
        // first.
        tween->Dispose();
        return leagues + " " + panel.CharDifficultyProgressBarLabel();
    };
    // Up, the bar passes the end of league 1 and stops at 30% of league 2; down, it takes the same
    // way back to 80% of league 1.
    EXPECT_EQ(count({1, 80}, {2, 30}), "12 30%");
    EXPECT_EQ(count({2, 30}, {1, 80}), "21 80%");
}

TEST_F(MatchResultsTest, WhoAgreesToARevengeKeepsHisRow) {
    Results->End(*Joins(), {Player("Mirabel", 1, 0, true)});
    const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
    const auto tell = [&](auto mode, auto status) { OfferRevenge(mode, status); };
    tell(PlayAgainMode::Revenge, PlayAgainMemberStatus::Pending);
    // Kept in order to compare it after the next message: the answer must change this very row,
    // not replace it with a new one.
    const auto row = page->RevengePlayers()[0];
    tell(PlayAgainMode::Revenge, PlayAgainMemberStatus::Agreed);
    EXPECT_EQ(page->RevengePlayers()[0], row);
    EXPECT_EQ(row->PlayerRevengeStates(), "Agreed-State");
    page->PlayAgainClickHandler();
    EXPECT_TRUE(page->IsPlayAgainBlocked());
    // The other player refuses and the rematch becomes a search for one. The click made before no
    // longer binds, so the button is free again.
    tell(PlayAgainMode::Single, PlayAgainMemberStatus::Refused);
    EXPECT_EQ(page->PlayAgainButtonStates(), "Default-State");
    EXPECT_FALSE(page->IsPlayAgainBlocked()) << "he may play with others";

    tell(PlayAgainMode::Revenge, PlayAgainMemberStatus::Pending);
    // A page in focus is closed while the rematch is still pending. The count covers the whole
    // test, so no such message may have gone out earlier either.
    page->SetIsFocused(true);
    page->GetModel()->Dispose();
    EXPECT_EQ(Server->Count<Common::Protocol::SetMatchStateC2S>(), 0) << "whoever leaves holds nobody up";
}

TEST_F(MatchResultsTest, AnEmptyTreasuryIsNoNewsUntilARevengeWithFriendsIsDecided) {
    Results->End(*Joins(), {Player("Mirabel", 1, 0, true)},
                 Reward({.BaseValue = 20, .ToBeSubtractedFromTreasury = 20}));
    const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
    // The window about the empty treasury is held back while the rematch is open, even after a tap
    // has ended the counting. It opens by itself once the mode is Single, without another tap.
    OfferRevenge(PlayAgainMode::Revenge, PlayAgainMemberStatus::Pending);
    page->TapHandler();
    EXPECT_FALSE(Screens->Last<TreasuryEmptyViewModel>());
    OfferRevenge(PlayAgainMode::Single, PlayAgainMemberStatus::Refused);
    EXPECT_TRUE(Screens->Last<TreasuryEmptyViewModel>());
}

// ---- Videos

TEST_F(MatchResultsTest, AVideoRefillsTheTreasury) {
    // One way a video can end, together with what the server answers, the notice to be shown and
    // how full the bars are afterwards.
    struct Case {
        Advertising::ClientAdvertisingCode Video;
        AdRewardResultCode Answer;
        std::string Notice;
        float Bars; // of the whole
    };
    using enum Advertising::ClientAdvertisingCode;
    for (const auto& [video, answer, notice, bars] :
         {Case{Success, AdRewardResultCode::Success, "", 0.5f},
          Case{Success, AdRewardResultCode::LimitExceeded, "ADVERTISING_LIMIT_EXCEEDED", 0},
          Case{VideoAdClosed, AdRewardResultCode::Success, "", 0}}) {
        SCOPED_TRACE(fmt::format("{} {}", video, answer));
        Results->End(*Joins(), {Player("Mirabel", 1, 0, true)},
                     Reward({.BaseValue = 20, .ToBeSubtractedFromTreasury = 20}));
        const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
        page->TapHandler();
        const auto window = Screens->Last<TreasuryEmptyViewModel>();
        // Stops the test if the window has not opened, as everything below works on it.
        ASSERT_TRUE(window);
        EXPECT_EQ(window->Murbles()->Label, "0 <color=mint>+100");
        EXPECT_EQ(window->BattlePoints()->Label, "0 <color=mint>+50");
        // Decides how the video ends that the next click starts.
        Results->Videos->Ends = video;
        window->AdButton()->ButtonClickHandler();
        // Only a video watched to the end sends a claim, and that claim must name the video just
        // shown. Otherwise there is no request to reply to.
        if (video == Success) {
            const auto claim = Server->Last<ApiAdsC2S>()->Msg.template As<ApiMsgAds::ConsumeAdRewardC2S>();
            ASSERT_TRUE(claim);
            EXPECT_EQ(claim->Point, Common::Definitions::Enums::AdRewardPointCode::TreasuryRefill);
            EXPECT_EQ(claim->VideoId.String(), Results->Videos->LastId);
            ApiMsgAds::ConsumeAdRewardS2C paid;
            paid.Result = answer;
            ApiAdsS2C reply;
            reply.Msg = paid;
            Server->Reply<ApiAdsC2S>(reply);
            Dispatcher->Run();
        }
        // The window closes in all three cases, whatever came of the video.
        EXPECT_FALSE(window->GetModel()->IsInitialized());
        // The newest screen is a message box or something else. In the second case box is null and
        // the text counts as empty, which is what the cases without a notice expect.
        const auto box = Core::As<InfoMessageModel>(Screens->All.back()->GetModel());
        EXPECT_EQ(box ? box->MessageText() : "", notice);
        page->TapHandler();
        EXPECT_FLOAT_EQ(page->TreasuryPanel()->VudovazProgressBar()->Fill(), bars);
        EXPECT_FLOAT_EQ(page->TreasuryPanel()->BattlePointsProgressBar()->Fill(), bars);
        // Closes this page before the next case opens its own, so that two pages don't react to
        // the same messages.
        page->GetModel()->Dispose();
    }
}

TEST_F(MatchResultsTest, WhoIsOfferedAVideoAfterAMatch) {
    using Common::Definitions::Enums::LicenceFlags;
    struct Case {
        const char* What;
        bool HasFeature, HasVipPass, IsNewcomer, HadBonus, HidesVipPass;
        std::string Offered;
    };
    // Locked videos and a newcomer's slot hide the group altogether. Otherwise it offers the
    // video, greyed out once the bonus has been had; without a pass the offer of one takes its
    // place, and where that can't be bought nothing is left.
    for (const auto& [what, hasFeature, hasVipPass, isNewcomer, hadBonus, hidesVipPass, offered] :
         {Case{"videos are locked", false, true, false, false, false, ""},
          Case{"VIP", true, true, true, true, false, "AdButton-State"},
          Case{"newcomer", true, false, true, false, false, ""},
          Case{"first time", true, false, false, false, false, "AdButton-State"},
          Case{"again", true, false, false, true, false, "VipOffer-State"},
          Case{"again, without a pass to buy", true, false, false, true, true, ""}}) {
        Entry.AvailableFeatures = hasFeature ? FeatureCodes::AdBattleBonus : FeatureCodes::None;
        // Entry is shared by all cases, so what an earlier one has set is cleared or overwritten
        // before the profile reads it.
        Entry.Licences.clear();
        if (hasVipPass) Entry.Licences[LicenceFlags::RoleVipPass] = Core::DateTime::MaxValue;
        Entry.TestGroup = hidesVipPass ? "vip_available:b" : "";
        Profile->Initialize(Entry);
        auto reward = Reward({});
        reward.IsAdBonusApplied = hadBonus;
        Results->End(*Joins(), {Player("Mirabel", 1, 0, true)}, reward, {},
                     {GameModeCode::BattleForVudovaz,
                      isNewcomer ? GameModeConfigSlot::C3 : GameModeConfigSlot::Default});
        const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
        EXPECT_EQ(page->AdButtonSubViewModel()->AdsGroupStates(), offered) << what;
        // The button is greyed out by the bonus alone, even in cases where the group is hidden.
        EXPECT_EQ(page->AdButtonSubViewModel()->AdButton()->IsGrayedOut(), hadBonus) << what;
        page->GetModel()->Dispose();
    }
}

TEST_F(MatchResultsTest, ANewcomerReadsWhatComesNextBeforeHeHearsOfHisTreasury) {
    // Returns whether the newcomer's tooltip is up on the murble bar, and the text that stands in
    // for missing bonuses.
    const auto show = [&](GameModeConfigSlot slot, FeatureCodes features, bool wasEmptied) {
        Entry.AvailableFeatures = features;
        Profile->Initialize(Entry);
        Results->End(*Joins(), {Player("Mirabel", 1, 0, true)}, {}, {.WasEmptied = wasEmptied},
                     {GameModeCode::BattleForVudovaz, slot});
        const auto panel = Show<MatchResultPlayerInfoViewModelRevised>()->TreasuryPanel();
        return std::pair(panel->VudovazProgressBar()->IsNewbieTooltipActive, panel->NoBonusesLabel);
    };
    using enum GameModeConfigSlot;
    // With nothing unlocked he is told of the arsenal. Once he has it, the text names the pass,
    // and the tooltip is gone because the treasury has been emptied.
    EXPECT_EQ(show(C1, FeatureCodes::None, false), std::pair(true, std::string("MATCH_RESULT_NEXT_ARSENAL")));
    EXPECT_EQ(show(C1, FeatureCodes::Arsenal, true), std::pair(false, std::string("MATCH_RESULT_NEXT_PASS")));
    // Outside the newcomers' slots there is nothing to announce, only that there were no bonuses.
    EXPECT_EQ(show(Default, static_cast<FeatureCodes>(0x7FFF), false),
              std::pair(false, std::string("MATCH_RESULT_NO_BONUSES")));
}

TEST_F(MatchResultsTest, ANewcomersFingerPointsAtTheNextMatchUnlessSomethingNewWaitsInTheHub) {
    Entry.AvailableFeatures = FeatureCodes::None;
    Profile->Initialize(Entry);
    Results->End(*Joins(), {Player("Mirabel", 1, 0, true)}, {}, {},
                 {GameModeCode::BattleForVudovaz, GameModeConfigSlot::C2});
    const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
    EXPECT_TRUE(page->IsTutorialFingerAtExit()) << "he can't play on from here";
    // Now another match can be started from this page, so the finger leaves the exit.
    OfferRevenge(PlayAgainMode::Single, {});
    EXPECT_FALSE(page->IsTutorialFingerAtExit());
    // Unlocked while the page is open: the finger has to follow the profile as it is now, not as
    // it was when the page was shown.
    Entry.AvailableFeatures = FeatureCodes::Arsenal;
    Profile->Initialize(Entry);
    EXPECT_TRUE(page->IsTutorialFingerAtExit());
}

TEST_F(MatchResultsTest, AVideoPaysAtOnceAndMakesTheNextMatchesPayMore) {
    Results->End(*Joins(), {Player("Mirabel", 1, 0, true)});
    const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
    page->TapHandler();
    const auto group = page->AdButtonSubViewModel();
    EXPECT_EQ(group->AdsGroupStates(), "AdButton-State");
    // Clicks the button, which shows the video and sends the claim, and then answers as the
    // server.
    const auto watch = [&](AdRewardResultCode result, int murbles) {
        group->AdButton()->ButtonClickHandler();
        ApiMsgAds::ClaimBattleBonusS2C paid;
        paid.Result = result;
        paid.Vudovaz = murbles;
        ApiAdsS2C reply;
        reply.Msg = paid;
        Server->Reply<ApiAdsC2S>(reply);
        Dispatcher->Run();
    };
    // A failed claim starts no counting and leaves the button usable, since the next call has to
    // send a new claim.
    watch(AdRewardResultCode::UnknownError, 0);
    EXPECT_FALSE(page->IsPlaying());
    watch(AdRewardResultCode::Success, 20);
    EXPECT_TRUE(page->IsPlaying());
    // The base reward is empty, so the 20 in the bar come from the video alone.
    page->TapHandler();
    EXPECT_EQ(page->TreasuryPanel()->VudovazProgressBar()->TotalValue(), 20);
    EXPECT_TRUE(group->AdButton()->IsGrayedOut());
    // Remembers the count, as two claims have already been sent. A click on the grey button must
    // not add a third.
    const int claims = Server->Count<ApiAdsC2S>();
    group->AdButton()->ButtonClickHandler();
    EXPECT_EQ(Server->Count<ApiAdsC2S>(), claims) << "once is enough";
}

TEST_F(MatchResultsTest, TheServerSaysWhenTheVideosOfTheDayBeginAnew) {
    const auto hoursLeft = [](const auto& button) {
        return (button->RefreshTime() - Core::PreciseDateTime::Now()).TotalHours();
    };
    Results->Videos->Info = {.Country = "XX", .Limit = 0.5, .Revenue = 1};
    // The last update was 23 hours ago and one hour is left, so the videos come back after a day.
    Entry.AdRewards->UpdateTime = Core::PreciseDateTime::Now() + Core::TimeSpan::FromHours(-23);
    Profile->Initialize(Entry);
    Results->End(*Joins(), {Player("Mirabel", 1, 0, true)});
    const auto page = Show<MatchResultPlayerInfoViewModelRevised>();
    const auto button = page->AdButtonSubViewModel()->AdButton();
    EXPECT_NEAR(hoursLeft(button), 1, 0.01);
    EXPECT_EQ(Server->Count<ApiAdsC2S>(), 0);
    // Moves the clock to the end of the wait, then lets the page run. Before that moment the
    // server isn't asked, afterwards exactly once.
    Clock.Advance(Core::TimeSpan::FromHours(1));
    Pass(1);
    ASSERT_EQ(Server->Count<ApiAdsC2S>(), 1);
    ApiMsgAds::CheckAdTimerS2C answer;
    // The server's answer replaces the time worked out on the client, which would now be over.
    answer.TimeUntilUpdate = Core::TimeSpan::FromHours(2);
    Server->Reply<ApiAdsC2S>(Common::Protocol::Wrap<ApiAdsS2C>(answer));
    Dispatcher->Run();
    EXPECT_NEAR(hoursLeft(button), 2, 0.01);

    EXPECT_FALSE(button->IsDebugInfoVisible());
    // The debug line follows the setting at once, without reopening the page.
    Services.Resolve<DebugTools::DevToolSettings>()->MetaSettings.SetAdvertisingManagerIsDebug(true);
    EXPECT_TRUE(button->IsDebugInfoVisible());
    // The last part comes from the Info set above: country XX, revenue 1 and limit 0.5.
    EXPECT_EQ(button->DebugInfoLabel(), "AM I:true A:true L:true V:XX 1 / 0.5");
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
