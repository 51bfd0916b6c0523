/*
 * Holds the MEMBERS definition of the client's ActivityTracker.
 */
#include "Game/Client/Fight/ActivityTracker.h"

#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Client::Fight {

MEMBERS(ActivityTracker);

} // namespace Game::Client::Fight
