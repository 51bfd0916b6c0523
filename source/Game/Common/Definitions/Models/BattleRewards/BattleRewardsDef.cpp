#include "Game/Common/Definitions/Models/BattleRewards/BattleRewardsDef.h"

namespace Game::Common::Definitions::Models::BattleRewards {

FIELDS(BattleRewardsDef, BonusPercentByLeague);

} // namespace Game::Common::Definitions::Models::BattleRewards
