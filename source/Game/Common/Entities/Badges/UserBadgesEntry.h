#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Entities::Badges {

ENUM(UserBadgesFlags, int, None = 0, TopLeague = 1, MurblePass = 2, VipPass = 4, Champion = 8,
     SuperLeagueWinner = 16, HighScoresWinner = 32, KillAssist = 64);

/// The badges that a player shows, and the count behind the level of each.
struct UserBadgesEntry {
    RECORD(UserBadgesEntry);

    UserBadgesFlags Flags = UserBadgesFlags::None;
    int TopLeagueCount = 0;
    int MurblePassCount = 0;
    int VipMonthsCount = 0;
    int KillAssistCount = 0;
    int ChampionCount = 0;
    int SuperLeagueWinnerCount = 0;
    int HighScoresWinnerCount = 0;

    std::string ToString() const;
};

} // namespace Game::Common::Entities::Badges
