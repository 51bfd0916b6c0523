/*
 * Keeps the free and the paid reward of a tier apart, as either can be received without the other.
 */
#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Entities::BattlePass {

struct BattlePassTierEntry {
    RECORD(BattlePassTierEntry);

    bool IsFreeRewardReceived = false;
    bool IsPaidRewardReceived = false;
};

} // namespace Game::Common::Entities::BattlePass
