#pragma once

#include "Game/Common/Definitions/Models/GameModes/GameModeConfigBase.h"

namespace Game::Common::Definitions::Models::GameModes {

struct BattleForMurbleConfig : GameModeConfigBase {
    VARIANT(BattleForMurbleConfig, GameModeConfigBase, GameModeConfigType::BattleForMurble);
    int VudovazToCollect = 0;                // by a team; then the last timers start
    Core::List<int> FinalTimers = Core::New; // seconds, one after the other
};

struct CoopHotSpotConfig : GameModeConfigBase {
    VARIANT(CoopHotSpotConfig, GameModeConfigBase, GameModeConfigType::CoopHotSpot);
    int TargetScore = 0;
};

struct CoopLamaConfig : GameModeConfigBase {
    VARIANT(CoopLamaConfig, GameModeConfigBase, GameModeConfigType::CoopLama);
    int CollectorsToFinish = 0;                // 0 if they don't end the match
    Core::List<Core::List<int>> MurbleRewards; // by the score of the own team, then of the other
    int IncreasedVudovaSpeed = 2;              // while the collector doesn't move on
};

struct CoopTrainConfig : GameModeConfigBase {
    VARIANT(CoopTrainConfig, GameModeConfigBase, GameModeConfigType::CoopTrain);
};

struct FlagCaptureConfig : GameModeConfigBase {
    VARIANT(FlagCaptureConfig, GameModeConfigBase, GameModeConfigType::FlagCapture);
    int VudovazToCollect = 0;
    Core::List<int> FinalTimers = Core::New;
    Core::List<int> FlagSpeedMarksTimingMs = Core::New; // match times at which the flag pays faster
    Core::List<int> OneMurbleTimingMs = Core::New;      // how often it pays, at each speed
    Core::List<int> FlagOwnerBuffs = Core::New;         // ids of attribute modifiers
    Core::List<int> BuffsLevelTimingMs = Core::New;     // how long the owner keeps each level of them
};

struct NewbieCollectVudovazConfig : GameModeConfigBase {
    VARIANT(NewbieCollectVudovazConfig, GameModeConfigBase, GameModeConfigType::NewbieCollectVudovaz);
    int VudovazToCollect = 0;
};

struct NewbieKillAssistsConfig : GameModeConfigBase {
    VARIANT(NewbieKillAssistsConfig, GameModeConfigBase, GameModeConfigType::NewbieKillAssists);
    int KillAssistsCount = 0;
};

} // namespace Game::Common::Definitions::Models::GameModes
