/*
 * Keeps a stack of waiting enemies and, per successful call, turns one into a live enemy at a
 * random point where the zone overlaps a player's spawn border.
 */
#include "Game/Server/Fight/MatchLogic/SpawnZones/EnemySpawnZone.h"

#include "Game/Common/Base/Rnd.h"

namespace Game::Server::Fight::MatchLogic::SpawnZones {

MEMBERS(EnemySpawnZone);

bool EnemySpawnZone::TrySpawnEnemy() {
    if (_enemiesToGenerate.empty()) return false;
    // The area is looked up before the pop, so an enemy stays queued while no player is near.
    const auto area = FindIntersectionWithPlayerRect();
    if (!area) return false;
    const auto enemy = _enemiesToGenerate.back();
    _enemiesToGenerate.pop_back();
    const auto point = Rnd()->InsideRect(*area);
    _log->Debug("Spawning enemy {0}:{1} at {2}", enemy.EnemySettingsGroupId, enemy.EnemySettingsSubGroupId,
                point);
    EnemySpawnSystem()->CreateEnemyBySpawnWave(enemy, point);
    return true;
}

std::optional<Base::Rect> EnemySpawnZone::FindIntersectionWithPlayerRect() const {
    for (const auto player : GetAll<Actors::Player>(*this))
        if (const auto area = player->EnemySpawnBorder().Intersect(SpawnArea())) return area;
    return std::nullopt;
}

} // namespace Game::Server::Fight::MatchLogic::SpawnZones
