/*
 * Registers the badge record's fields and gives it a short text form.
 */
#include "Game/Common/Entities/Badges/UserBadgesEntry.h"

namespace Game::Common::Entities::Badges {

FIELDS(UserBadgesEntry, Flags, TopLeagueCount, MurblePassCount, VipMonthsCount, KillAssistCount,
       ChampionCount, SuperLeagueWinnerCount, HighScoresWinnerCount);

// Shows just the names of the set flags; the counts are left out.
std::string UserBadgesEntry::ToString() const {
    return Core::Format("UBE ({0})", Core::FlagNames(Flags));
}

} // namespace Game::Common::Entities::Badges
