/*
 * Checks the battle pass screens against a made-up first season: the road of tiers, buying a tier,
 * the offer of the pass and the window at the season's end. A test sets up tiers with Make,
 * changes the player's profile through Entry and calls Push, then opens a view model and reads
 * what it shows. Clicks lead to requests and purchases, which the test answers by hand through
 * Server and Store. An answer comes after the click that asks for it, and changes to Entry are
 * followed by Push before a screen is read.
 */
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassViewModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassBuyTierViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassNewSeasonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassSeasonCompletedViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseHandlerViewModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/UI/HubModelsTest.h"
#include "tests/Game/Common/Definitions/SampleWorld.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels::BattlePass;
using Common::Definitions::Models::BattlePass::BattlePassTier;
using Common::Definitions::Models::Stuff::StuffRewardDescription;
using Common::Entities::BattlePass::BattlePassTierEntry;
using Common::Protocol::StatusCode;
using UserProfile::ResourceType;
using Reward = std::optional<StuffRewardDescription>;

// The profile keeps customization items under shorter ids than these: the tests own Skin, 1006112,
// by adding item 6112.
constexpr int Murbles = 100001, Chest = 2100001, Hero = 1106010, Skin = 1006112, OtherSkin = 1006105,
              PlainSkin = 1006102, Pedestal = 1004002;

// Points is what the tier costs on top of the one before, not a running total. A reward left empty
// means that the tier has none on that side. The order of the fields matters, as the tests fill
// them by position and Make unpacks them the same way.
struct TierOf {
    int Points = 0;
    Reward Free, Paid;
    bool IsMain = false;
};

/// The first season has the tiers that the test gives, from 101 on.
class BattlePassTest : public HubTest {
protected:
    // Fifteen is just the price of one tier, so a test that wants the player too poor takes one
    // away. Nothing is pushed here, since Make does that once the season is ready.
    BattlePassTest() {
        Client::UI::Models::BindNoVideos(Services);
        Entry.Resources[ResourceType::ZidaDurudud] = 15;
        ServerState->SetCurrentBattlePassSeasonId(1);
    }
    // Reads the definitions anew each time, so that one call can't inherit the edits of another:
    // after a call with finalPoints 0 has removed the final tier, the next call needs one there to
    // write its points to.
    void Make(const std::vector<TierOf>& tiers, int finalPoints = 50) {
        auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
        auto& season = *definitions.BattlePass->Seasons[1];
        // A day and a half ago counts as one whole day in the analytics events, and leaves twelve
        // hours on either side before that number would change.
        season.StartedAt = Core::PreciseDateTime::Now() - Core::TimeSpan::FromHours(36);
        season.Tiers = Core::New;
        for (const auto& [points, free, paid, isMain] : tiers) {
            // The id comes from the size before the tier is added, so the tier at index 0 gets 101
            // and the one at index 9 gets 110. Tests use these ids as keys in Entry.BpTiers.
            BattlePassTier tier{.Id = 101 + static_cast<int>(season.Tiers.size()),
                                .BattlePoints = points,
                                .IsMainReward = isMain};
            if (free) tier.FreeReward = *free;
            if (paid) tier.PaidReward = *paid;
            season.Tiers.push_back(tier);
        }
        // Zero stands for a season with no final tier at all, not for one that costs nothing.
        if (finalPoints == 0)
            season.FinalTier = nullptr;
        else
            season.FinalTier->BattlePoints = finalPoints;
        // The season must be complete by now, because the definitions are moved away. A second
        // call destroys the world of the first before it builds its own.
        World.emplace(std::move(definitions));
        Push();
    }
    // Sets the season's total, it doesn't add to it: Win(150) and then Win(210) is a gain of 60.
    void Win(int points) {
        Entry.Resources[ResourceType::BattlePointsSeasonTotal] = points;
        Push();
    }
    // Moves the clock and the coroutines by the same step, so that animations which read either of
    // them stay together. Rounding keeps a product just below a whole number from losing a frame;
    // 0.35 seconds make 21 frames.
    void Play(float seconds) { // sixty frames a second
        for (auto frames = std::lround(seconds * 60); frames > 0; --frames) {
            Kit::Time::Advance(1 / 60.0f);
            Coroutines->Update(1 / 60.0f);
        }
    }
    // Completes a purchase that the test has already started. The store says yes first, then the
    // server confirms with one of each given stuff as the rewards. The profile isn't touched, so a
    // test that needs the pass in it must set BpPremiums itself.
    void Buy(std::initializer_list<int> stuffIds) {
        Store->Answer->OnNext(true);
        Common::Protocol::Service::ApiMsgPurchase::MakeInternalS2C reply;
        reply.Result = StatusCode::Ok;
        reply.Rewards = Core::New;
        for (const int id : stuffIds) reply.Rewards.push_back(StuffRewardDescription{id, 1});
        Server->Reply<Common::Protocol::ApiPurchaseC2S>(
            Common::Protocol::Wrap<Common::Protocol::ApiPurchaseS2C>(reply));
    }
    // Picks the events of one type in the order in which they were told. The pointers own nothing.
    // Callers that take back() count on at least one such event, as the list may be empty.
    template <class T> std::vector<const T*> Told() const {
        std::vector<const T*> events;
        for (const auto& event : Events->All)
            if (const auto* one = event.As<T>()) events.push_back(one);
        return events;
    }

