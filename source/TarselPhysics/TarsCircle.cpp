/*
 * Tests points, rays and moving circles against a round shape. ComputeMetrics turns the centre
 * from world into body space, where the queries work; ApplyBodyPosition goes the other way and
 * overwrites the world centre, so it must come second. CircleRayCast also serves the corners of
 * polygons.
 */
#include "TarselPhysics/TarsCircle.h"

#include "TarselPhysics/TarsConfig.h"

namespace Tarsel {

std::optional<TarsRayHit> CircleRayCast(Vector2 origin, float sqrRadius, const TarsRayCast& ray) {
    const auto way = origin - ray.origin;
    if (way.SqrMagnitude() < sqrRadius) return TarsRayHit();
    const float along = Vector2::Dot(way, ray.direction);
    // The squared half chord, if the direction has length 1. A centre 5 straight ahead with radius
    // 1 gives along 5, depth 25 + 1 - 25 = 1 and distance 4.
    const float depth = along * along + sqrRadius - way.SqrMagnitude();
    if (along < 0 || depth < 0) return std::nullopt;
    const float distance = along - Mathf::Sqrt(depth);
    if (distance < 0 || distance > ray.distance) return std::nullopt;
    return TarsRayHit{distance, (ray.direction * distance - way).Normalized()};
}

void TarsCircle::ComputeMetrics(const HistoryRecord& body) {
    const float sqrRadius = radius * radius;
    bodySpaceOrigin = body.WorldToBodyPoint(worldSpaceOrigin);
    bodySpaceAABB = TarsAABB::Around(bodySpaceOrigin, radius);
    Mass = PI * sqrRadius;
    // Per unit of mass, about the body's origin: radius 2 centred at (3, 0) gives 9 + 2 = 11.
    Inertia = bodySpaceOrigin.SqrMagnitude() + sqrRadius / 2;
}

void TarsCircle::ApplyBodyPosition(const HistoryRecord& body) {
    worldSpaceOrigin = body.BodyToWorldPoint(bodySpaceOrigin);
    worldSpaceAABB = TarsAABB::Around(worldSpaceOrigin, radius + 2 * TarsConfig::AABBExtension);
}

bool TarsCircle::QueryPoint(Vector2 point) const {
    return QueryCircle(point, 0);
}

bool TarsCircle::QueryCircle(Vector2 origin, float otherRadius) const {
    return bodySpaceAABB.QueryCircleApprox(origin, otherRadius) &&
           (bodySpaceOrigin - origin).SqrMagnitude() <= Square(radius + otherRadius);
}

std::optional<TarsRayHit> TarsCircle::RayCast(const TarsRayCast& ray) const {
    return CircleCast(ray, 0);
}

std::optional<TarsRayHit> TarsCircle::CircleCast(const TarsRayCast& ray, float otherRadius) const {
    if (!bodySpaceAABB.CircleCastApprox(ray, otherRadius)) return std::nullopt;
    // A circle that meets a circle is a ray that meets one of the summed radius.
    return CircleRayCast(bodySpaceOrigin, Square(radius + otherRadius), ray);
}

} // namespace Tarsel
