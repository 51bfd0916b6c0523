/*
 * Makes boxes around the origin and gives moved or inflated copies, leaving the polygon asked
 * unchanged. Corner tests and inflation look at both neighbours of a corner and wrap around at the
 * ends of the list. They rely on the clockwise order in which NewBox lists its corners.
 */
#include "Game/Common/Base/Polygon.h"

#include <limits>

namespace Game::Common::Base {

FIELDS(Polygon, Points);

Polygon Polygon::NewBox(float size) {
    const float far = size * 0.5f, near = size * -0.5f;
    return {.Points = {{near, near}, {near, far}, {far, far}, {far, near}}};
}

Polygon Polygon::Transform(Vector2 position) const {
    auto moved = *this;
    for (auto& point : moved.Points) point += position;
    return moved;
}

Vector2 Polygon::Previous(size_t pointIndex) const {
    // The index is unsigned, so 0 - 1 would become a huge number instead of the last corner.
    return Points[pointIndex == 0 ? Points.size() - 1 : pointIndex - 1];
}

Vector2 Polygon::Next(size_t pointIndex) const {
    return Points[pointIndex + 1 == Points.size() ? 0 : pointIndex + 1];
}

bool Polygon::PointIsConcave(size_t pointIndex) const {
    const auto point = Points[pointIndex];
    const auto in = point - Previous(pointIndex), out = Next(pointIndex) - point;
    // In clockwise order a left turn, with a positive cross product, is concave. The first corner
    // of a box of size 2 has in (-2, 0) and out (0, 2), which gives -4: convex.
    return in.x * out.y - in.y * out.x > 0;
}

Polygon Polygon::Inflate(float distance) const {
    auto inflated = *this;
    for (size_t i = 0; i < Points.size(); ++i) {
        const auto point = Points[i];
        // Neighbours come from Points, not from the partly moved copy. At (-1, -1) of that box the
        // unit vectors add up to (1, 1), which points inwards, so a distance of 0.5 gives (-1.5,
        // -1.5).
        const auto bisector = (Previous(i) - point).Normalized() + (Next(i) - point).Normalized();
        inflated.Points[i] = point + bisector * (PointIsConcave(i) ? distance : -distance);
    }
    return inflated;
}

Rect Polygon::GetBoundingBox() const {
    constexpr float largest = std::numeric_limits<float>::max();
    Vector2 min(largest, largest), max(-largest, -largest);
    for (const auto point : Points) {
        min = {std::min(min.x, point.x), std::min(min.y, point.y)};
        max = {std::max(max.x, point.x), std::max(max.y, point.y)};
    }
    return Rect::MinMaxRect(min.x, min.y, max.x, max.y);
}

} // namespace Game::Common::Base
