/*
 * Hit tests between circles and sectors, plus a random point and a hash for a circle. Both sector
 * tests widen the sector by the size of this circle: one moves the tip back, the other opens the
 * angle.
 */
#include "Game/Common/Base/Circle.h"

#include "Game/Common/Base/Rnd.h"

namespace Game::Common::Base {

/// How much of a target's radius lets a sector reach further.
constexpr float RadiusShare = 0.85f;

bool Circle::IntersectsCircle(const Circle& other) const {
    return Vector2::Distance(Center, other.Center) < Radius + other.Radius;
}

// With Radius 1 the tip moves back by 0.85 and the reach grows by 1.7, so along the middle a
// sector of radius 5 reaches 5.85 from its centre.
bool Circle::IntersectsSector(const Circle& sectorCircle, float sectorStart, float sectorSize) const {
    const float half = sectorSize * 0.5f;
    const float middle = half + sectorStart;
    const auto tip = sectorCircle.Center - Vector2::Rotate(Vector2::right, middle) * Radius * RadiusShare;
    const auto offset = Center - tip;
    const float reach = sectorCircle.Radius + (Radius + Radius) * RadiusShare;
    if (offset.SqrMagnitude() > reach * reach) return false;
    const float angle = Mathf::Abs(Vector2::Angle360(offset) - middle);
    // Takes the shorter way round: 350 and 10 degrees differ by 340, which becomes 20.
    return (angle > 180 ? 360 - angle : angle) <= half;
}

bool Circle::IntersectsSector(const Circle& sectorCircle, Vector2 direction, float angle) const {
    if (!IntersectsCircle(sectorCircle)) return false;
    const float distance = Vector2::Distance(Center, sectorCircle.Center);
    // Also keeps the ratio below within Asin's range.
    if (distance < Radius) return true;
    // Half the angle this circle covers as seen from the tip: Radius 1 at distance 2 adds 30
    // degrees.
    const float spread = Mathf::Asin(Radius / distance);
    return Vector2::Angle(Center - sectorCircle.Center, direction) < spread * Mathf::Rad2Deg + angle * 0.5f;
}

Vector2 Circle::GetRndPointInside(Rnd& rnd) const {
    const auto radius = Vector2::right * Radius * rnd.Value();
    return Center + Vector2::Rotate(radius, rnd.Value() * 360);
}

int Circle::GetHashCode() const {
    return Core::WrappingMultiply(Center.GetHashCode(), 397) ^ HashOfFloat(Radius);
}

} // namespace Game::Common::Base
