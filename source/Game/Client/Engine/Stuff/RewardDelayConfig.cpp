/*
 * Holds the MEMBERS line of RewardDelayConfig, whose lookups are inline.
 */
#include "Game/Client/Engine/Stuff/RewardDelayConfig.h"

namespace Game::Client::Engine::Stuff {

MEMBERS(RewardDelayConfig);

} // namespace Game::Client::Engine::Stuff
