#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::BattleRewards {

struct BattleRewardsDef {
    RECORD(BattleRewardsDef);
    Core::List<int> BonusPercentByLeague = Core::New;

    /// Leagues count from 0 on here. One beyond the list has the bonus of the nearest in it.
    int BonusPercentOf(int league) const;
};

} // namespace Game::Common::Definitions::Models::BattleRewards
