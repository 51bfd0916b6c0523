#pragma once

#include "Game/Common/Base/Vector2.h"

#include <vector>

namespace Game::Common::Fight::Tracker {

/// Follows a path of straight segments by the distance travelled.
class LineSegmentPathTracker {
public:
    explicit LineSegmentPathTracker(std::vector<Base::Vector2> points);

    Base::Vector2 CurrentPosition() const { return PositionAt(_current); }
    float CurrentDistance() const { return _current.Distance; }
    int CurrentSegment() const { return _current.Segment; }
    float TotalDistance() const { return _distances.back(); }
    /// From 0 to 1.
    float Progress() const;

    /// A negative distance moves back. The ends of the path stop any move.
    Base::Vector2 Move(float delta);
    /// Where that move would lead.
    Base::Vector2 GetShiftedFromCurrent(float delta) const { return PositionAt(Shifted(delta)); }

private:
    struct Place {
        int Segment = 0;
        float Distance = 0;
    };

    Place Shifted(float delta) const;
    Base::Vector2 PositionAt(Place place) const;

    std::vector<Base::Vector2> _points;
    std::vector<float> _distances; // of each point from the first
    Place _current;
};

} // namespace Game::Common::Fight::Tracker
