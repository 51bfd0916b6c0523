#pragma once

#include "Core/Logging/LogManager.h"
#include "PathFinding/GridController.h"

#include <vector>

namespace PathFinding {

/// Searches ways over the free tiles of a grid. A step to a diagonal neighbour passes between blocked tiles,
/// too.
class Pathfinder {
public:
    explicit Pathfinder(const GridController& grid) : _grid(grid), _nodes(grid.TileCount()) {}

    /// The way from the goal back to the start, both included. Where the goal can't be reached, the way leads
    /// to the tile nearest to it.
    void UpdatePath(Vector2Int from, Vector2Int to, std::vector<Vector2Int>& outPath);

private:
    /// What the search of this number knows of a tile.
    struct Node {
        uint32_t Search = 0;
        bool IsClosed = false;
        float Cost = 0;
        int Parent = 0;
    };
    struct Entry {
        float Priority;
        int Tile;
    };

    void Visit(int tile, float cost, int parent, int sqrDistance);
    void Push(Entry entry);
    Entry Pop();

    const GridController& _grid;
    std::vector<Node> _nodes;
    /// A heap. A tile that became cheaper has another entry; the outdated one is skipped when it comes up.
    std::vector<Entry> _open;
    uint32_t _search = 0;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<Pathfinder>();
};

} // namespace PathFinding
