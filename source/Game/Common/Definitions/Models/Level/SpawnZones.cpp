/*
 * Lists the fields of the zones where players, enemies, collectors and pickups appear. They share
 * a rectangle as their area and differ in what limits or triggers a spawn there.
 */
#include "Game/Common/Definitions/Models/Level/SpawnZones.h"

namespace Game::Common::Definitions::Models::Level {

FIELDS(PlayerSpawnZoneInfo, SpawnArea, Capacity, TeamId);
FIELDS(SpecialZombieInfo, EnemyTypeId, EnemySubTypeId, WaveNumber, DelaySec);
FIELDS(EnemySpawnZoneInfo, SpawnArea, Size, SpecialZombie);
FIELDS(CollectorSpawnZoneInfo, SpawnArea, CollectorId);
FIELDS(PickupSpawnZoneInfo, SpawnArea, PickupTypeId, StartCooldownMs, CooldownMs, CooldownMsAfterWaveClear,
       SpawnTimes);
FIELDS(EnemyEventSpawnZoneConfig, Id, SpawnArea, Capacity, EnemyTypeId, EnemySubTypesId, SpawnEvents,
       SpawnCooldownMs, EnableTriggers, DisableTriggers);

} // namespace Game::Common::Definitions::Models::Level
