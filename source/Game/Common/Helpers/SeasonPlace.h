#pragma once

#include "Game/Common/Definitions/Models/BattlePass/BattlePassDto.h"

namespace Game::Common::Helpers {

using Definitions::Models::BattlePass::BattlePassSeasonDef;

/// Where so many points lead on the road of a season.
struct SeasonPlace {
    int Tier = 0;     // the one that fills, from 0 on; the number of tiers once all are reached
    int Points = 0;   // since the tier before
    int Required = 0; // by that tier, or by the final reward; 0 when nothing follows

    static SeasonPlace Of(const BattlePassSeasonDef& season, int points);
    /// At the begin of a tier.
    static SeasonPlace At(const BattlePassSeasonDef& season, int tier);
    friend bool operator==(const SeasonPlace&, const SeasonPlace&) = default;
};

/// Whole ones since the season began.
int DaysSinceStart(const BattlePassSeasonDef& season);

} // namespace Game::Common::Helpers
