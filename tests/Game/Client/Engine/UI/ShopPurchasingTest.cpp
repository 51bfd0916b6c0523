/*
 * Follows purchases from the tap to the reward while the test plays both partners: Answer is the
 * reply of the server, Store->Answer the outcome of a payment in the store. Show opens the window
 * for one good, with its special offer if the player has one. The balance in Entry decides whether
 * a tap sends a request or leads to a pack of currency. Packs and offers with a store price wait
 * for the store first and for the server after it. Later tests look at prices, layouts, cards and
 * video steps without buying.
 */
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/ShopPurchasingViewModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/AdTv/AdTvViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/GoodReward.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseHandlerViewModel.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels::ShopPurchasing;
using Client::Purchasing::ResourceType;
using Client::Purchasing::StoreProductDefinition;
using Client::Purchasing::StoreProductState;
using Client::UI::Models::Shop::ClientStoreGroupType;
using Common::Definitions::Models::StoreShop::GoodDef;
using Common::Definitions::Models::Stuff::StuffRewardDescription;
using Common::Protocol::ApiPurchaseC2S;
using Common::Protocol::StatusCode;

/// A player with 85 gold murbles and 1,240 others.
class ShopPurchasingTest : public HubTest {
protected:
    static constexpr int SecondSafe = 22, Look = 31, Chest = 40, Starter = 60; // goods

    // The balance is pushed before the handler starts, and the events are cleared last, so that
    // Told begins with what the test itself does.
    ShopPurchasingTest() {
        Entry.Resources[ResourceType::Vudovaz] = 1240;
        Entry.Resources[ResourceType::ZidaDurudud] = 85;
        Push();
        Handler->Initialize();
        Events->All.clear();
    }
    Core::Ref<ShopPurchasingViewModel> Show(int id, ClientStoreGroupType group) {
        const auto good = Common::Definitions::BaseDataFacade::Instance().Shop().Goods().Get(id);
        const auto window = Open<ShopPurchasingViewModel>();
        const auto stuff = Services.Resolve<Client::Stuff::StuffExtractorService>();
        // Stays empty if the player has no offer for this good. The window then opens without one,
        // even in the group of offers.
        std::optional<Contexts::SpecialOffer> offer;
        for (const auto& offered : Services.Resolve<Contexts::IOfferContext>()->SpecialOffers())
            if (offered.GoodDef == good) offer = offered;
        ModelOf(window).SetGood({.GoodDef = good,
                                 .StuffData = stuff->GetData(good->StuffId, good->Amount),
                                 .GroupType = group,
                                 .Offer = offer},
                                false);
        return window;
    }
    // Plays the server's reply to the latest purchase, with one piece of each thing. It doesn't
    // touch the balance; a test that needs a new one sets Entry and pushes it.
    void Answer(StatusCode result, std::initializer_list<int> stuffIds = {}) {
        Common::Protocol::Service::ApiMsgPurchase::MakeInternalS2C reply;
        reply.Result = result;
        reply.Rewards = Core::New;
        for (const int id : stuffIds) reply.Rewards.push_back(StuffRewardDescription{id, 1});
        Server->Reply<ApiPurchaseC2S>(Common::Protocol::Wrap<Common::Protocol::ApiPurchaseS2C>(reply));
    }
    // Events without a name are left out, so they can't disturb the expected order.
    std::string Told() const {
        std::string names;
        for (const auto& event : Events->All)
            if (!event.Type().EventName.empty()) names += std::string(event.Type().EventName) + " ";
        return names;
    }

    // A member, so that it lives as long as the test and is there for each purchase.
    Core::Ref<PurchaseHandler> Handler = Services.Create<PurchaseHandler>();
    // The same store that the services hand out, seen as its test type, so that a test can decide
    // how a payment ends.
    Core::Ref<Client::Purchasing::TestStore> Store =
        Core::As<Client::Purchasing::TestStore>(Services.Resolve<Client::Purchasing::IStorePurchasing>());
};

