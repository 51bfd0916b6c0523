/*
 * Lists the fields of one statistics change for its record.
 */
#include "Game/Common/Fight/StatsTracker/GameEntityStat.h"

namespace Game::Common::Fight::StatsTracker {

FIELDS(GameEntityStat, Type, OwnerEntityId, Delta, ReasonEntityId);

} // namespace Game::Common::Fight::StatsTracker