    // Empty until Make is called, and replaced by each further call.
    std::optional<Common::Definitions::TestDefinitions> World;
    // This is set before the constructor's body runs, but after HubTest is built, which is why
    // Services can be asked here.
    Core::Ref<Client::Purchasing::TestStore> Store =
        Core::As<Client::Purchasing::TestStore>(Services.Resolve<Client::Purchasing::IStorePurchasing>());
};

// The tiers are reached at 0, 100, 200 and 300 points.
const std::vector<TierOf> Hundreds = {{0}, {100}, {100}, {100}};

// The level is the index of the tier that the player is working towards. With 150 points he has
// passed the second tier at 100 and is halfway to the one at index 2, hence "50/100".
TEST_F(BattlePassTest, PointsHaveTheirPlaceOnTheRoad) {
    struct Case {
        int Points, FinalPoints;
        const char* Label;
        int Level;
        float Fill;
        bool IsDone;
    };
    // Past the last tier the level stays at 3 and points count towards the final tier: 420 less
    // 300 gives "120/50", with the bar held at 1. Without a final tier there is no goal to show,
    // so 330 gives a plain "30" and a full bar.
    for (const auto& [points, finalPoints, label, level, fill, isDone] :
         {Case{150, 50, "50/100", 2, 0.5f, false},
          {100, 50, "0/100", 2, 0, false},
          {99, 50, "99/100", 1, 0.99f, false},
          {300, 50, "0/50", 3, 0, true},
          {330, 0, "30", 3, 1, true},
          {420, 50, "120/50", 3, 1, true}}) {
        Make(Hundreds, finalPoints);
        Win(points);
        const auto road = Open<BattlePassViewModel>();
        EXPECT_EQ(road->CurrentTierBattlePointsValue(), label);
        EXPECT_EQ(road->CurrentTierLevelValue(), level) << label;
        EXPECT_EQ(road->IsBattlePassDone(), isDone) << label;
        EXPECT_FLOAT_EQ(road->CurrentTierProgress(), fill) << label;
        // Each case needs a page that starts from its own points, not one left open from the case
        // before.
        ModelOf(road).Dispose();
    }
}

