/*
 * Carries an enemy from its settings into the fight, through hits and throws, to its death and
 * back to the pool. Initialize and OnStart have to come before OnReturningToGame, which needs the
 * settings of the one and the path agent of the other. Hits come in through Impact or the received
 * methods and go by way of RegisterAttack to TakeDamage, which may end in KillBy. Dying is spread
 * over ticks: StartDieEnemy only starts a timer, and Step drops the loot and calls Die when that
 * has run out. State, _isThrowing and the timers decide what Step does in a tick.
 */
#include "Game/Server/Fight/Actors/Enemies/Enemy.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Game/Common/Definitions/Models/PlayerDef.h"
#include "Game/Server/Fight/Actors/Enemies/EnemyAggressionController.h"
#include "Game/Server/Fight/InteractiveObjects/PickupSpawnManager.h"

#include <cmath>

namespace Game::Server::Fight::Actors::Enemies {

using Common::Protocol::SyncOptimizations::SyncedKinematicsPv;
using Definitions::Models::Attributes::AttributeType;
using PhysicSystem::LogicalBodyTypes;
using StatusEffectsSystem::StatusEffectType;

MEMBERS(Enemy);

namespace {

constexpr Base::Vector2 FarAway = {100, 100};
// Serves at both ends of a throw: a push no stronger than this starts none, and a flight that has
// slowed down to it is over.
constexpr float MinThrowForce = 0.1f;
constexpr float DropRadius = 0.2f;
constexpr int SlowBoostId = 2;

} // namespace

void Enemy::Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) {
    const auto given = CastDescriptor<ServerEnemyDescriptor>(*this, descriptor);
    if (!given) return;
    _position = _lastPosition = given->Position;
    SetEnemyDescriptor(given->EnemyDescriptor);
    SyncKinematics();
    _settingsData = given->SettingsData;

    using enum AttributeType;
    static constexpr AttributeType types[] = {EnemyArmor, EnemyDamage, EnemySpeed, EnemyAttackCooldown};
    const auto& settings = SettingsData();
    // Armor starts at 1 because RegisterAttack divides by it, so that damage goes through
    // unchanged until a boost alters it.
    const Core::Map<AttributeType, float> startValues = {
        {EnemySpeed, settings.GetMaxSpeed()},
        {EnemyArmor, 1},
        {EnemyDamage, static_cast<float>(settings.GetDamagePerHit())},
        {EnemyAttackCooldown, static_cast<float>(settings.GetAttackCooldown())}};
    // Builds the set anew, so that no value from a former life is left in it.
    _attributeSet.emplace(types, startValues, Definitions::BaseDataFacade::Instance().Attributes());

    auto& weapon = *Weapon();
    weapon.Holder = *this;
    weapon.AttackType = settings.GetAttackType();
    weapon.Range = settings.GetRange();
    weapon.AttackDelayMs = settings.GetAttackDelay();
    weapon.AnimationDurationMs = settings.GetAttackAnimationDurationMs();
    weapon.InflictDamageDelayMs = settings.GetHitDelayMs();
    // Has to follow the making of the set, from which it copies damage and cooldown to the weapon.
    OnAttributesChanged();
}

void Enemy::OnAttributesChanged() {
    Weapon()->AttackCooldownMs = AttributeSet().GetCurrentIntValue(AttributeType::EnemyAttackCooldown);
    Weapon()->Damage = AttributeSet().GetCurrentIntValue(AttributeType::EnemyDamage);
}

void Enemy::OnStart() {
    auto& effects = Create<StatusEffectsSystem::StatusEffectHolder>(*this);
    effects.Target = *this;
    SetStatusEffectHolderBase(effects);
    _statusEffectHolder = effects;
    _pathAgent = PathWorld()->CreateAgent(Position());
}

void Enemy::OnReturningToGame() {
    // Comes first, because the calls below use the movement body without asking whether there is
    // one.
    MakeBodies();
    SetPhysicsEnabled(true);
    SetPhysicsPosition(Position());
    SetCurrentCapabilities(Capabilities::EnemyCapabilitySet);
    const auto& behaviour = *Definitions::BaseDataFacade::Instance().CommonSettings()->EnemyBehaviour;
    WanderingCircle = {Position(), behaviour.RadiusNearCollector};
    _pathAgent->Reset(Position());
    _pathAgent->Speed = SettingsData().GetMaxSpeed();
    SetHealth(SettingsData().GetMaxHealth());
    MaxHealth = Health();
    SetIsDead(false);
    SetEnabled(true);
    Follow(PickTarget());
    // While it is appearing, CannotAct holds it still; Step changes the state to Walk when the
    // timer started here has run out.
    SetState(EnemyState::Appearing);
    Timers()->Start(EnemyTimer::Appear);
}

