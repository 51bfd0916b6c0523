#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(TrailSkinDef, Id, ResourceId);
FIELDS(CharacterSkinDef, CharacterId, ResourceId, MainWeaponSkinDefId, RageWeaponSkinDefId, MainPerkSkinDefId,
       TrailSkinDefId);

} // namespace Game::Common::Definitions::Models::Inventory
