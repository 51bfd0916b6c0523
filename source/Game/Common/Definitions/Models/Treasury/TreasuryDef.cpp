/*
 * Names the fields of the treasury, its levels and its booster levels for the record system, one
 * list for each type.
 */
#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"

namespace Game::Common::Definitions::Models::Treasury {

FIELDS(TreasuryLevel, VudovazCapacity, BpCapacity, RefillVudovaz, RefillBp);
FIELDS(TreasuryBoosterLevel, Level, VudovazCapacityMultiplier, VudovazRefillMultiplier);
FIELDS(TreasuryDef, RefillTimeout, Levels, MultiLevelBoosters, VipPassMultiplier);

} // namespace Game::Common::Definitions::Models::Treasury