void Enemy::OnReturningToPool() {
    AttributeBoosterSystem()->ForceStopBoostsForHolder(*this);
    StatusEffectHolder().ClearAllEffects();
    SetPhysicsEnabled(false);
    SetCurrentCapabilities(Capabilities::None);
    ++Incarnation;
    Follow(nullptr);
    Weapon()->ResetTimers();
    Timers()->ResetAll();
    SetVelocity({});
    // The bodies, the stored position and the synced one all move away together, so that none of
    // them still shows where it died.
    SetPhysicsPosition(FarAway);
    _position = FarAway;
    SyncKinematics();
    SetEnabled(false);
    SetIsDead(true);
    SetDyingFromThrow(false);
    SetState(EnemyState::Walk);
    SetKilledByNetId(Nobody);
    SetEnemyDescriptor({});
    IsNewSpawnSystem = IsPassive = IsAggressive = _isThrowing = false;
    HitByNetId = OwnerId = Nobody;
    OwnerType = Definitions::Enums::ActorType::None;
    _walkVelocity = _throwingForce = {};
    // Goes last and leaves the member empty. From here until the next Initialize SettingsData()
    // must not be called, while Radius() copes and gives 0.
    EnemySettingsDataProvider()->ReturnEnemySettingsData(std::exchange(_settingsData, nullptr));
}

void Enemy::MakeBodies() {
    const auto& view = SettingsData().GetEnemyViewDef();
    // Compares addresses: an enemy that comes back with the same view object keeps its bodies, and
    // any other view has them made anew.
    if (_bodiesOf.Get() == &view) return;
    DisposePhysics();
    // Must come after DisposePhysics, which clears this field.
    _bodiesOf = &view;
    _movementBody = PhysicWorldAdapter()->CreateCirclePhysicBody(this, Radius(), Position(),
                                                                 LogicalBodyTypes::EnemyMovement);
    if (view.Polygon)
        _forBulletBody = PhysicWorldAdapter()->CreatePolygonPhysicBody(this, view.Polygon->Points, Position(),
                                                                       LogicalBodyTypes::EnemyForBulletsBody);
}

void Enemy::DisposePhysics() {
    // Each field is emptied before its body is disposed of, so a second call finds nothing to do.
    for (auto* body : {&_movementBody, &_forBulletBody})
        if (const auto old = std::exchange(*body, nullptr)) old->Dispose();
    _bodiesOf = nullptr;
}

void Enemy::SetPhysicsEnabled(bool isEnabled) {
    _movementBody->SetIsEnabled(isEnabled);
    if (_forBulletBody) _forBulletBody->SetIsEnabled(isEnabled);
}

void Enemy::SetPhysicsPosition(Base::Vector2 position) {
    _movementBody->ForceSetPosition(position);
    if (_forBulletBody) _forBulletBody->ForceSetPosition(position);
}

// Only the movement body gets a velocity; the bullet body is put in its place by Move. The copy is
// what SyncKinematics sends out.
void Enemy::SetVelocity(Base::Vector2 velocity) {
    _movementBody->SetVelocity(velocity);
    _velocity = velocity;
}

void Enemy::SyncKinematics() {
    SetSyncedKinematicsPv(SyncedKinematicsPv::FromVectors(_position, _velocity));
}

bool Enemy::CannotAct() const {
    return IsAllActionsBlocked() || IsDead() || !Enabled() || State() == EnemyState::Appearing;
}

void Enemy::Step() {
    const auto& view = SettingsData().GetEnemyViewDef();
    if (State() == EnemyState::Appearing &&
        Timers()->TakeFinished(EnemyTimer::Appear, view.AppearAnimationDurationMs))
        SetState(EnemyState::Walk);
    // Stands before the test of CannotAct, so that an enemy that is blocked or disabled meanwhile
    // still gets its death finished.
    if (Timers()->TakeFinished(EnemyTimer::DeathDelay, view.DeathDelay)) {
        // The loot needs the position and the settings, both of which the return to the pool
        // wipes, so it comes before Die.
        Drop();
        return Die();
    }
    if (CannotAct()) {
        SetVelocity({});
        // Leaves _isThrowing as it is. The next tick that reaches Fly finds a force of 0, ends the
        // throw there and, if the enemy was killed in the air, starts its dying.
        _throwingForce = {};
        Weapon()->ResetTimers();
        return;
    }
    const int disableDelayMs = Definitions::BaseDataFacade::Instance().PlayerDef()->PlayerSpawnDelayMs;
    if (Timers()->TakeFinished(EnemyTimer::Disable, disableDelayMs)) SetEnabled(false);
    // Move would set the state back to Walk, and the dying enemy would count as alive again.
    if (State() == EnemyState::Dying) return;
    Move();
}

