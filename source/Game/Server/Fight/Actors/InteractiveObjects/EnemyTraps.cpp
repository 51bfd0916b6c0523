/*
 * Runs two traps that live in a pool. EnemyTrap hurts or heals those inside it again and again
 * until its lifetime is over, while EnemyBaitTrap draws enemies to itself and strikes once after
 * its lifetime. Both are then marked dead and stay for a short delay before they go back.
 * OnReturningToGame loads a new life from the descriptor, and OnReturningToPool clears the timers
 * of the old one.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/EnemyTraps.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Game/Server/Fight/Actors/Enemies/EnemyAggressionController.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

using Impacts::IUniversalImpactApi;

MEMBERS(EnemyTrap);
MEMBERS(EnemyBaitTrap);

namespace {

constexpr int ReturnToPoolDelayMs = 2000; // in which clients show how it ends

bool IsInside(const IUniversalImpactApi& target, Base::Vector2 center, float radius) {
    // The target's body counts: with a radius of 3 and a body of 0.5, one at 3.4 is inside.
    // Whoever can't receive damage is passed over, for healing too.
    return target.CanReceiveDamage() &&
           Base::Vector2::Distance(target.Position(), center) - target.Radius() < radius;
}

} // namespace

void EnemyTrap::Step() {
    const auto& trap = Descriptor();
    auto& timers = *NamedTickTimers();
    if (IsDead()) {
        if (timers.TakeFinished(NamedTimerSlot::ReturnToPoolDelay, ReturnToPoolDelayMs))
            Pools::ReturnToPoolOrDestroy(*this);
        return;
    }
    // The exchange lets this run once per life. Starting Hurt here puts the first repeated hit a
    // full HitDelayMs later.
    if (!std::exchange(_isStartDamageApplied, true)) {
        timers.Start(NamedTimerSlot::Hurt);
        PerformImpact(trap.FirstDamage, trap.FirstHeal);
    }
    // The end is checked before the next hit. With a lifetime of 2000 and a hit delay of 500, hits
    // come at about 0, 500, 1000 and 1500 ms, and none at 2000.
    if (timers.Delay(NamedTimerSlot::Death, trap.LifetimeMs)) {
        timers.Start(NamedTimerSlot::ReturnToPoolDelay);
        SetIsDead(true);
    } else if (timers.Cooldown(NamedTimerSlot::Hurt, trap.HitDelayMs)) {
        PerformImpact(trap.DamagePerHit, trap.HealPerHit);
    }
}

void EnemyTrap::PerformImpact(int damage, int heal) {
    const auto& trap = Descriptor();
    Node.RavuVeva->Domain.ForEachAlive<IUniversalImpactApi>([&](IUniversalImpactApi& target) {
        if (!IsInside(target, trap.Position, trap.AoeRadius)) return;
        const bool isPlayer = target.ActorType() == Impacts::ActorType::Player;
        // The owner's team is never hurt, only healed. Other players are hurt only if the trap
        // allows it, and targets that aren't players always are.
        if (isPlayer && FightMatrix()->IsTeammates(trap.OwnerId, target)) {
            if (heal > 0)
                target.Impact(Impacts::DamageImpactData{trap.OwnerType, trap.OwnerId, -heal, 0, nullptr});
        } else if (!isPlayer || trap.IsDamagePlayers) {
            target.Impact(Impacts::DamageImpactData{trap.OwnerType, trap.OwnerId, damage, 0, this});
        }
    });
}

void EnemyTrap::OnReturningToGame() {
    SetAoeSize(Descriptor().AoeSize);
    SetPosition(Descriptor().Position);
    SetIsDead(false);
    _isStartDamageApplied = false;
}

void EnemyTrap::OnReturningToPool() {
    SetIsDead(true);
    NamedTickTimers()->ResetAll();
}

Base::Rect EnemyBaitTrap::AggrBorder() const {
    return Base::Rect::FromCenterSize(Position(), Descriptor().ReaggrSettings->AggrBorder);
}

void EnemyBaitTrap::Step() {
    if (IsDead()) return StepDead();
    // Calls the enemies once per life, on the first step.
    if (!std::exchange(_isReaggred, true))
        EnemyAggression()->ReaggrToInCircle(*this, Position(), Descriptor().ReaggrSettings->ReaggrRadius);
    if (!NamedTickTimers()->Delay(NamedTimerSlot::Death, Descriptor().LifetimeMs)) return;
    SetIsDead(true);
    // The strike is still to come: StepDead waits for this timer while the trap already counts as
    // dead.
    NamedTickTimers()->Start(NamedTimerSlot::PerformDamageDelay);
}

void EnemyBaitTrap::StepDead() {
    auto& timers = *NamedTickTimers();
    if (timers.TakeFinished(NamedTimerSlot::ReturnToPoolDelay, ReturnToPoolDelayMs))
        return Pools::ReturnToPoolOrDestroy(*this);
    if (!timers.IsInProgress(NamedTimerSlot::PerformDamageDelay))
        return; // it is shown ending, or waits in the pool
    const auto def = Definitions::BaseDataFacade::Instance().TrapDefs().Get(Descriptor().TrapId);
    // A trap without a definition strikes with no delay. With a delay of 500 the strike comes
    // about 500 ms after death, and the return to the pool 2000 ms after that.
    if (!timers.TakeFinished(NamedTimerSlot::PerformDamageDelay, def ? def->UseDelayMs : 0)) return;
    timers.Start(NamedTimerSlot::ReturnToPoolDelay);
    PerformImpact();
}

void EnemyBaitTrap::PerformImpact() {
    const auto& trap = Descriptor();
    Node.RavuVeva->Domain.ForEachAlive<IUniversalImpactApi>([&](IUniversalImpactApi& target) {
        // Players are spared, whatever their team.
        if (target.ActorType() != Impacts::ActorType::Player && IsInside(target, Position(), trap.AoeRadius))
            target.Impact(Impacts::DamageImpactData{trap.OwnerType, trap.OwnerId, trap.Damage, 0, nullptr});
    });
}

void EnemyBaitTrap::OnReturningToGame() {
    SetPosition(Descriptor().Position);
    ExtraMaxAggressiveEnemies = Descriptor().ReaggrSettings->ExtraAggressiveEnemies;
    ExtraMaxPassiveEnemies = Descriptor().ReaggrSettings->ExtraPassiveEnemies;
    SetIsDead(false);
}

void EnemyBaitTrap::OnReturningToPool() {
    // Keeps Step on the dead branch while the trap is in the pool, and with the timers reset that
    // branch does nothing.
    SetIsDead(true);
    // The extra room for enemies holds only while the trap is in play.
    ExtraMaxAggressiveEnemies = ExtraMaxPassiveEnemies = 0;
    _isReaggred = false;
    NamedTickTimers()->ResetAll();
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
