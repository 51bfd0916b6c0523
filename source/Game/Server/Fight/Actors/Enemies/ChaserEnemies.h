#pragma once

#include "Game/Server/Fight/Actors/Enemies/Enemy.h"

/// Enemies that a perk sends after somebody, or to a place.
namespace Game::Server::Fight::Actors::Enemies {

/// Goes off when it arrives, when it dies, or when its prey does.
class ChaserEnemyBase : public Enemy {
    CLASS(ChaserEnemyBase, Enemy)
    PROPERTY(Target, Link<Player>) = {};

public:
    /// After a player, or else to the place. When he is dead already, it dies without a blast.
    void RunForTarget(uint8_t ownerNetId, Definitions::Enums::ActorType ownerType, Link<Player> targetPlayer,
                      Base::Vector2 targetPosition);

    void Step() override;
    void ScatteredUpdate() override;
    void OnReturningToPool() override;
    void LoseTarget() override {}
    void SetAggressiveTarget(IAggrTarget&) override {}
    bool IsEnableChangeTarget() const override { return false; }
    uint8_t GetKillAssistNetId(uint8_t victimNetId) const override;
    std::span<const Impacts::KillAssistTag> KillAssistTags() const override;

protected:
    bool DefaultEnabled() const override { return true; }
    Link<IAggrTarget> PickTarget() override { return Target(); }
    void PerformAttack() override {}
    void DirectToRandomPoint() override {}
    float CalculateCurrentSpeed() const override;
    void OnDie() override;
    virtual void OnDieEffect();

private:
    bool HasArrived() const;

    bool _isLaunched = false;
    bool _isMovementStarted = false;
    Base::Vector2 _targetPosition;
};

class BeetleEnemy final : public ChaserEnemyBase {
    CLASS(BeetleEnemy, ChaserEnemyBase, Code<Protocol::EntityTypeCode::BeetleEnemy, Side::Server>)
};

class DelvoToyEnemy final : public ChaserEnemyBase {
    CLASS(DelvoToyEnemy, ChaserEnemyBase, Code<Protocol::EntityTypeCode::DelvoToyEnemy, Side::Server>)
};

/// Leaves a puddle, too.
class CreeperEnemy final : public ChaserEnemyBase {
    CLASS(CreeperEnemy, ChaserEnemyBase, Code<Protocol::EntityTypeCode::CreeperEnemy, Side::Server>)
    void OnDieEffect() override;
};

} // namespace Game::Server::Fight::Actors::Enemies
