#pragma once

#include "Kit/Base/Quaternion.h"
#include "Kit/Base/Rect.h"

namespace Kit {

/// Carries points from one space into another: the three axes and the origin of the first, as the second sees
/// them.
struct Matrix {
    Vector3 X = {1, 0, 0};
    Vector3 Y = {0, 1, 0};
    Vector3 Z = {0, 0, 1};
    Vector3 Origin;

    static Matrix Place(Vector3 position, Quaternion rotation, Vector3 scale);

    constexpr Vector3 Direction(Vector3 v) const { return X * v.X + Y * v.Y + Z * v.Z; }
    constexpr Vector3 Point(Vector3 v) const { return Direction(v) + Origin; }
    /// The way back. A space that is squeezed flat has none: everything then comes to the origin.
    Matrix Inverse() const;
    /// The upright rectangle round what it makes of another.
    Rect Around(const Rect& rect) const;

    friend constexpr bool operator==(const Matrix&, const Matrix&) = default;
};

/// First b, then a.
constexpr Matrix operator*(const Matrix& a, const Matrix& b) {
    return {a.Direction(b.X), a.Direction(b.Y), a.Direction(b.Z), a.Point(b.Origin)};
}

} // namespace Kit
