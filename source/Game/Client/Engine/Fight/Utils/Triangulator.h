#pragma once

#include "Kit/Base/Vector2.h"

#include <span>
#include <vector>

namespace Game::Client::Engine::Fight::Utils {

struct Triangulator {
    /// Cuts a polygon into triangles, three indexes of its points for each. One that crosses itself is filled
    /// only in part.
    static std::vector<int> Triangulate(std::span<const Kit::Vector2> points);
    /// Positive when the points run counter-clockwise.
    static float Area(std::span<const Kit::Vector2> points);
};

} // namespace Game::Client::Engine::Fight::Utils
