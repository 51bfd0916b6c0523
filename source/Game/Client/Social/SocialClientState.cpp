/*
 * Holds what MEMBERS generates for SocialClientState, whose methods are inline.
 */
#include "Game/Client/Social/SocialClientState.h"

namespace Game::Client::Social {

MEMBERS(SocialClientState);

} // namespace Game::Client::Social
