/*
 * Derives what the title screen's offer shows from the model's current good, which may be absent:
 * price, old price, sale text, reward and timer. Prices come from the store through Price. The
 * offer can also open its window by itself, which IsPopupReady permits and Popup remembers.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/DebugTools/DevToolSettings.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/GoodPrice.h"
#include "Game/Client/Purchasing/IStorePurchasing.h"
#include "Game/Client/UI/Models/TitleScreen/TitleScreenOfferSubModel.h"

namespace Game::Client::UI::Models::ShopPurchasing {
// Declared ahead, so that OpenOffer can name its return type without including the model's header.
class ShopPurchasingModel;
}

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

using namespace Client::UI::Models::TitleScreen;
using Client::UI::Models::ShopPurchasing::ShopPurchasingModel;
using Core::Client::UI::ModelBase;
using Core::Client::UI::ViewModelBase;

class TitleScreenOfferSubViewModel : public ViewModelBase<TitleScreenOfferSubModel> {
    CLASS(TitleScreenOfferSubViewModel, ViewModelBase<TitleScreenOfferSubModel>)
    COMPUTED(IsOfferVisible, bool);
    COMPUTED(IsOnSale, bool) { return Model->IsOnSale(); }
    COMPUTED(IsLastChance, bool) { return Model->IsLastChance(); }
    // Without a refresh time a default DateTime stands in.
    COMPUTED(RefreshTime, Core::DateTime) { return Model->RefreshTime().value_or(Core::DateTime()); }
    COMPUTED(PriceValue, std::string) { return Price(100).Now; }
    // The icon percent is 83 here against 100 for the current price.
    COMPUTED(OldPriceValue, std::string) { return Price(83).Old; }
    COMPUTED(IsCheaper, bool) {
        // Only a discount above zero counts; 0 percent, or no good at all, gives false.
        return Model->CurrentGood() && Model->CurrentGood()->GoodDef->DiscountPercents > 0;
    }
    // The loader stays until the price is known. With no good the price is a default GoodPrice.
    COMPUTED(PriceOrLoaderState, std::string) { return Price(100).IsKnown ? "Price-State" : "Loading-State"; }
    COMPUTED(SaleLabel, std::string);
    COMPUTED(IsSaleLabelActive, bool) { return !SaleLabel().empty(); }
    COMPUTED(Reward, Core::Ref<Client::Stuff::StuffData>) { return Model->Reward(); }
    COMPUTED(RewardLabel, std::string);
    // The developer settings are an optional service, so they are tested before use.
    COMPUTED(ShowGoodId, bool) { return _developers && _developers->MetaSettings.ShowDebugInfo(); }
    COMPUTED(GoodId, std::string) {
        return Model->CurrentGood() ? std::to_string(Model->CurrentGood()->GoodDef->Id) : "NULL";
    }
    PROPERTY(Popup, Core::Ref<ModelBase>); // the window that it has opened by itself
    // Holding a Ref isn't enough: the window counts as shown only while it is initialized.
    COMPUTED(IsPopupShown, bool) { return Popup() && Popup()->IsInitialized(); }
    COMPUTED(IsPopupReady, bool) {
        // All four must hold: the model agrees, the offer is active, no window of its own is up,
        // and this view model is itself shown.
        return Model->IsReadyToShowPopup() && IsOfferVisible() && !IsPopupShown() && IsShown();
    }
    METHOD(OfferClickHandler) { OpenOffer(false); }

public:
    /// False when it can't be shown.
    bool ShowPopup();

private:
    Core::Ref<ShopPurchasingModel> OpenOffer(bool isAuto);
    /// Empty for what is paid with the game's currencies, and for what no store lists.
    ShopPurchasing::GoodPrice Price(int iconPercent) const {
        const auto& good = Model->CurrentGood();
        // The good is passed by reference and the store asked for its price on the spot; nothing
        // is kept here.
        return good ? ShopPurchasing::PriceOf(*good->GoodDef, *_store, iconPercent)
                    : ShopPurchasing::GoodPrice();
    }

    Core::Dep<Purchasing::IStorePurchasing> _store = Core::Service;
    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
    Core::Maybe<Client::DebugTools::DevToolSettings> _developers = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
