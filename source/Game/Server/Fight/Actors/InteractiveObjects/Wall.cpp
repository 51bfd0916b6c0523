/*
 * Builds a ring of physical segments around the wall's position, and disposes of them when its
 * time is up.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/Wall.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

MEMBERS(Wall);

void Wall::OnStart() {
    TickTimer()->Start(LifetimeMs);
    for (const auto& segment : WallRing{Position(), Radius()}.Segments())
        _physicBodies.push_back(PhysicWorldAdapter()->CreatePolygonPhysicBody(
            this, segment, {}, PhysicSystem::LogicalBodyTypes::WallPart));
}

void Wall::OnFinish() {
    // The exchange empties the member first, so a second call finds nothing left to dispose of.
    for (const auto& body : std::exchange(_physicBodies, {})) body->Dispose();
}

void Wall::Step() {
    if (TickTimer()->IsFinished()) DestroySelf(*this);
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
