#pragma once

#include "TarselPhysics/TarsShapeBase.h"

#include <span>

namespace Tarsel {

/// Convex, with its vertices in clockwise order, so that the left of each edge is outside.
struct TarsPolygon : TarsShapeBase {
    std::vector<Vector2> worldVertices;
    std::vector<Vector2> bodyVertices; // empty while the polygon belongs to no body
    std::vector<Axis> worldAxes;
    std::vector<Axis> bodyAxes;

    static TarsPolygon FromBodyVertices(std::span<const Vector2> vertices);

    void ComputeMetrics(const HistoryRecord& body);
    void ApplyBodyPosition(const HistoryRecord& body);

    bool ContainsPoint(Vector2 worldSpacePoint) const;
    /// Looks only at the edges that face the way of the normal.
    bool ContainsPointPartial(Vector2 worldSpacePoint, Vector2 worldSpaceNormal) const;

    // These work in body space.
    bool QueryPoint(Vector2 point) const;
    bool QueryCircle(Vector2 origin, float radius) const;
    std::optional<TarsRayHit> RayCast(const TarsRayCast& ray) const;
    std::optional<TarsRayHit> CircleCast(const TarsRayCast& ray, float radius) const;
};

/// What of a polygon is nearest to a circle: an edge that the centre faces, or a corner.
struct NearestFeature {
    Vector2 normal; // of the edge
    std::optional<Vector2> corner;
};

/// None when an edge separates the two.
std::optional<NearestFeature> FindNearestFeature(std::span<const Vector2> vertices,
                                                 std::span<const Axis> axes, Vector2 center, float radius);

} // namespace Tarsel