// Points won while the page is out of focus are shown only when it has focus again. The times fit
// a bar that takes one second from empty to full, whatever the tier costs.
TEST_F(BattlePassTest, TheBarFillsWhileThePlayerLooksOn) {
    Make(Hundreds);
    Win(150);
    const auto road = Open<BattlePassViewModel>();
    // Time adds up over the calls, as each one plays on from where the last one stopped. The wide
    // tolerance for the scale allows for a counter that is still growing or shrinking.
    const auto see = [&](float after, const char* label, int level, float scale) {
        Play(after);
        EXPECT_EQ(road->CurrentTierBattlePointsValue(), label);
        EXPECT_EQ(road->CurrentTierLevelValue(), level) << label;
        EXPECT_NEAR(road->TierCounterScale().X, scale, 0.2f) << label;
    };
    const auto look = [&](bool isFocused) { road->SetIsFocused(isFocused); };
    // The first round loses focus before the bar has gone on to the next tier. The second must
    // then start from 50 again, not from where the first was stopped.
    for (const bool isCutShort : {true, false}) {
        look(false);
        Win(210);
        if (isCutShort) see(0.5f, "50/100", 2, 1);
        look(true);
        // A quarter of a second brings 25 of 100 points, from 50 to 75. The bar then stops at
        // "100/100" while the counter grows, and only after that does it show the 10 points left
        // over from 210.
        see(0.25f, "75/100", 2, 1);
        see(0.3f, "100/100", 2, 1);
        see(0.35f, "100/100", 2, 1.5f);
        if (isCutShort) continue; // all of it again
        see(0.35f, "10/100", 3, 1.5f);
        see(0.5f, "10/100", 3, 1);
    }
    look(false);
    Win(330);
    look(true);
    Play(3);
    EXPECT_TRUE(road->IsBattlePassDone());
    look(false);
    Win(340);
    look(true);
    // The final tier costs 50, so a tenth of a second brings 5 points, from 30 to 35.
    see(0.1f, "35/50", 3, 1);
    see(0.15f, "40/50", 3, 1);
}

// The page scrolls to the first reward that can be taken, or to the last reached tier if none
// waits. ReachTiersCount is how many tiers are missing up to the next large reward.
TEST_F(BattlePassTest, TheRoadOpensWhereSomethingWaits) {
    const Reward murbles = StuffRewardDescription{Murbles, 5};
    Make({{0, murbles, murbles},
          {10, murbles, murbles},
          {10, murbles, {}},
          {10},
          {10, {}, murbles, true},
          {10},
          {10},
          {10},
          {10},
          {10, {}, murbles, true}});
    const auto open = [&] {
        Push();
        const auto road = Open<BattlePassViewModel>();
        const auto place = std::pair(road->ScrollToIndex(), ModelOf(road).ReachTiersCount());
        ModelOf(road).Dispose();
        return place;
    };
    // The first large reward is at tier 105, five tiers away from a player who has none.
    EXPECT_EQ(open(), std::pair(-1, 5)) << "nothing is reached";
    Entry.BpTiers[101] = BattlePassTierEntry{.IsFreeRewardReceived = true, .IsPaidRewardReceived = true};
    Entry.BpTiers[102] = BattlePassTierEntry{.IsFreeRewardReceived = true};
    Entry.BpTiers[103] = BattlePassTierEntry{};
    Entry.BpTiers[104] = BattlePassTierEntry{}; // it brings nothing
    // Tier 102 still has a paid reward, but without the pass it can't be taken, so the free one of
    // 103 at index 2 comes first. From 104 it is one tier to 105.
    EXPECT_EQ(open(), std::pair(2, 1));
    Entry.BpPremiums = {1};
    // With the pass for season 1 the paid reward of 102 counts as well, at index 1.
    EXPECT_EQ(open().first, 1);
    for (int id = 101; id <= 107; ++id)
        Entry.BpTiers[id] = BattlePassTierEntry{.IsFreeRewardReceived = true, .IsPaidRewardReceived = true};
    // Nothing waits up to 107, so the page goes there, to index 6. The next large reward at 110 is
    // three tiers on.
    EXPECT_EQ(open(), std::pair(6, 3)) << "to the second large one";
    Entry.BpTiers[110] = BattlePassTierEntry{.IsFreeRewardReceived = true, .IsPaidRewardReceived = true};
    Push();
    const auto road = Open<BattlePassViewModel>();
    EXPECT_TRUE(road->IsClaimed()) << "he has them all, and sees the last";
    EXPECT_EQ(ModelOf(road).CurrentTierLevel(), 10);
    EXPECT_FALSE(ModelOf(road).Tiers.Items()[7]->IsReached()) << "there may be gaps";

    // This copy of the list keeps the ten tier models at hand after the page has changed its own.
    const auto before = ModelOf(road).Tiers.Items();
    // Taken before Make replaces the definitions, so that the old ones outlast the switch.
    const auto held = Common::Definitions::BaseDataFacade::Instance().CurrentGeneration(); // by the open page
    Make(Hundreds);
    // The season is already 1, so it goes to 2 and back to make a change that the page can notice.
    ServerState->SetCurrentBattlePassSeasonId(2);
    ServerState->SetCurrentBattlePassSeasonId(1);
    EXPECT_EQ(road->Tiers().size(), 4u);
    // The new season has four tiers, so four of the ten old models stay in use and the other six
    // are let go.
    EXPECT_EQ(std::ranges::count_if(before, [](const auto& tier) { return tier->IsInitialized(); }), 4);
}

