/*
 * Works out the price-per-week text of a subscription plan by dividing its price, from the store
 * or in currency, by the whole weeks in its days.
 */
#include "Game/Client/Engine/UI/ViewModels/Shop/VipPassViewModel.h"

#include "Core/Base/Error.h"

namespace Game::Client::Engine::UI::ViewModels::Shop {

MEMBERS(SubscriptionPlanViewModel);
MEMBERS(VipPassViewModel);

int GetWeeksCount(int days) {
    constexpr double DaysOfMonth = 365 / 12.0;
    const double months = std::nearbyint(days / 30.0); // halves to the even one
    // Cut to whole weeks: 30 days make 1 month and 4 weeks, 365 days make 12 months and 52 weeks.
    // 7 days round to 0 months, so the lower bound of 1 keeps the caller from dividing by zero.
    return std::max(static_cast<int>(months * DaysOfMonth / 7), 1);
}

std::string SubscriptionPlanViewModel::PricePerWeekLabel() const {
    const auto& good = Model->GoodDef();
    const int weeks = GetWeeksCount(Model->Plan().Days);
    const auto product = good.IsStoreProduct() ? _store->GetProduct(good.StoreProductId) : nullptr;
    if (product) return Core::Format(Localize("GOOD_PRICE_PER_WEEK"), fmt::format("{:.2f}", product->Price() / weeks));
    // While the store gives no product the text stays empty.
    return good.IsStoreProduct() ? "" : Core::Format(Localize("GOOD_PRICE_PER_WEEK"), good.CurrencyAmount / weeks);
}

} // namespace Game::Client::Engine::UI::ViewModels::Shop
