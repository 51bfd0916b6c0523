#pragma once

#include "Game/Common/Definitions/Models/Defs.h"

namespace Game::Common::Definitions::Derived {

/// The goods that sell currency, each list by ascending amount.
struct CurrencyModel {
    using GoodDef = Models::StoreShop::GoodDef;
    using Goods = std::vector<Core::Ptr<const GoodDef>>;

    CurrencyModel(const Models::StoreShop::CurrencyDef& currencyDef, const Models::Defs<GoodDef>& goodDefs);

    Goods SoftCurrencyGameStoreGoodDefs;
    Goods SoftCurrencyExternalStoreGoodDefs;
    Goods HardCurrencyExternalStoreGoodDefs;
};

} // namespace Game::Common::Definitions::Derived