TEST_F(BattlePassTest, RewardsAreTakenOrToldHowToGet) {
    const Reward murbles = StuffRewardDescription{Murbles, 5}, hero = StuffRewardDescription{Hero, 1};
    Make({{0, murbles, hero}, {100, {}, murbles}});
    Entry.BpTiers[101] = BattlePassTierEntry{};
    Push();
    const auto road = Open<BattlePassViewModel>();
    const auto first = road->Tiers()[0], second = road->Tiers()[1];
    EXPECT_TRUE(first->IsPaidTemplateExtraScale());
    // The second tier costs 100 points that he hasn't got, so the click explains instead of asking
    // the server.
    second->ClaimFreeRewardClickHandler();
    EXPECT_EQ(Screens->Names(), "BattlePassViewModel InfoMessageViewModel ");
    Screens->CloseLastView();
    // This tier is reached but its paid side needs the pass, so the click leads to the offer.
    first->ClaimPaidRewardClickHandler();
    const auto offer = Screens->Last<BattlePassNewSeasonViewModel>();
    ASSERT_TRUE(offer);
    EXPECT_EQ(offer->ScreenState(), "BattlePass");
    offer->CloseClickHandler();

    Entry.BpPremiums = {1};
    Push();
    EXPECT_TRUE(first->IsPaidAvailable());
    EXPECT_FALSE(first->IsPaidTemplateExtraScale());
    first->ClaimPaidRewardClickHandler();
    // The event is told at the click, before the server has answered. Its level is the index of
    // the tier, so tier 101 gives 0.
    const auto* event = Told<Analytics::GameViewEventBattlePassTierRewardReceived>().back();
    EXPECT_EQ(std::tuple(event->SeasonId, event->DaysFromStart, event->BattlePassType, event->Level),
              std::tuple(1, 1, 1, 0));
    Common::Protocol::GetBattlePassRewardS2C reply;
    reply.Result = StatusCode::Error;
    Server->Reply<Common::Protocol::GetBattlePassRewardC2S>(reply);
    EXPECT_EQ(Screens->Names(), "BattlePassViewModel MessageBoxViewModel ") << "the reward still waits";
    EXPECT_TRUE(first->IsPaidAvailable());
}

// A skin that he comes to own elsewhere is replaced by murbles on the road, but only where the
// reward hasn't been taken yet.
TEST_F(BattlePassTest, AChestTakesFromTheRoadWhatItBrings) {
    const Reward skin = StuffRewardDescription{Skin, 1};
    Make({{0, skin, {}}, {100, {}, skin, true}});
    Entry.BpTiers[101] = BattlePassTierEntry{.IsFreeRewardReceived = true};
    Push();
    const auto road = Open<BattlePassViewModel>();
    const auto promised = [&] { return road->ClosestReward()->StuffId; };
    EXPECT_EQ(promised(), Skin);
    Entry.CustomizationItems[6112] = Common::Entities::Inventory::CustomizationItemEntry{.Level = 1};
    Push();
    EXPECT_EQ(promised(), Murbles);
    EXPECT_EQ(road->Tiers()[0]->FreeReward()->StuffId, Skin) << "which he has taken";
}

