/*
 * Finds a mode's place within its series by searching the configured entries.
 */
#include "Game/Client/Engine/UI/ViewModels/AntiMode/AntiModeItemViewConfig.h"

namespace Game::Client::Engine::UI::ViewModels::AntiMode {

FIELDS(GameModeProgressEntry, InitialGameMode, RuleForGameModes);
MEMBERS(AntiModeItemViewConfig);

// The place comes from the code: with 10 as InitialGameMode and 11, 12, 13 listed, mode 12 gives
// {2, 3}. So the codes have to be consecutive; the first entry that lists the mode counts.
std::pair<int, int> AntiModeItemViewConfig::CalculateGmProgress(GameModeCode mode) const {
    for (const auto& entry : ProgressEntries)
        if (std::ranges::find(entry.RuleForGameModes, mode) != entry.RuleForGameModes.end())
            return {static_cast<int>(mode) - static_cast<int>(entry.InitialGameMode),
                    static_cast<int>(entry.RuleForGameModes.size())};
    return {};
}

} // namespace Game::Client::Engine::UI::ViewModels::AntiMode
