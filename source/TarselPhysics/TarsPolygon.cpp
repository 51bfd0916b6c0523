/*
 * Measures convex polygons and tests points, circles and rays against them. ComputeMetrics settles
 * the body-space vertices and derives axes, box, area and inertia from them; ApplyBodyPosition
 * then fills the world-space copies for a position of the body. The queries and casts read body
 * space, while ContainsPoint and ContainsPointPartial read the world axes. Axis i belongs to the
 * edge from vertex i to the next, and the code pairs them by index.
 */
#include "TarselPhysics/TarsPolygon.h"

#include "Core/Base/Error.h"
#include "TarselPhysics/TarsConfig.h"

#include <cmath>

namespace Tarsel {

namespace {

TarsAABB ComputeBounds(std::span<const Vector2> vertices) {
    auto bounds = TarsAABB::Empty();
    for (const auto vertex : vertices) bounds = TarsAABB::CreateMerged(bounds, TarsAABB::Around(vertex, 0));
    return bounds;
}

// The left of a clockwise edge points outward, so a point is outside an edge when its dot product
// with the normal exceeds the width. The edge from (0, 1) to (1, 1) gives normal (0, 1) and width
// 1.
std::vector<Axis> ComputeAxes(std::span<const Vector2> vertices) {
    std::vector<Axis> axes;
    axes.reserve(vertices.size());
    for (size_t i = 0; i < vertices.size(); ++i) {
        const auto edge = vertices[(i + 1) % vertices.size()] - vertices[i];
        const auto normal = Left(edge).Normalized();
        axes.push_back({normal, Vector2::Dot(normal, vertices[i])});
    }
    return axes;
}

// A shoelace sum, positive for clockwise vertices: the unit square (0, 0), (0, 1), (1, 1), (1, 0)
// sums to 2 and gives 1. The other order would make Mass negative.
float ComputeArea(std::span<const Vector2> vertices) {
    float sum = 0;
    for (size_t i = 0; i < vertices.size(); ++i) {
        const auto next = vertices[(i + 1) % vertices.size()],
                   afterNext = vertices[(i + 2) % vertices.size()];
        sum += (vertices[i].y - afterNext.y) * next.x;
    }
    return sum * 0.5f;
}

// Inertia per unit of area about the body's origin, not the centroid. The unit square with a
// corner at the origin gives weighted 8 and sum 2, so 8 / 12.
float ComputeInertia(std::span<const Vector2> vertices) {
    float weighted = 0, sum = 0;
    for (size_t i = 0; i < vertices.size(); ++i) {
        const auto a = vertices[i], b = vertices[(i + 1) % vertices.size()];
        const float weight = a.y * b.x - a.x * b.y;
        weighted += weight * (a.SqrMagnitude() + b.SqrMagnitude() + Vector2::Dot(a, b));
        sum += weight;
    }
    if (weighted == 0 && sum == 0) Core::Fail(Core::ErrorKind::Argument, "s1 == 0.0f && s2 == 0.0f");
    return weighted / (6 * sum);
}

bool IsInside(std::span<const Axis> axes, Vector2 point) {
    return std::all_of(axes.begin(), axes.end(),
                       [&](const Axis& axis) { return Vector2::Dot(axis.normal, point) <= axis.width; });
}

std::optional<TarsRayHit> Nearer(std::optional<TarsRayHit> a, std::optional<TarsRayHit> b) {
    return b && (!a || b->distance < a->distance) ? b : a;
}

std::optional<TarsRayHit> CircleCastVertices(const TarsPolygon& polygon, const TarsRayCast& ray,
                                             float radius) {
    std::optional<TarsRayHit> nearest;
    for (const auto vertex : polygon.bodyVertices)
        nearest = Nearer(nearest, CircleRayCast(vertex, Square(radius), ray));
    return nearest;
}

// Treats the circle's centre as a ray against the edges, each pushed outward by the radius. The
// round corners between them are left to CircleCastVertices, and CircleCast takes the nearer
// result.
std::optional<TarsRayHit> CircleCastEdges(const TarsPolygon& polygon, const TarsRayCast& ray, float radius) {
    const auto across = Left(ray.direction);
    std::optional<TarsRayHit> nearest;
    bool inside = true;
    for (size_t i = 0; i < polygon.bodyVertices.size(); ++i) {
        const auto [normal, width] = polygon.bodyAxes[i];
        const auto a = polygon.bodyVertices[i] + radius * normal;
        const auto b = polygon.bodyVertices[(i + 1) % polygon.bodyVertices.size()] + radius * normal;

        const float outside = Vector2::Dot(normal, ray.origin) - width, place = Cross(normal, ray.origin);
        // The cross product with the normal falls on the way from a to b, so b gives the lower
        // bound.
        const bool facesEdge = Cross(normal, b) <= place && place <= Cross(normal, a);
        inside = inside && outside <= radius && (outside <= 0 || facesEdge);

        if (Vector2::Dot(normal, ray.direction) >= 0) continue;
        const auto way = ray.origin - a, edge = b - a;
        // Positive for an edge that the ray runs against. For the top edge of the unit square,
        // radius 0.5 and a ray from (0.5, 3.5) straight down, slope is 1, distance 2 and part 0.5,
        // the middle of the edge.
        const float slope = Vector2::Dot(edge, across);
        const float distance = (way.y * edge.x - way.x * edge.y) / slope;
        const float part = Vector2::Dot(way, across) / slope;
        if (std::isnan(distance) || std::isnan(part))
            Core::Fail(Core::ErrorKind::Argument, "float.IsNaN(t1) || float.IsNaN(t2)");
        if (distance > 0 && part >= 0 && part <= 1) nearest = Nearer(nearest, TarsRayHit{distance, normal});
    }
    if (inside) return TarsRayHit();
    return nearest && nearest->distance <= ray.distance ? nearest : std::nullopt;
}

} // namespace

TarsPolygon TarsPolygon::FromBodyVertices(std::span<const Vector2> vertices) {
    TarsPolygon polygon;
    polygon.bodyVertices.assign(vertices.begin(), vertices.end());
    return polygon;
}

void TarsPolygon::ComputeMetrics(const HistoryRecord& body) {
    // Body vertices that are there already, from FromBodyVertices or an earlier call, are kept,
    // and the world ones are then not read.
    if (bodyVertices.empty())
        for (const auto vertex : worldVertices) bodyVertices.push_back(body.WorldToBodyPoint(vertex));
    bodyAxes = ComputeAxes(bodyVertices);
    bodySpaceAABB = ComputeBounds(bodyVertices);
    worldVertices.resize(bodyVertices.size());
    worldAxes.resize(bodyAxes.size());
    Mass = ComputeArea(bodyVertices);
    Inertia = ComputeInertia(bodyVertices);
}

void TarsPolygon::ApplyBodyPosition(const HistoryRecord& body) {
    for (size_t i = 0; i < bodyVertices.size(); ++i) {
        worldVertices[i] = body.BodyToWorldPoint(bodyVertices[i]);
        worldAxes[i] = body.BodyToWorldAxis(bodyAxes[i]);
    }
    worldSpaceAABB = TarsAABB::CreateExpanded(ComputeBounds(worldVertices), TarsConfig::AABBExtension);
}

bool TarsPolygon::ContainsPoint(Vector2 worldSpacePoint) const {
    return IsInside(worldAxes, worldSpacePoint);
}

// An edge at right angles to the normal still counts. With normal (1, 0) the unit square contains
// (-3, 0.5), since only its left edge is ignored.
bool TarsPolygon::ContainsPointPartial(Vector2 worldSpacePoint, Vector2 worldSpaceNormal) const {
    return std::all_of(worldAxes.begin(), worldAxes.end(), [&](const Axis& axis) {
        return Vector2::Dot(axis.normal, worldSpaceNormal) < 0 ||
               Vector2::Dot(axis.normal, worldSpacePoint) <= axis.width;
    });
}

bool TarsPolygon::QueryPoint(Vector2 point) const {
    return bodySpaceAABB.QueryPoint(point) && IsInside(bodyAxes, point);
}

bool TarsPolygon::QueryCircle(Vector2 origin, float radius) const {
    if (!bodySpaceAABB.QueryCircleApprox(origin, radius)) return false;
    const auto nearest = FindNearestFeature(bodyVertices, bodyAxes, origin, radius);
    // When the centre faces an edge, the separations have proved the overlap; at a corner they are
    // not enough. A circle at (1.4, 1.4) of radius 0.5 passes each edge of the unit square, but
    // its squared distance to the corner, 0.32, exceeds 0.25.
    return nearest && (!nearest->corner || (*nearest->corner - origin).SqrMagnitude() <= Square(radius));
}

std::optional<TarsRayHit> TarsPolygon::RayCast(const TarsRayCast& ray) const {
    if (!bodySpaceAABB.RayCast(ray)) return std::nullopt;
    // Clips the ray by the edges: entry is the latest way in, exit the earliest way out, and a way
    // in beyond the way out is a miss. From (-2, 0.5) to the right, the unit square's left edge
    // gives entry 2 and its right edge exit 3, so the hit is at 2 with normal (-1, 0).
    TarsRayHit entry;
    float exit = std::numeric_limits<float>::max();
    bool inside = true, enters = false;
    for (const auto& [normal, width] : bodyAxes) {
        const float outside = Vector2::Dot(normal, ray.origin) - width;
        const float approach = Vector2::Dot(-normal, ray.direction);
        inside = inside && outside <= 0;
        if (approach == 0) continue;
        const float distance = outside / approach;
        if (approach < 0 ? distance < entry.distance : distance > exit) return std::nullopt;
        if (approach < 0) {
            exit = std::min(exit, distance);
        } else if (distance > entry.distance) {
            entry = {distance, normal};
            enters = true;
        }
    }
    if (inside) return TarsRayHit();
    return enters && entry.distance <= ray.distance ? std::optional(entry) : std::nullopt;
}

std::optional<TarsRayHit> TarsPolygon::CircleCast(const TarsRayCast& ray, float radius) const {
    if (!bodySpaceAABB.CircleCastApprox(ray, radius)) return std::nullopt;
    return Nearer(CircleCastVertices(*this, ray, radius), CircleCastEdges(*this, ray, radius));
}

std::optional<NearestFeature> FindNearestFeature(std::span<const Vector2> vertices,
                                                 std::span<const Axis> axes, Vector2 center, float radius) {
    float largest = -std::numeric_limits<float>::infinity();
    size_t edge = 0;
    for (size_t i = 0; i < axes.size(); ++i) {
        // With the radius taken off, one positive value is enough to part circle and polygon.
        // Otherwise the largest value picks the edge, the first one on a tie.
        const float separation = Vector2::Dot(axes[i].normal, center) - axes[i].width - radius;
        if (separation > 0) return std::nullopt;
        if (separation > largest) {
            largest = separation;
            edge = i;
        }
    }
    const auto normal = axes[edge].normal;
    const auto a = vertices[edge], b = vertices[(edge + 1) % vertices.size()];
    const float place = Cross(normal, center);
    if (place > Cross(normal, a)) return NearestFeature{normal, a};
    if (place < Cross(normal, b)) return NearestFeature{normal, b};
    return NearestFeature{normal, std::nullopt};
}

} // namespace Tarsel
