#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// How a resource is loaded.
ENUM(ResourcesType, int, General, GeneralSingleton, Sound, Skeleton);

} // namespace Game::Common::Definitions::Enums
