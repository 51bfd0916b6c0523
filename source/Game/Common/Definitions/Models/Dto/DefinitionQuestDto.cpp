/*
 * Names the two fields of the quest section for its record.
 */
#include "Game/Common/Definitions/Models/Dto/DefinitionQuestDto.h"

namespace Game::Common::Definitions::Models::Dto {

FIELDS(DefinitionQuestDto, Quests, QuestRolling);

} // namespace Game::Common::Definitions::Models::Dto
