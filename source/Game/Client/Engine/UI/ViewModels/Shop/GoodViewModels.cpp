/*
 * Decides how a shop card looks and what a click on it does. The footer's colour, label and view
 * are worked out separately from the same facts: availability, being a gift, and the price. A
 * click either explains that the good is not available, takes a gift at once, or opens the
 * purchasing window. Offers split their things into one main reward and the rest.
 */
#include "Game/Client/Engine/UI/ViewModels/Shop/GoodViewModels.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/ShopPurchasingViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassViewModel.h"
#include "Game/Client/Extensions/ShopExtensions.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"

namespace Game::Client::Engine::UI::ViewModels::Shop {

MEMBERS(GoodViewModel);
MEMBERS(PackGoodViewModel);
MEMBERS(OffersGoodViewModel);
MEMBERS(VipPassShopViewModel);
MEMBERS(AdsRewardShopViewModel);

using Common::Definitions::Models::StoreShop::GoodCategory;

FooterStates GoodViewModel::FooterState() const {
    // Availability comes before the gift test, so a gift that is no longer available turns grey
    // and not green.
    if (!Model->IsAvailable()) return FooterStates::Grey;
    if (IsGift()) return FooterStates::Green;
    return Model->CurrentGood()->Currency == Purchasing::ResourceType::ZidaDurudud ? FooterStates::Pink
                                                                                   : FooterStates::Yellow;
}

std::string GoodViewModel::FooterLabel() const {
    // Tested before availability, so a VIP gift names its condition to a player without an active
    // pass even when it is unavailable.
    if (Model->CurrentGood()->IsVipDailyReward() && !_vipPass->IsVipPassActive())
        return Localize("ITEM_ONLY_FOR");
    if (!Model->IsAvailable()) return Localize("RECEIVED_LABEL");
    return IsGift() ? Localize("ITEM_FREE") : "";
}

FooterViews GoodViewModel::FooterView() const {
    // A label takes the place of the price, so gifts and unavailable goods never wait for the
    // store.
    if (!FooterLabel().empty()) return FooterViews::Text;
    const auto price = Price();
    if (!price.IsKnown) return FooterViews::Waiting;
    // Two prices need both a discount and an old price; a discount of 20 percent with an empty Old
    // shows a single text.
    return Model->CurrentGood()->DiscountPercents > 0 && !price.Old.empty() ? FooterViews::TwoPrices
                                                                            : FooterViews::Text;
}

std::string GoodViewModel::SaleLabel() const {
    const auto key = Extensions::GetSaleLocalizationKey(*Model->CurrentGood());
    return key.empty() ? "" : Client::UI::Extensions::LocalizeAndFormat(*_localizer, key);
}

bool GoodViewModel::IsHotSaleActive() const {
    const auto& good = *Model->CurrentGood();
    // Only characters and customizations get this badge; a discount in another category leaves it
    // off.
    return good.DiscountPercents > 0 &&
           (good.Category == GoodCategory::Character || good.Category == GoodCategory::Customization);
}

void GoodViewModel::ClickOnGood() {
    if (!Model->IsAvailable()) {
        Core::Client::Engine::UI::Extensions::InfoMessage(*_services->Resolve<Core::Client::UI::IUIManager>(),
                                                          "MESSAGE_SHOP_NOT_AVAILABLE");
        return;
    }
    // A gift is bought by its id without the purchasing window, as there is no price to confirm.
    if (IsGift()) return _purchasing->BuyGood(Model->CurrentGood()->Id);
    // If the window does not open, the click ends here and nothing is bought.
    if (const auto window = Open<ShopPurchasing::ShopPurchasingViewModel>())
        window->SetGood(*Model->CurrentGoodData(), false);
}

// The first thing is the main one; an offer without things gives null.
Core::Ref<Client::Stuff::StuffData> OffersGoodViewModel::MainReward() const {
    const auto things = ItemsOf(Model->CurrentStuff());
    return things.empty() ? nullptr : things.front();
}

// Leaves out whatever equals the main reward, so things A, B and C give B and C, and a single
// thing gives an empty list.
Core::List<Core::Ref<ShopPurchasing::GoodReward>> OffersGoodViewModel::SmallRewards() const {
    Core::List<Core::Ref<ShopPurchasing::GoodReward>> others = Core::New;
    for (const auto& thing : ItemsOf(Model->CurrentStuff()))
        if (thing != MainReward()) others.push_back(RewardOf(thing));
    return others;
}

void VipPassShopViewModel::ClickHandler() {
    Open<Vip::VipPassViewModel>();
}

// Without a reward it falls back to the theme of None type and None rareness, so the card has
// colours even when it is empty.
const ColorTheme& AdsRewardShopViewModel::Theme() const {
    const auto reward = Model->CurrentStuff();
    return reward ? _themes->GetTheme(reward->Type, reward->Rareness)
                  : _themes->GetTheme(Client::Stuff::ClientStuffType::None,
                                      Common::Definitions::Enums::RarenessCode::None);
}

} // namespace Game::Client::Engine::UI::ViewModels::Shop
