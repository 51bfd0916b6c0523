#pragma once

#include "Game/Common/Definitions/Enums/GameModeCode.h"

namespace Game::Common::Helpers {

struct BattleWinLogic {
    /// Whether the final place, from 1, is a win in that mode.
    static bool IsWinPlace(int place, Definitions::Enums::GameModeCode gameMode);
};

} // namespace Game::Common::Helpers
