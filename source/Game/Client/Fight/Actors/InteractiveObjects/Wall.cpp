#include "Game/Client/Fight/Actors/InteractiveObjects/Wall.h"

namespace Game::Client::Fight::Actors::InteractiveObjects {

MEMBERS(Wall);

void Wall::OnStart() {
    _polygons = Common::Fight::Actors::WallRing{Position(), Radius()}.Segments();
    for (const auto& segment : _polygons)
        _bodies.push_back(PhysicWorldAdapter()->CreatePolygonPhysicBody(
            this, segment, {}, PhysicSystem::LogicalBodyTypes::WallPart));
}

void Wall::OnFinish() {
    for (const auto& body : std::exchange(_bodies, {})) body->Dispose();
}

} // namespace Game::Client::Fight::Actors::InteractiveObjects
