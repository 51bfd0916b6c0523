/*
 * Expands MEMBERS for the three pipe entities of the header.
 */
#include "Game/Client/Fight/Pipes/Pipes.h"

namespace Game::Client::Fight::Pipes {

MEMBERS(PlayerCollectorPipe);
MEMBERS(MurbleReceiverGravePipe);
MEMBERS(SenderToReceiverMurblePipe);

} // namespace Game::Client::Fight::Pipes
