#include "Game/Client/Fight/Actors/Obstacle.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Level/ObstacleDef.h"

namespace Game::Client::Fight::Actors {

using Common::Base::Vector2;

MEMBERS(Obstacle);

const Common::Definitions::Models::Level::ObstacleDef& Obstacle::ObstacleDef() const {
    return Common::Definitions::BaseDataFacade::Instance().ObstacleDefs().At(ObstacleDefId());
}

Common::Base::Polygon Obstacle::Polygon() const {
    const auto scale = Scale();
    Common::Base::Polygon polygon;
    for (const auto point : ObstacleDef().Polygon->Points)
        polygon.Points.push_back(Vector2::Rotate({point.x * scale.x, point.y * scale.y}, Rotation()));
    // The corners go round the same way as before they were mirrored.
    if (scale.x * scale.y < 0) std::ranges::reverse(polygon.Points);
    return polygon;
}

void Obstacle::OnStart() {
    _body = PhysicWorldAdapter()->CreatePolygonPhysicBody(this, Polygon().Points, Position(),
                                                          PhysicSystem::LogicalBodyTypes::Obstacle);
}

void Obstacle::OnFinish() {
    if (const auto body = std::exchange(_body, nullptr)) body->Dispose();
}

} // namespace Game::Client::Fight::Actors
