/*
 * Works out the sale, tag and price texts of a subscription plan. They come from the plan's good
 * definition, and for goods sold through the store also from the store's product. The weekly price
 * divides by the weeks that GetWeeksCount makes of the plan's days.
 */
#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassViewModel.h"

#include "Core/Base/Error.h"
#include "Game/Client/Extensions/ShopExtensions.h"
#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"
#include "Game/Client/UI/Extensions/PriceTexts.h"

namespace Game::Client::Engine::UI::ViewModels::Vip {

MEMBERS(SubscriptionPlanViewModel);
MEMBERS(VipPassViewModel);

using Client::UI::Extensions::LocalizeAndFormat;
using Common::Definitions::Models::StoreShop::GoodMarkerType;

int GetWeeksCount(int days) {
    constexpr double DaysOfMonth = 365 / 12.0;
    // 90 days are 3 months, 91.25 days, so 13 weeks; 7 days round to 0 months, and the lower bound
    // makes that 1, which also keeps the callers' divisions from a zero.
    const double months = std::nearbyint(days / 30.0); // halves to the even one
    return std::max(static_cast<int>(months * DaysOfMonth / 7), 1);
}

bool SubscriptionPlanViewModel::IsOnSale() const {
    const auto& good = Model->GoodDef();
    return good.DiscountPercents > 0 || good.MarkerType == GoodMarkerType::Discount;
}

std::string SubscriptionPlanViewModel::SaleLabel() const {
    return Core::Format(Localize("GOOD_MARKER_DISCOUNT"), Model->GoodDef().DiscountPercents);
}

std::string SubscriptionPlanViewModel::TagLabel() const {
    const auto& good = Model->GoodDef();
    // Relies on the order of the enum: a marker placed before Discount gets no tag either.
    if (good.MarkerType <= GoodMarkerType::Discount) return "";
    return LocalizeAndFormat(*_localizer, Extensions::GetSaleLocalizationKey(good));
}

std::string SubscriptionPlanViewModel::PricePerWeekLabel() const {
    const auto& good = Model->GoodDef();
    const int weeks = GetWeeksCount(Model->Plan().Days);
    if (!good.IsStoreProduct())
        return Core::Format(Localize("GOOD_PRICE_PER_WEEK"), good.CurrencyAmount / weeks);
    const auto product = _store->GetProduct(good.StoreProductId);
    // Without a product there is no price to divide, so the label stays empty.
    return product ? Core::Format(Localize("GOOD_PRICE_PER_WEEK"),
                                  Client::UI::Extensions::PriceText(product->Price() / weeks))
                   : "";
}

} // namespace Game::Client::Engine::UI::ViewModels::Vip
