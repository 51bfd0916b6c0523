/*
 * Behaviour that single kinds of enemy add to what Enemy does: a blast on death, a counter-attack,
 * hunting without walking, an aimed strike, immunity while appearing and a timed bomb. Many
 * overrides call the Enemy version too, and their own step stands before or after it on purpose.
 * FatEnemy owns a second weapon, and checks in OnHit and CanAttack keep the two from striking at
 * once. The bomb does nothing of its own until StartSelfExplodeTimer arms it; from then on its
 * Step runs two timers in a row.
 */
#include "Game/Server/Fight/Actors/Enemies/EnemyKinds.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Game/Common/Fight/Selection.h"

namespace Game::Server::Fight::Actors::Enemies {

using Definitions::Models::Attributes::AttributeType;
using Impacts::IUniversalImpactApi;
using Impacts::KillAssistTag;

MEMBERS(BlackEnemy);
MEMBERS(FatEnemy);
MEMBERS(TovikZombie);
MEMBERS(PompelEnemy);
MEMBERS(DeliveryZombieEnemy);
MEMBERS(InstantDeathBombEnemy);

namespace {

bool IsInBlast(const IUniversalImpactApi& target, Base::Vector2 center, float radius) {
    // The target's body counts, with a player's radius for every kind of target. With a body of
    // 0.5 and a radius of 3, a target 3.4 away is hit, and one 3.5 away is not.
    return radius > Base::Vector2::Distance(center, target.Position()) - PlayerCommon::Radius;
}

} // namespace

std::span<const KillAssistTag> BlackEnemy::KillAssistTags() const {
    // Static, since the returned span only points at the array, which has to outlive the call.
    static constexpr KillAssistTag tags[] = {KillAssistTag::Enemy, KillAssistTag::BlackEnemy};
    return tags;
}

void BlackEnemy::OnDie() {
    LeaveDeathTrap();
    const auto& explosion = *Definitions::BaseDataFacade::Instance().CommonSettings()->ExplosionEffect;
    // The killer gets the credit for the blast, while the source type stays that of this enemy.
    // Other enemies are left out, so one death can't set off a chain of them.
    Blast({SourceType(), KilledByNetId(), explosion.Damage, 0, this}, [&](const IUniversalImpactApi& target) {
        return target.ActorType() != Impacts::ActorType::Enemy &&
               IsInBlast(target, Position(), explosion.Radius);
    });
    Enemy::OnDie();
}

void FatEnemy::Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) {
    Enemy::Initialize(descriptor);
    const auto& view = SettingsData().GetEnemyViewDef();
    auto& weapon = *CounterAttackWeapon();
    // Attack() reads position, direction and radius through Holder, so it must be set before the
    // first strike.
    weapon.Holder = *this;
    weapon.AttackType = SettingsData().GetAttackType();
    weapon.Range = SettingsData().GetRange();
    // Both timers start when the wind-up ends, so the next counter-attack is possible as soon as
    // the animation is over.
    weapon.AnimationDurationMs = weapon.AttackCooldownMs = view.DamageAnimationDurationMs;
    // Converts the setting to milliseconds: 5 becomes 500.
    weapon.InflictDamageDelayMs = SettingsData().SecondaryAttackAnimationDuration() * 100;
}

void FatEnemy::OnAttributesChanged() {
    Enemy::OnAttributesChanged();
    // Copied after the shared handling, so the counter-attack takes the damage the main weapon has
    // by then.
    CounterAttackWeapon()->Damage = Weapon()->Damage;
}

void FatEnemy::OnReturningToPool() {
    // Otherwise a strike begun in one life could land in the next.
    CounterAttackWeapon()->ResetTimers();
    Enemy::OnReturningToPool();
}

void FatEnemy::OnHit() {
    if (CounterAttackWeapon()->IsCooldownInProgress() || Weapon()->IsAttackInProgress() ||
        IsBlocked(Capabilities::UseMainWeapon))
        return;
    // Hits during the cooldown return above, so whoever provoked the strike under way keeps the
    // credit for it.
    _attackTriggeredById = HitByNetId;
    if (CounterAttackWeapon()->TryStartAttack()) CounterAttackPerformed().Call();
}

bool FatEnemy::CanAttack() const {
    return Enemy::CanAttack() && !CounterAttackWeapon()->IsAttackInProgress();
}

void FatEnemy::OnDie() {
    Enemy::OnDie();
    // A counter-attack that hasn't landed yet dies with the enemy.
    CounterAttackWeapon()->ResetTimers();
}

