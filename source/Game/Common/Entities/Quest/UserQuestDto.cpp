/*
 * Names the fields of a quest's progress for FIELDS, in declared order.
 */
#include "Game/Common/Entities/Quest/UserQuestDto.h"

namespace Game::Common::Entities::Quest {

FIELDS(UserQuestDto, Id, State, Counter, ExpiresAt);

} // namespace Game::Common::Entities::Quest
