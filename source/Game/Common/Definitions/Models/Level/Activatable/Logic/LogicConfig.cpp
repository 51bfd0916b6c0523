/*
 * Lists the record fields of what an activatable object can do once triggered.
 */
#include "Game/Common/Definitions/Models/Level/Activatable/Logic/LogicConfig.h"

namespace Game::Common::Definitions::Models::Level::Activatable::Logic {

FIELDS(LogicConfigBase);
// Has nothing to set, like EndMatch: the type alone says what happens.
FIELDS(LogicConfigNextState);
FIELDS(LogicConfigPickupSpawn, SpawnArea, PickupTypeId);
FIELDS(LogicConfigLotteryBox, SpawnArea, JackpotPickupTypeId, ConsolationPrizePickupTypeId,
       JackpotDropRndWeights, DropRadius);
FIELDS(LogicConfigDamageOneHit, DamageAmount, DamageRadius, Types);
// Shares no base with DamageOneHit beyond LogicConfigBase, so a field added to one doesn't reach
// the other.
FIELDS(LogicConfigDamageOverTime, DamageAmount, DamageRadius, DamageDelayMs, Types);
FIELDS(LogicConfigCollectVudovaz, Amount);
FIELDS(LogicConfigCollider, CenterPosition, Size, Rotation);
FIELDS(LogicConfigDamageActivatedPlayer, DamageAmount);
FIELDS(LogicConfigEndMatch);

} // namespace Game::Common::Definitions::Models::Level::Activatable::Logic
