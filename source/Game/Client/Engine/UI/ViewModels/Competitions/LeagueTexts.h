#pragma once

#include "Core/Base/Error.h"
#include "Core/Client/ILocalizer.h"

/// How a league is called and which shield it has; leagues count from 0.
namespace Game::Client::Engine::UI::ViewModels::Competitions {

/// A locale key.
inline std::string LeagueName(int leagueId) {
    return fmt::format("CHAMPIONSHIP_LEAGUE_{}_NAME", leagueId + 1);
}
/// A sprite of the leagues' atlas.
inline std::string LeagueIcon(int leagueId) {
    return fmt::format("icon_league_{}", leagueId);
}

/// Who gets the reward for those who rise.
inline std::string RewardPlaces(const Core::Client::ILocalizer& localizer, int winners, int awardees) {
    return awardees < 1 ? Core::Format(localizer.Localize("CHAMPIONSHIP_LEAGUE_REWARD_PLACE_SINGLE"), winners)
                        : Core::Format(localizer.Localize("CHAMPIONSHIP_LEAGUE_REWARD_PLACE"), winners,
                                       winners + awardees);
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
