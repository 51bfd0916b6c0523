#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/GameModeCode.h"
#include "Kit/Assets/DataAsset.h"

namespace Game::Client::Engine::UI::ViewModels::AntiMode {

using Common::Definitions::Enums::GameModeCode;

/// Modes that come one after another in the same place.
struct GameModeProgressEntry {
    RECORD(GameModeProgressEntry);
    GameModeCode InitialGameMode = GameModeCode::Undefined; // the code before the first of them
    Core::List<GameModeCode> RuleForGameModes = Core::New;
};

/// "System/AntiModeItemViewConfig".
class AntiModeItemViewConfig : public Kit::DataAsset {
    CLASS(AntiModeItemViewConfig, Kit::DataAsset)
    FIELD(ProgressEntries, Core::List<GameModeProgressEntry>) = Core::New;

public:
    /// Which one of its series a mode is, and of how many; zeros for a mode that stands alone.
    std::pair<int, int> CalculateGmProgress(GameModeCode mode) const;
};

} // namespace Game::Client::Engine::UI::ViewModels::AntiMode
