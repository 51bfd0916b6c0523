/*
 * Turns a tile path into smoothed points and gives the velocity along them. The points run from
 * the goal to the start, so walking on means going down in index. Update also stores the position
 * from which the next SetDestination plans.
 */
#include "PathFinding/PathAgent.h"

#include <algorithm>
#include <numeric>

namespace PathFinding {

void PathAgent::SetDestination(Vector2 goal) {
    _world.UpdatePath(_position, goal, _rawPath);
    _activePath.clear();
    if (_rawPath.empty()) return;
    _rawPath.pop_back(); // where he stands
    for (const auto tile : _rawPath) _activePath.push_back(_world.GridToWorld(tile));
    NoiseReduction(_activePath, 2);
}

Vector2 PathAgent::Update(Vector2 currentPosition) {
    _position = currentPosition;
    const size_t nearest = FindNearestIdxInPath(currentPosition);
    // Index 0 is the goal, and also the answer for an empty way, so both end the steering and
    // nothing below reads an empty vector.
    _isNoNavPath = nearest == 0;
    if (_isNoNavPath) return {};
    return (_activePath[nearest - 1] - currentPosition).Normalized() * Speed;
}

size_t PathAgent::FindNearestIdxInPath(Vector2 position) const {
    size_t nearest = 0;
    for (size_t i = 1; i < _activePath.size(); ++i) {
        if ((_activePath[i] - position).SqrMagnitude() < (_activePath[nearest] - position).SqrMagnitude())
            nearest = i;
    }
    return nearest;
}

void PathAgent::Reset(Vector2 position) {
    _position = position;
    _activePath.clear();
    _isNoNavPath = false;
    Speed = DefaultSpeed;
}

void NoiseReduction(std::span<Vector2> path, size_t severity) {
    if (path.size() < 3) return;
    // Each mean contains those before it: the way is smoother than its points would make it.
    for (size_t i = 1; i + 1 < path.size(); ++i) {
        // The end is exclusive: with severity 2, point 3 becomes the mean of points 1 to 4, two
        // behind it and one ahead.
        const size_t first = i - std::min(i, severity), end = std::min(path.size(), i + severity);
        const auto near = path.subspan(first, end - first);
        path[i] = std::accumulate(near.begin(), near.end(), Vector2()) / static_cast<float>(near.size());
    }
}

} // namespace PathFinding