uint8_t FatEnemy::GetKillAssistNetId(uint8_t victimNetId) const {
    return CreditTo(CounterAttackWeapon()->IsAttackInProgress() ? _attackTriggeredById : Nobody, victimNetId);
}

std::span<const KillAssistTag> FatEnemy::KillAssistTags() const {
    static constexpr KillAssistTag tags[] = {KillAssistTag::Enemy, KillAssistTag::FatEnemy};
    return tags;
}

void TovikZombie::ScatteredUpdate() {
    // Enemy::ScatteredUpdate isn't called, so there is no path, no wandering and no PickTarget
    // here.
    if (!IsAlive() || State() == EnemyState::Appearing) return;
    const auto nearest = WithMin(GetAll<Player>(*this), [this](Link<Player> player) {
        return (player->Position() - Position()).SqrMagnitude();
    });
    if (!nearest) return;
    const float distance = DistanceToPlayer(nearest->Position()), range = SettingsData().GetRange();
    if (distance < range && CanAttack()) return PerformAttack();
    // With a range of 4 the player is marked when closer than 6. The cooldown is asked last, so a
    // player out of reach doesn't use it up. When this is false, the target is cleared.
    const bool isMarked = distance < range * 1.5f && Timers()->Cooldown(EnemyTimer::AggroCooldown, 5000);
    Follow(isMarked ? Link<IAggrTarget>(nearest) : nullptr);
}

void TovikZombie::PerformAttack() {
    if (Weapon()->TryStartAttack()) AttackPerformed().Call();
}

void PompelEnemy::Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) {
    Enemy::Initialize(descriptor);
    // Set after the shared Initialize, so that nothing it assigns to the weapon can replace these
    // values.
    Weapon()->SectorAngle = 45;
    Weapon()->AttackType = Definitions::Enums::EnemyAttackType::SectorAoE;
}

void PompelEnemy::PerformAttack() {
    // Without a target the last aim stays.
    if (AggrTarget()) SetAim((AggrTarget()->Position() - Position()).Normalized());
    Enemy::PerformAttack();
}

void DeliveryZombieEnemy::RegisterAttack(uint8_t ownerId, int damage, float lifeSteal, bool visualize) {
    const int appearMs = SettingsData().GetEnemyViewDef().AppearAnimationDurationMs;
    // Hits count again once the appear timer has run its time, even if the state hasn't changed
    // yet.
    if (State() == EnemyState::Appearing && !Timers()->IsFinished(EnemyTimer::Appear, appearMs)) return;
    Enemy::RegisterAttack(ownerId, damage, lifeSteal, visualize);
}

void InstantDeathBombEnemy::StartSelfExplodeTimer(uint8_t ownerNetId, Definitions::Enums::ActorType ownerType,
                                                  int timeToExplode, int explodeDamage,
                                                  float explodeDamageRadius) {
    OwnerId = ownerNetId;
    OwnerType = ownerType;
    _selfDestroyDelayMs = timeToExplode;
    _explodeDamage = explodeDamage;
    _explodeDamageRadius = explodeDamageRadius;
    // Step reads the fields above when the timers finish, so they are filled in before this one
    // starts.
    Timers()->Start(EnemyTimer::SelfExplode);
    DisablePhysics();
}

void InstantDeathBombEnemy::Step() {
    Enemy::Step();
    // Dying starts first and the damage follows after the animation. With a delay of 3000 and an
    // animation of 400, the bomb starts to die at about 3000 ms and hurts players at about 3400
    // ms.
    if (Timers()->TakeFinished(EnemyTimer::SelfExplode, _selfDestroyDelayMs)) {
        Timers()->Start(EnemyTimer::DamageExplode);
        StartDieEnemy();
    }
    if (Timers()->TakeFinished(EnemyTimer::DamageExplode,
                               SettingsData().GetEnemyViewDef().DamageAnimationDurationMs))
        Blast({OwnerType, OwnerId, _explodeDamage, 0, this}, [&](const IUniversalImpactApi& target) {
            return target.ActorType() == Impacts::ActorType::Player &&
                   IsInBlast(target, Position(), _explodeDamageRadius);
        });
}

std::span<const KillAssistTag> InstantDeathBombEnemy::KillAssistTags() const {
    static constexpr KillAssistTag tags[] = {KillAssistTag::Enemy};
    return tags;
}

} // namespace Game::Server::Fight::Actors::Enemies
