#pragma once

#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Definitions/Models/Level/Activatable/ActivatableObjectConfig.h"
#include "Game/Common/Definitions/Models/Level/BotLevelConfig.h"
#include "Game/Common/Definitions/Models/Level/Collectors.h"
#include "Game/Common/Definitions/Models/Level/SpawnZones.h"

namespace Game::Common::Definitions::Models::Level {

/// Where the camera starts, if not at the player.
struct CameraSpawnConfig {
    RECORD(CameraSpawnConfig);
    Base::Vector2 Position;
};

/// What a location holds beside its walls. Any list may be absent.
struct InteractiveObjectSettings {
    RECORD(InteractiveObjectSettings);

    int LocationId = 0; // world and level, as in LocationDef
    Core::List<Core::Box<PlayerSpawnZoneInfo>> PlayerSpawnZones;
    Core::List<Core::Box<EnemySpawnZoneInfo>> EnemySpawnZones;
    Core::List<Core::Box<CollectorSpawnZoneInfo>> CollectorSpawnZones;
    Core::List<Core::Box<CollectorInfo>> Collectors;
    Core::List<Core::Box<HotSpotCollectorInfo>> HotSpotCollectors;
    Core::List<Core::Box<PickupSpawnZoneInfo>> PickupSpawnZones;
    Core::List<Core::Box<Activatable::ActivatableObjectConfig>>
        ActivatableObjects; // a match names them by their place here
    Core::List<Core::Box<PulledCollectorInfo>> PulledCollectors;
    Core::List<Core::Box<PulledCollectorGoalZoneInfo>> PulledCollectorGoalZones;
    Core::List<Core::Box<PushedCollectorInfo>> PushedCollectors;
    Core::List<Core::Box<PushedCollectorCheckpointInfo>> PushedCollectorCheckpoints;
    Core::List<Core::Box<EnemyEventSpawnZoneConfig>> EnemyEventSpawnZones;
    Core::Box<CameraSpawnConfig> CameraSpawn;
    Core::Box<BotLevelConfig> Bot;
};

} // namespace Game::Common::Definitions::Models::Level
