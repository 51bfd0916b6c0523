#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// How a player aims a weapon or perk.
ENUM(AimingType, int, None, InPointRelease, InSectorRelease, InSectorHold, InOwnerActor);

} // namespace Game::Common::Definitions::Enums
