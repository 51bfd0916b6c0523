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

/// A mode without texts of its own is called by its code, for which there may be a text, too.
inline std::string ModeNameKey(Common::Definitions::Enums::GameModeCode mode) {
    const auto key = ModeTextKey(mode, "NAME");
    return key.empty() ? Core::NameOf(mode) : key;
}

inline std::string ModeIcon(Common::Definitions::Enums::GameModeCode mode) {
    return fmt::format("Icons-icon_mode_{}", GameModes::ToGameModeType(mode));
}

} // namespace Game::Client::Engine::UI::ViewModels::AntiMode
