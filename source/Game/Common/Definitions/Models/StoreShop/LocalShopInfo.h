#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::StoreShop {

ENUM(LocalShopType, int, None, Rbks);

struct LocalGood {
    RECORD(LocalGood);

    int GoodId = 0;
    int PriceAmountMillis = 0; // thousandths of the currency unit
};

/// The prices of goods in the currency of the player's country.
struct LocalShopInfo {
    RECORD(LocalShopInfo);

    LocalShopType ShopType = LocalShopType::None;
    Core::Text CurrencyCode;
    Core::Text CurrencySymbol;
    Core::List<Core::Box<LocalGood>> Goods;
};

} // namespace Game::Common::Definitions::Models::StoreShop
