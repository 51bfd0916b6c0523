/*
 * Waits out a cooldown, creates one enemy inside the area if the location knows its subtype, and
 * then destroys the zone.
 */
#include "Game/Server/Fight/MatchLogic/SpawnZones/SpecialZombieSpawnZone.h"

#include "Game/Common/Base/Rnd.h"
#include "Game/Common/Definitions/Derived/EnemySettingsDerived.h"

namespace Game::Server::Fight::MatchLogic::SpawnZones {

using SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources;

MEMBERS(SpecialZombieSpawnZone);

void SpecialZombieSpawnZone::Step() {
    const auto& info = *SpecialZombie;
    // Seconds become milliseconds: a DelaySec of 3 waits 3000.
    if (!NamedTickTimers()->IsFinished(NamedTimerSlot::SpawnCooldown, info.DelaySec * 1000)) return;
    if (MatchStaticParameters()->GetEnemySettings().TryGetEnemySubType(info.EnemyTypeId, info.EnemySubTypeId))
        EnemySpawnSystem()->CreateEnemyBySpawnWave(
            {EnemySettingsSources::Wave, info.EnemyTypeId, info.EnemySubTypeId, info.WaveNumber},
            Rnd()->InsideRect(SpawnArea()));
    else
        _log->Warn("The location has no special enemy {0}:{1}", info.EnemyTypeId, info.EnemySubTypeId);
    // Reached from both branches, so an unknown subtype is logged once and not again on each step.
    DestroySelf(*this);
}

} // namespace Game::Server::Fight::MatchLogic::SpawnZones
