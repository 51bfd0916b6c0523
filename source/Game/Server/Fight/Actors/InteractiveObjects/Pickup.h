#pragma once

#include "Game/Common/Definitions/Models/Loot/PickupDef.h"
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/NamedTimers.h"
#include "Game/Common/Fight/Pools/ModelPool.h"
#include "Game/Server/Fight/InteractiveObjects/PlayerTrigger.h"

namespace Game::Server::Fight::InteractiveObjects {
class PickupManager;
}

namespace Game::Server::Fight::Actors::InteractiveObjects {

/// Lies on the map until a player walks into it. One that was taken is used again for the next of its kind.
class Pickup final : public Actor,
                     public IPickup,
                     public ISteppable,
                     public IManagedLifetime,
                     public Pools::IPoolable<Pickup> {
    CLASS(Pickup, Actor, IPickup, ISteppable, IManagedLifetime,
          Code<Protocol::EntityTypeCode::Pickup, Side::Server>)
    PROPERTY(PickupDefId, int) = 0;
    PROPERTY(Velocity, Base::Vector2) = {};
    PROPERTY(PickedBy, Link<Actor>) = {};
    PROPERTY(IsPulledByMagnet, bool) = false; // and can't be taken by others
    PROPERTY(PulledBy, Link<Actor>) = {};     // that magnet, or cloud
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};
    PROPERTY(PickupManager, Core::Ptr<Fight::InteractiveObjects::PickupManager>) = {};
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};

public:
    static constexpr float BodyRadius = 1;

    const Definitions::Models::Loot::PickupDef& PickupDef() const;
    void Move(Base::Vector2 velocity);

    void OnStart() override;
    void OnFinish() override { _playerPickupTrigger.reset(); }
    void Step() override;
    void OnReturningToGame() override;
    void OnReturningToPool() override;

protected:
    void OnDie() override { Pools::ReturnToPoolOrDestroy(*this); }

private:
    std::optional<Fight::InteractiveObjects::PlayerTrigger> _playerPickupTrigger;
};

} // namespace Game::Server::Fight::Actors::InteractiveObjects
