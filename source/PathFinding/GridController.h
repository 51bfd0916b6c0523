#pragma once

#include "Game/Common/Base/Vector2Int.h"

#include <cstdint>
#include <vector>

namespace PathFinding {

using Game::Common::Base::Vector2Int;

enum class TileType : uint8_t { EMPTY, ROAD, BLOCK };

/// The tiles of a level, row by row from the bottom. Beyond the grid everything is blocked.
class GridController {
public:
    GridController(int gridSizeX, int gridSizeY);

    int GridSizeX() const { return _sizeX; }
    int GridSizeY() const { return _sizeY; }
    int TileCount() const { return static_cast<int>(_tiles.size()); }

    bool Contains(Vector2Int tile) const {
        return tile.X >= 0 && tile.X < _sizeX && tile.Y >= 0 && tile.Y < _sizeY;
    }
    int TilePosToIndex(Vector2Int tile) const { return tile.X + tile.Y * _sizeX; }
    Vector2Int IndexToTilePos(int index) const { return {index % _sizeX, index / _sizeX}; }

    bool IsTileBlocked(Vector2Int tile) const { return !Contains(tile) || IsBlocked(TilePosToIndex(tile)); }

    // By the index of a tile that exists.
    bool IsBlocked(int index) const { return _tiles[index] == TileType::BLOCK; }
    void SetTileBlocked(int index, bool blocked) {
        _tiles[index] = blocked ? TileType::BLOCK : TileType::EMPTY;
    }

private:
    int _sizeX;
    int _sizeY;
    std::vector<TileType> _tiles;
};

} // namespace PathFinding
