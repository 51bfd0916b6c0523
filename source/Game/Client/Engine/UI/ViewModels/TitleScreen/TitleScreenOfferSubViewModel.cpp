/*
 * Presents the current special offer on the title screen and opens its purchase window, either on
 * a click or by itself. Both ways go through OpenOffer, which hands over the good and whether the
 * window came by itself.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenOfferSubViewModel.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/ShopPurchasingViewModel.h"
#include "Game/Client/Extensions/ShopExtensions.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenOfferSubViewModel);

using ShopPurchasing::ShopPurchasingViewModel;

bool TitleScreenOfferSubViewModel::IsOfferVisible() const {
    const auto& good = Model->CurrentGood();
    // A good without an offer, or with one that isn't active, isn't shown.
    return good && good->Offer &&
           good->Offer->State == Common::Entities::SpecialOffer::SpecialOfferState::Active;
}

std::string TitleScreenOfferSubViewModel::SaleLabel() const {
    const auto& good = Model->CurrentGood();
    const auto key = good ? Extensions::GetSaleLocalizationKey(*good->GoodDef) : "";
    // No good and no sale text both end in an empty label, which hides the sale label in the
    // header.
    return key.empty() ? "" : Client::UI::Extensions::LocalizeAndFormat(*_localizer, key);
}

std::string TitleScreenOfferSubViewModel::RewardLabel() const {
    using Client::Stuff::ClientStuffType;
    const auto reward = Reward();
    if (!reward) return "";
    // An amount above one is the whole label: 50 reads as 50. Single items are named by their text
    // instead.
    if (reward->Amount > 1) return std::to_string(reward->Amount);
    switch (reward->Type) {
    case ClientStuffType::InventoryPedestal:
    case ClientStuffType::InventoryGrave:
    case ClientStuffType::InventorySkin:
    case ClientStuffType::Character:
        // These types share one text per type, so a single Character uses OFFER_NEW_ITEM_CHARACTER
        // and not its own name.
        return Localize("OFFER_NEW_ITEM_" + Core::ToUpper(Core::NameOf(reward->Type)));
    default: return Localize(reward->LabelLocalizationKey);
    }
}

Core::Ref<ShopPurchasingModel> TitleScreenOfferSubViewModel::OpenOffer(bool isAuto) {
    auto window = Open<ShopPurchasingViewModel>();
    // The good may be gone by now, so it is tested again before it is dereferenced.
    if (window && Model->CurrentGood()) window->SetGood(*Model->CurrentGood(), isAuto);
    return window;
}

bool TitleScreenOfferSubViewModel::ShowPopup() {
    // Checked here as well, so a caller can't open a second window over one that is still shown.
    if (!IsPopupReady()) return false;
    SetPopup(OpenOffer(true));
    return IsPopupShown();
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
