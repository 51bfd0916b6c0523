/*
 * Lists, in the order of declaration, the fields of two signal arguments with node ids.
 */
#include "Game/Common/Fight/Protocol/SignalArguments.h"

namespace Game::Common::Fight::Protocol {

FIELDS(VudovazCollectedParametersDto, PlayerId, CollectorId, Vudovaz);
FIELDS(PlayerDeadParametersDto, VictimId, KillerId, ReasonId, RewardType, RewardValue);

} // namespace Game::Common::Fight::Protocol