// With 14 he is told that he lacks the money, with 15 he is asked first. No request goes out until
// he confirms, and the question closes once the purchase is through.
TEST_F(BattlePassTest, TheNextTierCostsGoldMurbles) {
    Make(Hundreds);
    const auto road = Open<BattlePassViewModel>();
    Entry.Resources[ResourceType::ZidaDurudud] = 14;
    Push();
    road->BuyNextLevelClickHandler();
    EXPECT_TRUE(Screens->Last<ViewModels::ShopPurchasing::NotEnoughCurrencyViewModel>());
    Screens->CloseLastView();
    Entry.Resources[ResourceType::ZidaDurudud] = 15;
    Push();
    road->BuyNextLevelClickHandler();
    const auto question = Screens->Last<BattlePassBuyTierViewModel>();
    ASSERT_TRUE(question);
    EXPECT_EQ(Server->Count<Common::Protocol::ApiPurchaseC2S>(), 0);
    question->BuyTierClickHandler();
    Buy({3100000});
    EXPECT_FALSE(question->IsInitialized());
    const auto* event = Told<Analytics::GameViewEventBattlePassTierLevelBought>().back();
    EXPECT_EQ(event->Price, 15);
}

// The offer leaves out the murbles, the pedestal and the skin he owns. The hero comes first
// although it is at the fifth tier, and the skin that isn't a main reward comes last.
TEST_F(BattlePassTest, TheOfferShowsTheFinestThatHeHasNot) {
    constexpr int OwnedSkin = 1006103;
    Entry.CustomizationItems[6103] = Common::Entities::Inventory::CustomizationItemEntry{.Level = 1};
    const auto paid = [](int id, int amount = 1) { return Reward(StuffRewardDescription{id, amount}); };
    Make({{0, {}, paid(Skin), true},
          {1, {}, paid(Murbles, 50)},
          {1, {}, paid(PlainSkin)},
          {1, {}, paid(Pedestal), true},
          {1, {}, paid(Hero), true},
          {1, {}, paid(OwnedSkin), true},
          {1, {}, paid(OtherSkin), true}});
    const auto offer = Open<BattlePassNewSeasonViewModel>();
    std::vector<int> shown;
    for (const auto& reward : offer->Rewards()) shown.push_back(reward->StuffId);
    EXPECT_EQ(shown, (std::vector{Hero, Skin, OtherSkin, PlainSkin}));
    EXPECT_TRUE(offer->IsLightningsActive());
    EXPECT_TRUE(offer->AreExtraTiersLeft());
    // Three of the seven tiers are reached, which leaves four.
    for (const int id : {101, 102, 103}) Entry.BpTiers[id] = BattlePassTierEntry{};
    Push();
    EXPECT_FALSE(offer->AreExtraTiersLeft()) << "nobody pays for five when there are four";
    EXPECT_EQ(Told<Analytics::GameViewEventBattlePassNewSeasonPopupAppear>().back()->DaysFromStart, 1);

    // Good 72 is told as a battle pass purchase too, so the count is one here and two at the end,
    // yet it mustn't close this offer.
    Services.Resolve<Client::Purchasing::IPurchasingContext>()->BuyGood(72);
    Buy({3100000});
    EXPECT_TRUE(offer->IsInitialized()) << "that was another good";
    EXPECT_EQ(Told<Analytics::GameEventBattlePassBuy>().size(), 1u);
    offer->PurchaseButton()->ClickHandler();
    Store->Answer->OnNext(false);
    EXPECT_EQ(Told<Analytics::GameEventBattlePassNewSeasonBuyError>().back()->ItemId, 70);
    EXPECT_TRUE(offer->IsInitialized());
    offer->ExtraPurchaseButton()->ClickHandler();
    Buy({3000001});
    EXPECT_FALSE(offer->IsInitialized());
    EXPECT_EQ(Told<Analytics::GameEventBattlePassBuy>().size(), 2u);
}

