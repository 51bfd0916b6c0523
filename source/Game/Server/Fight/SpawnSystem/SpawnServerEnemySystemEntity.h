#pragma once

#include "Game/Server/Fight/Actors/Enemies/Enemy.h"

#include <functional>

namespace Game::Server::Fight::SpawnSystem {

using Enemies::EnemySettingsInfo;

ENUM(SpawnStates, int, None, Promised, Alive, Dead);

/// What an enemy does, beyond its numbers. The view of a wave's enemy bears the name of its behaviour.
ENUM(EnemyBehaviorTypes, int, CommonEnemy, Fat, FatEnemyForTests, Black, BlackFly, Beetle, Icecream, Cop,
     TovikZombie, Pompel, Creeper, DeliveryZombie, InstantDeathBomb, DelvoToy);

/// The promise of an enemy. Whoever has asked for it may keep it: once it is dead it stays so.
class SpawnResult {
public:
    SpawnStates State() const { return _state; }
    /// While it is alive.
    Link<Actors::Enemies::Enemy> Result() const { return _enemy; }
    /// What was asked for.
    const EnemySettingsInfo& Descriptor() const { return _descriptor; }

private:
    friend class SpawnServerEnemySystemEntity;

    SpawnStates _state = SpawnStates::Promised;
    Link<Actors::Enemies::Enemy> _enemy;
    EnemyBehaviorTypes _behaviorType = EnemyBehaviorTypes::CommonEnemy;
    EnemySettingsInfo _descriptor;
    Base::Vector2 _position;
    int _ticksLeft = 0;
    std::function<void(Actors::Enemies::Enemy&)> _onCreated;
};

/// The one way in which enemies come and go. Who is asked for comes in the next tick, or after a delay.
class SpawnServerEnemySystemEntity final : public Entity,
                                           public ISingleton,
                                           public IManagedLifetime,
                                           public ISteppable,
                                           public IScattered {
    CLASS(SpawnServerEnemySystemEntity, Entity, ISingleton, IManagedLifetime, ISteppable, IScattered)
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(EnemySettingsDataProvider, Singleton<Enemies::EnemySettingsDataProviderEntity>) = {};

public:
    /// Prepares the enemy before its first step.
    using OnCreated = std::function<void(Actors::Enemies::Enemy&)>;

    /// An unknown type is an error, for waves too.
    Core::Ref<SpawnResult> CreateEnemyBySpawnEvent(int enemyTypeId, int enemySubTypeId,
                                                   Base::Vector2 position);
    Core::Ref<SpawnResult> CreateEnemyBySpawnWave(const EnemySettingsInfo& descriptor, Base::Vector2 position,
                                                  OnCreated onCreated = nullptr);
    Core::Ref<SpawnResult> CreateEnemyByPerk(EnemyBehaviorTypes behaviorType,
                                             const EnemySettingsInfo& descriptor, Base::Vector2 position,
                                             int spawnDelayMs, OnCreated onCreated);
    /// Those that were promised never come.
    void ReleaseAllSpawnedEnemy();

    void OnStart() override {}
    void OnFinish() override;
    void Step() override;
    void ScatteredUpdate() override;

private:
    EnemyBehaviorTypes BehaviorTypeOf(int enemyTypeId, int enemySubTypeId) const;
    Core::Ref<SpawnResult> CreateEnemy(EnemyBehaviorTypes behaviorType, const EnemySettingsInfo& descriptor,
                                       Base::Vector2 position, int delayTicks, OnCreated onCreated);
    void Step(SpawnResult& spawn);
    void Build(SpawnResult& spawn);
    void Release(SpawnResult& spawn);

    std::vector<Core::Ref<SpawnResult>> _spawns;
};

} // namespace Game::Server::Fight::SpawnSystem
