#include "Game/Client/Fight/Actors/InteractiveObjects/Wall.h"

#include "Game/Common/Base/Mathf.h"

namespace Game::Client::Fight::Actors::InteractiveObjects {

using Common::Base::Mathf;
using Common::Base::Vector2;

MEMBERS(Wall);

namespace {

/// As thick as twice the width, and longer than the way between its ends by the width.
Wall::Segment SegmentBetween(Vector2 first, Vector2 second) {
    const auto along = Vector2::right.RotateInRadians((first - second).AngleInRadians());
    const auto side = along.RotateInRadians(Mathf::PI / 2) * Wall::ObstacleWidth;
    const auto overlap = along * (Wall::ObstacleWidth / 2);
    const auto start = second - overlap, end = first + overlap;
    return {start - side + Vector2::up * 0.01f, start + side + Vector2::up * 0.02f,
            end + side + Vector2::up * 0.03f, end - side + Vector2::up * 0.04f};
}

} // namespace

Vector2 Wall::RingPoint(int index) const {
    const auto direction = Vector2::right.RotateInRadians(index * 2 * Mathf::PI / ObstaclesCount);
    return Position() + Vector2(direction.x, direction.y * IsometricCoefficient) * (Radius() * 1.1f);
}

void Wall::OnStart() {
    for (int i = 1; i <= ObstaclesCount; ++i) {
        const auto& segment = _polygons.emplace_back(SegmentBetween(RingPoint(i - 1), RingPoint(i)));
        _bodies.push_back(PhysicWorldAdapter()->CreatePolygonPhysicBody(
            this, segment, {}, PhysicSystem::LogicalBodyTypes::WallPart));
    }
}

void Wall::OnFinish() {
    for (const auto& body : std::exchange(_bodies, {})) body->Dispose();
}

} // namespace Game::Client::Fight::Actors::InteractiveObjects
