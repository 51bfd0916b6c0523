/*
 * Searches from the start with a heap ordered by cost so far plus squared distance to the goal.
 * Visit records a better way to a tile and queues it, and the main loop closes the tile with the
 * lowest priority. The way is then read back through the parents.
 */
#include "PathFinding/Pathfinder.h"

#include <algorithm>
#include <functional>

namespace PathFinding {

namespace {

struct Neighbor {
    Vector2Int Offset;
    float Distance;
};
constexpr Neighbor Neighbors[] = {
    {{1, -1}, 2}, {{-1, -1}, 2}, {{1, 1}, 2}, {{-1, 1}, 2},
    {{0, -1}, 1}, {{1, 0}, 1},   {{0, 1}, 1}, {{-1, 0}, 1},
};

int SqrDistance(Vector2Int a, Vector2Int b) {
    const auto way = a - b;
    return way.X * way.X + way.Y * way.Y;
}

} // namespace

void Pathfinder::UpdatePath(Vector2Int from, Vector2Int to, std::vector<Vector2Int>& outPath) {
    outPath.clear();
    if (!_grid.Contains(from) || !_grid.Contains(to)) {
        _log->Warn("Index was outside of map: fromIndex: {0}, toIndex: {1}, gridTilesLength: {2}",
                   _grid.TilePosToIndex(from), _grid.TilePosToIndex(to), _grid.TileCount());
        return;
    }
    // Nodes of earlier searches become unknown by this number alone, so they needn't be cleared.
    ++_search;
    _open.clear();
    const int start = _grid.TilePosToIndex(from), goal = _grid.TilePosToIndex(to);
    Visit(start, 0, start, 0);

    int nearest = start, nearestDistance = SqrDistance(from, to);
    while (!_open.empty() && nearest != goal) {
        const int current = Pop().Tile;
        if (_nodes[current].IsClosed) continue;
        _nodes[current].IsClosed = true;

        const auto position = _grid.IndexToTilePos(current);
        // The goal has distance 0, so closing it makes it the nearest and ends the loop. If it
        // can't be reached, the heap runs empty and the closest closed tile remains.
        if (const int distance = SqrDistance(position, to); distance < nearestDistance) {
            nearest = current;
            nearestDistance = distance;
        }
        for (const auto& [offset, distance] : Neighbors) {
            const auto neighbor = position + offset;
            if (_grid.IsTileBlocked(neighbor)) continue;
            Visit(_grid.TilePosToIndex(neighbor), _nodes[current].Cost + distance, current,
                  SqrDistance(neighbor, to));
        }
    }
    for (int tile = nearest; tile != start; tile = _nodes[tile].Parent)
        outPath.push_back(_grid.IndexToTilePos(tile));
    outPath.push_back(from);
}

void Pathfinder::Visit(int tile, float cost, int parent, int sqrDistance) {
    auto& node = _nodes[tile];
    if (node.Search == _search && (node.IsClosed || node.Cost <= cost)) return;
    node = {.Search = _search, .IsClosed = false, .Cost = cost, .Parent = parent};
    // With cost 5 and a goal 3 and 4 tiles away, the priority is 5 + 25 = 30. The square outweighs
    // the cost far from the goal, so the search hurries there and the way need not be the
    // cheapest.
    Push({cost + static_cast<float>(sqrDistance), tile});
}

void Pathfinder::Push(Entry entry) {
    _open.push_back(entry);
    // The standard heap keeps the largest in front; std::greater turns it round, so Pop gets the
    // lowest priority. Both must use the same order.
    std::ranges::push_heap(_open, std::greater(), &Entry::Priority);
}

Pathfinder::Entry Pathfinder::Pop() {
    std::ranges::pop_heap(_open, std::greater(), &Entry::Priority);
    const auto entry = _open.back();
    _open.pop_back();
    return entry;
}

} // namespace PathFinding
