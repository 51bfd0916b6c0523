/*
 * Checks on a level of 10 by 5 which tiles obstacles block, how agents get round them and where
 * points without a free tile are moved. A wall stands in the middle from the start, with a gap
 * above it. Blocked lists what the grid holds, while Go drives a fresh agent by hand until it has
 * no path left, so that tiles and walks can be compared before and after a change.
 */
#include "PathFinding/PathAgent.h"
#include "tests/Core/Logging/RecordedLog.h"

#include <gtest/gtest.h>

namespace PathFinding {

class PathWorldTest : public testing::Test {
protected:
    PathWorldTest() { World.RegisterObstacle(Box(4.9f, 0, 5.1f, 4), {}); }

    static Polygon Box(float left, float bottom, float right, float top) {
        return {.Points = {{left, top}, {right, top}, {right, bottom}, {left, bottom}}};
    }

    std::vector<Vector2Int> Blocked() const {
        std::vector<Vector2Int> tiles;
        for (int i = 0; i < World.Grid().TileCount(); ++i)
            if (World.Grid().IsBlocked(i)) tiles.push_back(World.Grid().IndexToTilePos(i));
        return tiles;
    }

    struct Walk {
        Vector2 End;
        int Steps = 0;
        float HeightAtWall = 0;
    };
    Walk Go(Vector2 from, Vector2 to) {
        const auto agent = World.CreateAgent(from);
        agent->SetDestination(to);
        Walk walk{.End = from};
        // A missing path leaves the loop before the move is kept, so End is the last place reached
        // and Steps the number of moves made. The 500 bounds a walk that would not end.
        for (; walk.Steps < 500; ++walk.Steps) {
            const auto next = walk.End + agent->Update(walk.End) * 0.05f;
            if (agent->IsNoNavPath()) break;
            if (walk.End.x < 5 && next.x >= 5) walk.HeightAtWall = next.y;
            walk.End = next;
        }
        return walk;
    }

    Core::RecordedLog Log;
    PathWorld World{{0, 0, 10, 5}};
};

TEST_F(PathWorldTest, AgentsWalkAroundWalls) {
    const auto blocked = Blocked();
    // Tiles are 0.25 wide: columns 17 to 21 span 4.25 to 5.5, more than the wall itself, and rows
    // 0 to 16 end at 4.25.
    EXPECT_EQ(blocked.size(), 5u * 17);
    EXPECT_EQ(blocked.front(), Vector2Int(17, 0));
    EXPECT_EQ(blocked.back(), Vector2Int(21, 16));

    const auto walk = Go({1, 1}, {9, 1});
    EXPECT_LT(Vector2::Distance(walk.End, {9, 1}), 0.25f);
    EXPECT_TRUE(walk.Steps == 66 || walk.Steps == 67) << walk.Steps;
    EXPECT_GT(walk.HeightAtWall, 4.2f);
    EXPECT_LT(walk.HeightAtWall, 4.4f);
}

TEST_F(PathWorldTest, AgentsStopBeforeWhatTheyCantPassUntilItIsGone) {
    const auto before = Blocked();
    EXPECT_EQ(World.RegisterDynamicObstacle(Box(4.9f, 1, 5.1f, 2), {}), 0) << "all of it was blocked";
    EXPECT_EQ(World.RegisterDynamicObstacle(Box(4.9f, 3.9f, 5.1f, 5), {}), 1);
    // The second obstacle closes rows 17 to 19 above the wall: 3 rows of 5 columns are 15 tiles.
    EXPECT_EQ(Blocked().size() - before.size(), 15u);
    const auto end = Go({1, 1}, {9, 1}).End;
    EXPECT_LT(Vector2::Distance(end, {4.1f, 1.1f}), 0.25f) << fmt::format("{}", end);

    World.ClearDynamicTileSet(1);
    EXPECT_EQ(Blocked(), before);
    EXPECT_LT(Vector2::Distance(Go({1, 1}, {9, 1}).End, {9, 1}), 0.25f);

    World.ClearDynamicTileSet(5);
    EXPECT_TRUE(
        Log.Contains("Error PathFinding_PathWorld: dynamicBlockedTiles don't contains set with id 5"));
}

TEST_F(PathWorldTest, PointsBeyondTheGridMoveToFreeTilesNearThem) {
    // Expected points are tile centres: 5.625 is 22 * 0.25 + 0.125, in the first free column right
    // of the wall.
    const std::pair<Vector2, Vector2> cases[] = {
        {{-0.2f, 1.1f}, {0.125f, 1.125f}}, // less than a tile away still counts as the first
        {{-3, 1.1f}, {0.125f, 0.875f}},    {{12, 1.1f}, {9.625f, 0.875f}},
        {{5, 9}, {4.875f, 4.625f}},        {{5, 0.1f}, {5.625f, 0.625f}},
    };
    for (const auto& [point, expected] : cases)
        EXPECT_EQ(World.GetNotBlockedPoint(point), expected) << fmt::format("{}", point);
}

TEST_F(PathWorldTest, NothingIsFreeInAFullLevel) {
    World.RegisterObstacle(Box(-1, -1, 11, 6), {});
    // The path starts with a point in it, so UpdatePath has to empty it.
    std::vector<Vector2Int> path{{1, 1}};
    World.UpdatePath({1, 1}, {-9, 1}, path);
    EXPECT_TRUE(path.empty());
    EXPECT_TRUE(Log.Contains("Warn PathFinding_PathWorld: Cannot get not blocked tile starting from (4, 4)"));
}

TEST_F(PathWorldTest, GridsFitTheirLevel) {
    // The box is x, y, width and height: 10.1 / 0.25 = 40.4 takes 41 columns.
    const PathWorld world({-2, 1, 10.1f, 5});
    EXPECT_EQ(world.Grid().GridSizeX(), 41);
    EXPECT_EQ(world.Grid().GridSizeY(), 20);
    EXPECT_EQ(world.WorldToGrid({8.05f, 5.9f}), Vector2Int(40, 19));
    EXPECT_THROW(PathWorld({0, 0, 10, 5}, world.Grid()), Core::Error);
}

} // namespace PathFinding
