#pragma once

#include "Game/Common/Base/Polygon.h"
#include "PathFinding/Pathfinder.h"

#include <unordered_map>
#include <vector>

namespace PathFinding {

using Game::Common::Base::Polygon;
using Game::Common::Base::Rect;
using Game::Common::Base::Vector2;

class PathAgent;

/// Where one can walk in a level. Obstacles are given by their outline, clockwise, and keep 0.45 of distance.
class PathWorld {
public:
    static constexpr Vector2 CellSize{0.25f, 0.25f};
    static constexpr int DynamicTileSetStartId = 1;

    explicit PathWorld(const Rect& rect);
    /// Goes on with a grid of the same size, for example a copy of one that holds the level's obstacles.
    PathWorld(const Rect& rect, GridController grid);
    PathWorld(const PathWorld&) = delete;
    PathWorld& operator=(const PathWorld&) = delete;

    const GridController& Grid() const { return _grid; }

    /// An agent goes with its last holder.
    Core::Ref<PathAgent> CreateAgent(Vector2 position);

    /// Tiles from the goal back to the start. Blocked ends give way to the free tiles near them.
    void UpdatePath(Vector2 from, Vector2 to, std::vector<Vector2Int>& outPath);
    /// The centre of the point's tile, or of a free one near it.
    Vector2 GetNotBlockedPoint(Vector2 point) const { return GridToWorld(WorldToGridNotBlocked(point)); }

    /// For ever.
    void RegisterObstacle(const Polygon& polygon, Vector2 position);
    /// Gives the id by which the obstacle can be cleared, 0 when all its tiles were blocked already.
    int RegisterDynamicObstacle(const Polygon& polygon, Vector2 position);
    /// `size` goes from the centre to the edges, `rotation` is in degrees.
    int RegisterDynamicObstacleRectangle(Vector2 center, Vector2 size, float rotation);
    /// Frees the tiles that this obstacle blocked, also where another one lies over them.
    void ClearDynamicTileSet(int tileSetId);
    void ClearAllDynamicTileSets();

    Vector2Int WorldToGrid(Vector2 point) const;
    Vector2 GridToWorld(Vector2Int tile) const { return _origin + CellSize * tile + CellSize * 0.5f; }
    Polygon TileToPoly(Vector2Int tile) const;

private:
    Vector2Int WorldToGridNotBlocked(Vector2 point) const;
    Vector2Int ResolveBlocked(Vector2Int tile) const;
    /// Tells `blocked` the index of each tile that was free before.
    template <class Action> void Block(const Polygon& polygon, Vector2 position, Action blocked);

    Vector2 _origin;
    Vector2 _conversionFactor;
    GridController _grid;
    Pathfinder _pathfinder;
    std::unordered_map<int, std::vector<int>> _dynamicBlockedTiles;
    int _nextDynamicTileSetId = DynamicTileSetStartId;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<PathWorld>();
};

} // namespace PathFinding
