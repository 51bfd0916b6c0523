/*
 * Lists the fields that map goods to store product ids, shop parts and the currencies they sell.
 */
#include "Game/Common/Definitions/Models/StoreShop/StorageDef.h"

namespace Game::Common::Definitions::Models::StoreShop {

FIELDS(StorageDef, PrefixStoreProduct, OverrideProduct, ShopGroup);
FIELDS(CurrencyDef, SoftCurrencyGameStoreGoodIds, SoftCurrencyExternalStoreGoodIds,
       HardCurrencyExternalStoreGoodIds);

} // namespace Game::Common::Definitions::Models::StoreShop
