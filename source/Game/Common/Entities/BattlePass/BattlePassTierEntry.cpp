/*
 * Registers the two marks that record which rewards of a tier were received.
 */
#include "Game/Common/Entities/BattlePass/BattlePassTierEntry.h"

namespace Game::Common::Entities::BattlePass {

FIELDS(BattlePassTierEntry, IsFreeRewardReceived, IsPaidRewardReceived);

} // namespace Game::Common::Entities::BattlePass
