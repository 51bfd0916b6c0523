#pragma once

#include "Game/Common/Base/Rnd.h"
#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"
#include "Game/Common/Fight/Timer.h"
#include "Game/Server/Fight/MatchLogic/SpawnZones/EnemyEventSpawnZone.h"
#include "Game/Server/Fight/MatchLogic/SpawnZones/EnemySpawnZone.h"

namespace Game::Server::Fight::GameModes {
class GameModeBase;
}

namespace Game::Server::Fight::MatchLogic {

using SpawnSystem::Enemies::EnemySettingsInfo;
using SpawnZones::EnemySpawnZone;

/// Sends the location's enemies in waves, through the zones near the players. A wave that would exceed what
/// the map may hold waits until enough enemies have died.
class WaveGenerator final : public Entity,
                            public ISingleton,
                            public IManagedLifetime,
                            public IListener,
                            public IScattered {
    CLASS(WaveGenerator, Entity, ISingleton, IManagedLifetime, IListener, IScattered)
    PROPERTY(GameMode, Singleton<GameModes::GameModeBase>) = {};
    PROPERTY(MatchStaticParameters, Singleton<Fight::MatchStaticParameters>) = {};
    PROPERTY(NamedTickTimers, Sub<Fight::NamedTickTimers>) = {};
    PROPERTY(WaveTimer, Sub<Timer>) = {};
    PROPERTY(Rnd, Core::Ref<Base::Rnd>) = {};

public:
    /// How many more enemies the map may hold.
    int GetCapacity() const { return std::max(Settings().MaxEnemies - GetTotalEnemyCount(), 0); }
    /// Those that live, and those that wait in a zone.
    int GetTotalEnemyCount() const;

    void OnStart() override;
    void OnFinish() override {}
    void Rules(ListenerContext& context) override;
    void ScatteredUpdate() override;

private:
    using EnemyType = Definitions::Models::Enemies::EnemyType;

    const Definitions::Models::Enemies::EnemySettings& Settings() const;
    void GenerateAndDistributeWave();
    void GenerateWave();
    void AddEnemies(const EnemyType& type, int count);
    void AddSubType(const EnemyType& type, int subTypeId, int count);
    void PutSubtypesIntoSpawnZones();
    void InterruptWave();
    void SpawnEnemy();
    /// Sends who is there to the collectors.
    void RedirectEnemies();
    std::string SubTypesToString() const;

    std::vector<Link<EnemySpawnZone>> _spawnZones;
    std::vector<EnemySettingsInfo> _currentWaveEnemies; // that no zone has yet
    int _continueSpawnThreshold = 0;                    // with so few enemies an interrupted wave goes on
    size_t _lastSpawnIndex = 0;
    int _waveNumber = 0; // the first is 1
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<WaveGenerator>();
};

} // namespace Game::Server::Fight::MatchLogic
