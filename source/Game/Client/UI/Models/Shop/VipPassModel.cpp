/*
 * Fills the list of subscription plans once, with one model for each plan in the order of the
 * definition.
 */
#include "Game/Client/UI/Models/Shop/VipPassModel.h"

namespace Game::Client::UI::Models::Shop {

MEMBERS(SubscriptionPlanModel);
MEMBERS(VipPassModel);

void VipPassModel::OnInitialize() {
    const auto& plans = _context->VipPassDef()->VipPassSubscriptionPlans;
    int number = 0;
    SubscriptionPlans.AddRange(plans, [&](SubscriptionPlanModel& model, const auto& plan) {
        model.SetPlan(*plan);
        model.SetSubscriptionNumber(++number);
        // With three plans the numbers are 1, 2 and 3, and the last is the best offer.
        model.SetIsBestOffer(number == static_cast<int>(plans.size()));
        model.Initialize();
    });
}

} // namespace Game::Client::UI::Models::Shop
