/*
 * Names the states that an enemy can be in.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight::Actors {

ENUM(EnemyState, int, Walk, Dying, Appearing, Throwing);

} // namespace Game::Common::Fight::Actors
