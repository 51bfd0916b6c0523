/*
 * Turns the state of a league into texts, sprite names and colours, for the steps of the ladder
 * and for the chosen league. The choices are tested in a fixed order and the first match wins, so
 * the order decides when a league fits more than one. States go to the view as names, with an
 * empty text for no badge.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipLeaguesViewModel.h"

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
#include "Game/Client/UI/Extensions/TimeTexts.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

MEMBERS(LeagueEntryViewModel);
MEMBERS(ChampionshipLeaguesViewModel);

// ---- A step of the ladder

std::string LeagueEntryViewModel::DurationLabel() const {
    // The cast drops parts of a second: 90.9 becomes 90.
    const auto seconds = static_cast<int>(Model->Duration().TotalSeconds());
    return Core::Format(Localize("CHAMPIONSHIP_LEAGUE_DURATION"),
                        Client::UI::Extensions::DurationToUIFormat(seconds, *_localizer));
}

std::string LeagueEntryViewModel::BackgroundSprite() const {
    // The super league is asked for first, so a passed one keeps its own board.
    return fmt::format("Leagues-board_champ_league_{}", Model->IsSuperLeague() ? "superleague"
                                                        : Model->IsPassed()    ? "completed"
                                                                               : "uncompleted");
}

Kit::Color LeagueEntryViewModel::NameLabelColor() const {
    constexpr Kit::Color Super{1, 247 / 255.0f, 71 / 255.0f}, Passed{94 / 255.0f, 177 / 255.0f, 1},
        Ahead{206 / 255.0f, 246 / 255.0f, 1};
    return Model->IsSuperLeague() ? Super : Model->IsPassed() ? Passed : Ahead;
}

// ---- The chosen one

std::string ChampionshipLeaguesViewModel::ActiveBadge() const {
    // A super league ends here, with its own badge or none. The other two are tried only for the
    // rest, the champion's before the top league's.
    if (Model->IsSuperLeague()) return Model->IsSuperLeagueBadgeActive() ? "SuperLeagueBadge-State" : "";
    if (Model->IsChampionBadgeActive()) return "ChampionBadge-State";
    return Model->IsTopLeagueBadgeActive() ? "TopLeagueBadge-State" : "";
}

std::string ChampionshipLeaguesViewModel::RewardsTableStates() const {
    // Asked before IsSuperLeague, so a last league that is also super gets the final table.
    if (Model->IsLastLeague()) return "FinalSuperLeagueRewards-State";
    return Model->IsSuperLeague() ? "SuperLeagueRewards-State" : "RegularLeagueRewards-State";
}

void ChampionshipLeaguesViewModel::ShopClickHandler() {
    if (const auto shop = Open<Shop::ShopViewModel>())
        shop->SetCategory(Client::UI::Models::Shop::ClientStoreGroupType::SuperLeague);
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
