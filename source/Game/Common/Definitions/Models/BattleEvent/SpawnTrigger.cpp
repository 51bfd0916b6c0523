/*
 * Lists the record fields of a spawn trigger: delay and event.
 */
#include "Game/Common/Definitions/Models/BattleEvent/SpawnTrigger.h"

namespace Game::Common::Definitions::Models::BattleEvent {

FIELDS(SpawnTrigger, DelayMs, BattleEvent);

} // namespace Game::Common::Definitions::Models::BattleEvent
