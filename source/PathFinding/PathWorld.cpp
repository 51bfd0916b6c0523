/*
 * Translates between world points and tiles, blocks the tiles that obstacles cover and passes path
 * requests on with both ends moved to free tiles. Both kinds of obstacles go through Block, which
 * reports just the tiles it has newly blocked. A dynamic set therefore holds no tile that was
 * blocked before it, and clearing it leaves those alone. The pathfinder reads the same grid, so a
 * change counts from the next search on.
 */
#include "PathFinding/PathWorld.h"

#include "Game/Common/Base/Mathf.h"
#include "PathFinding/PathAgent.h"

#include <algorithm>
#include <optional>

namespace PathFinding {

using Game::Common::Base::Mathf;

namespace {

constexpr float DistanceToObstacles = 0.45f;

Vector2Int GridSize(const Rect& rect) {
    // Rounded up, so a rest at the edge gets a tile as well: a width of 1.1 makes 4.4 and so 5
    // columns.
    return {Mathf::CeilToInt(rect.width / PathWorld::CellSize.x),
            Mathf::CeilToInt(rect.height / PathWorld::CellSize.y)};
}

/// Counts the edges to the right of the point.
bool PointInPolygon(Vector2 point, const std::vector<Vector2>& polygon) {
    bool isInside = false;
    for (size_t i = 0, previous = polygon.size() - 1; i < polygon.size(); previous = i++) {
        const auto a = polygon[i], b = polygon[previous];
        // An edge counts if just one of its ends is above the point. So a level edge never divides
        // by zero, and a corner shared by two edges isn't counted twice. A box from (2, 2) to (5,
        // 5) holds the tiles 2 to 4 on both axes.
        if ((a.y > point.y) != (b.y > point.y) && point.x < (point.y - a.y) * (b.x - a.x) / (b.y - a.y) + a.x)
            isInside = !isInside;
    }
    return isInside;
}

} // namespace

PathWorld::PathWorld(const Rect& rect) : PathWorld(rect, {GridSize(rect).X, GridSize(rect).Y}) {}

// The grid must be declared before the pathfinder, which keeps a reference to it and takes its
// number of nodes from it.
PathWorld::PathWorld(const Rect& rect, GridController grid)
    : _origin(rect.Min())
    , _conversionFactor(Vector2(GridSize(rect)) / rect.Size())
    , _grid(std::move(grid))
    , _pathfinder(_grid) {
    if (Vector2Int(_grid.GridSizeX(), _grid.GridSizeY()) != GridSize(rect))
        Core::Fail(Core::ErrorKind::Argument, "PathWorld ctor received GripController of incompatible size");
}

Core::Ref<PathAgent> PathWorld::CreateAgent(Vector2 position) {
    return Core::Make<PathAgent>(*this, position);
}

void PathWorld::UpdatePath(Vector2 from, Vector2 to, std::vector<Vector2Int>& outPath) {
    _pathfinder.UpdatePath(WorldToGridNotBlocked(from), WorldToGridNotBlocked(to), outPath);
}

// The result may lie outside the grid; who uses it as an index has to check or clip it.
Vector2Int PathWorld::WorldToGrid(Vector2 point) const {
    const auto tile = (point - _origin) * _conversionFactor;
    return {Core::ToInt(tile.x), Core::ToInt(tile.y)};
}

Polygon PathWorld::TileToPoly(Vector2Int tile) const {
    return Polygon::NewBox(CellSize.x).Transform(GridToWorld(tile));
}

Vector2Int PathWorld::WorldToGridNotBlocked(Vector2 point) const {
    const auto tile = WorldToGrid(point);
    return _grid.IsTileBlocked(tile) ? ResolveBlocked(tile) : tile;
}

/// Looks at squares around the tile, each wider than the last: its lower row, its upper row, its left and its
/// right column.
Vector2Int PathWorld::ResolveBlocked(Vector2Int tile) const {
    // A tile beyond the grid is searched from the border: (-50, 3) starts at (0, 3), if there is
    // such a row.
    const Vector2Int center(Mathf::Clamp(tile.X, 0, _grid.GridSizeX() - 1),
                            Mathf::Clamp(tile.Y, 0, _grid.GridSizeY() - 1));
    const auto firstFree = [&](Vector2Int first, Vector2Int step, int count) -> std::optional<Vector2Int> {
        for (; count > 0; --count, first = first + step)
            if (!_grid.IsTileBlocked(first)) return first;
        return std::nullopt;
    };
    // A square as wide as the longer side to each direction reaches every tile from any centre.
    for (int r = 1; r <= std::max(_grid.GridSizeX(), _grid.GridSizeY()); ++r) {
        // The columns leave out the corners, which the rows have covered: r = 1 looks at 3 + 3 + 1
        // + 1 = 8 tiles, r = 2 at 5 + 5 + 3 + 3 = 16. The first free one wins, so a corner may
        // come before a closer tile of the same square.
        const int row = 2 * r + 1, column = 2 * r - 1;
        if (const auto free = firstFree(center + Vector2Int(-r, -r), Vector2Int::right, row)) return *free;
        if (const auto free = firstFree(center + Vector2Int(-r, r), Vector2Int::right, row)) return *free;
        if (const auto free = firstFree(center + Vector2Int(-r, 1 - r), Vector2Int::up, column)) return *free;
        if (const auto free = firstFree(center + Vector2Int(r, 1 - r), Vector2Int::up, column)) return *free;
    }
    _log->Warn("Cannot get not blocked tile starting from {0}", tile);
    // Still blocked. If it is outside the grid too, the pathfinder warns and gives an empty path.
    return tile;
}

template <class Action> void PathWorld::Block(const Polygon& polygon, Vector2 position, Action blocked) {
    std::vector<Vector2> corners;
    for (const auto point : polygon.Transform(position).Inflate(DistanceToObstacles).Points)
        corners.push_back(WorldToGrid(point));
    if (corners.empty()) return;

    const auto [left, right] = std::ranges::minmax(corners, {}, &Vector2::x);
    const auto [bottom, top] = std::ranges::minmax(corners, {}, &Vector2::y);
    // Clipped to the grid, because IsBlocked takes any index unchecked. Corners from -2 to 3 give
    // the columns 0 to 3 in a grid that has them.
    const int endX = std::min(Core::ToInt(right.x) + 1, _grid.GridSizeX());
    const int endY = std::min(Core::ToInt(top.y) + 1, _grid.GridSizeY());
    for (int y = std::max(Core::ToInt(bottom.y), 0); y < endY; ++y) {
        for (int x = std::max(Core::ToInt(left.x), 0); x < endX; ++x) {
            const int index = _grid.TilePosToIndex({x, y});
            if (_grid.IsBlocked(index) || !PointInPolygon(Vector2Int(x, y), corners)) continue;
            _grid.SetTileBlocked(index, true);
            blocked(index);
        }
    }
}

void PathWorld::RegisterObstacle(const Polygon& polygon, Vector2 position) {
    Block(polygon, position, [](int) {});
}

int PathWorld::RegisterDynamicObstacle(const Polygon& polygon, Vector2 position) {
    // The entry is made under the next id, but the id is used up only if a tile was blocked.
    // Otherwise the next obstacle takes the same empty entry. An obstacle wholly outside the grid
    // gives 0 as well.
    auto& tiles = _dynamicBlockedTiles[_nextDynamicTileSetId];
    Block(polygon, position, [&](int index) { tiles.push_back(index); });
    return tiles.empty() ? 0 : _nextDynamicTileSetId++;
}

int PathWorld::RegisterDynamicObstacleRectangle(Vector2 center, Vector2 size, float rotation) {
    // Half sizes: (1, 0.5) makes a box of 2 by 1 around the origin. It is turned there, before
    // Block moves it to the centre.
    Polygon corners{.Points = {size, {size.x, -size.y}, -size, {-size.x, size.y}}};
    for (auto& corner : corners.Points) corner = corner.RotatePointAroundCenter(rotation);
    return RegisterDynamicObstacle(corners, center);
}

void PathWorld::ClearDynamicTileSet(int tileSetId) {
    // The 0 of an obstacle that blocked nothing may be passed in and does nothing.
    if (tileSetId <= 0) return;
    const auto found = _dynamicBlockedTiles.find(tileSetId);
    if (found == _dynamicBlockedTiles.end()) {
        _log->Error("dynamicBlockedTiles don't contains set with id {0}", tileSetId);
        return;
    }
    for (const int index : found->second) _grid.SetTileBlocked(index, false);
    // The empty entry stays, so clearing an id twice logs no error and can't free tiles that
    // others have blocked since.
    found->second.clear();
}

void PathWorld::ClearAllDynamicTileSets() {
    for (int id = DynamicTileSetStartId; id < _nextDynamicTileSetId; ++id) ClearDynamicTileSet(id);
    // Ids start over, so one kept from before may soon mean another obstacle.
    _nextDynamicTileSetId = DynamicTileSetStartId;
}

} // namespace PathFinding
