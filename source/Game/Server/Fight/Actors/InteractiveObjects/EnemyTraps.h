/*
 * Declares two server actors: a trap whose impact takes a damage and a heal amount, and a bait
 * that offers itself to enemies as a target. Both are set up through a Descriptor, run from Step
 * with timers of their own, and go through a pool, where OnReturningToGame and OnReturningToPool
 * mark the two ends of a use. The objects outlive a single use, and so do their private flags.
 */
#pragma once

#include "Game/Common/Fight/InteractiveObjects/Descriptors/EnemyTrapDescriptor.h"
#include "Game/Common/Fight/NamedTimers.h"
#include "Game/Common/Fight/Pools/ModelPool.h"
#include "Game/Server/Fight/Actors/Player.h"

namespace Game::Server::Fight::Actors::Enemies {
class EnemyAggressionController;
}

/// Traps that weapons and perks lay for enemies. They are used again for the next of their kind.
namespace Game::Server::Fight::Actors::InteractiveObjects {

using Common::Fight::InteractiveObjects::Descriptors::EnemyBaitTrapDescriptor;
using Common::Fight::InteractiveObjects::Descriptors::EnemyTrapDescriptor;

/// Hurts who stands in it, again and again, and heals the owner's team if it can.
class EnemyTrap final : public Actor,
                        public ISteppable,
                        public Impacts::IKillAssistance,
                        public Pools::IPoolable<EnemyTrap> {
    CLASS(EnemyTrap, Actor, ISteppable, Impacts::IKillAssistance,
          Code<Protocol::EntityTypeCode::EnemyTrap, Side::Server>)
    PROPERTY(Descriptor, EnemyTrapDescriptor) = {};
    PROPERTY(AoeSize, float) = 0;
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};
    PROPERTY(FightMatrix, Core::Ptr<FightSystem::FightMatrix>) = {};

public:
    void Step() override;
    void OnReturningToGame() override;
    void OnReturningToPool() override;

    // The owner is named whatever id is passed in; the argument is ignored.
    uint8_t GetKillAssistNetId(uint8_t) const override { return Descriptor().OwnerId; }
    // The link is made from a non-const object, while this method is const, hence the cast.
    Link<Entity> KillAssistReason() const override { return const_cast<EnemyTrap&>(*this); }
    // A span doesn't own its tags. These are static, so it stays valid after the return.
    std::span<const Impacts::KillAssistTag> KillAssistTags() const override {
        static constexpr Impacts::KillAssistTag tags[] = {Impacts::KillAssistTag::Trap};
        return tags;
    }

private:
    void PerformImpact(int damage, int heal);

    // The initialiser runs at construction only, so a trap from the pool keeps the last value
    // until it is set back.
    bool _isStartDamageApplied = false;
};

/// Draws enemies to itself, and goes off a while after its time is over.
class EnemyBaitTrap final : public Actor,
                            public ISteppable,
                            public IAggrTarget,
                            public Pools::IPoolable<EnemyBaitTrap> {
    CLASS(EnemyBaitTrap, Actor, ISteppable, IAggrTarget,
          Code<Protocol::EntityTypeCode::EnemyBaitTrap, Side::Server>)
    PROPERTY(Descriptor, EnemyBaitTrapDescriptor) = {};
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};
    PROPERTY(EnemyAggression, Core::Ptr<Enemies::EnemyAggressionController>) = {};

public:
    // The qualified name matters: a plain Position() here would call itself without end.
    Base::Vector2 Position() const override { return Actor::Position(); }
    bool IsDead() const override { return Actor::IsDead(); }
    Base::Rect AggrBorder() const override;

    void Step() override;
    void OnReturningToGame() override;
    void OnReturningToPool() override;

private:
    void StepDead();
    void PerformImpact();

    bool _isReaggred = false;
};

} // namespace Game::Server::Fight::Actors::InteractiveObjects
