#pragma once

#include "Game/Client/Purchasing/IStorePurchasing.h"
#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"

namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing {

/// What a good costs, as texts with markup. Whoever asks hears when a store has told its price.
struct GoodPrice {
    std::string Now, Old; // the old one is empty when the discount is the whole price
    bool IsKnown = false; // a store may have to tell it first
};

/// `iconPercent`: how large the sign of the currency is beside the number.
GoodPrice PriceOf(const Common::Definitions::Models::StoreShop::GoodDef& good,
                  Client::Purchasing::IStorePurchasing& store, int iconPercent = 130);

} // namespace Game::Client::Engine::UI::ViewModels::ShopPurchasing
