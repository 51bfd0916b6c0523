/*
 * Declares the handler that turns purchase events into windows, and the window that it opens when
 * the currency does not suffice. The handler works between Initialize and Dispose, with its
 * subscriptions held in one container. The window computes its texts from its model, where the
 * presence of a purchase button decides between two messages.
 */
#pragma once

#include "Core/Base/Ascii.h"
#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/PurchaseButtonSubViewModel.h"
#include "Game/Client/Stuff/StuffData.h"
#include "Game/Client/UI/Models/ShopPurchasing/NotEnoughCurrencyModel.h"

namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {

using Client::UI::Models::ShopPurchasing::NotEnoughCurrencyModel;
using Core::Client::UI::Screen;

/// Shows what becomes of each purchase in the hub, wherever it was begun.
class PurchaseHandler final : public Core::IDisposable {
public:
    // No event is handled before this call. Calling it again replaces the subscriptions.
    void Initialize();
    // Clears the container and does not dispose it, so that Initialize can fill it again.
    void Dispose() override { _subscriptions.Clear(); }

private:
    // Takes failed results too, not just those that bring a bundle.
    void Show(const Client::Purchasing::PurchaseResult& result);

    Core::Dep<Client::Purchasing::IPurchasingContext> _purchasing = Core::Service;
    Core::Dep<Core::Client::UI::IUIManager> _uiManager = Core::Service;
    Core::Rx::CompositeDisposable _subscriptions;
};

class NotEnoughCurrencyViewModel : public ViewModelBase<NotEnoughCurrencyModel> {
    CLASS(NotEnoughCurrencyViewModel, ViewModelBase<NotEnoughCurrencyModel>,
          Screen<"prefabs_screens_notenoughcurrencyscreen">)
    COMPUTED(Currency, Client::Purchasing::ResourceType) { return Model->Currency(); }
    // The key is made from the enumerator's name: ZidaDurudud asks for NOT_ENOUGH_ZIDADURUDUD. A
    // currency that can run short needs a text under such a key.
    COMPUTED(HeaderLabel, std::string) {
        return Localize(Core::Format("NOT_ENOUGH_{0}", Core::ToUpper(Core::NameOf(Currency()))));
    }
    // Without a purchase button the championship text is taken. Both texts are given the same
    // amount.
    COMPUTED(DetailsLabel, std::string) {
        return Core::Format(
            Localize(Model->PurchaseButton() ? "NOT_ENOUGH_PRICE" : "NOT_ENOUGH_CHAMPIONSHIP"),
            Model->ResourceAmount());
    }
    COMPUTED(Pack, Core::Ref<Client::Stuff::StuffData>) { return Model->CurrencyStuffData(); }
    PROPERTY(PurchaseButton, Core::Client::UI::SubViewModel<PurchaseButtonSubViewModel,
                                                            &NotEnoughCurrencyModel::PurchaseButton>);
    METHOD(OpenChampionshipButtonClickHandler);
    METHOD(CloseClickHandler);

protected:
    void OnInitialize() override;

private:
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing
