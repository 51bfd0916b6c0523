/*
 * Resolves three lists of good ids into the goods themselves and sorts each list by amount. All of
 * it happens once, at construction, through one shared helper, so the three lists follow the same
 * rules.
 */
#include "Game/Common/Definitions/Derived/CurrencyModel.h"

#include "Game/Common/Definitions/Models/StoreShop/GoodDef.h"
#include "Game/Common/Definitions/Models/StoreShop/StorageDef.h"

namespace Game::Common::Definitions::Derived {

namespace {

CurrencyModel::Goods ByAmount(const Core::List<int>& goodIds,
                              const Models::Defs<Models::StoreShop::GoodDef>& goodDefs) {
    CurrencyModel::Goods goods;
    for (const int id : goodIds) goods.push_back(&goodDefs.At(id));
    // Goods with equal amounts keep the order of their ids in the definition: amounts 500, 100,
    // 500 become 100, then the first 500, then the second.
    std::ranges::stable_sort(goods, {}, [](const auto& good) { return good->Amount; });
    return goods;
}

} // namespace

CurrencyModel::CurrencyModel(const Models::StoreShop::CurrencyDef& currencyDef,
                             const Models::Defs<GoodDef>& goodDefs)
    : SoftCurrencyGameStoreGoodDefs(ByAmount(currencyDef.SoftCurrencyGameStoreGoodIds, goodDefs))
    , SoftCurrencyExternalStoreGoodDefs(ByAmount(currencyDef.SoftCurrencyExternalStoreGoodIds, goodDefs))
    , HardCurrencyExternalStoreGoodDefs(ByAmount(currencyDef.HardCurrencyExternalStoreGoodIds, goodDefs)) {}

} // namespace Game::Common::Definitions::Derived
