/*
 * Pairs the quests with one object on their rolling, using types from Entities::Quest rather than
 * definition types.
 */
#pragma once

#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Entities/Quest/QuestClientInfo.h"

namespace Game::Common::Definitions::Models::Dto {

struct DefinitionQuestDto {
    RECORD(DefinitionQuestDto);
    Defs<Entities::Quest::QuestClientInfo> Quests;
    Core::Box<Entities::Quest::QuestRollingInfo> QuestRolling;
};

} // namespace Game::Common::Definitions::Models::Dto
