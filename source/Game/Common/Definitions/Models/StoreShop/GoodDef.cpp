#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"

#include "Core/Base/Ascii.h"

namespace Game::Common::Definitions::Models::StoreShop {

FIELDS(GoodDef, Id, Currency, CurrencyAmount, StuffId, Amount, IsOnSale, DiscountPercents, StoreProductId,
       MarkerType, MarkerParams, Size, GoodType, IsOneBuy, IsFree, ChampScore, Category, ForceUpOfferGroup);

std::string_view GetLocalisationKey(GoodMarkerType markerType) {
    switch (markerType) {
    case GoodMarkerType::Discount: return "GOOD_MARKER_DISCOUNT";
    case GoodMarkerType::Bestseller: return "GOOD_MARKER_BESTELLER";
    case GoodMarkerType::MostProfitable: return "GOOD_MARKER_MOST_PROFITABLE";
    case GoodMarkerType::NPercentLarger: return "GOOD_MARKER_NPERSENT_LARGER";
    case GoodMarkerType::TimeLimited: return "GOOD_MARKER_TIME_LIMITED";
    case GoodMarkerType::Benefit: return "GOOD_MARKER_BENEFIT";
    default: return "";
    }
}

bool GoodDef::MarkedStoreProduct(std::string_view storeProductId) const {
    const std::string_view own = StoreProductId;
    if (own.empty() || storeProductId.size() < own.size()) return false;
    return Core::SameIgnoringCase(storeProductId.substr(storeProductId.size() - own.size()), own);
}

} // namespace Game::Common::Definitions::Models::StoreShop
