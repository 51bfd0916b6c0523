/*
 * Works out a flattened ring of wall bodies: Point gives the corners of the ring, Segments puts a
 * four-cornered body between each two neighbours, and Contains tests the ellipse inside.
 */
#include "Game/Common/Fight/Actors/WallRing.h"

#include "Game/Common/Base/Mathf.h"

namespace Game::Common::Fight::Actors {

using Base::Mathf;
using Base::Vector2;

namespace {

/// As thick as twice the width, and longer than the way between its ends by the width.
WallRing::Segment SegmentBetween(Vector2 first, Vector2 second) {
    // Points from second to first, which is why the segment starts at second.
    const auto along = Vector2::right.RotateInRadians((first - second).AngleInRadians());
    const auto side = along.RotateInRadians(Mathf::PI / 2) * WallRing::ObstacleWidth;
    const auto overlap = along * (WallRing::ObstacleWidth / 2);
    const auto start = second - overlap, end = first + overlap;
    // The small, unequal lifts keep the corners of a level segment from sharing the same height.
    return {start - side + Vector2::up * 0.01f, start + side + Vector2::up * 0.02f,
            end + side + Vector2::up * 0.03f, end - side + Vector2::up * 0.04f};
}

} // namespace

Vector2 WallRing::Point(int index) const {
    const auto direction = Vector2::right.RotateInRadians(index * 2 * Mathf::PI / ObstaclesCount);
    return Center + Vector2(direction.x, direction.y * IsometricCoefficient) * (Radius * 1.1f);
}

std::vector<WallRing::Segment> WallRing::Segments() const {
    std::vector<Segment> segments;
    // The last round joins Point(9) to Point(10), which is Point(0) again, and so closes the ring.
    for (int i = 1; i <= ObstaclesCount; ++i) segments.push_back(SegmentBetween(Point(i - 1), Point(i)));
    return segments;
}

bool WallRing::Contains(Vector2 point) const {
    const auto offset = point - Center;
    // Scales the ellipse to a unit circle: with Radius 5 it reaches 5 sideways and 3 up or down,
    // the edge itself excluded.
    return Vector2(offset.x / Radius, offset.y / (IsometricCoefficient * Radius)).SqrMagnitude() < 1;
}

} // namespace Game::Common::Fight::Actors
