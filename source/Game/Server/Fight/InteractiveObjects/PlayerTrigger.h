/*
 * Ties one physics body to the lifetime of a trigger. Start and Stop merely switch that body on
 * and off, so its listener stays in place across a pause.
 */
#pragma once

#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"
#include "Game/Server/Fight/SharedNames.h"

#include <functional>

namespace Game::Server::Fight {

namespace Actors {
class Player;
}

namespace InteractiveObjects {

/// An area that tells of each player in it, in every tick. It is created stopped.
class PlayerTrigger final : public PhysicSystem::IBodyOwner {
public:
    using Touched = std::function<void(Actors::Player& player)>;

    PlayerTrigger(PhysicSystem::IPhysicWorldAdapter& world, Base::Vector2 position, float radius,
                  Touched touched);
    PlayerTrigger(PhysicSystem::IPhysicWorldAdapter& world, Base::Vector2 position,
                  std::span<const Base::Vector2> polygon, Touched touched);
    // The body was created with this trigger's address as its owner. A copy would share that body
    // without being its owner, and both destructors would dispose of it.
    PlayerTrigger(const PlayerTrigger&) = delete;
    PlayerTrigger& operator=(const PlayerTrigger&) = delete;
    ~PlayerTrigger() { _body->Dispose(); }

    void Start() { _body->SetIsEnabled(true); }
    void Stop() { _body->SetIsEnabled(false); }

    Base::Vector2 Position() const { return _body->Position(); }
    void SetPosition(Base::Vector2 value) { _body->ForceSetPosition(value); }
    void SetVelocity(Base::Vector2 value) { _body->SetVelocity(value); }

private:
    // Meant for the constructors: a second call would add a second listener.
    void Listen(Touched touched);

    Core::Ref<PhysicSystem::IPhysicBody> _body;
};

} // namespace InteractiveObjects
} // namespace Game::Server::Fight
