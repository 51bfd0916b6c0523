/*
 * Lists the fields of the VIP pass, its subscription plans and the single plan for offers.
 */
#include "Game/Common/Definitions/Models/StoreShop/VipPassDef.h"

namespace Game::Common::Definitions::Models::StoreShop {

FIELDS(VipPassSubscriptionPlan, GoodId, Days);
FIELDS(VipPassDef, VipPassSubscriptionPlans, SingleOfferSubscriptionPlan, AdsWatchCountForOffer);

} // namespace Game::Common::Definitions::Models::StoreShop
