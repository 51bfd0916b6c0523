#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::Badges {

/// When players earn the badges on their profile. The lists hold the counts at which a badge rises.
struct BadgesDef {
    RECORD(BadgesDef);

    int ProChampLeagueMin = 0; // the leagues above it count
    int ChampionLeague = 0;
    int SuperLeagueMax = 0;
    int HighScoresPlaceMin = 0;
    Core::List<int> MurblePassLevels;
    Core::List<int> VipPassLevels;
    Core::List<int> KillerLevels;
    Core::List<int> ProLevels;
    Core::List<int> ChampionLevels;
    Core::List<int> SuperLeagueLevels;
    Core::List<int> HighScoresLevels;
};

} // namespace Game::Common::Definitions::Models::Badges
