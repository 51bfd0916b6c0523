/*
 * Picks the user's counter that belongs to a badge and has the badge model turn it into a level.
 */
#include "Game/Common/Helpers/BadgeLevels.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BadgesModel.h"

namespace Game::Common::Helpers {

int BadgeLevel(Entities::Badges::UserBadgesFlags badge, const Entities::Badges::UserBadgesEntry& user) {
    const auto& levels = Definitions::BaseDataFacade::Instance().BadgesModel();
    using enum Entities::Badges::UserBadgesFlags;
    // Each badge pairs one counter with its own level lookup, so a new badge with levels needs a
    // case here.
    switch (badge) {
    case TopLeague: return levels.GetProLevel(user.TopLeagueCount);
    case MurblePass: return levels.GetMurblePassLevel(user.MurblePassCount);
    case VipPass: return levels.GetVipPassLevel(user.VipMonthsCount);
    case Champion: return levels.GetChampionLevel(user.ChampionCount);
    case SuperLeagueWinner: return levels.GetSuperLeagueLevel(user.SuperLeagueWinnerCount);
    case HighScoresWinner: return levels.GetHighScoresLevel(user.HighScoresWinnerCount);
    case KillAssist: return levels.GetKillerLevel(user.KillAssistCount);
    // Badges without such a counter end up here and have no level.
    default: return 0;
    }
}

} // namespace Game::Common::Helpers
