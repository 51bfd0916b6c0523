/*
 * Feeds the VIP pass page and the subscription plans listed on it. The page model supplies the
 * plans, and each becomes a SubscriptionPlanViewModel that reads its good, asks the store for the
 * price and passes a click back to its model as a purchase request. The page itself keeps only
 * which of two info panels is showing; closing it disposes the model.
 */
#pragma once

#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/ShopPurchasing/GoodPrice.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Vip/VipPassModel.h"

namespace Game::Client::Engine::UI::ViewModels::Vip {

using Client::UI::Models::Vip::SubscriptionPlanModel;
using Client::UI::Models::Vip::VipPassModel;
using Core::Client::UI::ViewModelBase;

/// Whole months count, and the shortest plan is a week.
int GetWeeksCount(int days);

class SubscriptionPlanViewModel : public ViewModelBase<SubscriptionPlanModel> {
    CLASS(SubscriptionPlanViewModel, ViewModelBase<SubscriptionPlanModel>)
    COMPUTED(MonthCountLabel, int) { return Model->Plan().Days / 30; }
    COMPUTED(MonthTextLabel, std::string) {
        // The text key ends in the plan's SubscriptionNumber, not in its months, so every number
        // in use needs a localized text of its own.
        return Localize(fmt::format("VIP_GOOD_SUBSCRIPTION_DURATION_{}", Model->SubscriptionNumber()));
    }
    COMPUTED(IsGoodHighlighted, bool) { return Model->IsBestOffer(); }
    COMPUTED(IsOnSale, bool);
    COMPUTED(SaleLabel, std::string);
    COMPUTED(TagLabel, std::string); // empty without a marker, and for a discount, which is seen already
    COMPUTED(NewPriceValue, std::string) { return Price().Now; }
    /// Empty when it was no higher.
    COMPUTED(OldPriceValue, std::string) { return Model->GoodDef().DiscountPercents > 0 ? Price().Old : ""; }
    COMPUTED(PricePerWeekLabel, std::string);
    // A plan can be pressed only when PriceOf reports a known price.
    COMPUTED(IsInteractable, bool) { return Price().IsKnown; }
    // Follows the pass as a whole, while IsThisVipPassPlanBought asks about this one plan, so the
    // two are separate questions to the model.
    COMPUTED(GoodStates, std::string) {
        return Model->IsVipPassActive() ? "YouHave-State" : "YouNotHave-State";
    }
    COMPUTED(IsThisVipPassPlanBought, bool) { return Model->IsThisVipPassPlanBought(); }
    METHOD(ClickHandler) { Model->BuySubscriptionRequest(); }

private:
    // Nothing is kept here: each label that needs a price calls PriceOf again with the current
    // good and store.
    ShopPurchasing::GoodPrice Price() const { return ShopPurchasing::PriceOf(Model->GoodDef(), *_store); }

    Core::Dep<Client::Purchasing::IStorePurchasing> _store = Core::Service;
    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
};

/// What the pass brings, and for how long it can be had.
class VipPassViewModel : public ViewModelBase<VipPassModel>, public App::IBackButton {
    CLASS(VipPassViewModel, ViewModelBase<VipPassModel>,
          Core::Client::UI::Screen<"prefabs_screens_vippassscreen">)
    PROPERTY(InfoStates, std::string) = "BaseInfo-State";
    COMPUTED(Name, std::string) { return Model->Name(); }
    COMPUTED(VipNameThemeId, int) { return 8201; }
    COMPUTED(IsVipPassActive, bool) { return Model->IsVipPassActive(); }
    PROPERTY(SubscriptionPlans, Core::Client::UI::ViewModelCollection<SubscriptionPlanViewModel,
                                                                      &VipPassModel::SubscriptionPlans>);
    METHOD(InfoClickHandler) {
        // Switches between two states; whatever isn't BaseInfo-State goes back to it. These
        // strings must match the initial value of InfoStates, or the first click would not open
        // the extra info.
        SetInfoStates(InfoStates() == "BaseInfo-State" ? "ExtraInfo-State" : "BaseInfo-State");
    }
    METHOD(PrivacyPolicyClickHandler) { Model->ShareFeedback(Client::App::FeedbackLincCode::PrivacyPolicy); }
    METHOD(TermsOfUseClickHandler) { Model->ShareFeedback(Client::App::FeedbackLincCode::TermsOfUse); }
    METHOD(CloseClickHandler) override { Model->SafeDispose(); }

protected:
    void OnInitialize() override { App::SubscribeNativeBackButton(*this, *_nativeButtons); }

private:
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Vip
