/*
 * Two codes about warming up common resources, numbered 1 and 2.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

ENUM(WarmupCommonResourceCode, int, IgnoreWarmupCommonResource = 1, WarmupCommonResource);

} // namespace Game::Common::Definitions::Enums
