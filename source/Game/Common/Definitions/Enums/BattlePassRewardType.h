/*
 * Tells battle pass rewards apart; the values match the battle pass members of SlotCode.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

ENUM(BattlePassRewardType, uint8_t, FreeReward, PaidReward, FinalReward);

} // namespace Game::Common::Definitions::Enums
