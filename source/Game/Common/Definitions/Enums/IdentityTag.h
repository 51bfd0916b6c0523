#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// By these, bots and lottery boxes find activatable objects.
ENUM(IdentityTag, int, None, LotteryBox, TargetForBotShooting);

} // namespace Game::Common::Definitions::Enums
