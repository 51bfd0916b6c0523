/*
 * Builds a location's grid with its obstacles once per generation of the base data and gives
 * copies to callers. GetGrid looks the location up under a lock and calls MakeGrid when there is
 * no entry or the data has changed since.
 */
#include "Game/Server/Fight/PathWorldPool.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"
#include "Game/Common/Definitions/Models/Level/ObstacleDef.h"
#include "PathFinding/PathWorld.h"

#include <map>
#include <mutex>

namespace Game::Server::Fight {

using Definitions::BaseDataFacade;
using Definitions::Models::Level::LevelDef;
using PathFinding::GridController;

namespace {

struct Template {
    // Weak, so an entry does not keep old data alive. Once that data is gone, lock() gives null,
    // which does not match the current generation.
    std::weak_ptr<const BaseDataFacade::Generation> From;
    GridController Grid;
};

GridController MakeGrid(const LevelDef& level) {
    PathFinding::PathWorld world(level.Rect);
    for (const auto& object : level.Objects)
        if (object->Type == LevelDef::ObjectType::Obstacle)
            world.RegisterObstacle(BaseDataFacade::Instance()
                                       .ObstacleDefs()
                                       .At(object->DefId)
                                       .Outline(object->Scale, object->Rotation),
                                   object->Position);
    return world.Grid();
}

} // namespace

GridController PathWorldPool::GetGrid(const MatchStaticParameters& match) {
    static std::mutex mutex;
    static std::map<int, Template> templates; // by location
    const auto generation = BaseDataFacade::Instance().CurrentGeneration();
    // Held while the grid is built too, so matches that start together on one location build it
    // once.
    const std::lock_guard lock(mutex);
    const auto known = templates.find(match.LocationId());
    if (known != templates.end() && known->second.From.lock() == generation.Shared())
        return known->second.Grid;
    auto grid = MakeGrid(match.GetLevelDef());
    templates.insert_or_assign(match.LocationId(), Template{generation.Shared(), grid});
    return grid;
}

} // namespace Game::Server::Fight
