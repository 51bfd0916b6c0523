/*
 * Names the shapes of an enemy's attack, with 0 for none.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

ENUM(EnemyAttackType, int, None, Sector, AoE, SectorAoE);

} // namespace Game::Common::Definitions::Enums
