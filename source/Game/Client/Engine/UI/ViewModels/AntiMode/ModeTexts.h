#pragma once

#include "Core/Base/Ascii.h"
#include "Core/Client/ILocalizer.h"
#include "Game/Client/GameModes/GameModeType.h"

namespace Game::Client::Engine::UI::ViewModels::AntiMode {

/// The key of a text about a mode: "GAMEMODE_FLAG_NAME"; empty for modes without texts.
inline std::string ModeTextKey(Common::Definitions::Enums::GameModeCode mode, std::string_view what) {
    const auto type = GameModes::ToGameModeType(mode);
    return type == "default" ? "" : fmt::format("GAMEMODE_{}_{}", Core::ToUpper(std::string(type)), what);
}

inline std::string ModeIcon(Common::Definitions::Enums::GameModeCode mode) {
    return fmt::format("Icons-icon_mode_{}", GameModes::ToGameModeType(mode));
}

} // namespace Game::Client::Engine::UI::ViewModels::AntiMode
