/*
 * Names the five collections of the battle object section for its record.
 */
#include "Game/Common/Definitions/Models/Dto/DefinitionBattleObjectDto.h"

namespace Game::Common::Definitions::Models::Dto {

FIELDS(DefinitionBattleObjectDto, ObstacleDefs, TrapDefs, EnemyViewDefs, PickupDefs, PickupTableDefs);

} // namespace Game::Common::Definitions::Models::Dto
