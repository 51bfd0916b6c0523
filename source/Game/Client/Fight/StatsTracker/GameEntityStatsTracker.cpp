/*
 * Gives the stats tracker its MEMBERS definition and nothing else.
 */
#include "Game/Client/Fight/StatsTracker/GameEntityStatsTracker.h"

namespace Game::Client::Fight::StatsTracker {

MEMBERS(GameEntityStatsTracker);

} // namespace Game::Client::Fight::StatsTracker
