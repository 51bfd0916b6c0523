/*
 * Grades rareness in one byte, rising from Regular (1) to Legendary (30).
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

ENUM(RarenessCode, uint8_t, None, Regular, Uncommon = 5, Rare = 10, VeryRare = 20, Legendary = 30);

} // namespace Game::Common::Definitions::Enums
