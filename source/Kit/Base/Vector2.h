#pragma once

#include "Core/Records/Record.h"
#include "Kit/Base/Arithmetic.h"

namespace Kit {

/// A point or direction on the screen or the map, y upwards. Content writes it as [x, y].
struct Vector2 {
    RECORD_TABLE(Vector2);
    float X = 0;
    float Y = 0;

    template <class F> static constexpr Vector2 Each(F f, auto... v) {
        const float x = f(v.X...);
        return {x, f(v.Y...)};
    }
    static Vector2 ReadJson(const Core::Json& json);
    friend constexpr bool operator==(Vector2, Vector2) = default;
};

/// Of length 1: 0 degrees point to the right, 90 upwards.
Vector2 DirectionAt(float degrees);
/// The turn from one direction to the other in degrees, counter-clockwise: from down to right it is 90.
float SignedAngle(Vector2 from, Vector2 to);

} // namespace Kit
