#pragma once

#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"

namespace Game::Server::Fight::MatchLogic::SpawnZones {

using SpawnSystem::Enemies::EnemySettingsInfo;

/// Holds its share of a wave, and lets them out one by one when a player is near.
class EnemySpawnZone final : public Entity, public Actors::IEnemySpawnZone {
    CLASS(EnemySpawnZone, Entity, Actors::IEnemySpawnZone,
          Code<Protocol::EntityTypeCode::EnemySpawnZone, Side::Server>)
    PROPERTY(SpawnArea, Base::Rect) = {};
    PROPERTY(Capacity, int) = 0; // its share of a wave
    PROPERTY(Rnd, Core::Ref<Base::Rnd>) = {};
    PROPERTY(EnemySpawnSystem, Singleton<SpawnSystem::SpawnServerEnemySystemEntity>) = {};

public:
    Base::Rect Area() const override { return SpawnArea(); }
    void AddEnemy(const EnemySettingsInfo& enemy) { _enemiesToGenerate.push_back(enemy); }
    void Clear() { _enemiesToGenerate.clear(); }
    int ToGenerateCount() const { return static_cast<int>(_enemiesToGenerate.size()); }
    /// False when nobody waits, or no player is near.
    bool TrySpawnEnemy();

private:
    std::optional<Base::Rect> FindIntersectionWithPlayerRect() const;

    std::vector<EnemySettingsInfo> _enemiesToGenerate;
    Core::Ref<Core::ILogger> _log = Core::LogManager::GetLogger<EnemySpawnZone>();
};

} // namespace Game::Server::Fight::MatchLogic::SpawnZones
