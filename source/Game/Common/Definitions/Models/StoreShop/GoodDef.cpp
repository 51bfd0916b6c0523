/*
 * Lists the fields of a good and answers what takes more than its own simple fields: the text key
 * of its marker, whether a store's product id means this good, and whether what it gives belongs
 * to the super league. The last needs the loaded definitions.
 */
#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"

#include "Core/Base/Ascii.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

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
    // An empty id would be the ending of any text, so goods without a store product are turned
    // away first. The length check keeps the subtraction below from wrapping round.
    if (own.empty() || storeProductId.size() < own.size()) return false;
    // Only the ending counts, in any letter case: "gems_10" matches "com.shop.Gems_10".
    return Core::SameIgnoringCase(storeProductId.substr(storeProductId.size() - own.size()), own);
}

// Goes from the good to its stuff, whose type decides in which table EntityId is looked up.
// Unknown stuff gives false.
bool GoodDef::IsSuperLeague() const {
    const auto& definitions = BaseDataFacade::Instance();
    const auto stuff = definitions.StuffDefs().Get(StuffId);
    if (!stuff) return false;
    Core::Ptr<const Inventory::BaseInventoryItemDef> item;
    if (stuff->TypeId == Enums::StuffTypeCode::Inventory)
        item = definitions.InventoryModel().InventoryItems().Get(stuff->EntityId);
    else if (stuff->TypeId == Enums::StuffTypeCode::Character)
        item = definitions.CharacterDefs().Get(stuff->EntityId);
    // The item stays null for other stuff types and for ids that aren't in the table.
    return item && item->IsSuperLeague;
}

} // namespace Game::Common::Definitions::Models::StoreShop