void Enemy::Move() {
    if (_isThrowing) {
        Fly();
    } else {
        SetVelocity(_walkVelocity);
        SetState(EnemyState::Walk);
    }
    _position = _movementBody->Position();
    if (_forBulletBody) _forBulletBody->ForceSetPosition(_position);
    SyncKinematics();
}

// Flies with the present force and then weakens it by a factor for each tick, not for the time
// passed. With a force of 1 and a factor of 0.5 the speeds are 1, 0.5, 0.25 and 0.125; the fourth
// tick leaves 0.0625, which is below MinThrowForce, and the throw ends. The factor has to be below
// 1 for the force to fade.
void Enemy::Fly() {
    SetVelocity(_throwingForce);
    _throwingForce = _throwingForce * _throwingDeceleration;
    // Set before the landing is handled, because StartDieEnemy has to have the last word with
    // Dying.
    SetState(EnemyState::Throwing);
    _isThrowing = _throwingForce.Magnitude() > MinThrowForce;
    if (!_isThrowing && DyingFromThrow()) StartDieEnemy();
}

void Enemy::Impact(const Impacts::ImpactData& data) {
    std::visit(
        [this]<class Data>(const Data& impact) {
            // The last branch takes whatever is neither damage nor a push, so a new kind of impact
            // needs a branch of its own unless it has a SlowDurationMs.
            if constexpr (std::is_same_v<Data, Impacts::DamageImpactData>)
                OnAttackReceived(impact.SourceNetId, impact.Damage, impact.LifeSteal, true);
            else if constexpr (std::is_same_v<Data, Impacts::PushAndDamageImpactData>)
                OnPushAttackReceived(impact);
            else
                OnSlowReceived(impact.SlowDurationMs);
        },
        data);
}

void Enemy::OnSlowReceived(int durationMs) {
    AttributeBoosterSystem()->StartNewBoost(*this, SlowBoostId, 1, durationMs);
}

void Enemy::OnAttackReceived(uint8_t ownerId, int damage, float lifeSteal, bool visualize) {
    if (CanBeHit()) RegisterAttack(ownerId, damage, lifeSteal, visualize);
}

void Enemy::OnPushAttackReceived(const Impacts::PushAndDamageImpactData& push) {
    if (!CanBeHit()) return;
    // The push goes first, so that a deadly hit finds the enemy in the air and KillBy puts off the
    // dying until it lands.
    Push(push);
    RegisterAttack(push.SourceNetId, push.Damage, push.LifeSteal, true);
}

void Enemy::Push(const Impacts::PushAndDamageImpactData& push) {
    // Refuses only the throw; the caller still deals the damage. The size of the power is compared
    // because it may be negative: a direction of (1, 0) with a power of -2 throws towards (-2, 0).
    if (std::abs(push.ThrowPower) <= MinThrowForce || _isThrowing || CannotAct()) return;
    _isThrowing = true;
    _throwingForce = push.ThrowsDirection * push.ThrowPower;
    _throwingDeceleration = push.ThrowOffDecelerationVelocity;
}

void Enemy::RegisterAttack(uint8_t ownerId, int damage, float lifeSteal, bool visualize) {
    // Armor divides the damage and the rest is cut off: 10 against an armor of 1.5 takes 6, and 1
    // against 2 takes 0, though it still counts as a hit in TakeDamage.
    const float taken = static_cast<float>(damage) / CurrentValue(AttributeType::EnemyArmor);
    if (visualize) DamageReceived().Call();
    TakeDamage(ownerId, Core::ToInt(std::floor(taken)), lifeSteal);
}

