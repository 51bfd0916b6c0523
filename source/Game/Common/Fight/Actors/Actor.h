#pragma once

#include "Game/Common/Fight/ActiveNode/GameNodes.h"
#include "Game/Common/Fight/Actors/Capabilities.h"
#include "Game/Common/Fight/PhysicSystem/IPhysicBody.h"
#include "Game/Common/Fight/StatusEffectsSystem/StatusEffectHolderBase.h"

namespace Game::Common::Fight::Actors {

class IActor {
public:
    virtual ~IActor() = default;
    virtual bool IsDead() const = 0;
    virtual bool Enabled() const = 0;
    virtual Base::Vector2 Position() const = 0;
};

/// Everything that stands on the map: players, enemies, obstacles, pickups, graves.
class Actor : public Entity, public IActor, public PhysicSystem::IBodyOwner {
    CLASS(Actor, Entity, IActor, PhysicSystem::IBodyOwner)
    PROPERTY(IsDead, bool) = false;
    PROPERTY(Enabled, bool) = true;

public:
    COMPUTED(Position, Base::Vector2) override;
    virtual void SetPosition(Base::Vector2 value);
    int Incarnation = 0; // how many times it was spawned

    /// Once; those who watch IsDead see what OnDie has done.
    void Die();

protected:
    virtual void OnDie() {}

private:
    Base::Vector2 _position;
};

/// What weapons, perks and enemies aim at.
class ITargetableEntity {
public:
    virtual ~ITargetableEntity() = default;
    virtual int EntityId() const = 0;
    virtual bool IsDead() const = 0;
    virtual bool IsEnabled() const = 0;
    virtual float BodyRadius() const = 0;
    virtual Base::Vector2 Position() const = 0;
};

class IStatusEffectsTarget : public ITargetableEntity {
public:
    /// For the effects that are put on it.
    virtual float StatusEffectDurationMultiplier() const = 0;
    virtual Link<StatusEffectsSystem::StatusEffectHolderBase> StatusEffectHolderBase() const = 0;
};

/// An actor that can be hit and carries status effects.
class TargetableActor : public Actor, public IStatusEffectsTarget, public ICapabilitiesHolder {
    CLASS(TargetableActor, Actor, IStatusEffectsTarget, ICapabilitiesHolder)
    PROPERTY(StatusEffectHolderBase, Link<StatusEffectsSystem::StatusEffectHolderBase>) = {};
    PROPERTY(CurrentCapabilities, Capabilities) = Capabilities::None;

public:
    int EntityId() const override { return Node.Id; }
    bool IsDead() const override { return Actor::IsDead(); }
    Base::Vector2 Position() const override { return Actor::Position(); }
};

/// An actor from the pool.
class BaseActorRavuvevaGameNode : public Actor, public IRavuvevaGameNode {
    CLASS(BaseActorRavuvevaGameNode, Actor, IRavuvevaGameNode)
public:
    void Initialize(Core::Ptr<IGameNodeDescriptor>) override {}
    void OnReturningToPool() override {}
    void OnReturningToGame() override {}
};

} // namespace Game::Common::Fight::Actors
