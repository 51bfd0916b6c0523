/*
 * Builds a trigger on a circular or polygonal body that has the trigger as its owner, and passes
 * on only the touches of players. Both constructors end in Listen, which adds the listener and
 * then disables the body, so nothing is reported before Start.
 */
#include "Game/Server/Fight/InteractiveObjects/PlayerTrigger.h"

#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::InteractiveObjects {

using PhysicSystem::LogicalBodyTypes;

PlayerTrigger::PlayerTrigger(PhysicSystem::IPhysicWorldAdapter& world, Base::Vector2 position, float radius,
                             Touched touched)
    : _body(world.CreateCirclePhysicBody(this, radius, position, LogicalBodyTypes::PlayerTrigger)) {
    Listen(std::move(touched));
}

PlayerTrigger::PlayerTrigger(PhysicSystem::IPhysicWorldAdapter& world, Base::Vector2 position,
                             std::span<const Base::Vector2> polygon, Touched touched)
    : _body(world.CreatePolygonPhysicBody(this, polygon, position, LogicalBodyTypes::PlayerTrigger)) {
    Listen(std::move(touched));
}

void PlayerTrigger::Listen(Touched touched) {
    // Whoever hears of a touch may end the trigger, so the listener doesn't need it.
    _body->OnTouch.Add([touched = std::move(touched)](Core::Ptr<PhysicSystem::IBodyOwner> other) {
        // The cast gives null for an owner that isn't a player, and that touch is dropped.
        if (const auto player = Core::As<Actors::Player>(other)) touched(*player);
    });
    Stop();
}

} // namespace Game::Server::Fight::InteractiveObjects
