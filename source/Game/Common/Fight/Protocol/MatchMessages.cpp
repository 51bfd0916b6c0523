/*
 * Registers the fields of the three match messages, in the order of their declaration.
 */
#include "Game/Common/Fight/Protocol/MatchMessages.h"

namespace Game::Common::Fight::Protocol {

FIELDS(StateMsg, EntityDtos);
FIELDS(EventsMsg, EventsCount, Events, LastSyncedFrameIdx);
FIELDS(ReadyMsg, NetControllersEventDtos, IsReadyForState);

} // namespace Game::Common::Fight::Protocol
