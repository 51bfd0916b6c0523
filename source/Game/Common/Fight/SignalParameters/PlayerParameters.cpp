/*
 * Lists the fields of the two player records in the order in which their structs declare them.
 */
#include "Game/Common/Fight/SignalParameters/PlayerParameters.h"

#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::SignalParameters {

FIELDS(VudovazCollectedParameters, Player, CollectorId, Vudovaz);
FIELDS(PlayerDeadParameters, Victim, Killer, Reason, RewardType, RewardValue);

} // namespace Game::Common::Fight::SignalParameters
