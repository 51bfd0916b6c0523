/*
 * Splits a polygon by cutting off ears, corners whose triangle holds no other corner, until two
 * points are left. The signed area settles the direction first, because the ear test expects
 * counter-clockwise order. The ring holds indexes, so results refer to the caller's points even
 * when it is reversed.
 */
#include "Game/Client/Engine/Fight/Utils/Triangulator.h"

#include <numeric>

namespace Game::Client::Engine::Fight::Utils {

using Kit::Vector2;

namespace {

float Cross(Vector2 a, Vector2 b) {
    return a.X * b.Y - a.Y * b.X;
}

// Expects a, b, c counter-clockwise. A point on an edge counts as inside.
bool IsInside(Vector2 a, Vector2 b, Vector2 c, Vector2 point) {
    return Cross(c - b, point - b) >= 0 && Cross(a - c, point - c) >= 0 && Cross(b - a, point - a) >= 0;
}

/// Whether the corner at `middle` can be cut off: nothing else of the ring lies in its triangle.
bool IsEar(std::span<const Vector2> points, const std::vector<int>& ring, size_t before, size_t middle,
           size_t after) {
    const auto at = [&](size_t i) { return points[static_cast<size_t>(ring[i])]; };
    const auto a = at(before), b = at(middle), c = at(after);
    // Corners that bend inwards or lie on a straight line are no ears.
    if (Cross(b - a, c - a) <= 0) return false;
    for (size_t i = 0; i < ring.size(); ++i)
        if (i != before && i != middle && i != after && IsInside(a, b, c, at(i))) return false;
    return true;
}

} // namespace

float Triangulator::Area(std::span<const Vector2> points) {
    float twice = 0;
    // For the unit square from (0,0) the products are 0, 1, 1, 0, which gives an area of 1.
    for (size_t i = 0; i < points.size(); ++i) twice += Cross(points[i], points[(i + 1) % points.size()]);
    return twice / 2;
}

std::vector<int> Triangulator::Triangulate(std::span<const Vector2> points) {
    std::vector<int> triangles;
    std::vector<int> ring(points.size());
    std::iota(ring.begin(), ring.end(), 0);
    if (Area(points) <= 0) std::ranges::reverse(ring);

    size_t tries = 0;
    // Gives up after about two rounds without an ear; each cut starts the count again.
    for (size_t middle = 0; ring.size() > 2 && tries <= 2 * ring.size(); ++tries) {
        // Cutting the last corner leaves the index equal to the new size, so it wraps to 0.
        middle %= ring.size();
        const size_t before = (middle + ring.size() - 1) % ring.size(), after = (middle + 1) % ring.size();
        if (!IsEar(points, ring, before, middle, after)) {
            ++middle;
            continue;
        }
        triangles.insert(triangles.end(), {ring[before], ring[middle], ring[after]});
        ring.erase(ring.begin() + static_cast<ptrdiff_t>(middle));
        tries = 0;
    }
    return triangles;
}

} // namespace Game::Client::Engine::Fight::Utils
