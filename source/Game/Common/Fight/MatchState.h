/*
 * Names the states of a match, with the pause as one of its own.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight {

ENUM(MatchState, int, Waiting, InProgress, Finishing, IsPaused);

} // namespace Game::Common::Fight
