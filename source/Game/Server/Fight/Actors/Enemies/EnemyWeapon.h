#pragma once

#include "Game/Common/Definitions/Enums/EnemyAttackType.h"
#include "Game/Common/Fight/NamedTimers.h"
#include "Game/Common/Fight/TickPhases.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::Actors::Enemies {

class Enemy;

ENUM(EnemyWeaponTimer, int, AttackDelay, Cooldown, AttackAnimation, InflictDamage);

/// Strikes the players near its enemy: first it winds up, then it strikes, and after a while it can do so
/// again. Times are in milliseconds.
class EnemyWeapon final : public Entity, public ISubEntity, public ISteppable {
    CLASS(EnemyWeapon, Entity, ISubEntity, ISteppable)
    PROPERTY(Timers, Sub<LocalTimers<EnemyWeaponTimer>>) = {};

public:
    static constexpr float DefaultSectorAngle = 60;

    Link<Enemy> Holder;
    Definitions::Enums::EnemyAttackType AttackType = Definitions::Enums::EnemyAttackType::None;
    float Range = 0; // beyond the body
    float SectorAngle = DefaultSectorAngle;
    int AttackDelayMs = 0;       // the rest counts from its end
    int AnimationDurationMs = 0; // of the strike
    int InflictDamageDelayMs = 0;
    int AttackCooldownMs = 0;
    int Damage = 0;

    bool IsCooldownInProgress() const;
    bool IsAttackInProgress() const;
    bool TryStartAttack();
    /// Drops an attack that hasn't hit yet.
    void ResetTimers() { Timers()->ResetAll(); }
    void Step() override;

private:
    void Attack();
};

} // namespace Game::Server::Fight::Actors::Enemies
