#pragma once

#include "Game/Common/Base/Circle.h"
#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/Actors/EnemyState.h"
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemySettingsData.h"
#include "Game/Common/Protocol/SyncOptimizations/SyncedKinematicsPv.h"
#include "Game/Server/Fight/Actors/Enemies/EnemyWeapon.h"
#include "Game/Server/Fight/Actors/Player.h"
#include "Game/Server/Fight/AttributeBoostersSystem/AttributeBoosterSystem.h"
#include "PathFinding/PathAgent.h"

namespace Game::Server::Fight::Actors::Enemies {

using SpawnSystem::Enemies::EnemySettingsInfo;
using SpawnSystem::Enemies::IEnemySettingsData;

class EnemyAggressionController;

ENUM(EnemyTimer, int, Appear, DeathDelay, Disable, LoseTarget, Reaggr, NextPoint, AggroCooldown, SelfExplode,
     DamageExplode);

struct ServerEnemyDescriptor final : IGameNodeDescriptor {
    Base::Vector2 Position;
    EnemySettingsInfo EnemyDescriptor;
    Core::Ref<IEnemySettingsData> SettingsData;
};

/// Hunts players, and drops murbles when it dies. It is taken from a pool, by the spawn system, which also
/// steps it; what it needs beside its settings it keeps for all its lives.
class Enemy : public TargetableActor,
              public IRavuvevaGameNode,
              public IInjectableGameNode,
              public IEnemy,
              public Impacts::IUniversalImpactApi,
              public Impacts::IKillAssistance,
              public StatusEffectsSystem::IBurnable,
              public AttributeBoostersSystem::IBoostable {
    CLASS(Enemy, TargetableActor, IRavuvevaGameNode, IInjectableGameNode, IEnemy,
          Impacts::IUniversalImpactApi, Impacts::IKillAssistance, StatusEffectsSystem::IBurnable,
          AttributeBoostersSystem::IBoostable, Code<Protocol::EntityTypeCode::Enemy, Side::Server>)
    PROPERTY(EnemyDescriptor, EnemySettingsInfo) = {};
    PROPERTY(State, EnemyState) = EnemyState::Walk;
    PROPERTY(SyncedKinematicsPv, Common::Protocol::SyncOptimizations::SyncedKinematicsPv) = {};
    PROPERTY(DyingFromThrow, bool) = false; // killed in the air, and dies when it lands
    PROPERTY(Health, int) = 0;
    PROPERTY(AttackPerformed, Signal<>) = {};
    PROPERTY(CounterAttackPerformed, Signal<>) = {};
    PROPERTY(DamageReceived, Signal<>) = {};
    PROPERTY(KilledByNetId, uint8_t) = NetPlayerManager::UndefinedNetPlayerId;
    PROPERTY(HasTarget, bool) = false;
    PROPERTY(AggrTarget, Link<IAggrTarget>) = {};
    PROPERTY(Weapon, Sub<EnemyWeapon>) = {};
    PROPERTY(Timers, Sub<LocalTimers<EnemyTimer>>) = {};
    PROPERTY(Rnd, Core::Ref<Base::Rnd>) = {};
    PROPERTY(EnemySettingsDataProvider,
             Singleton<SpawnSystem::Enemies::EnemySettingsDataProviderEntity>) = {};
    PROPERTY(PathWorld, Core::Ptr<PathFinding::PathWorld>) = {};
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};
    PROPERTY(EnemyAggressionController, Core::Ptr<Enemies::EnemyAggressionController>) = {};
    PROPERTY(AttributeBoosterSystem, Core::Ptr<AttributeBoostersSystem::IAttributeBoosterSystem>) = {};
    PROPERTY(FightMatrix, Core::Ptr<FightSystem::FightMatrix>) = {};
    PROPERTY(GameActivityCounter, Core::Ptr<Counters::GameActivityCounter>) = {};
    PROPERTY(GameEntityStatsTracker, Core::Ptr<StatsTracker::IGameEntityStatsTracker>) = {};
    PROPERTY(InteractiveObjectFacade, Core::Ptr<Fight::InteractiveObjects::InteractiveObjectFacade>) = {};
    PROPERTY(PickupSpawnManager, Core::Ptr<Fight::InteractiveObjects::PickupSpawnManager>) = {};

public:
    static constexpr auto Nobody = NetPlayerManager::UndefinedNetPlayerId;

    bool IsNewSpawnSystem = false; // came by an event, so the waves don't count it
    bool IsPassive = false;        // never takes a target
    bool IsAggressive = false;     // was sent after its target; otherwise that came its way
    int MaxHealth = 0;
    uint8_t HitByNetId = Nobody; // the last one
    uint8_t OwnerId = Nobody;    // whose perk has called it
    Definitions::Enums::ActorType OwnerType = Definitions::Enums::ActorType::None;
    Base::Vector2 Direction; // that it looks in
    Base::Circle WanderingCircle;

    const IEnemySettingsData& SettingsData() const { return *_settingsData; }
    StatusEffectsSystem::StatusEffectHolder& StatusEffectHolder() const { return *_statusEffectHolder; }
    Base::Vector2 Velocity() const { return _velocity; }
    /// As a dying one may, which is over soon.
    virtual bool CannotAct() const;
    bool IsAlive() const { return !IsDead() && State() != EnemyState::Dying; }

