/*
 * Provides the axis-aligned box used for cheap checks before exact shape tests. The queries with a
 * radius grow the box by it and then reuse the plain point or ray test, so they may accept a
 * little too much but leave the exact answer to the caller. The aggregate initializers rely on the
 * field order top, bottom, left, right.
 */
#pragma once

#include "TarselPhysics/TarsRayCast.h"

#include <algorithm>
#include <limits>

namespace Tarsel {

/// An axis-aligned box, y upwards.
struct TarsAABB {
    float Top = 0;
    float Bottom = 0;
    float Left = 0;
    float Right = 0;

    static constexpr TarsAABB Around(Vector2 center, float radius) {
        return {center.y + radius, center.y - radius, center.x - radius, center.x + radius};
    }
    /// The box that any merge replaces.
    static constexpr TarsAABB Empty() {
        constexpr float infinity = std::numeric_limits<float>::infinity();
        // Inverted infinities lose every min and max in CreateMerged, so the first real box comes
        // out unchanged.
        return {-infinity, infinity, infinity, -infinity};
    }

    constexpr float Perimeter() const { return 2 * ((Right - Left) + (Top - Bottom)); }
    constexpr Vector2 Center() const { return {(Left + Right) * 0.5f, (Top + Bottom) * 0.5f}; }

    /// Boxes that only touch do not intersect.
    constexpr bool Intersect(const TarsAABB& other) const {
        return Bottom < other.Top && other.Bottom < Top && Left < other.Right && other.Left < Right;
    }
    constexpr bool Contains(const TarsAABB& other) const {
        return other.Top <= Top && other.Bottom >= Bottom && other.Left >= Left && other.Right <= Right;
    }
    constexpr bool QueryPoint(Vector2 point) const {
        // Points on the border count as inside, unlike boxes that merely touch in Intersect.
        return point.x >= Left && point.x <= Right && point.y >= Bottom && point.y <= Top;
    }
    constexpr bool QueryCircleApprox(Vector2 origin, float radius) const {
        // The grown box has square corners: a circle of radius 1 centred 0.9 beyond a corner on
        // both axes passes, though the corner is about 1.27 away.
        return CreateExpanded(*this, radius).QueryPoint(origin);
    }
    bool RayCast(const TarsRayCast& ray) const;
    bool CircleCastApprox(const TarsRayCast& ray, float radius) const {
        return CreateExpanded(*this, radius).RayCast(ray);
    }

    static constexpr TarsAABB CreateExpanded(const TarsAABB& box, float amount) {
        return {box.Top + amount, box.Bottom - amount, box.Left - amount, box.Right + amount};
    }
    static constexpr TarsAABB CreateMerged(const TarsAABB& a, const TarsAABB& b) {
        return {std::max(a.Top, b.Top), std::min(a.Bottom, b.Bottom), std::min(a.Left, b.Left),
                std::max(a.Right, b.Right)};
    }
    /// All that the box covers while it moves.
    static constexpr TarsAABB CreateSwept(const TarsAABB& box, Vector2 movement) {
        // Only the sides facing the movement shift: (3, -2) moves Right by 3 and Bottom by -2,
        // while Top and Left stay.
        return {box.Top + std::max(movement.y, 0.0f), box.Bottom + std::min(movement.y, 0.0f),
                box.Left + std::min(movement.x, 0.0f), box.Right + std::max(movement.x, 0.0f)};
    }
};

} // namespace Tarsel
