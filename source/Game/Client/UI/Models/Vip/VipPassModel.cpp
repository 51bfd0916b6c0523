/*
 * Turns the subscription plans of the pass definition into numbered rows, in the order of the
 * definition.
 */
#include "Game/Client/UI/Models/Vip/VipPassModel.h"

namespace Game::Client::UI::Models::Vip {

MEMBERS(SubscriptionPlanModel);
MEMBERS(VipPassModel);

void VipPassModel::OnInitialize() {
    const auto def = _context->VipPassDef();
    // Without a definition the list stays empty.
    if (!def) return;
    const auto& plans = def->VipPassSubscriptionPlans;
    int number = 0;
    SubscriptionPlans.AddRange(plans, [&](SubscriptionPlanModel& model, const auto& plan) {
        model.SetPlan(*plan);
        model.SetSubscriptionNumber(++number);
        // The number is already raised here, so of three plans the one numbered 3 is the best
        // offer.
        model.SetIsBestOffer(number == static_cast<int>(plans.size()));
        model.Initialize();
    });
}

} // namespace Game::Client::UI::Models::Vip
