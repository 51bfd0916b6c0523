/*
 * Expands MEMBERS for RageModel, whose one method is inline.
 */
#include "Game/Client/Fight/RageSystem/RageModel.h"

namespace Game::Client::Fight::RageSystem {

MEMBERS(RageModel);

} // namespace Game::Client::Fight::RageSystem
