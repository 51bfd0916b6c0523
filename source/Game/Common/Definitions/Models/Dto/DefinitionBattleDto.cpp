/*
 * Names the three fields of the battle section for its record.
 */
#include "Game/Common/Definitions/Models/Dto/DefinitionBattleDto.h"

namespace Game::Common::Definitions::Models::Dto {

FIELDS(DefinitionBattleDto, CommonSettings, PlayerDef, WeaponSkinIdOverrides);

} // namespace Game::Common::Definitions::Models::Dto
