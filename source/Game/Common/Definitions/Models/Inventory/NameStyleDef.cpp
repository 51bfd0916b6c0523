/*
 * Lists the one field that a name style adds to its base.
 */
#include "Game/Common/Definitions/Models/Inventory/NameStyleDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(NameStyleDef, Class);

} // namespace Game::Common::Definitions::Models::Inventory
