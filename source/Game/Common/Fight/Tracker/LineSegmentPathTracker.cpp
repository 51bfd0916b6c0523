/*
 * Turns a distance travelled along a chain of points into a position. The constructor adds up the
 * segment lengths once, and all later steps work on those sums. Shifted finds the new distance and
 * its segment, and PositionAt turns that pair into a point; only Move stores the result.
 */
#include "Game/Common/Fight/Tracker/LineSegmentPathTracker.h"

#include "Core/Base/Error.h"

namespace Game::Common::Fight::Tracker {

using Base::Mathf;
using Base::Vector2;

LineSegmentPathTracker::LineSegmentPathTracker(std::vector<Vector2> points) : _points(std::move(points)) {
    if (_points.empty()) Core::Fail(Core::ErrorKind::Argument, "A path needs points");
    // Points (0,0), (3,4) and (3,10) give the sums 0, 5 and 11; the last is the whole length.
    _distances.push_back(0);
    for (size_t i = 1; i < _points.size(); ++i)
        _distances.push_back(_distances.back() + (_points[i] - _points[i - 1]).Magnitude());
}

float LineSegmentPathTracker::Progress() const {
    return Mathf::Approximately(TotalDistance(), 0) ? 0 : _current.Distance / TotalDistance();
}

Vector2 LineSegmentPathTracker::Move(float delta) {
    _current = Shifted(delta);
    return CurrentPosition();
}

/// A place exactly on a point belongs to the segment that ends there.
LineSegmentPathTracker::Place LineSegmentPathTracker::Shifted(float delta) const {
    auto [segment, distance] = _current;
    // The clamp also bounds the search below, since no distance exceeds the last sum.
    distance = Mathf::Clamp(distance + delta, 0.0f, TotalDistance());
    if (delta > 0)
        while (segment + 1 < std::ssize(_points) && distance > _distances[segment + 1]) ++segment;
    else
        while (segment > 0 && distance <= _distances[segment]) --segment;
    return {segment, distance};
}

Vector2 LineSegmentPathTracker::PositionAt(Place place) const {
    const auto start = _points[place.Segment];
    // A single point has no next one to aim at.
    if (_points.size() == 1) return start;
    const auto direction = (_points[place.Segment + 1] - start).Normalized();
    return start + direction * (place.Distance - _distances[place.Segment]);
}

} // namespace Game::Common::Fight::Tracker
