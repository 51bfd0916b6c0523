#pragma once

#include "Kit/Base/Vector2.h"

namespace Kit {

/// A rectangle from its lower left corner. Content writes it as [x, y, width, height].
struct Rect {
    RECORD_TABLE(Rect);
    Vector2 Min;
    Vector2 Size;

    static constexpr Rect Between(Vector2 min, Vector2 max) { return {min, max - min}; }

    constexpr Vector2 Max() const { return Min + Size; }
    constexpr Vector2 Center() const { return Min + Size * 0.5f; }
    /// The point at fractions of the sides: (0, 0) is the lower left corner, (1, 1) the upper right one.
    constexpr Vector2 At(Vector2 fractions) const { return Min + Size * fractions; }

    /// The left and lower sides belong to it, the right and upper ones don't.
    constexpr bool Contains(Vector2 point) const {
        const Vector2 max = Max();
        return point.X >= Min.X && point.Y >= Min.Y && point.X < max.X && point.Y < max.Y;
    }
    constexpr bool Encloses(const Rect& other) const {
        const Vector2 max = Max(), otherMax = other.Max();
        return other.Min.X >= Min.X && other.Min.Y >= Min.Y && otherMax.X <= max.X && otherMax.Y <= max.Y;
    }
    constexpr bool Overlaps(const Rect& other) const {
        const Vector2 max = Max(), otherMax = other.Max();
        return otherMax.X > Min.X && otherMax.Y > Min.Y && other.Min.X < max.X && other.Min.Y < max.Y;
    }
    /// The part that lies in both; without a size when there is none.
    constexpr Rect Common(const Rect& other) const {
        const Vector2 corner = Greatest(Min, other.Min);
        return {corner, Greatest(Least(Max(), other.Max()) - corner, Vector2())};
    }
    /// The smallest one around both.
    constexpr Rect With(const Rect& other) const {
        return Between(Least(Min, other.Min), Greatest(Max(), other.Max()));
    }

    static Rect ReadJson(const Core::Json& json);
    friend constexpr bool operator==(const Rect&, const Rect&) = default;
};

} // namespace Kit
