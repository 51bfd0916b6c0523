/*
 * Names the states that a weapon passes through in an attack.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight::WeaponSystem {

// The values from None (0) to AfterShootDelay (6) index the duration table of WeaponStatesQueue,
// which has 7 places; Canceled lies outside it. A new state needs a larger table.
ENUM(WeaponServerStates, int, Canceled = -1, None, Idle, BeforeAutoShootDelay, BeforeShootDelay, Shoot,
     BurstDelay, AfterShootDelay);

} // namespace Game::Common::Fight::WeaponSystem
