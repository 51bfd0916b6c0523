#pragma once

#include "PathFinding/PathWorld.h"

#include <span>
#include <vector>

namespace PathFinding {

/// Steers somebody along a way through his world, which outlives the agent. It moves nobody itself.
class PathAgent {
public:
    static constexpr float DefaultSpeed = 3.5f;

    PathAgent(PathWorld& world, Vector2 position) : _world(world), _position(position) {}

    /// Plans the way from the last known position.
    void SetDestination(Vector2 goal);
    /// The velocity towards the next point of the way; none at its last one.
    Vector2 Update(Vector2 currentPosition);
    /// There is no way, or the nearest of its points is the last: the rest is up to whoever walks.
    bool IsNoNavPath() const { return _isNoNavPath; }

    Vector2 GetNearestNotBlocked(Vector2 target) const { return _world.GetNotBlockedPoint(target); }
    /// As if it were new.
    void Reset(Vector2 position);

    float Speed = DefaultSpeed;

private:
    size_t FindNearestIdxInPath(Vector2 position) const;

    PathWorld& _world;
    Vector2 _position;
    std::vector<Vector2> _activePath; // the goal comes first
    std::vector<Vector2Int> _rawPath;
    bool _isNoNavPath = false;
};

/// Rounds off the corners of a way; its ends stay.
void NoiseReduction(std::span<Vector2> path, size_t severity);

} // namespace PathFinding
