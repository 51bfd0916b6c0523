#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::StoreShop {

ENUM(StorePlatformType, int, Unknown, GooglePlay, AppleStore);
ENUM(StoreGroupType, uint8_t, Undefined, Offers, DailyReward, Chests, SoftCurrency, HardCurrency, Skins,
     MurbleMultipliers, BpMultipliers, Championships, VipDailyReward, SuperLeague, HighScores);

/// How the goods are sold.
struct StorageDef {
    RECORD(StorageDef);
    /// Stands before a good's product id in that store.
    Core::SortedMap<StorePlatformType, Core::Text> PrefixStoreProduct;
    /// Ids that don't follow from the prefix, by product id.
    Core::SortedMap<Core::Text, Core::Map<StorePlatformType, Core::Text>> OverrideProduct;
    /// Ids of the goods in each part of the shop.
    Core::SortedMap<StoreGroupType, Core::List<int>> ShopGroup;
};

/// Ids of the goods that sell currency.
struct CurrencyDef {
    RECORD(CurrencyDef);
    Core::List<int> SoftCurrencyGameStoreGoodIds;
    Core::List<int> SoftCurrencyExternalStoreGoodIds;
    Core::List<int> HardCurrencyExternalStoreGoodIds;
};

} // namespace Game::Common::Definitions::Models::StoreShop
