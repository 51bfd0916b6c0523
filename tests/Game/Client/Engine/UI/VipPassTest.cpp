/*
 * Checks the window that sells the VIP plans: its weekly prices, its sale and tag labels, the mark
 * on the plan the player has, and what follows when a purchase or a screen fails. The fixture
 * fills the text table and the test store before a screen is opened, since the labels are built
 * from both. Tests then join one text per plan into a single string and compare it whole.
 */
#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassViewModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseHandlerViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassOfferViewModel.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Game/Client/Engine/UI/HubServices.h"
#include "tests/Game/Client/Engine/UI/WindowServices.h"

namespace Game::Client::Engine::UI {

using namespace ViewModels::Vip;
using Client::Purchasing::StoreProductDefinition;
using Common::Definitions::Enums::LicenceFlags;
using Common::Definitions::Models::StoreShop::GoodMarkerType;

/// Three plans: for 30, 90 and 360 days.
class VipPassTest : public HubTest, protected WindowServices {
protected:
    // HubTest is the first base, so its Services exist by the time WindowServices binds into them.
    VipPassTest() : WindowServices(Services) {
        // Bare patterns leave just the number in the label, so a test can compare it without the
        // real wording.
        Keys::Texts["GOOD_PRICE_PER_WEEK"] = "{0}";
        Keys::Texts["GOOD_MARKER_DISCOUNT"] = "-{0}%";
        const auto& shop = Common::Definitions::BaseDataFacade::Instance().Shop();
        for (const int id : {80, 81, 82}) {
            const auto& good = shop.GetGoodById(id);
            const auto product = Core::Make<StoreProductDefinition>();
            // Dividing by a double keeps the cents: an amount of 699 becomes 6.99, where whole
            // division would give 6.
            product->SetPrice(good.CurrencyAmount / 100.0);
            product->SetCurrencyCode("USD");
            product->SetState(Client::Purchasing::StoreProductState::Ready);
            Store->Products[good.StoreProductId] = product;
        }
    }
    // The table is shared and outlives the fixture, so the patterns would otherwise show up in
    // later tests.
    ~VipPassTest() override { Keys::Texts.clear(); }

    // Puts "; " after every text, the last one too, so that a plan with an empty text still shows
    // and the string tells the number and order of the plans.
    template <class F> static std::string Each(const Core::Ref<VipPassViewModel>& screen, F text) {
        std::string all;
        for (const auto& plan : screen->SubscriptionPlans()) all += fmt::format("{}; ", text(*plan));
        return all;
    }
    static std::string Marks(const SubscriptionPlanViewModel& plan) {
        return (plan.IsOnSale() ? plan.SaleLabel() + " " : "") + plan.TagLabel();
    }

    // Initialised before the constructor's body runs, which is why the body can already fill its
    // products.
    Core::Ref<Client::Purchasing::TestStore> Store =
        Core::As<Client::Purchasing::TestStore>(Services.Resolve<Client::Purchasing::IStorePurchasing>());
};

TEST_F(VipPassTest, PlansCountInWholeMonths) {
    // The numbers fit months of 52 / 12 weeks cut to a whole: two months are 8.67, so 8, and three
    // are 13. Both 45 and 75 days come to two months, though sevenths would give 6 and 10 weeks.
    const std::pair<int, int> weeks[] = {{7, 1}, {30, 4}, {45, 8}, {75, 8}, {90, 13}, {180, 26}, {360, 52}};
    for (const auto& [days, count] : weeks) EXPECT_EQ(GetWeeksCount(days), count) << days;
}

TEST_F(VipPassTest, ThePlanThatHeHasIsMarked) {
    const auto screen = Open<VipPassViewModel>();
    EXPECT_EQ(Each(screen, [](const auto& plan) { return plan.PricePerWeekLabel(); }), "1.75; 1.15; 0.87; ");
    const auto states = [&] {
        return Each(screen, [](const auto& plan) {
            return plan.GoodStates() + (plan.IsThisVipPassPlanBought() ? "!" : "");
        });
    };
    EXPECT_EQ(states(), "YouNotHave-State; YouNotHave-State; YouNotHave-State; ");
    // Any plan counts as had once the Vip licence runs, but the exclamation mark needs the plan's
    // own licence, and ModSubscription2 belongs to the second one.
    Entry.Licences[LicenceFlags::Vip] = Entry.Licences[LicenceFlags::ModSubscription2] =
        Core::DateTime::MaxValue;
    Push();
    EXPECT_EQ(states(), "YouHave-State; YouHave-State!; YouHave-State; ");
}

TEST_F(VipPassTest, APlanMayBeCheaperAndPopular) {
    auto definitions = Tools::PackDefinitions::ReadDefinitions("content/definitions");
    const auto mark = [&](int id, int discount, GoodMarkerType marker) {
        definitions.GoodDefs[id]->DiscountPercents = discount;
        definitions.GoodDefs[id]->MarkerType = marker;
    };
    mark(80, 20, GoodMarkerType::Bestseller);
    // The marker by itself puts a plan on sale, so a discount of 0 still gives a label. The first
    // plan shows the other way: its discount gives the label and its marker the tag.
    mark(81, 0, GoodMarkerType::Discount);
    mark(82, 0, GoodMarkerType::None);
    // The definitions are moved away here, so all marks must be set before, and the screen must be
    // opened after, to see them.
    const Common::Definitions::TestDefinitions world(std::move(definitions));
    const auto screen = Open<VipPassViewModel>();
    EXPECT_EQ(Each(screen, Marks), "-20% GOOD_MARKER_BESTELLER; -0% ; ; ");
    ModelOf(screen).Dispose(); // before its definitions
}

TEST_F(VipPassTest, ARefusedPlanIsToldOnce) {
    const auto handler = Services.Create<ViewModels::ShopPurchasing::PurchaseHandler>();
    handler->Initialize();
    Open<VipPassViewModel>()->SubscriptionPlans()[1]->ClickHandler();
    EXPECT_EQ(Store->Asked, "vip_season");
    // Drops what the opening and the click have sent, so that the count below holds just the
    // events of the refusal.
    Events->All.clear();
    Store->Answer->OnError(std::make_exception_ptr(Core::Error(Core::ErrorKind::InvalidOperation, "no")));
    const auto isError = [](const auto& event) {
        return event.template As<Analytics::GameEventShopItemBuyError>();
    };
    EXPECT_EQ(std::ranges::count_if(Events->All, isError), 1);
}

TEST_F(VipPassTest, AnOfferStaysWhenItsScreenCannotBeOpened) {
    const auto offer = Open<VipPassOfferViewModel>();
    // While the name is in Broken the screen fails to open, and the offer must not have closed
    // itself beforehand. Once the name is gone, the same click puts the shop in the offer's place.
    Screens->Broken.insert("VipPassViewModel");
    offer->GoToShopClickHandler();
    EXPECT_EQ(Screens->Names(), "VipPassOfferViewModel ");
    Screens->Broken.clear();
    offer->GoToShopClickHandler();
    EXPECT_EQ(Screens->Names(), "VipPassViewModel ");
}

} // namespace Game::Client::Engine::UI
