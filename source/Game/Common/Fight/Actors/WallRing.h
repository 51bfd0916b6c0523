#pragma once

#include "Game/Common/Base/Vector2.h"

#include <array>
#include <vector>

namespace Game::Common::Fight::Actors {

/// The bodies of a perk's wall: a ring around a point, flattened as seen from above at an angle.
struct WallRing {
    using Segment = std::array<Base::Vector2, 4>;

    static constexpr int ObstaclesCount = 10;
    static constexpr float ObstacleWidth = 0.3f;
    static constexpr float IsometricCoefficient = 0.6f;

    Base::Vector2 Center;
    float Radius = 0;

    /// That of ObstaclesCount is the first one again.
    Base::Vector2 Point(int index) const;
    std::vector<Segment> Segments() const;
    /// The bodies stand a little outside.
    bool Contains(Base::Vector2 point) const;
};

} // namespace Game::Common::Fight::Actors
