#pragma once

#include "Game/Common/Definitions/Models/Level/SpawnZones.h"
#include "Game/Server/Fight/MatchLogic/BattleEvents/BattleEventSystem.h"
#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"

namespace Game::Server::Fight::MatchLogic::SpawnZones {

using Definitions::Models::Level::EnemyEventSpawnZoneConfig;

/// Battle events switch it on and off, and others bring its enemies, one at a time.
class EnemyEventSpawnZone final : public Entity,
                                  public Actors::IEnemySpawnZone,
                                  public IManagedLifetime,
                                  public ISteppable {
    CLASS(EnemyEventSpawnZone, Entity, Actors::IEnemySpawnZone, IManagedLifetime, ISteppable,
          Code<Protocol::EntityTypeCode::EnemyEventSpawnZone, Side::Server>)
    PROPERTY(ConfigId, int) = -1;
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};
    PROPERTY(Rnd, Core::Ref<Base::Rnd>) = {};
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(EventSystem, Core::Ptr<BattleEvents::BattleEventSystem>) = {};
    PROPERTY(EnemySpawnSystem, Singleton<SpawnSystem::SpawnServerEnemySystemEntity>) = {};

public:
    void SetConfig(const EnemyEventSpawnZoneConfig& config); // before it starts

    Base::Rect Area() const override { return _config->SpawnArea; }
    /// Those that live, and those that were promised.
    int GetSpawnedCount() const { return static_cast<int>(_spawns.size()); }
    int GetSpawnedCount(int enemyType, int enemySubType) const;

    bool IsReadyToSpawn() const { return _isReadyToSpawn; }
    void SpawnEnemy();
    /// Forgets those that have died, and follows what its triggers have asked for.
    void Update();

    void OnStart() override;
    void OnFinish() override;
    void Step() override;

private:
    enum class State { Idle, Activating, Activated, Deactivating };
    struct QueuedTrigger {
        int DelayMs;
        bool IsDisable;
    };

    void Listen(const Core::Poly<BattleEvents::BattleEventConfigBase>& config, std::function<void()> action);
    void HandleSpawnEvent();
    void QueueTrigger(QueuedTrigger trigger);
    void Enable(int delayMs);
    void Disable(int delayMs);
    void DisableZone();

    Core::Ptr<const EnemyEventSpawnZoneConfig> _config;
    std::vector<Core::Ref<BattleEvents::BattleEventHandler>> _battleEventHandlers;
    std::vector<int> _subTypes; // that the location knows
    std::vector<int> _weights;  // of these
    std::vector<Core::Ref<SpawnSystem::SpawnResult>> _spawns;
    std::optional<QueuedTrigger> _queuedTrigger;
    State _state = State::Idle;
    int _triggerDelayMs = 0; // of the one that is being followed
    bool _isReadyToSpawn = false;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<EnemyEventSpawnZone>();
};

/// Lets the zones bring their enemies, as many as the map can hold.
class EnemyEventSpawnZoneManager final : public ITickable {
public:
    explicit EnemyEventSpawnZoneManager(const Domain& domain) : _domain(domain) {}
    void Tick(const IGameTimeProvider& timer) override;

private:
    const Domain& _domain;
};

} // namespace Game::Server::Fight::MatchLogic::SpawnZones
