#pragma once

#include "TarselPhysics/TarsAABB.h"

#include <vector>

namespace Tarsel {

/// A half-plane: the points p with dot(normal, p) <= width.
struct Axis {
    Vector2 normal; // of length 1
    float width = 0;
};

/// Where a body is at one moment.
struct HistoryRecord {
    TarsAABB aabb;
    Vector2 position;
    Vector2 facing;

    Vector2 WorldToBodyPoint(Vector2 point) const { return InvRotate(point - position, facing); }
    Vector2 WorldToBodyDirection(Vector2 direction) const { return InvRotate(direction, facing); }
    TarsRayCast WorldToBodyRay(const TarsRayCast& ray) const {
        return {WorldToBodyPoint(ray.origin), WorldToBodyDirection(ray.direction), ray.distance};
    }
    Vector2 BodyToWorldPoint(Vector2 point) const { return Rotate(point, facing) + position; }
    Vector2 BodyToWorldDirection(Vector2 direction) const { return Rotate(direction, facing); }
    Axis BodyToWorldAxis(const Axis& axis) const {
        const auto normal = BodyToWorldDirection(axis.normal);
        return {normal, axis.width + Vector2::Dot(normal, position)};
    }
};

/// The last states of a body, the oldest overwritten first.
class HistoryBuffer {
public:
    explicit HistoryBuffer(int capacity = 0) : _data(capacity) {}

    int Capacity() const { return static_cast<int>(_data.size()); }
    void Store(const HistoryRecord& state);
    /// The state so many records before the newest. False when it isn't kept any more; the oldest takes its
    /// place.
    bool TryGet(int numBehind, HistoryRecord& state) const;

private:
    std::vector<HistoryRecord> _data;
    int _count = 0;
    int _next = 0; // the slot behind the newest record
};

} // namespace Tarsel
