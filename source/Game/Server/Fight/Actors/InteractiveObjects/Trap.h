/*
 * Declares the server's trap, an actor with an optional lifetime that names itself as the reason
 * for the harm it does. OnStart builds the trigger and starts the timer, Step checks the timer,
 * and OnFinish drops the trigger.
 */
#pragma once

#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/FightTickTimer.h"
#include "Game/Common/Fight/Impacts/Impacts.h"
#include "Game/Common/Fight/NamedTimers.h"
#include "Game/Server/Fight/InteractiveObjects/PlayerTrigger.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

/// A puddle that hurts whoever stands in it: one player each time that its delay has passed.
class Trap final : public Actor,
                   public ITrap,
                   public IManagedLifetime,
                   public ISteppable,
                   public Impacts::IKillAssistance {
    CLASS(Trap, Actor, ITrap, IManagedLifetime, ISteppable, Impacts::IKillAssistance,
          Code<Protocol::EntityTypeCode::Trap, Side::Server>)
    PROPERTY(TrapDefId, int) = 0;
    PROPERTY(TriggeredByNetId, uint8_t) = 255; // who gets the credit
    PROPERTY(Scale, Base::Vector2) = {};       // from the definition's outline to its size
    PROPERTY(TickTimer, Sub<FightTickTimer>) = {};
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};

public:
    // In milliseconds. Has to be set before OnStart, which starts the timer only for a value above
    // 0.
    int LifetimeMs = 0; // without it the puddle stays

    Core::Ptr<const Definitions::Models::Level::TrapDef> TrapDef() const override;

    void OnStart() override;
    void OnFinish() override { _playerTrigger.reset(); }
    void Step() override;

    uint8_t GetKillAssistNetId(uint8_t) const override { return TriggeredByNetId(); }
    // The cast is needed because the method is const while the link refers to a mutable entity.
    Link<Entity> KillAssistReason() const override { return const_cast<Trap&>(*this); }
    std::span<const Impacts::KillAssistTag> KillAssistTags() const override {
        using enum Impacts::KillAssistTag;
        // Static, because the returned span only points at the array and would dangle if it were
        // local.
        static constexpr Impacts::KillAssistTag tags[] = {Enemy, BlackEnemy};
        return tags;
    }

private:
    void Hurt(Player& player);

    // Exists from OnStart to OnFinish. Its callback holds this, so it must not outlive the trap.
    std::optional<Fight::InteractiveObjects::PlayerTrigger> _playerTrigger;
};

} // namespace Game::Server::Fight::Actors::InteractiveObjects
