#include "Game/Common/Entities/Badges/UserBadgesEntry.h"

namespace Game::Common::Entities::Badges {

FIELDS(UserBadgesEntry, Flags, TopLeagueCount, MurblePassCount, VipMonthsCount, KillAssistCount,
       ChampionCount, SuperLeagueWinnerCount, HighScoresWinnerCount);

} // namespace Game::Common::Entities::Badges
