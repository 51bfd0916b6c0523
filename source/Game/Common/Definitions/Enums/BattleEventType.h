#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// What can happen in a match that enemy zones and cut scenes wait for.
ENUM(BattleEventType, int, None, PlayerEnemySpawnBorderIntersectsEnemySpawnZone, TimeSinceStartElapsed,
     PlayerIntersectsEnemySpawnZone, EnemySpawnZoneEnemyCount, LeaderHasChanged, LastTimerHasStarted,
     PlayerTeamScoreHasChanged, FlagOwnerHasChange, VudovazOnTheGround, PlayerHasNumberOfVudovaz,
     PlayerDoesNotTransferVudovaz, OneHotSpotCollectorLeftForAnyTeam, TimeLeftRange,
     PlayerHasEnoughVudovazToFullHotSpotCollector, PlayerPerkLaunched, PlayerStatusEffectApplied,
     PlayerNearCollector, CutScenes = 100000, CutScenePerkLaunchEvent, CutSceneKillAssistEvent);

} // namespace Game::Common::Definitions::Enums
