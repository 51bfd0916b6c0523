/*
 * Names the fields that each game mode adds to GameModeConfigBase; the shared ones are named with
 * the base.
 */
#include "Game/Common/Definitions/Models/GameModes/GameModeConfigs.h"

namespace Game::Common::Definitions::Models::GameModes {

FIELDS(BattleForMurbleConfig, VudovazToCollect, FinalTimers);
FIELDS(CoopHotSpotConfig, TargetScore);
FIELDS(CoopLamaConfig, CollectorsToFinish, MurbleRewards, IncreasedVudovaSpeed);
// Adds nothing to the base, so its list of fields is empty.
FIELDS(CoopTrainConfig);
FIELDS(FlagCaptureConfig, VudovazToCollect, FinalTimers, FlagSpeedMarksTimingMs, OneMurbleTimingMs,
       FlagOwnerBuffs, BuffsLevelTimingMs);
FIELDS(NewbieCollectVudovazConfig, VudovazToCollect);
FIELDS(NewbieKillAssistsConfig, KillAssistsCount);

} // namespace Game::Common::Definitions::Models::GameModes
