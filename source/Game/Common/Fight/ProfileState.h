/*
 * Whether a participant is connected or not in the game.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight {

ENUM(ProfileState, int, NotInGame, Connected);

} // namespace Game::Common::Fight