    // Once in each tick, in this order.
    virtual void Step();
    virtual void ScatteredUpdate();

    void StartDieEnemy();
    void OnSlowReceived(int durationMs);

    virtual void SetAggressiveTarget(IAggrTarget& target);
    virtual void LoseTarget() { ForgetTarget(); }
    /// Goes on to wander where it is.
    void ForgetTarget();
    virtual bool IsEnableChangeTarget() const { return true; }
    bool IsAllowReagr() const;
    void Follow(Link<IAggrTarget> target); // or nobody

    // Of what can be aimed at and hit.
    Definitions::Enums::ActorType ActorType() const override { return Definitions::Enums::ActorType::Enemy; }
    bool IsEnabled() const override { return Enabled() && IsAlive(); }
    Base::Vector2 Position() const override { return _position; }
    void SetPosition(Base::Vector2 value) override { _position = value; }
    float Radius() const override { return _settingsData ? _settingsData->GetRadius() : 0; }
    float BodyRadius() const override { return Radius(); }
    float StatusEffectDurationMultiplier() const override { return 1; }
    bool CanReceiveDamage() const override { return IsAlive(); }
    void Impact(const Impacts::ImpactData& data) override;
    void OnAttackReceived(uint8_t ownerId, int damage, float lifeSteal, bool visualize) override;
    void OnPushAttackReceived(const Impacts::PushAndDamageImpactData& push);

    uint8_t GetKillAssistNetId(uint8_t victimNetId) const override;
    Link<Entity> KillAssistReason() const override { return const_cast<Enemy&>(*this); }

    Attributes::AttributeSet& AttributeSet() override { return *_attributeSet; }
    void OnAttributesChanged() override;

    void Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) override;
    void OnStart() override;
    void OnFinish() override { DisposePhysics(); }
    void OnReturningToGame() override;
    void OnReturningToPool() override;

protected:
    /// Also without a player near.
    virtual bool DefaultEnabled() const { return false; }
    virtual Link<IAggrTarget> PickTarget();
    virtual void RegisterAttack(uint8_t ownerId, int damage, float lifeSteal, bool visualize);
    virtual void OnHit() {}
    virtual bool CanAttack() const;
    virtual void PerformAttack();
    virtual float CalculateCurrentSpeed() const;
    virtual void DirectToRandomPoint();
    void OnDie() override;

    PathFinding::PathAgent& PathAgent() const { return *_pathAgent; }
    /// To whom its blasts are put down.
    Definitions::Enums::ActorType SourceType() const;
    /// The participant, unless he is nobody or the victim; else whoever is behind any enemy.
    uint8_t CreditTo(uint8_t netId, uint8_t victimNetId) const;
    /// Hits whom the function names.
    template <class F> void Blast(const Impacts::DamageImpactData& damage, F isHit) {
        Node.RavuVeva->Domain.ForEachAlive<IUniversalImpactApi>([&](IUniversalImpactApi& target) {
            if (isHit(target)) target.Impact(damage);
        });
    }
    /// The trap that its view names, if any; without a lifetime for as long as that says.
    void LeaveDeathTrap(std::optional<int> lifetimeMs = std::nullopt);
    float CurrentValue(Definitions::Models::Attributes::AttributeType type) const {
        return _attributeSet->GetCurrentValue(type);
    }
    /// From its edge to that of a player.
    float DistanceToPlayer(Base::Vector2 position) const;
    void DisablePhysics() { SetPhysicsEnabled(false); }
    void SetVelocity(Base::Vector2 velocity);

private:
    void MakeBodies();
    void DisposePhysics();
    void SetPhysicsEnabled(bool isEnabled);
    void SetPhysicsPosition(Base::Vector2 position);
    void SyncKinematics();
    void Move();
    void Fly();
    void Drop();

    bool CanBeHit() const { return IsEnabled() && !IsBlocked(Capabilities::ReceiveDamage); }
    void Push(const Impacts::PushAndDamageImpactData& push);
    void TakeDamage(uint8_t ownerId, int damage, float lifeSteal);
    void KillBy(uint8_t ownerId);
    /// Who gets the credit for what a boost makes it do.
    uint8_t BoostedBy(uint8_t victimNetId) const;
    bool IsPlayerNear() const;
    void UpdateEnabled();
    void LookAhead();
    void HandleLoseTarget();
    void AttackIfInReach();
    Base::Vector2 GetNextPointToWanderTo();

    Core::Ref<IEnemySettingsData> _settingsData; // absent in the pool
    std::optional<Attributes::AttributeSet> _attributeSet;
    Link<StatusEffectsSystem::StatusEffectHolder> _statusEffectHolder;
    Core::Ref<PathFinding::PathAgent> _pathAgent;
    Core::Ref<PhysicSystem::IPhysicBody> _movementBody;
    Core::Ref<PhysicSystem::IPhysicBody> _forBulletBody; // goes along, where the enemy can be hit by bullets
    Core::Ptr<const Definitions::Models::Enemies::EnemyViewDef> _bodiesOf;
    Base::Vector2 _position;
    Base::Vector2 _lastPosition; // when it last looked ahead
    Base::Vector2 _velocity;
    Base::Vector2 _walkVelocity; // that its way asks for
    bool _isThrowing = false;
    Base::Vector2 _throwingForce;
    float _throwingDeceleration = 0;
};

} // namespace Game::Server::Fight::Actors::Enemies
