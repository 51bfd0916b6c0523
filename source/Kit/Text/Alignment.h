#pragma once

#include "Core/Base/Enum.h"
#include "Kit/Base/Vector2.h"

namespace Kit {

/// Where content stands within a larger rectangle.
ENUM(Alignment, uint8_t, LowerLeft, Lower, LowerRight, Left, Center, Right, UpperLeft, Upper, UpperRight);

/// The same as fractions of the room that is left over.
constexpr Vector2 FractionsOf(Alignment alignment) {
    const int place = static_cast<int>(alignment);
    return {static_cast<float>(place % 3) / 2, static_cast<float>(place / 3) / 2};
}

} // namespace Kit
