#include "Game/Common/Definitions/Models/BattlePass/BattlePassDto.h"

namespace Game::Common::Definitions::Models::BattlePass {

FIELDS(BattlePassTier, Id, BattlePoints, FreeReward, PaidReward, IsMainReward);
FIELDS(BattlePassFinalTier, BattlePoints, Reward);
FIELDS(BattlePassTierGoodInterval, From, To, GoodId);
FIELDS(BattlePassSeasonDef, Id, StartedAt, Tiers, PremiumGoodId, PremiumPlusTiersGoodId, FinalTier);
FIELDS(BattlePassDto, Seasons, TierGoods);

} // namespace Game::Common::Definitions::Models::BattlePass
