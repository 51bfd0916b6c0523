#pragma once

#include "TarselPhysics/TarsShapeBase.h"

namespace Tarsel {

struct TarsCircle : TarsShapeBase {
    Vector2 worldSpaceOrigin;
    Vector2 bodySpaceOrigin;
    float radius;

    TarsCircle(Vector2 worldSpaceOrigin, float radius) : worldSpaceOrigin(worldSpaceOrigin), radius(radius) {}

    /// Fixes the circle, which was made in world space, to a body.
    void ComputeMetrics(const HistoryRecord& body);
    void ApplyBodyPosition(const HistoryRecord& body);

    // These work in body space.
    bool QueryPoint(Vector2 point) const;
    bool QueryCircle(Vector2 origin, float otherRadius) const;
    std::optional<TarsRayHit> RayCast(const TarsRayCast& ray) const;
    std::optional<TarsRayHit> CircleCast(const TarsRayCast& ray, float otherRadius) const;
};

} // namespace Tarsel
