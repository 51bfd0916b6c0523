/*
 * Holds the goods offered to a player until ExpireTime, and separately those that have been shown.
 */
#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Entities::DynamicShop {

struct DynamicShopEntry {
    RECORD(DynamicShopEntry);

    Core::DateTime ExpireTime;
    Core::List<int> GoodIds = Core::New;
    Core::List<int> ShownGoodIds = Core::New;
};

} // namespace Game::Common::Entities::DynamicShop
