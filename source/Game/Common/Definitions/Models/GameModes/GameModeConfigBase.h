#pragma once

#include "Core/Records/Family.h"

namespace Game::Common::Definitions::Models::GameModes {

ENUM(GameModeConfigType, int, BattleForMurble, CoopHotSpot, CoopLama, CoopTrain, FlagCapture,
     NewbieCollectVudovaz, NewbieKillAssists);

/// What tunes a match of one mode. Each list goes by the player's place at that moment, the first place being
/// 0.
struct GameModeConfigBase {
    FAMILY(GameModeConfigBase, GameModeConfigType, 51);

    Core::List<int> KillAssistMurbleRewards = Core::New;
    Core::List<float> DropVudovazOnDeath = Core::New; // shares of what the player carries
    Core::List<int> PlayerDeathLootTableIds = Core::New;
};

} // namespace Game::Common::Definitions::Models::GameModes
