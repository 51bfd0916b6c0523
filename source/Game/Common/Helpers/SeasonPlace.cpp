/*
 * Turns the points of a season into a tier and the progress within it. Of finds the tier and
 * leaves its requirement to At, then sets the points left over.
 */
#include "Game/Common/Helpers/SeasonPlace.h"

#include "Core/Chron/PreciseDateTime.h"

namespace Game::Common::Helpers {

SeasonPlace SeasonPlace::At(const BattlePassSeasonDef& season, int tier) {
    SeasonPlace place{.Tier = tier};
    if (tier < std::ssize(season.Tiers))
        place.Required = season.Tiers[static_cast<size_t>(tier)]->BattlePoints;
    else if (season.FinalTier)
        place.Required = season.FinalTier->BattlePoints;
    return place;
}

SeasonPlace SeasonPlace::Of(const BattlePassSeasonDef& season, int points) {
    int tier = 0;
    // Each tier has its own price, not a running total: with prices 10, 20 and 30, 25 points give
    // tier 1 with 15 of 20.
    for (const auto& next : season.Tiers) {
        if (next->BattlePoints > points) break;
        points -= next->BattlePoints;
        ++tier;
    }
    auto place = At(season, tier);
    place.Points = points;
    return place;
}

int DaysSinceStart(const BattlePassSeasonDef& season) {
    return static_cast<int>((Core::PreciseDateTime::Now() - season.StartedAt).TotalDays());
}

} // namespace Game::Common::Helpers
