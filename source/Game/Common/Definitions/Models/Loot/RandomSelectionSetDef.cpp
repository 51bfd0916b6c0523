/*
 * Lists the fields of a weighted random set and of the items in it.
 */
#include "Game/Common/Definitions/Models/Loot/RandomSelectionSetDef.h"

namespace Game::Common::Definitions::Models::Loot {

FIELDS(RandomSelectionSetItem, StuffId, Weight, AmountInterval);
FIELDS(RandomSelectionSetDef, Id, Items);

} // namespace Game::Common::Definitions::Models::Loot
