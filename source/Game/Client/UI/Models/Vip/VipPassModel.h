/*
 * Shows the offered subscription plans and starts the purchase of one. The pass model fills its
 * collection when it is initialized and empties it when it is disposed of. Each row finds its
 * price data and its purchase through the good id of its plan, so the plan has to be set before
 * either is used.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/App/IShareFeedbackManager.h"
#include "Game/Client/Contexts/MetaContexts.h"
#include "Game/Client/Purchasing/IPurchasingContext.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

namespace Game::Client::UI::Models::Vip {

using Common::Definitions::Models::StoreShop::VipPassSubscriptionPlan;

/// For how long the pass is bought, and for how much.
class SubscriptionPlanModel : public Core::Client::UI::ModelBase {
    CLASS(SubscriptionPlanModel, Core::Client::UI::ModelBase)
    PROPERTY(Plan, VipPassSubscriptionPlan);
    // Has to match the modifiers of the licences; 0 is left for a player without a subscription,
    // so no plan may bear it.
    PROPERTY(SubscriptionNumber, int) = 0; // from 1
    PROPERTY(IsBestOffer, bool) = false;
    COMPUTED(GoodDef, const Purchasing::GoodDef&) { return _purchasing->GetGoodById(Plan().GoodId); }
    COMPUTED(IsVipPassActive, bool) { return _vipPass->IsVipPassActive(); }
    // The licences tell only a number, not a good: modifier 2 means that the row numbered 2 was
    // bought. A changed order of plans would thus mark another row.
    COMPUTED(IsThisVipPassPlanBought, bool) {
        return _profile->Licences().GetSubscriptionModifier() == SubscriptionNumber();
    }

public:
    void BuySubscriptionRequest() { _purchasing->BuyGood(Plan().GoodId); }

private:
    Core::Dep<Purchasing::IPurchasingContext> _purchasing = Core::Service;
    Core::Dep<UserProfile::VipPassInfo> _vipPass = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

class VipPassModel : public Core::Client::UI::ModelBase {
    CLASS(VipPassModel, Core::Client::UI::ModelBase)
    COMPUTED(IsVipPassActive, bool) { return _vipPass->IsVipPassActive(); }
    COMPUTED(Name, std::string) { return _profile->Name(); }

public:
    Core::Client::UI::ModelCollection<SubscriptionPlanModel> SubscriptionPlans{*this};
    void ShareFeedback(App::FeedbackLincCode code) { _links->ShareFeedback(code); }

protected:
    void OnInitialize() override;
    void OnDispose() override { SubscriptionPlans.Clear(); }

private:
    Core::Dep<Contexts::IVipPassContext> _context = Core::Service;
    Core::Dep<UserProfile::VipPassInfo> _vipPass = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<App::IShareFeedbackManager> _links = Core::Service;
};

} // namespace Game::Client::UI::Models::Vip