TEST_F(ShopPurchasingTest, WhatIsTooDearLeadsToThePackThatHelps) {
    const auto window = Show(Look, ClientStoreGroupType::Skins);
    std::vector<bool> purchased;
    // Collects each report of the button, so the test sees how often it came and not just the last
    // value.
    ModelOf(window->PurchaseButton()).OnPurchased.Add([&](bool isBought) { purchased.push_back(isBought); });
    window->PurchaseButton()->ClickHandler();
    // 85 gold is not enough for the look, so the tap must not reach the server and opens the
    // window with a pack instead.
    EXPECT_EQ(Server->Count<ApiPurchaseC2S>(), 0);
    EXPECT_EQ(Told(), "ShopItemPreview ShopItemBuy RunOutPopUpClick RunOutPopUpShown ");
    const auto pack = Screens->Last<NotEnoughCurrencyViewModel>();
    ASSERT_TRUE(pack);
    EXPECT_EQ(pack->Pack()->Amount, 140);
    pack->PurchaseButton()->ClickHandler();
    // The order matters: the payment succeeds first, and only then is there a request that the
    // server can answer.
    Store->Answer->OnNext(true);
    Answer(StatusCode::Ok, {100002});
    EXPECT_FALSE(pack->IsInitialized());
    EXPECT_TRUE(purchased.empty()) << "that was another good";

    // 85 and the 140 of the pack. The reply alone doesn't change Entry, so the test adds them up
    // here.
    Entry.Resources[ResourceType::ZidaDurudud] = 225;
    Push();
    window->PurchaseButton()->ClickHandler();
    Answer(StatusCode::Ok, {1006102});
    EXPECT_EQ(purchased, std::vector{true});
}

TEST_F(ShopPurchasingTest, ThePackIsForWhatIsMissing) {
    // The price is 2000 and he has 1240 murbles, so he needs 760 more. Just the gold varies, to
    // find the point at which the choice of the pack changes.
    const auto packFor = [&](int gold) {
        Entry.Resources[ResourceType::ZidaDurudud] = gold;
        Push();
        const auto window = Open<NotEnoughCurrencyViewModel>();
        ModelOf(window).InitializeFromData(2000, ResourceType::Vudovaz);
        return window->Pack()->Amount;
    };
    // 1000 covers the 760, and 80 gold is just enough for this choice. With one less it falls on
    // the bigger pack, though the smaller one would still fill the gap.
    EXPECT_EQ(packFor(80), 1000);
    EXPECT_EQ(packFor(79), 5000);
    const auto window = Open<NotEnoughCurrencyViewModel>();
    ModelOf(window).InitializeFromData(100, ResourceType::DiverOdodadu);
    // No pack is found here, so there is no button, and whoever uses it has to check for that.
    EXPECT_FALSE(window->PurchaseButton()) << "nobody sells super murbles";
    // This resource is refused with an exception, and no open window may be left behind.
    EXPECT_THROW(ModelOf(window).InitializeFromData(1, ResourceType::BattlePoints), Core::Error);
    EXPECT_FALSE(window->IsInitialized());
}

TEST_F(ShopPurchasingTest, AFailureIsToldAndTheWindowStays) {
    const auto window = Show(Chest, ClientStoreGroupType::Chests);
    window->PurchaseButton()->ClickHandler();
    Answer(StatusCode::Error);
    EXPECT_EQ(Events->Last<Analytics::GameEventShopItemBuyError>()->ItemId, Chest);
    EXPECT_EQ(Screens->Names(), "ShopPurchasingViewModel MessageBoxViewModel ");
    // Closes the message only. The purchase window below it must still be there and take another
    // tap.
    Screens->CloseLastView();
    window->PurchaseButton()->ClickHandler();
    EXPECT_EQ(Server->Count<ApiPurchaseC2S>(), 2) << "he may try again";
    Answer(StatusCode::Ok, {3100000, 2100001}); // a tier of the pass, which its own screen shows
    const auto rewards = Screens->Last<ViewModels::Rewards::RewardSeriesViewModel>();
    ASSERT_TRUE(rewards);
    // Two things were sent, but one is in line, because the tier is left to its own screen.
    EXPECT_EQ(ModelOf(rewards).Current().InLine, 1);
    // The rewards lie over the window now. It stays open while it is covered and closes once the
    // focus is back, not as soon as the purchase succeeds.
    window->SetIsFocused(false);
    EXPECT_TRUE(window->IsInitialized());
    window->SetIsFocused(true);
    EXPECT_FALSE(window->IsInitialized());

    const auto offer = Show(Starter, ClientStoreGroupType::Offers);
    offer->PurchaseButton()->ClickHandler();
    // A refusal in the store is no failure: no message box comes up and the window stays. The
    // rewards from before are still open beneath it.
    Store->Answer->OnNext(false);
    EXPECT_EQ(Screens->Names(), "RewardSeriesViewModel ShopPurchasingViewModel ") << "he didn't want to";
}

