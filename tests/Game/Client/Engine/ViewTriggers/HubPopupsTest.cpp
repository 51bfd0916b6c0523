/*
 * Plays a player's arrival at the hub and checks which popups come, in what order, and what
 * happens to those that fail. Come binds the triggers under test with HubTrigger behind them, then
 * runs the system's preparation and its update as coroutines. A popup that is open holds back the
 * rest, so the tests alternate between Seen, which lets time pass and tells what is open, and
 * Close, which makes way for the next.
 */
#include "Game/Client/Engine/ViewTriggers/HubPopups.h"

#include "Core/Coroutines/CoroutineOwner.h"
#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"
#include "Game/Client/Engine/ViewTriggers/ViewTriggerSystem.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/UI/HubModelsTest.h"

namespace Game::Client::Engine::ViewTriggers {

using Common::Entities::Inventory::UserCharacterDto;
using Common::Protocol::UpdateShownBattlePassSeasonC2S;
using Common::Protocol::UpdateShownBattlePassSeasonS2C;

/// Comes last, in place of the hub.
struct HubTrigger : IViewTrigger {
    // Static because the container makes the trigger and the test holds no ref to it. It outlives
    // a test, so the fixture's constructor has to reset it.
    static inline bool IsShown = false;
    bool IsReadyToShow() const override { return true; }
    Coroutine ShowViewAsync() override {
        IsShown = true;
        co_return;
    }
};

class HubPopupsTest : public UI::HubTest {
protected:
    HubPopupsTest() {
        Client::UI::Models::BindNoVideos(Services);
        Services.Bind<ViewTriggerSystem>().ToSelf().Single();
        Popups = Services.Resolve<ViewTriggerSystem>();
        // One season ahead of the LastShownBpSeasonId of 1 that the tests set, so there is a new
        // season to tell about.
        ServerState->SetCurrentBattlePassSeasonId(2);
        Entry.IsMetaTutorialSkipped = true;
        Entry.AvailableFeatures = static_cast<Common::Definitions::Enums::FeatureCodes>(0xFFFF);
        HubTrigger::IsShown = false;
    }
    // Binds from left to right, so the order of the types is the order in which the popups are
    // tried. The bindings add up, so call it once in a test, after Entry is ready: it pushes the
    // entry before the system starts.
    template <class... TTriggers> void Come() {
        (Services.Bind<IViewTrigger>().To<TTriggers>(), ...);
        Services.Bind<IViewTrigger>().To<HubTrigger>();
        Push();
        Popups->Initialize();
        _visit.Run(Popups->PrepareAsync());
        Pass(0.5);
        _visit.Run(Popups->UpdateAsync());
        Pass(0.1);
    }
    /// What is open, and whether the hub has come.
    std::string Seen() {
        // The next popup needs some time after a Close, so reading the names at once could miss
        // it.
        Pass(0.2);
        return Screens->Names() + (HubTrigger::IsShown ? "hub" : "");
    }
    void Close() { Screens->CloseLastView(); }

