#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::BattleRewards {

struct BattleRewardsDef {
    RECORD(BattleRewardsDef);
    Core::List<int> BonusPercentByLeague = Core::New;
};

} // namespace Game::Common::Definitions::Models::BattleRewards
