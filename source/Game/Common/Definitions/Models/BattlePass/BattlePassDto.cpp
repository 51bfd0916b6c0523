/*
 * Lists the record fields of the battle pass and answers questions about a season. A season stores
 * only its start and the ids of its goods, so its end and the goods themselves come from
 * BaseDataFacade, which has to hold the definitions before these methods are called.
 */
#include "Game/Common/Definitions/Models/BattlePass/BattlePassDto.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BattlePassDataModel.h"
#include "Game/Common/Definitions/ShopSharedModel.h"

namespace Game::Common::Definitions::Models::BattlePass {

FIELDS(BattlePassTier, Id, BattlePoints, FreeReward, PaidReward, IsMainReward);
FIELDS(BattlePassFinalTier, BattlePoints, Reward);
FIELDS(BattlePassTierGoodInterval, From, To, GoodId);
FIELDS(BattlePassSeasonDef, Id, StartedAt, Tiers, PremiumGoodId, PremiumPlusTiersGoodId, FinalTier);
FIELDS(BattlePassDto, Seasons, TierGoods);

Core::DateTime BattlePassSeasonDef::EndsAt() const {
    return BaseDataFacade::Instance().BattlePassDataModel().EndOf(*this);
}

// Touching ends count: a season that ends exactly at start still intersects. The test expects
// start not to be after end.
bool BattlePassSeasonDef::IntersectsInterval(Core::DateTime start, Core::DateTime end) const {
    return StartedAt <= end && EndsAt() >= start;
}

// Builds a new map at each call, so keep the result when looking up several tiers. Of two tiers
// with one id the later wins.
std::map<int, Core::Ptr<const BattlePassTier>> BattlePassSeasonDef::TiersByIds() const {
    std::map<int, Core::Ptr<const BattlePassTier>> tiers;
    for (const auto& tier : Tiers) tiers[tier->Id] = tier.Get();
    return tiers;
}

const StoreShop::GoodDef& BattlePassSeasonDef::PremiumGood() const {
    return BaseDataFacade::Instance().Shop().Goods().At(PremiumGoodId);
}

const StoreShop::GoodDef& BattlePassSeasonDef::PremiumPlusTiersGood() const {
    return BaseDataFacade::Instance().Shop().Goods().At(PremiumPlusTiersGoodId);
}

} // namespace Game::Common::Definitions::Models::BattlePass