TEST_F(ShopPurchasingTest, PricesSayWhatIsSaved) {
    // Gives the same product for whatever id is asked, so price, currency and state can be set
    // from outside.
    struct PricedStore : Client::Purchasing::TestStore {
        Core::Ref<StoreProductDefinition> GetProduct(const std::string&) override { return Product; }
        Core::Ref<StoreProductDefinition> Product = Core::Make<StoreProductDefinition>();
    } store;
    store.Product->SetPrice(9.99);
    store.Product->SetCurrencyCode("EUR");
    const auto gold = Client::UI::Extensions::CurrencyIconText(ResourceType::ZidaDurudud, "130%");
    struct Case {
        GoodDef Good;
        std::string Now, Old;
        bool IsKnown = true;
    };
    // The old price is worked out from the discount: 150 / (1 - 0.4) = 250, and 9.99 / (1 - 0.2) =
    // 12.4875, shown as 12. At 100 percent the divisor would be 0, so there is no old price.
    // Without a discount both are 1500, but only the old one is written with a comma.
    const Case cases[] = {
        {{.Currency = ResourceType::ZidaDurudud, .CurrencyAmount = 150, .DiscountPercents = 40},
         gold + "150",
         gold + "250"},
        {{.Currency = ResourceType::ZidaDurudud, .CurrencyAmount = 1500}, gold + "1500", gold + "1,500"},
        {{.Currency = ResourceType::ZidaDurudud, .DiscountPercents = 100}, gold + "0", ""},
        {{.DiscountPercents = 20, .StoreProductId = "pack"}, "9.99 EUR", "12 EUR", false}};
    for (const auto& [good, now, old, isKnown] : cases) {
        const auto price = PriceOf(good, store);
        EXPECT_EQ(price.Now, now);
        EXPECT_EQ(price.Old, old);
        EXPECT_EQ(price.IsKnown, isKnown);
    }
    // The same good as before; only the state of the product decides whether its price counts as
    // known.
    store.Product->SetState(StoreProductState::Ready);
    EXPECT_TRUE(PriceOf(cases[3].Good, store).IsKnown);
}

TEST_F(ShopPurchasingTest, GoodsAreShownByWhatTheyAre) {
    using Client::UI::Models::ShopPurchasing::PurchasingData;
    EXPECT_EQ(Show(Look, ClientStoreGroupType::Skins)->PurchasingDataStates(),
              PurchasingData::SingleGoodOffer);
    // The same good as in the check before, so the group it is opened from decides the layout
    // here.
    EXPECT_EQ(Show(Look, ClientStoreGroupType::Offers)->PurchasingDataStates(), PurchasingData::Offer);
    const auto chest = Show(Chest, ClientStoreGroupType::Chests);
    EXPECT_EQ(chest->PurchasingDataStates(), PurchasingData::Common);
    EXPECT_EQ(chest->DescriptionLabel(), "CHEST_REGULAR_INFO_LABEL");
    EXPECT_EQ(Show(SecondSafe, ClientStoreGroupType::Bonuses)->Item()->MultiplicationValue, 100);
}

