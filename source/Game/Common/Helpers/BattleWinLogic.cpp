/*
 * Decides by game mode which final places count as a win.
 */
#include "Game/Common/Helpers/BattleWinLogic.h"

namespace Game::Common::Helpers {

bool BattleWinLogic::IsWinPlace(int place, Definitions::Enums::GameModeCode gameMode) {
    using enum Definitions::Enums::GameModeCode;
    switch (gameMode) {
    case BattleForVudovaz:
    case BattleForVudovazHardcore:
    // Places 1 and 2 win in these three modes.
    case FlagCapture: return place < 3;
    case CoopHotSpot:
    case CoopLama: return place == 1;
    // Modes not named above count any place as a win.
    default: return true;
    }
}

} // namespace Game::Common::Helpers
