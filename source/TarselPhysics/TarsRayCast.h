#pragma once

#include "Core/Base/Reference.h"
#include "TarselPhysics/TarsMath.h"

namespace Tarsel {

class TarsBody;

struct TarsRayCast {
    Vector2 origin;
    Vector2 direction; // of length 1
    Vector2 invDirection;
    float distance;

    TarsRayCast(Vector2 origin, Vector2 direction, float distance)
        : origin(origin)
        , direction(direction)
        , invDirection(1 / direction.x, 1 / direction.y)
        , distance(distance) {}
    TarsRayCast(Vector2 origin, Vector2 destination)
        : TarsRayCast(origin, (destination - origin).Normalized(), (destination - origin).Magnitude()) {}
};

/// Where a ray meets a shape. One that starts inside has distance 0 and no normal.
struct TarsRayHit {
    float distance = 0;
    Vector2 normal;
};

/// The nearest hit so far.
struct TarsRayResult {
    Core::Ptr<TarsBody> Body;
    float distance = 0;
    Vector2 normal;

    bool IsValid() const { return static_cast<bool>(Body); }
    bool IsContained() const { return IsValid() && distance == 0; }
    Vector2 ComputePoint(const TarsRayCast& ray) const { return ray.origin + ray.direction * distance; }
};

} // namespace Tarsel
