/*
 * Models for a screen that sells the VIP pass by subscription. VipPassModel builds a
 * SubscriptionPlanModel for each plan in its definition, and each of these buys its own good
 * through the purchasing context. Whether the pass is active is read from the shared VipPassInfo,
 * so the screen and its plans agree on it.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/App/IShareFeedbackManager.h"
#include "Game/Client/Contexts/MetaContexts.h"
#include "Game/Client/Purchasing/IPurchasingContext.h"
#include "Game/Client/UserProfile/VipPassInfo.h"

namespace Game::Client::UI::Models::Shop {

using Common::Definitions::Models::StoreShop::VipPassSubscriptionPlan;

/// For how long the pass is bought, and for how much.
class SubscriptionPlanModel : public Core::Client::UI::ModelBase {
    CLASS(SubscriptionPlanModel, Core::Client::UI::ModelBase)
    PROPERTY(Plan, VipPassSubscriptionPlan);
    PROPERTY(SubscriptionNumber, int) = 0; // from 1
    PROPERTY(IsBestOffer, bool) = false;
    // Looked up through the plan's GoodId, so the plan must be set before this is read.
    COMPUTED(GoodDef, const Purchasing::GoodDef&) { return _purchasing->GetGoodById(Plan().GoodId); }
    COMPUTED(IsVipPassActive, bool) { return _vipPass->IsVipPassActive(); }
    // The licence holds the number of a plan, not the id of a good. The order of the plans in the
    // definition therefore has to agree with these numbers: a modifier of 2 marks the second plan
    // as bought.
    COMPUTED(IsThisVipPassPlanBought, bool) {
        return _profile->Licences().GetSubscriptionModifier() == SubscriptionNumber();
    }

public:
    SubscriptionPlanModel(Core::Dep<Purchasing::IPurchasingContext> purchasing, Core::Dep<UserProfile::VipPassInfo> vipPass,
                          Core::Dep<UserProfile::UserProfileController> profile)
        : _purchasing(std::move(purchasing))
        , _vipPass(std::move(vipPass))
        , _profile(std::move(profile)) {}

    // Only starts the purchase. Nothing here waits for the result; the computed properties read it
    // from the profile and the pass.
    void BuySubscriptionRequest() { _purchasing->BuyGood(Plan().GoodId); }

private:
    Core::Dep<Purchasing::IPurchasingContext> _purchasing;
    Core::Dep<UserProfile::VipPassInfo> _vipPass;
    Core::Dep<UserProfile::UserProfileController> _profile;
};

class VipPassModel : public Core::Client::UI::ModelBase {
    CLASS(VipPassModel, Core::Client::UI::ModelBase)
    COMPUTED(IsVipPassActive, bool) { return _vipPass->IsVipPassActive(); }
    COMPUTED(Name, std::string) { return _profile->Name(); }

public:
    VipPassModel(Core::Dep<Contexts::IVipPassContext> context, Core::Dep<UserProfile::VipPassInfo> vipPass,
                 Core::Dep<UserProfile::UserProfileController> profile, Core::Dep<App::IShareFeedbackManager> links)
        : _context(std::move(context))
        , _vipPass(std::move(vipPass))
        , _profile(std::move(profile))
        , _links(std::move(links)) {}

    // Filled in OnInitialize and emptied in OnDispose, so the plan models don't outlast the
    // screen's use of them.
    Core::Client::UI::ModelCollection<SubscriptionPlanModel> SubscriptionPlans{*this};
    void ShareFeedback(App::FeedbackLincCode code) { _links->ShareFeedback(code); }

protected:
    void OnInitialize() override;
    void OnDispose() override { SubscriptionPlans.Clear(); }

private:
    Core::Dep<Contexts::IVipPassContext> _context;
    Core::Dep<UserProfile::VipPassInfo> _vipPass;
    Core::Dep<UserProfile::UserProfileController> _profile;
    Core::Dep<App::IShareFeedbackManager> _links;
};

} // namespace Game::Client::UI::Models::Shop
