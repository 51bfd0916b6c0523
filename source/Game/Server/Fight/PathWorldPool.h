#pragma once

#include "Game/Common/Fight/MatchStaticParameters.h"
#include "Game/Server/Fight/SharedNames.h"
#include "PathFinding/GridController.h"

namespace Game::Server::Fight {

/// Keeps the grid of each location, as all its matches begin with it. Safe from every thread.
struct PathWorldPool {
    /// A copy, in which the location's obstacles stand.
    static PathFinding::GridController GetGrid(const MatchStaticParameters& match);
};

} // namespace Game::Server::Fight
