#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

ENUM(GameModeCode, int16_t, Undefined, Tutorial, TutorialBattle, BattleNewbieCollectVudovaz = 12,
     BattleNewbieKillAssist, BattleForVudovaz = 20, BattleForVudovazHardcore = 22, FlagCapture = 40,
     Coop = 100, CoopHotSpot, CoopLama, CoopTrain, DevMode = 9999);

/// Which of several configurations of one mode is meant.
ENUM(GameModeConfigSlot, int16_t, Default, C1, C2, C3, C4, C10 = 10, C11, C12, C13, C14, C15, C16, C17, C18,
     C19, Demo = 100);

} // namespace Game::Common::Definitions::Enums
