#pragma once

#include "Core/Records/Family.h"
#include "Game/Common/Base/Rect.h"
#include "Game/Common/Definitions/Enums/EnemySpawnZoneSize.h"
#include "Game/Common/Definitions/Models/BattleEvent/BattleEventConfig.h"
#include "Game/Common/Definitions/Models/BattleEvent/SpawnTrigger.h"

namespace Game::Common::Definitions::Models::Level {

struct PlayerSpawnZoneInfo {
    RECORD(PlayerSpawnZoneInfo);
    Base::Rect SpawnArea;
    int Capacity = 0;   // players at the start of the match
    uint8_t TeamId = 0; // 0 for any team
};

/// One enemy that comes once.
struct SpecialZombieInfo {
    RECORD(SpecialZombieInfo);

    int EnemyTypeId = 0;
    int EnemySubTypeId = 0;
    int WaveNumber = 0; // whose strength it has
    int DelaySec = 0;   // after the start
};

struct EnemySpawnZoneInfo {
    RECORD(EnemySpawnZoneInfo);
    Base::Rect SpawnArea;
    Enums::EnemySpawnZoneSize Size = Enums::EnemySpawnZoneSize::Unknown;
    Core::Box<SpecialZombieInfo> SpecialZombie; // in place of the waves
};

struct CollectorSpawnZoneInfo {
    RECORD(CollectorSpawnZoneInfo);
    Base::Rect SpawnArea;
    int CollectorId = -1; // the only one that appears here; -1 for those without a zone of their own
};

struct PickupSpawnZoneInfo {
    RECORD(PickupSpawnZoneInfo);

    Base::Rect SpawnArea;
    int PickupTypeId = 0; // the pickup table
    int StartCooldownMs = 0;
    int CooldownMs = 0;
    int CooldownMsAfterWaveClear = 0; // if not 0, counted from when the last pickup was taken
    int SpawnTimes = 0;               // then the zone rests
};

/// Enemies that come when something happens, not in waves.
struct EnemyEventSpawnZoneConfig {
    RECORD(EnemyEventSpawnZoneConfig);

    int Id = 0;
    Base::Rect SpawnArea;
    int Capacity = 0; // enemies alive at once; 0 for any number
    int EnemyTypeId = 0;
    Core::List<int> EnemySubTypesId;                                        // one of them is chosen by weight
    Core::List<Core::Poly<BattleEvent::BattleEventConfigBase>> SpawnEvents; // each brings one enemy
    int SpawnCooldownMs = 0;
    Core::List<Core::Box<BattleEvent::SpawnTrigger>> EnableTriggers;
    Core::List<Core::Box<BattleEvent::SpawnTrigger>> DisableTriggers;
};

} // namespace Game::Common::Definitions::Models::Level
