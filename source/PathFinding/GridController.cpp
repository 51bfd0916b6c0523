/*
 * Sets up a grid of empty tiles; a negative size counts as 0 and gives none.
 */
#include "PathFinding/GridController.h"

#include <algorithm>

namespace PathFinding {

GridController::GridController(int gridSizeX, int gridSizeY)
    : _sizeX(std::max(gridSizeX, 0))
    , _sizeY(std::max(gridSizeY, 0))
    , _tiles(static_cast<size_t>(_sizeX) * static_cast<size_t>(_sizeY), TileType::EMPTY) {}

} // namespace PathFinding
