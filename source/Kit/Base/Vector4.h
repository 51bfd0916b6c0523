#pragma once

#include "Core/Records/Record.h"
#include "Kit/Base/Arithmetic.h"

namespace Kit {

/// Four numbers that belong together: the value of a material property, or the distances of a border from the
/// left, bottom, right and top. Content writes it as [x, y, z, w].
struct Vector4 {
    RECORD_TABLE(Vector4);
    float X = 0;
    float Y = 0;
    float Z = 0;
    float W = 0;

    template <class F> static constexpr Vector4 Each(F f, auto... v) {
        const float x = f(v.X...);
        const float y = f(v.Y...);
        const float z = f(v.Z...);
        return {x, y, z, f(v.W...)};
    }
    static Vector4 ReadJson(const Core::Json& json);
    friend constexpr bool operator==(Vector4, Vector4) = default;
};

} // namespace Kit
