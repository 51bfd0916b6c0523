/*
 * Lists the fields of a pickup table and of its weighted entries.
 */
#include "Game/Common/Definitions/Models/Loot/PickupTableDef.h"

namespace Game::Common::Definitions::Models::Loot {

FIELDS(PickupItemDef, PickupDefId, Group, Weight, Amount);
FIELDS(PickupTableDef, Id, Items);

} // namespace Game::Common::Definitions::Models::Loot