void Enemy::TakeDamage(uint8_t ownerId, int damage, float lifeSteal) {
    if (!IsEnabled()) return; // whoever heard of the hit may have changed that
    const int before = Health();
    HitByNetId = ownerId;
    SetHealth(std::max(before - damage, 0));
    OnHit();

    const auto player = FindPlayer(*this, ownerId);
    // Health is read again because OnHit can be overridden and may have changed it.
    if (const int change = Health() - before; change != 0) // not the damage, which may be a million
        GameEntityStatsTracker()->Track(StatsTracker::GameEntityStatType::HealthChange, *this, player,
                                        change);
    // Gets the full damage, unlike the tracker above: a hit of 50 on a health of 30 is tracked as
    // -30 but counted here as 50.
    if (player) GameActivityCounter()->CountDamageToZombie(ownerId, EnemyDescriptor(), damage);
    // An enemy killed in the air can be hit until it lands. Its health was 0 before such a hit, so
    // it isn't killed and credited a second time.
    if (before <= 0 || Health() > 0) return EnemyAggressionController()->SetNewTarget(*this, player);

    KillBy(ownerId);
    if (!player) return;
    GameActivityCounter()->CountZombieKilled(ownerId, EnemyDescriptor());
    if (lifeSteal > 0 && player->IsEnabled() && player->Health() < player->MaxHealth()) {
        // A percentage of the player's own maximum health, not of the damage, and given for the
        // kill alone: 5 percent of 130 is 6.5, which is rounded up to 7.
        const float stolen = lifeSteal * 0.01f * static_cast<float>(player->MaxHealth());
        player->ImpactHealth(Core::ToInt(std::ceil(stolen)), nullptr);
    }
}

void Enemy::KillBy(uint8_t ownerId) {
    SetKilledByNetId(ownerId);
    if (_isThrowing)
        SetDyingFromThrow(true);
    else
        StartDieEnemy();
    // Not LoseTarget, which a derived class may override to do nothing; a killed enemy has to let
    // go in any case.
    ForgetTarget();
}

// From here on IsAlive() is false, so further hits are turned away. Calling it again would start
// the delay anew.
void Enemy::StartDieEnemy() {
    SetPhysicsEnabled(false);
    SetState(EnemyState::Dying);
    Timers()->Start(EnemyTimer::DeathDelay);
}

void Enemy::Drop() {
    if (const int table = SettingsData().GetLootTableDefId(); table > 0)
        PickupSpawnManager()->OpenPickupTableInPoint(table, Position(), DropRadius);
}

void Enemy::OnDie() {
    LoseTarget();
    AttributeBoosterSystem()->ForceStopBoostsForHolder(*this);
}

Definitions::Enums::ActorType Enemy::SourceType() const {
    return OwnerType != Definitions::Enums::ActorType::None ? OwnerType : ActorType();
}

uint8_t Enemy::CreditTo(uint8_t netId, uint8_t victimNetId) const {
    // The qualified call passes over overrides, so that an override of GetKillAssistNetId can
    // itself use CreditTo without endless recursion.
    return netId != Nobody && netId != victimNetId ? netId : Enemy::GetKillAssistNetId(victimNetId);
}

void Enemy::LeaveDeathTrap(std::optional<int> lifetimeMs) {
    const int id = SettingsData().GetEnemyViewDef().DeathTrapId;
    const auto def = Definitions::BaseDataFacade::Instance().TrapDefs().Get(id);
    if (!def) return;
    // Asks for the credit with Nobody as the victim, since it isn't known yet whom the trap will
    // hit. A given lifetime wins even when it is 0.
    InteractiveObjectFacade()->Create(Fight::InteractiveObjects::Descriptors::TrapDescriptor{
        .Position = Position(),
        .TrapDefId = id,
        .TriggeredByProfileId = GetKillAssistNetId(Nobody),
        .LifetimeMs = lifetimeMs.value_or(def->LifetimeMs)});
}

uint8_t Enemy::BoostedBy(uint8_t victimNetId) const {
    const auto boost = StatusEffectHolder().TryGetStatusEffect(StatusEffectType::Boost);
    const auto* source = As<Impacts::IKillAssistance>(boost);
    return source ? source->GetKillAssistNetId(victimNetId) : Nobody;
}

uint8_t Enemy::GetKillAssistNetId(uint8_t victimNetId) const {
    const auto credited = BoostedBy(victimNetId);
    // Nobody gets credit for his own death: if the boost came from the victim, the answer is
    // Nobody.
    return credited != victimNetId ? credited : Nobody;
}

} // namespace Game::Server::Fight::Actors::Enemies
