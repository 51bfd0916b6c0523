/*
 * Lists the one field that each message base adds itself.
 */
#include "Game/Common/Protocol/PlayerMessage.h"

namespace Game::Common::Protocol {

FIELDS(PlayerMessage, PacketId);
FIELDS(RpcPlayerMessage, RequestId);

} // namespace Game::Common::Protocol
