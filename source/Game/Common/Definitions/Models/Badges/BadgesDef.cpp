/*
 * Lists the record fields of the badge rules: the league and place bounds first, then the level
 * lists.
 */
#include "Game/Common/Definitions/Models/Badges/BadgesDef.h"

namespace Game::Common::Definitions::Models::Badges {

FIELDS(BadgesDef, ProChampLeagueMin, ChampionLeague, SuperLeagueMax, HighScoresPlaceMin, MurblePassLevels,
       VipPassLevels, KillerLevels, ProLevels, ChampionLevels, SuperLeagueLevels, HighScoresLevels);

} // namespace Game::Common::Definitions::Models::Badges
