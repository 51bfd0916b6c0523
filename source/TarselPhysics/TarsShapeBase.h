#pragma once

#include "TarselPhysics/HistoryBuffer.h"

#include <optional>

namespace Tarsel {

/// What circles and polygons have in common.
struct TarsShapeBase {
    TarsAABB worldSpaceAABB;
    TarsAABB bodySpaceAABB;
    float Mass = 0; // the area
    float Inertia = 0;
};

/// A ray against a circle; a ray that starts inside hits at once.
std::optional<TarsRayHit> CircleRayCast(Vector2 origin, float sqrRadius, const TarsRayCast& ray);

} // namespace Tarsel
