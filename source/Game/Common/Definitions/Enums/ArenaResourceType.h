#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// What a pickup on the map gives.
ENUM(ArenaResourceType, int, Vudovaz = 1, Health, RageEnergy = 6, Flag);

} // namespace Game::Common::Definitions::Enums
