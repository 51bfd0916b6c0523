/*
 * Lists the fields of the two cheat messages for FIELDS.
 */
#include "Game/Common/Protocol/CheatMessages.h"

namespace Game::Common::Protocol {

FIELDS(CheatMetaGameC2S, Command, Value);
FIELDS(CheatDevModeCommandC2S, Command);

} // namespace Game::Common::Protocol
