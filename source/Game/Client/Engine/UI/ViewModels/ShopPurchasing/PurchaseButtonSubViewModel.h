/*
 * Feeds a purchase button from its model: the price texts, the sale badge, the colour and the
 * click. The price is not stored but made anew by PriceOf at each evaluation, so the texts and
 * IsInteractable rest on the same rules. Without a good in the model the price is empty and
 * unknown, which leaves the button inactive.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/GoodPrice.h"
#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"

namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {

using Client::UI::Models::ShopPurchasing::PurchaseButtonSubModel;
using Core::Client::UI::ViewModelBase;

/// The template "common/pricebutton" shows it.
class PurchaseButtonSubViewModel : public ViewModelBase<PurchaseButtonSubModel> {
    CLASS(PurchaseButtonSubViewModel, ViewModelBase<PurchaseButtonSubModel>)
    COMPUTED(IsInteractable, bool) { return Price().IsKnown; } // until then it shows that it waits
    COMPUTED(NewPriceValue, std::string) { return Price().Now; }
    COMPUTED(OldPriceValue, std::string) { return Price().Old; }
    // The mark alone is not enough: a good marked as on sale with 0 percent does not count as one.
    COMPUTED(IsOnSale, bool) {
        return Model->Good() && Model->Good()->IsOnSale && Model->Good()->DiscountPercents > 0;
    }
    COMPUTED(SaleValue, std::string) {
        return fmt::format("-{}%", Model->Good() ? Model->Good()->DiscountPercents : 0);
    }
    // A price in ZidaDurudud overrides the colour that the button type would give.
    COMPUTED(ColorState, std::string) { return IsForGold() ? "Violet" : Core::NameOf(Model->ButtonType()); }
    METHOD(ClickHandler) { Model->PurchaseGood(); }

private:
    // Store products are ruled out first, as their price is in the store's money and Currency
    // plays no part in it.
    bool IsForGold() const {
        return Model->Good() && !Model->Good()->IsStoreProduct() &&
               Model->Good()->Currency == Client::Purchasing::ResourceType::ZidaDurudud;
    }
    GoodPrice Price() const { return Model->Good() ? PriceOf(*Model->Good(), *_store) : GoodPrice(); }

    Core::Dep<Client::Purchasing::IStorePurchasing> _store = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing
