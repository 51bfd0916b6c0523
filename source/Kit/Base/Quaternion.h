#pragma once

#include "Kit/Base/Vector3.h"

namespace Kit {

/// A rotation. Content writes it as degrees: 90 about the z axis, or [x, y, z].
struct Quaternion {
    RECORD_TABLE(Quaternion);
    float X = 0;
    float Y = 0;
    float Z = 0;
    float W = 1;

    /// About the z axis, counter-clockwise.
    static Quaternion Turn(float degrees);
    static Quaternion About(Vector3 axis, float degrees);
    /// About the z axis first, then x, then y.
    static Quaternion FromEuler(Vector3 degrees);
    /// The shortest turn that carries one direction onto the other.
    static Quaternion Between(Vector3 from, Vector3 to);

    /// Each from 0 to below 360.
    Vector3 Euler() const;
    /// Of a rotation, which has length 1.
    constexpr Quaternion Inverse() const { return {-X, -Y, -Z, W}; }

    static Quaternion ReadJson(const Core::Json& json);
    friend constexpr bool operator==(Quaternion, Quaternion) = default;
};

/// First b, then a.
Quaternion operator*(Quaternion a, Quaternion b);
Vector3 operator*(Quaternion rotation, Vector3 point);

/// Blends the short way, with length 1 in between. Clamp `t` where it must not go beyond the ends.
Quaternion Lerp(Quaternion from, Quaternion to, float t);

} // namespace Kit
