/*
 * Lists the record fields of pedestals, which extend the upgradable item, and of collections,
 * which extend nothing.
 */
#include "Game/Common/Definitions/Models/Inventory/PedestalDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(PedestalDef, CharacterIds);
FIELDS(CustomizationCollectionDef, Id, IsExclusive, Rareness, Order, IsSuperLeague);

} // namespace Game::Common::Definitions::Models::Inventory
