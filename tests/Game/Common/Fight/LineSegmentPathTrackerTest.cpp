/*
 * Moves a tracker along an angled path and along paths without length, and checks position,
 * segment and progress after each move.
 */
#include "Game/Common/Fight/Tracker/LineSegmentPathTracker.h"

#include "Core/Base/Error.h"

#include <gtest/gtest.h>

namespace Game::Common::Fight::Tracker {

TEST(LineSegmentPathTracker, StopsOnPointsAndAtTheEnds) {
    struct Step {
        float Delta;
        Base::Vector2 Position;
        int Segment;
        float Progress;
    };
    // The steps build on each other along a path of 20 units, so their order matters. A position
    // right on the corner belongs to the segment before it, from whichever side it is reached, and
    // moves beyond an end stop there.
    const Step steps[] = {{10, {10, 0}, 0, 0.5f}, {0, {10, 0}, 0, 0.5f},     {5, {10, 5}, 1, 0.75f},
                          {-5, {10, 0}, 0, 0.5f}, {1000, {10, 10}, 1, 1.0f}, {-100, {0, 0}, 0, 0.0f}};
    LineSegmentPathTracker tracker({{0, 0}, {10, 0}, {10, 10}});
    for (const auto& [delta, position, segment, progress] : steps) {
        // Asking comes before moving: if the question moved the tracker, Move would go the
        // distance twice.
        EXPECT_EQ(tracker.GetShiftedFromCurrent(delta), position);
        EXPECT_EQ(tracker.Move(delta), position);
        EXPECT_EQ(tracker.CurrentSegment(), segment);
        EXPECT_FLOAT_EQ(tracker.Progress(), progress);
    }
}

TEST(LineSegmentPathTracker, StaysOnAPathWithoutLength) {
    // One point, or three equal ones, give a length of 0. Progress must then be 0 and not the
    // result of a division by it.
    for (size_t count : {1, 3}) {
        LineSegmentPathTracker tracker(std::vector<Base::Vector2>(count, {1, 2}));
        EXPECT_EQ(tracker.Move(5), Base::Vector2(1, 2));
        EXPECT_EQ(tracker.Progress(), 0);
    }
    EXPECT_THROW(LineSegmentPathTracker({}), Core::Error);
}

} // namespace Game::Common::Fight::Tracker
