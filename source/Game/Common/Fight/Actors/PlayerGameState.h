/*
 * Tells a player who waits for his spawn from one in normal play.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight::Actors {

ENUM(PlayerGameState, int, WaitingForSpawn, Normal);

} // namespace Game::Common::Fight::Actors
