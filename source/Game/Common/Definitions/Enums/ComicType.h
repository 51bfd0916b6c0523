/*
 * Numbers five comics from 1, with 0 for undefined.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

ENUM(ComicType, int, Undefined, Comic1, Comic2, Comic3, Comic4, Comic5);

} // namespace Game::Common::Definitions::Enums
