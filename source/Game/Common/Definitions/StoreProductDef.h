#pragma once

#include "Game/Common/Definitions/Models/StoreShop/StorageDef.h"

#include <map>

namespace Game::Common::Definitions {

ENUM(StoreProductType, int, Consumable = 1, NonConsumable, Subscription);

/// What the platforms' stores sell, and how each of them calls it.
struct StoreProductDef {
    std::string ProductId;
    StoreProductType ProductType = StoreProductType::Consumable;
    std::map<Models::StoreShop::StorePlatformType, std::string> Ids; // where they aren't ProductId

    const std::string& GetSpecificStoreProductId(Models::StoreShop::StorePlatformType platformType) const {
        const auto found = Ids.find(platformType);
        return found != Ids.end() ? found->second : ProductId;
    }
};

} // namespace Game::Common::Definitions
