#pragma once

#include "Game/Server/Fight/Actors/Enemies/Enemy.h"

/// Enemies of the waves that have a way of their own.
namespace Game::Server::Fight::Actors::Enemies {

/// Goes up in a blast that leaves a puddle.
class BlackEnemy final : public Enemy {
    CLASS(BlackEnemy, Enemy, Code<Protocol::EntityTypeCode::BlackEnemy, Side::Server>)
public:
    uint8_t GetKillAssistNetId(uint8_t victimNetId) const override {
        return CreditTo(KilledByNetId(), victimNetId);
    }
    std::span<const Impacts::KillAssistTag> KillAssistTags() const override;

protected:
    void OnDie() override;
};

/// Strikes back when it is hit.
class FatEnemy : public Enemy {
    CLASS(FatEnemy, Enemy, Code<Protocol::EntityTypeCode::FatEnemy, Side::Server>)
    PROPERTY(CounterAttackWeapon, Sub<EnemyWeapon>) = {};

public:
    void Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) override;
    void OnReturningToPool() override;
    void OnAttributesChanged() override;
    /// Whoever has provoked it.
    uint8_t GetKillAssistNetId(uint8_t victimNetId) const override;
    std::span<const Impacts::KillAssistTag> KillAssistTags() const override;

protected:
    void OnHit() override;
    bool CanAttack() const override;
    void OnDie() override;

private:
    uint8_t _attackTriggeredById = Nobody;
};

/// Stands still, and hits or marks the nearest player.
class TovikZombie final : public Enemy {
    CLASS(TovikZombie, Enemy, Code<Protocol::EntityTypeCode::TovikZombie, Side::Server>)
public:
    void ScatteredUpdate() override;
    void LoseTarget() override {}
    void SetAggressiveTarget(IAggrTarget&) override {}
    bool IsEnableChangeTarget() const override { return false; }

protected:
    float CalculateCurrentSpeed() const override { return 0; }
    void PerformAttack() override;
};

/// Hits all who stand where it aims.
class PompelEnemy final : public Enemy, public IEnemyWithAim {
    CLASS(PompelEnemy, Enemy, IEnemyWithAim, Code<Protocol::EntityTypeCode::PompelEnemy, Side::Server>)
    PROPERTY(Aim, Base::Vector2) = {};

public:
    void Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) override;

protected:
    void PerformAttack() override;
};

/// Can't be hurt while it appears.
class DeliveryZombieEnemy final : public Enemy {
    CLASS(DeliveryZombieEnemy, Enemy, Code<Protocol::EntityTypeCode::DeliveryZombieEnemy, Side::Server>)
    void RegisterAttack(uint8_t ownerId, int damage, float lifeSteal, bool visualize) override;
};

/// A perk leaves it behind. It goes off after a while, and nobody can do anything about it.
class InstantDeathBombEnemy final : public Enemy {
    CLASS(InstantDeathBombEnemy, Enemy, Code<Protocol::EntityTypeCode::InstantDeathBombEnemy, Side::Server>)
public:
    void StartSelfExplodeTimer(uint8_t ownerNetId, Definitions::Enums::ActorType ownerType, int timeToExplode,
                               int explodeDamage, float explodeDamageRadius);

    void Step() override;
    bool CanReceiveDamage() const override { return false; }
    bool CannotAct() const override { return true; }
    bool IsEnableChangeTarget() const override { return false; }
    void SetAggressiveTarget(IAggrTarget&) override {}
    uint8_t GetKillAssistNetId(uint8_t) const override { return OwnerId; }
    std::span<const Impacts::KillAssistTag> KillAssistTags() const override;

protected:
    bool DefaultEnabled() const override { return true; }
    Link<IAggrTarget> PickTarget() override { return nullptr; }

private:
    int _selfDestroyDelayMs = 0;
    int _explodeDamage = 0;
    float _explodeDamageRadius = 0;
};

} // namespace Game::Server::Fight::Actors::Enemies
