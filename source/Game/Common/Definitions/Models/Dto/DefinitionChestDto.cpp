/*
 * Names the four collections of the chest section for its record.
 */
#include "Game/Common/Definitions/Models/Dto/DefinitionChestDto.h"

namespace Game::Common::Definitions::Models::Dto {

FIELDS(DefinitionChestDto, ChestDefs, ChestSequenceDefs, ChestTypeDefs, RandomSelectionSetDefs);

} // namespace Game::Common::Definitions::Models::Dto
