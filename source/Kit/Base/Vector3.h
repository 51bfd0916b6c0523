#pragma once

#include "Kit/Base/Vector2.h"

namespace Kit {

/// A place in a scene; z points away from the viewer. Content writes it as [x, y, z] or [x, y].
struct Vector3 {
    RECORD_TABLE(Vector3);
    float X = 0;
    float Y = 0;
    float Z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : X(x), Y(y), Z(z) {}
    constexpr Vector3(Vector2 v, float z = 0) : X(v.X), Y(v.Y), Z(z) {}

    constexpr Vector2 Flat() const { return {X, Y}; }

    template <class F> static constexpr Vector3 Each(F f, auto... v) {
        const float x = f(v.X...);
        const float y = f(v.Y...);
        return {x, y, f(v.Z...)};
    }
    static Vector3 ReadJson(const Core::Json& json);
    friend constexpr bool operator==(Vector3, Vector3) = default;
};

constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X};
}

} // namespace Kit
