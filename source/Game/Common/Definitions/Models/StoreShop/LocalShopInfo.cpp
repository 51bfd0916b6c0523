/*
 * Lists the fields of a local price list and of the priced goods in it.
 */
#include "Game/Common/Definitions/Models/StoreShop/LocalShopInfo.h"

namespace Game::Common::Definitions::Models::StoreShop {

FIELDS(LocalGood, GoodId, PriceAmountMillis);
FIELDS(LocalShopInfo, ShopType, CurrencyCode, CurrencySymbol, Goods);

} // namespace Game::Common::Definitions::Models::StoreShop
