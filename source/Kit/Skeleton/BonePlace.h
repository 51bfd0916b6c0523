#pragma once

#include "Kit/Base/Vector2.h"

namespace Kit {

/// A flat space within another one: its axes and its origin as the other sees them.
struct BonePlace {
    Vector2 X = {1, 0};
    Vector2 Y = {0, 1};
    Vector2 Origin;

    static BonePlace Of(Vector2 at, float turn, Vector2 scale) {
        const Vector2 way = DirectionAt(turn);
        return {way * scale.X, Vector2{-way.Y, way.X} * scale.Y, at};
    }

    constexpr Vector2 Direction(Vector2 v) const { return X * v.X + Y * v.Y; }
    constexpr Vector2 Point(Vector2 v) const { return Direction(v) + Origin; }
    /// Negative when it is mirrored.
    constexpr float Area() const { return X.X * Y.Y - X.Y * Y.X; }
    /// The way back for a point; to the origin when the space is squeezed flat.
    constexpr Vector2 ToLocal(Vector2 point) const {
        const float area = Area();
        const Vector2 v = point - Origin;
        if (area == 0) return {};
        return {(v.X * Y.Y - v.Y * Y.X) / area, (v.Y * X.X - v.X * X.Y) / area};
    }
};

/// First b, then a.
constexpr BonePlace operator*(const BonePlace& a, const BonePlace& b) {
    return {a.Direction(b.X), a.Direction(b.Y), a.Point(b.Origin)};
}

} // namespace Kit
