#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight::Actors {

/// What an actor may do at the moment; status effects take single abilities away.
ENUM(Capabilities, int, None = 0, UseMainWeapon = 2, Movement = 4, Rotation = 8, ReceiveDamage = 16,
     UsePerk = 32, UseRage = 64, EnemyCapabilitySet = 30, PlayerCapabilitySet = 126,
     EnabledActionExists = 126);

} // namespace Game::Common::Fight::Actors