/// The window for the end of the first season, in which tier 101 waits.
class SeasonEndTest : public BattlePassTest {
protected:
    // The profile has to hold the reached tiers of season 1 before season 2 begins, and the window
    // opens only after that, so that it finds an ended season with rewards left in it.
    SeasonEndTest() {
        Make({{0, StuffRewardDescription{Chest, 1}, StuffRewardDescription{Hero, 1}},
              {1, StuffRewardDescription{Murbles, 100}},
              {1, StuffRewardDescription{Murbles, 100}}});
        for (const int id : {101, 102, 103}) Entry.BpTiers[id] = BattlePassTierEntry{};
        Entry.LastShownBpSeasonId = 1;
        Push();
        ServerState->SetCurrentBattlePassSeasonId(2);
        Window = Open<BattlePassSeasonCompletedViewModel>();
    }
    using Request = Common::Protocol::UpdateShownBattlePassSeasonC2S;
    // Needs a request that is still open. The amounts differ from those in the window, as the
    // server decides what is given.
    void Answer() {
        Common::Protocol::UpdateShownBattlePassSeasonS2C reply;
        reply.Rewards = Core::New;
        for (const int amount : {1, 2, 3}) reply.Rewards.push_back(StuffRewardDescription{Murbles, amount});
        Server->Reply<Request>(reply);
    }

    Core::Ref<BattlePassSeasonCompletedViewModel> Window;
};

// The two tiers with 100 murbles each become one entry of 200, listed before the chest although
// the chest is at the first tier.
TEST_F(SeasonEndTest, WhatWasLeftIsSummedUpAndGivenOnce) {
    ASSERT_EQ(Window->FreeRewards().size(), 2u);
    EXPECT_EQ(Window->FreeRewards()[0]->Amount, 200);
    EXPECT_EQ(Window->FreeRewards()[1]->StuffId, Chest);
    EXPECT_TRUE(Window->IsSaleAvailable());
    Window->OnGetAllButtonClick();
    EXPECT_EQ(Server->Count<Request>(), 0) << "he hasn't got the pass";
    Window->OnGetFreeRewardsButtonClick();
    EXPECT_EQ(Server->Count<Request>(), 1);
    Answer();
    EXPECT_EQ(Screens->Names(), "BattlePassSeasonCompletedViewModel RewardSeriesViewModel ");
}

TEST_F(SeasonEndTest, ThePassBringsItsOwnRewardsFirst) {
    // It has to be there before the purchase starts, and the variable keeps it for the rest of the
    // test.
    const auto handler = Services.Create<ViewModels::ShopPurchasing::PurchaseHandler>();
    handler->Initialize();
    Window->PurchaseButton()->ClickHandler();
    // The pass is in the profile before the purchase is confirmed, so the window finds everything
    // unlocked.
    Entry.BpPremiums = {1};
    Push();
    Buy({3000001});
    Window->SetIsFocused(false); // the rewards of the purchase lie above it
    Play(1);
    EXPECT_EQ(Server->Count<Request>(), 0);
    EXPECT_FALSE(Window->IsFreeButtonActive()) << "all is his now";
    // The request for what was left goes out by itself, but only when the window is on top again.
    Window->SetIsFocused(true);
    Play(0.1f);
    EXPECT_EQ(Server->Count<Request>(), 1);
    EXPECT_EQ(Told<Analytics::GameEventBattlePassBuy>().size(), 1u);
    Api->Dispose(); // which fails it
    EXPECT_TRUE(Window->IsInitialized());
    Window->OnGetAllButtonClick();
    // The count includes the failed request, so two means that the click has sent a new one.
    EXPECT_EQ(Server->Count<Request>(), 2);
    Window->SetIsFocused(false);
    Answer();
    EXPECT_TRUE(Window->IsInitialized()) << "the new season's offer waits until he has seen what he got";
    Window->SetIsFocused(true);
    EXPECT_FALSE(Window->IsInitialized());
}

} // namespace Game::Client::Engine::UI
