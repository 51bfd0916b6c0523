#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// EnemySettings tells by these names how many enemies a zone holds.
ENUM(EnemySpawnZoneSize, int, Unknown, Small, Medium, Large);

} // namespace Game::Common::Definitions::Enums
