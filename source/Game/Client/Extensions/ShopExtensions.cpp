/*
 * Works out a good's price before its discount and the text for its sale marker, both from the
 * good's definition.
 */
#include "Game/Client/Extensions/ShopExtensions.h"

#include "Game/Client/UI/Extensions/FormatLocaleStringExtension.h"

namespace Game::Client::Extensions {

using Common::Definitions::Models::StoreShop::GoodDef;

std::optional<double> CalculateOldPrice(const GoodDef& good, double price) {
    // At 100 the division below would be by zero, and beyond it the result negative.
    if (good.DiscountPercents >= 100) return std::nullopt;
    // 75 after 25 percent off gives 75 * 100 / 75 = 100.
    return price * 100 / (100 - good.DiscountPercents);
}

std::string GetSaleLocalizationKey(const GoodDef& good) {
    using enum Common::Definitions::Models::StoreShop::GoodMarkerType;
    const auto key = GetLocalisationKey(good.MarkerType);
    if (good.MarkerType != Discount && good.MarkerType != NPercentLarger && good.MarkerType != Benefit)
        return std::string(key);
    // These three markers put their first parameter into the text, so without one there is no
    // text.
    if (good.MarkerParams.empty()) return "";
    return UI::Extensions::ToLocalizedFormatString(key, good.MarkerParams.front());
}

} // namespace Game::Client::Extensions
