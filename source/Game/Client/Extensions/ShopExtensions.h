#pragma once

#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"

#include <optional>

namespace Game::Client::Extensions {

/// What a price was before the good's discount. Nothing when the discount is the whole price.
std::optional<double> CalculateOldPrice(const Common::Definitions::Models::StoreShop::GoodDef& good,
                                        double price);
inline std::optional<double> CalculateOldPrice(const Common::Definitions::Models::StoreShop::GoodDef& good) {
    return CalculateOldPrice(good, good.CurrencyAmount);
}

/// The text on the good's sale marker, for LocalizeAndFormat; empty when it has none.
std::string GetSaleLocalizationKey(const Common::Definitions::Models::StoreShop::GoodDef& good);

} // namespace Game::Client::Extensions