    Core::Ref<ViewTriggerSystem> Popups;

private:
    // Declared after Popups and so destroyed before it, while the system whose coroutines it ran
    // is still held.
    Core::Coroutines::CoroutineOwner _visit{Coroutines};
};

/// Nobody can show it.
struct FaultyTrigger : IViewTrigger {
    bool IsReadyToShow() const override { return true; }
    Coroutine ShowViewAsync() override {
        // The co_return after it is what makes this body a coroutine.
        Core::Fail(Core::ErrorKind::InvalidOperation, "faulty");
        co_return;
    }
};

TEST_F(HubPopupsTest, ANewDayAndANewSeason) {
    // Three days of logins against two rewarded ones leave one reward due.
    Entry.DailyLoginReward = Common::Entities::LoginReward::DailyLoginRewardEntry{
        .TotalLoginDays = 3, .ConsecutiveLoginDays = 3, .LastRewardTotal = 2, .LastRewardConsecutive = 2};
    Entry.LastShownBpSeasonId = 1;
    Come<DailyLoginRewardViewTrigger, BattlePassCompletedSeasonViewTrigger, BattlePassNewSeasonViewTrigger>();
    EXPECT_EQ(Seen(), "DailyRewardViewModel ");
    // The season triggers stand behind the open reward window, so nothing may have been reported
    // yet.
    EXPECT_EQ(Server->Count<UpdateShownBattlePassSeasonC2S>(), 0);
    Close();
    EXPECT_EQ(Seen(), "BattlePassNewSeasonViewModel ");
    // The trigger for the completed season opens no window but still reports, and the one for the
    // new season reports as well, which makes two.
    EXPECT_EQ(Server->Count<UpdateShownBattlePassSeasonC2S>(), 2) << "nothing was left of the old one";
    Close();
    EXPECT_EQ(Seen(), "hub");
    const auto calendar = Services.Create<DailyLoginRewardViewTrigger>();
    EXPECT_FALSE(calendar->IsReadyToShow()) << "he has left the gift there";
    // The reward is still due, but it is not offered twice for the same LastLogin; moving that on
    // by a day brings the popup back.
    Entry.DailyLoginReward->LastLogin = Entry.DailyLoginReward->LastLogin + Core::TimeSpan::FromDays(1);
    Push();
    EXPECT_TRUE(calendar->IsReadyToShow());
}

TEST_F(HubPopupsTest, WhatCantBeShownIsPassedOver) {
    // A reward is due here, so the first trigger does try to open its broken window instead of
    // standing aside.
    Entry.DailyLoginReward = Common::Entities::LoginReward::DailyLoginRewardEntry{.TotalLoginDays = 1};
    Entry.LastShownBpSeasonId = 1;
    Screens->Broken.insert("DailyRewardViewModel");
    Come<DailyLoginRewardViewTrigger, FaultyTrigger, BattlePassNewSeasonViewTrigger>();
    EXPECT_EQ(Seen(), "BattlePassNewSeasonViewModel ");
    EXPECT_TRUE(Log.Contains("faulty"));
    Close();
    EXPECT_EQ(Seen(), "hub");
}

TEST_F(HubPopupsTest, CardsForAnybodyAreOfferedToWhoNeedsThem) {
    Entry.UniversalCards = 3;
    const auto costs = Common::Definitions::BaseDataFacade::Instance().CharacterUpgradeRequirementsDefs();
    const auto last = costs.size() - 1;
    const auto isOffered = [&](int cards) {
        // One level below the last, so the price of the last level is all that is still needed:
        // with exactly that many cards he needs none, with one fewer he does.
        Entry.Characters[6001] = UserCharacterDto{.Cards = cards, .Level = static_cast<uint8_t>(last - 1)};
        Push();
        return Services.Create<UniversalCardsConverterViewTrigger>()->IsReadyToShow();
    };
    EXPECT_FALSE(isOffered(costs[last]->CardsAmount));
    EXPECT_TRUE(isOffered(costs[last]->CardsAmount - 1));
    Entry.IsMetaTutorialSkipped = false;
    EXPECT_FALSE(isOffered(0)) << "he is still learning";
    Entry.IsMetaTutorialSkipped = true;
    // The last call of isOffered has left the character with 0 cards, so he still needs some. Come
    // pushes the entry, which also carries the flag set back above.
    Come<UniversalCardsConverterViewTrigger>();
    EXPECT_EQ(Seen(), "RewardSeriesViewModel ");
    Close();
    EXPECT_EQ(Seen(), "UniversalCardRewardHandlerViewModel ");
    Close();
    EXPECT_EQ(Seen(), "hub");
}

TEST_F(HubPopupsTest, TheRoadOpensWhereTheLastRewardWaits) {
    // Goals 1 and 2 are entered as true and 11 and 12 as false. The road must open at city 2,
    // where the false ones lie, since their rewards still wait.
    for (const int goal : {1, 2, 11, 12}) Entry.ReachedTrGoals[goal] = goal < 10;
    Come<TrophyRoadViewTrigger>();
    // Stops the test if the road is not open, because the lines below go through its view model.
    ASSERT_EQ(Seen(), "TrophyRoadViewModel ");
    const auto road = Screens->Last<UI::ViewModels::TrophyRoad::TrophyRoadViewModel>();
    EXPECT_EQ(ModelOf(road).ActiveCityId(), 2);
}

} // namespace Game::Client::Engine::ViewTriggers
