/*
 * Lists the fields that a grave adds to the upgradable item it extends.
 */
#include "Game/Common/Definitions/Models/Inventory/GraveDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(GraveDef, TransferPackLoadTimeMs, Radius, TransferPackMultiplier, CharacterIds);

} // namespace Game::Common::Definitions::Models::Inventory
