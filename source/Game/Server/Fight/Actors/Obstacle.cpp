/*
 * Gives an obstacle its physical body at the start and takes it away at the end.
 */
#include "Game/Server/Fight/Actors/Obstacle.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Level/ObstacleDef.h"

namespace Game::Server::Fight::Actors {

MEMBERS(Obstacle);

void Obstacle::OnStart() {
    const auto& def = Definitions::BaseDataFacade::Instance().ObstacleDefs().At(ObstacleDefId());
    // Scale and rotation are already worked into the outline, while the position goes to the body
    // separately.
    _physicBody = PhysicWorldAdapter()->CreatePolygonPhysicBody(
        this, def.Outline(Scale(), Rotation()).Points, Position(), PhysicSystem::LogicalBodyTypes::Obstacle);
}

void Obstacle::OnFinish() {
    if (const auto body = std::exchange(_physicBody, nullptr)) body->Dispose();
}

} // namespace Game::Server::Fight::Actors
