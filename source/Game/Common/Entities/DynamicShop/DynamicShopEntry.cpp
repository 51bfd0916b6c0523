/*
 * Registers the fields of a player's own, expiring shop offer.
 */
#include "Game/Common/Entities/DynamicShop/DynamicShopEntry.h"

namespace Game::Common::Entities::DynamicShop {

FIELDS(DynamicShopEntry, ExpireTime, GoodIds, ShownGoodIds);

} // namespace Game::Common::Entities::DynamicShop
