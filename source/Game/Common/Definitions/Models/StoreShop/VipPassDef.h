#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::StoreShop {

struct VipPassSubscriptionPlan {
    RECORD(VipPassSubscriptionPlan);
    int GoodId = 0;
    int Days = 0;
};

struct VipPassDef {
    RECORD(VipPassDef);
    Core::List<Core::Box<VipPassSubscriptionPlan>> VipPassSubscriptionPlans;
    Core::Box<VipPassSubscriptionPlan> SingleOfferSubscriptionPlan;
    int AdsWatchCountForOffer = 0; // after so many videos the pass is offered
};

} // namespace Game::Common::Definitions::Models::StoreShop
