#include "Game/Client/Fight/Actors/Obstacle.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Level/ObstacleDef.h"

namespace Game::Client::Fight::Actors {

MEMBERS(Obstacle);

const Common::Definitions::Models::Level::ObstacleDef& Obstacle::ObstacleDef() const {
    return Common::Definitions::BaseDataFacade::Instance().ObstacleDefs().At(ObstacleDefId());
}

Common::Base::Polygon Obstacle::Polygon() const {
    return ObstacleDef().Outline(Scale(), Rotation());
}

void Obstacle::OnStart() {
    _body = PhysicWorldAdapter()->CreatePolygonPhysicBody(this, Polygon().Points, Position(),
                                                          PhysicSystem::LogicalBodyTypes::Obstacle);
}

void Obstacle::OnFinish() {
    if (const auto body = std::exchange(_body, nullptr)) body->Dispose();
}

} // namespace Game::Client::Fight::Actors
