#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// Who hits, touches or is hit.
ENUM(ActorType, int, None, Player, Enemy, Activatable);

} // namespace Game::Common::Definitions::Enums
