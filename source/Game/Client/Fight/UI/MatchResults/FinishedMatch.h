#pragma once

#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"

namespace Game::Client::Fight::UI::MatchResults {

using Common::Entities::MatchResult::PlayerMatchRewardDto;
using Common::Entities::Treasury::TreasuryEntry;
using Contexts::PlayerMatchResult;

/// A match that is over, as its screens show it. It stays as it is when its room goes.
struct FinishedMatch {
    FinishedMatch();
    explicit FinishedMatch(const Contexts::MatchContext& match);

    Contexts::GameModeIdent GameModeIdent;
    std::vector<PlayerMatchResult> Results; // the winner first
    PlayerMatchResult Own;                  // the place is 0 when he has no row
    PlayerMatchRewardDto Reward;            // with all parts
    TreasuryEntry Treasury;                 // after the match
    int LeagueBonusPercent = 0;

    /// Another team has as much as his. The places don't say it: both have the first one.
    bool IsDrawn() const;
};

/// Zeros when there is none of that number.
Common::Definitions::Models::Treasury::TreasuryLevel LevelOf(const TreasuryEntry& treasury);
/// Whether a refill would bring something. What enlarges the treasury doesn't count.
bool HasRoom(const TreasuryEntry& treasury);

/// Of the room in which the player is; a match without rows when it has none.
FinishedMatch MatchOf(const Client::Rooms::IRoomController& rooms);

} // namespace Game::Client::Fight::UI::MatchResults
