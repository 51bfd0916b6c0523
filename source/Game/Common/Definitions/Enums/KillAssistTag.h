#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// What helped in a kill assist.
ENUM(KillAssistTag, int, Unknown, StatusEffect, Enemy, Wall, BlackEnemy, FatEnemy, BaitStatusEffect,
     FreezeStatusEffect, InkStatusEffect, NetTrapStatusEffect, SleepStatusEffect, WeaknessesStatusEffect,
     Trap, BlurStatusEffect);

} // namespace Game::Common::Definitions::Enums
