/*
 * Lists the record fields of a perk's skin, its colours included.
 */
#include "Game/Common/Definitions/Models/Inventory/PerkSkinDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(PerkSkinDef, Id, FlyingEffectColor, FillColor);

} // namespace Game::Common::Definitions::Models::Inventory
