/*
 * Lists the fields of a pickup for its record.
 */
#include "Game/Common/Definitions/Models/Loot/PickupDef.h"

namespace Game::Common::Definitions::Models::Loot {

FIELDS(PickupDef, Id, Name, ResourceType, Value, LifetimeMs);

} // namespace Game::Common::Definitions::Models::Loot
