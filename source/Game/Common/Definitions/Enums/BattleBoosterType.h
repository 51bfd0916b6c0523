/*
 * Numbers the battle boosters; ResourceType repeats these values with 300 added.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

// The three percent levels must stay adjacent, because IsMurblePercent tests them as a range.
ENUM(BattleBoosterType, int, Undefined, VudovazPercentLvl1, VudovazPercentLvl2, VudovazPercentLvl3,
     VudovazInsurance = 11);

} // namespace Game::Common::Definitions::Enums