TEST_F(ShopPurchasingTest, AnOfferThatHasRunOutIsGoneWithItsWindow) {
    using namespace Common::Entities::SpecialOffer;
    using Common::Protocol::SkipSpecialOfferStateC2S;
    // The slot must be pushed before Show, which looks for the offer among those of the player. It
    // runs out in ten seconds.
    Entry.SpecialOffer = Core::New;
    Entry.SpecialOffer->Slots.push_back(UserSpecialOfferSlotEntry{
        .GoodId = Starter,
        .State = SpecialOfferState::Active,
        .ExpireTime = Core::PreciseDateTime::Now() + Core::TimeSpan::FromSeconds(10)});
    Push();
    auto window = Show(Starter, ClientStoreGroupType::Offers);
    const auto* told = Events->Last<Analytics::GameViewEventOfferScreenEnabled>();
    ASSERT_TRUE(told);
    EXPECT_EQ(told->OfferMode, "standard");
    // The clock goes on between the two moments, so up to 100 milliseconds of difference are
    // allowed.
    EXPECT_NEAR(told->TimeMs, 10'000, 100);
    EXPECT_EQ(window->Item()->Id, 6008);
    ASSERT_EQ(window->SmallItems().size(), 2u);
    EXPECT_EQ(window->SmallItems()[0]->ItemDescriptionLabel, "100");
    EXPECT_EQ(window->SubHeaderLabel(), "OFFER_SUBHEADER_DEFAULT");
    window->CloseClickHandler();
    // Closing an offer that still runs must not give it up, and it can be opened again.
    EXPECT_EQ(Server->Count<SkipSpecialOfferStateC2S>(), 0);
    window = Show(Starter, ClientStoreGroupType::Offers);
    // One second more than the offer has. The window stays open past the end, and closing it is
    // what tells the server to skip the offer.
    Wait(11);
    EXPECT_TRUE(window->IsLastChance());
    EXPECT_FALSE(window->IsTimerActive());
    window->CloseClickHandler();
    EXPECT_EQ(Server->Last<SkipSpecialOfferStateC2S>()->SpecialOfferIds, Core::List<int>{Starter});
}

TEST_F(ShopPurchasingTest, CardsSayWhatIsOnThem) {
    using enum Client::Stuff::ClientStuffType;
    // Without a third argument he owns none. The name is the same for each card, so a difference
    // in the labels comes from type and amounts.
    const auto of = [&](Client::Stuff::ClientStuffType type, int amount, int owned = 0) {
        const auto stuff = Core::Make<Client::Stuff::StuffData>();
        stuff->Type = type;
        stuff->Amount = amount;
        stuff->CurrentAmount = owned;
        stuff->LabelLocalizationKey = "NAME";
        return GoodReward::Of(stuff, *Services.Resolve<Core::Client::ILocalizer>());
    };
    const auto murbles = of(Resources_Vudovaz, 500, 1240);
    EXPECT_EQ(murbles->NameLabelColorStates, NameColor::Purple);
    // For a resource the amount is the headline and the name stands below. The 1240 he has are not
    // shown on the card.
    EXPECT_EQ(murbles->HeaderLabel + "/" + murbles->SubHeaderLabel, "500/NAME");
    EXPECT_FALSE(murbles->IsCurrentAmountGroupActive);
    const auto look = of(InventorySkin, 1);
    // Both outer labels are empty, so the slashes show which of the three holds the 1.
    EXPECT_EQ(look->NameLabel + "/" + look->HeaderLabel + "/" + look->SubHeaderLabel, "/1/");
    EXPECT_FALSE(look->IsTagActive);
    EXPECT_EQ(look->SmallTagLabel, "ITEM_TYPE_LABEL_INVENTORYSKIN");
    // Cards show what he owns only if there is something to show: 0 hides the group, 7 brings it
    // up.
    EXPECT_FALSE(of(CharactersCard, 3)->IsCurrentAmountGroupActive);
    EXPECT_EQ(of(CharactersCard, 3, 7)->CurrentAmountLabel, "7");
    EXPECT_EQ(of(TreasuryMultipliers, 1)->SubHeaderLabel, "SHOP_MULTIPLIERS_TREASURY_SUBHEADER");
}

TEST_F(ShopPurchasingTest, EachVideoIsAStep) {
    const auto tv = Open<ViewModels::AdTv::AdTvViewModel>();
    const auto after = [&](int videos) {
        Entry.AdRewards->CurrentTvShopSlot = videos;
        Push();
        std::string states;
        // Takes the first letter of each state, so five steps become five characters, with the
        // main reward behind them.
        for (const auto& reward : tv->Rewards()) states += Core::NameOf(reward->RewardState)[0];
        return fmt::format("{} {} {:.1f}", states, Core::NameOf(tv->MainReward()->RewardState)[0],
                           tv->ProgressBarFillAmount());
    };
    // Two of five videos fill 2 / 5 = 0.4 of the bar. The third step has a state of its own
    // between those behind it and those ahead.
    EXPECT_EQ(after(2), "RRCAA A 0.4");
    EXPECT_EQ(after(5), "RRRRR C 1.0");
    // The sixth step is the main reward, which changes its state. The bar stays at 1 and doesn't
    // go on to 6 / 5 = 1.2.
    EXPECT_EQ(after(6), "RRRRR R 1.0");
}

} // namespace Game::Client::Engine::UI
