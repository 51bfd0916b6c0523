/*
 * Pins down the geometry and bit helpers by small worked cases, above all at their edges: what a
 * shape owns, when shapes that touch count as meeting, and how results are rounded.
 */
#include "Game/Common/Base/Bit.h"
#include "Game/Common/Base/Circle.h"
#include "Game/Common/Base/IntegerInterval.h"
#include "Game/Common/Base/Polygon.h"

#include <gtest/gtest.h>

namespace Game::Common::Base {

TEST(Rect, MovesOrResizes) {
    struct Case {
        void (*Change)(Rect&);
        Rect Result;
    };
    // Writing x moves the rectangle and keeps its width, whereas SetX moves the left edge and
    // holds the right one at 4, leaving a width of 3. Shrink and Expand work on both sides, so
    // Shrink(1) takes 2 from each dimension.
    const Case cases[] = {
        {[](Rect& rect) { rect.x = 1; }, {1, 0, 4, 6}},
        {[](Rect& rect) { rect.SetX(1); }, {1, 0, 3, 6}},
        {[](Rect& rect) {
             rect.SetMin({1, 1});
         },
         {1, 1, 3, 5}},
        {[](Rect& rect) {
             rect.SetMax({1, 2});
         },
         {0, 0, 1, 2}},
        {[](Rect& rect) {
             rect.SetCenter({1, 1});
         },
         {-1, -2, 4, 6}},
        {[](Rect& rect) { rect = rect.Shrink(1); }, {1, 1, 2, 4}},
        {[](Rect& rect) {
             rect = rect.Expand({1, 2});
         },
         {-1, -2, 6, 10}},
    };
    for (const auto& [change, result] : cases) {
        // Each case starts from a fresh rectangle, since the change works in place.
        Rect rect(0, 0, 4, 6);
        change(rect);
        EXPECT_EQ(rect, result);
    }
}

TEST(Rect, OwnsItsLowerEdgesOnly) {
    const Rect rect(0, 0, 1, 1);
    EXPECT_TRUE(rect.Contains(rect.Min()));
    EXPECT_FALSE(rect.Contains(rect.Max()));
    EXPECT_FALSE(Rect(0, 0, 0, 1).Contains({0, 0}));
    // Touching edges give a rectangle of width 0, not nullopt, though such a rectangle contains no
    // point.
    EXPECT_EQ(rect.Intersect({1, 0, 1, 1}), Rect(1, 0, 0, 1));
    EXPECT_EQ(rect.Intersect({2, 0, 1, 1}), std::nullopt);
    EXPECT_EQ(rect.Intersect({0, 2, 1, 1}), std::nullopt);
    EXPECT_EQ(fmt::format("{}", Rect(0, 0, 1, 2)), "(0, 0) (1, 2)");
}

TEST(Circle, MeetsCirclesAndSectors) {
    const Circle circle{{0, 0}, 1};
    // The distance 2 equals the sum of the radii: touching isn't meeting.
    EXPECT_FALSE(circle.IntersectsCircle({{2, 0}, 1}));
    EXPECT_TRUE(circle.IntersectsCircle({{1.9f, 0}, 1}));

    struct Case {
        Vector2 Target;
        bool InFront; // of a sector of radius 5 that looks to the right with 60 degrees
    };
    // The sector reaches 30 degrees to either side. The centre (3, 1.9) lies at about 32 degrees,
    // but its body crosses the edge. (-0.5, 0) is behind the tip, yet its radius of 1 covers it.
    const Case cases[] = {{{3, 0}, true},  {{3, 1.9f}, true}, {{3, -1.9f}, true}, {{1.5f, 2.6f}, false},
                          {{0, 3}, false}, {{-3, 0}, false},  {{-0.5f, 0}, true}};
    for (const auto& [target, inFront] : cases) {
        const Circle body{target, 1}, sector{{0, 0}, 5};
        EXPECT_EQ(body.IntersectsSector(sector, Vector2::right, 60), inFront) << target.x << " " << target.y;
        // The same sector given by its starting angle: from -30 over 60 degrees.
        EXPECT_EQ(body.IntersectsSector(sector, -30, 60), inFront) << target.x << " " << target.y;
    }
}

TEST(Polygon, GrowsOutwards) {
    const auto box = Polygon::NewBox(2);
    EXPECT_EQ(box.Points, (Core::List<Vector2>{{-1, -1}, {-1, 1}, {1, 1}, {1, -1}}));
    EXPECT_EQ(box.Inflate(0.5f).GetBoundingBox(), Rect(-1.5f, -1.5f, 3, 3));
    EXPECT_EQ(box.Transform({1, 0}).GetBoundingBox(), Rect(0, -1, 2, 2));

    const Polygon dented{.Points = {{0, 0}, {0, 2}, {1, 1}, {2, 2}, {2, 0}}};
    for (size_t i = 0; i < dented.Points.size(); ++i) EXPECT_EQ(dented.PointIsConcave(i), i == 2) << i;
    // Outwards at the dent means up, away from the body of the polygon.
    EXPECT_GT(dented.Inflate(0.5f).Points[2].y, 1);
}

TEST(IntegerInterval, RoundsBothEnds) {
    // 2.5 becomes 2 and 7.5 becomes 8: halves go to the even neighbour.
    EXPECT_EQ((IntegerInterval{1, 3} * Core::Decimal(25, 1)), (IntegerInterval{2, 8}));
    EXPECT_EQ((IntegerInterval{-3, 3} * Core::Decimal(251, 2)), (IntegerInterval{-8, 8}));
    // The upper end would be 4000000000, more than an int holds.
    EXPECT_THROW((IntegerInterval{1, 2000000000} * Core::Decimal(2)), Core::Error);
}

TEST(Bit, FindsSetBits) {
    EXPECT_EQ(Bit::CountOfSetBits(-1), 32);
    EXPECT_EQ(Bit::CountOfSetBits(int64_t{-1}), 64);
    EXPECT_EQ(Bit::GetLsbIndex(12), 2);
    // Negative numbers have no answer here, even though -8 has set bits; GetExponents likewise
    // gives an empty list.
    EXPECT_EQ(Bit::GetLsbIndex(-8), -1);
    EXPECT_EQ(Bit::GetExponents(13), (std::vector{0, 2, 3}));
    EXPECT_TRUE(Bit::GetExponents(-1).empty());
}

} // namespace Game::Common::Base
