/*
 * Turns level and rank into one power value and counts the league boundaries which that power has
 * reached.
 */
#include "Game/Common/Helpers/CharLeagueLevelCalculator.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Common::Helpers {

int CharLeagueLevelCalculator::GetCharLeagueLevel(int charLevel, int charRank) {
    // The conversion happens just here; calling CharLeagueLevel with stored values would give too
    // little power.
    const auto [level, rank] = ToHumanValue(charLevel, charRank);
    return CharLeagueLevel(level, rank);
}

Core::Ptr<const Definitions::Models::Inventory::CharacterPowerDef>
CharLeagueLevelCalculator::DifficultyDef() {
    return Definitions::BaseDataFacade::Instance().CharacterPowerDefs();
}

double CharLeagueLevelCalculator::PowerValue(int charLevel, int charRank) {
    return charLevel + DifficultyDef()->ModChRChPMul * charRank;
}

int CharLeagueLevelCalculator::CharLeagueLevel(int charLevel, int charRank) {
    const double power = PowerValue(charLevel, charRank);
    int league = 1;
    // Boundaries must ascend, as the loop stops at the first one above the power. One that is
    // equal counts as reached: with 5, 10 and 20, a power of 10 gives league 3.
    for (const int boundary : DifficultyDef()->LeaguePowerBoundaries) {
        if (boundary > power) break;
        ++league;
    }
    return league;
}

} // namespace Game::Common::Helpers
