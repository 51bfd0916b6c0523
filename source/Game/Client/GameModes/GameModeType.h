#pragma once

#include "Game/Common/Definitions/Enums/GameModeCode.h"

#include <string_view>

namespace Game::Client::GameModes {

/// By which content names the pictures and texts of a mode.
constexpr std::string_view ToGameModeType(Common::Definitions::Enums::GameModeCode mode) {
    using enum Common::Definitions::Enums::GameModeCode;
    switch (mode) {
    case BattleForVudovaz: return "solo";
    case BattleForVudovazHardcore: return "hard";
    case FlagCapture: return "flag";
    case CoopHotSpot: return "coop";
    case CoopLama: return "lama";
    case CoopTrain: return "train";
    default: return "default";
    }
}

} // namespace Game::Client::GameModes
