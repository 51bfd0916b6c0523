#include "Game/Common/Helpers/CharLeagueLevelCalculator.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Common::Helpers {

using Definitions::BaseDataFacade;

int CharLeagueLevelCalculator::GetCharLeagueLevel(int charLevel, int charRank) {
    const auto [level, rank] = ToHumanValue(charLevel, charRank);
    return CharLeagueLevel(level, rank);
}

double CharLeagueLevelCalculator::PowerValue(int charLevel, int charRank) {
    return charLevel + BaseDataFacade::Instance().CharacterPowerDefs()->ModChRChPMul * charRank;
}

int CharLeagueLevelCalculator::CharLeagueLevel(int charLevel, int charRank) {
    const double power = PowerValue(charLevel, charRank);
    int league = 1;
    for (const int boundary : BaseDataFacade::Instance().CharacterPowerDefs()->LeaguePowerBoundaries) {
        if (boundary > power) break;
        ++league;
    }
    return league;
}

} // namespace Game::Common::Helpers
