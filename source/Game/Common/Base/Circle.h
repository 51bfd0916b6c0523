#pragma once

#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Base {

class Rnd;

struct Circle {
    Vector2 Center;
    float Radius = 0;

    /// Circles that only touch do not intersect.
    bool IntersectsCircle(const Circle& other) const;
    /// The sector opens counter-clockwise from `sectorStart` over `sectorSize` degrees. Its tip is pulled
    /// back by most of this circle's radius, so that somebody standing close by is hit.
    bool IntersectsSector(const Circle& sectorCircle, float sectorStart, float sectorSize) const;
    /// The sector opens by `angle` degrees around the direction.
    bool IntersectsSector(const Circle& sectorCircle, Vector2 direction, float angle) const;
    /// The distance from the centre is uniform, so points gather around it.
    Vector2 GetRndPointInside(Rnd& rnd) const;

    /// Exact, unlike that of vectors.
    friend bool operator==(const Circle& a, const Circle& b) {
        return a.Center.Equals(b.Center) && Core::Same(a.Radius, b.Radius);
    }
    int GetHashCode() const;
};

} // namespace Game::Common::Base

template <> struct std::hash<Game::Common::Base::Circle> {
    size_t operator()(const Game::Common::Base::Circle& circle) const { return circle.GetHashCode(); }
};

template <> struct fmt::formatter<Game::Common::Base::Circle> {
    constexpr auto parse(format_parse_context& context) { return context.begin(); }
    auto format(const Game::Common::Base::Circle& circle, format_context& context) const {
        return fmt::format_to(context.out(), "Circle({}, {:.7g})", circle.Center, circle.Radius);
    }
};
