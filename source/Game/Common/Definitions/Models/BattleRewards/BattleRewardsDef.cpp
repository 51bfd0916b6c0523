/*
 * Finds the bonus percent of a league, held within the ends of the list.
 */
#include "Game/Common/Definitions/Models/BattleRewards/BattleRewardsDef.h"

namespace Game::Common::Definitions::Models::BattleRewards {

FIELDS(BattleRewardsDef, BonusPercentByLeague);

int BattleRewardsDef::BonusPercentOf(int league) const {
    // Has to come before the clamp, whose upper bound would be -1 here, below the lower one, which
    // is undefined.
    if (BonusPercentByLeague.empty()) return 0;
    // With 3 entries, league 7 reads index 2 and league -1 reads index 0.
    return BonusPercentByLeague[std::clamp(league, 0,
                                           static_cast<int>(std::ssize(BonusPercentByLeague)) - 1)];
}

} // namespace Game::Common::Definitions::Models::BattleRewards
