/*
 * Names only what avatars add to the base item.
 */
#include "Game/Common/Definitions/Models/Inventory/AvatarDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(AvatarDef, Tags, Class);

} // namespace Game::Common::Definitions::Models::Inventory
