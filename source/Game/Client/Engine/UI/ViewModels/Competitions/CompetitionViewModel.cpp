/*
 * Runs the competitions screen and its league page by following model values and reacting to
 * changes. CompetitionViewModel passes its focus down to the pages; a focused league page opens
 * the results window when finished data wait, and a change of its focus refreshes data that were
 * marked for it. ShowGroups cuts the league table into groups anew when the participants, the kind
 * of league or the player's score change. Handlers that open a further screen give it its starting
 * data only after checking that it did open.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipLeaguesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipResultsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionRulesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TrophyRoad/TrophyRoadViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

MEMBERS(ChampionshipViewModel);
MEMBERS(CompetitionViewModel);

namespace Notices = Core::Client::Engine::UI::Extensions;
using Client::UI::Models::Competitions::CompetitionRulesType;

// ---- The league

void ChampionshipViewModel::OnInitialize() {
    // The model tells the player's score after the table.
    Core::Rx::Follow(
        [this] { return std::tuple(Model->IsSuperLeague(), Participants(), Model->SelfScore()); },
        [this](const auto&) { ShowGroups(); })
        .AddTo(CompositeDisposable());
    // A window that opens before the page itself is there would lie below it.
    Core::Rx::Follow([this] { return IsFocused() ? Model->ChampionshipFinishedData() : nullptr; },
                     [this](const auto& data) {
                         // Also null while the page has no focus, so finished data wait until it
                         // gets it.
                         if (!data) return;
                         if (const auto results = Open<ChampionshipResultsViewModel>())
                             results->InitializeFromData(data);
                     })
        .AddTo(CompositeDisposable());
}

// Builds a fresh list, and the order of the add calls is the order of the groups: champions,
// participants and, outside the super league, the qualification group last.
void ChampionshipViewModel::ShowGroups() {
    ParticipantGroupList groups = Core::New; // those without anybody are left out
    const auto add = [&](const Core::Ref<ParticipantGroupViewModel>& group) {
        // Bound first, so that Count speaks of the current participants.
        group->Bind(Participants());
        if (group->Count() > 0) groups.push_back(group);
    };
    if (Model->IsSuperLeague()) {
        add(SuperLeagueChampions());
        add(SuperLeagueParticipants(*_localizer));
    } else {
        const auto champions =
            Core::Make<ParticipantGroupChampionshipChampionViewModel>(Model->FastPassRewards());
        // The league data, like the threshold below, are set before add binds the group and
        // decides whether to keep it.
        champions->UpdateLeagueData(Model->UserLeagueId(), Model->SelfScore(), Model->FastPass());
        add(champions);
        add(ChampionshipParticipants());
        const auto others = Core::Make<ParticipantGroupChampionshipQualificationViewModel>();
        others->SetScoreThreshold(Model->ScoreThreshold());
        add(others);
    }
    SetParticipantGroups(std::move(groups));
}

void ChampionshipViewModel::OnFocusedChanged(bool isFocused) {
    // The exchange clears the flag as it reads it, so one request leads to one update. Losing the
    // focus counts here as much as gaining it.
    if (std::exchange(Model->ShouldBeDataUpdated, false)) Model->UpdateData();
}

void ChampionshipViewModel::LeaguesClickHandler() {
    // A season that is over gets a message with one button instead of the list of leagues.
    if (Model->IsSeasonOver()) {
        const auto box = Notices::SystemMessage(*_screens, "CHAMP_TITLE", "CHAMP_SEASON_OVER");
        return void(Notices::WithButton(box, "BUTTON_OKAY_TEXT", nullptr));
    }
    if (!Model->SeasonInfo()) return; // the server hasn't told it yet
    if (const auto leagues = Open<ChampionshipLeaguesViewModel>())
        leagues->InitializeFromData(Model->UserLeagueId(), *Model->SeasonInfo());
}

void ChampionshipViewModel::RulesClickHandler() {
    if (const auto rules = Open<CompetitionRulesViewModel>())
        rules->SetRulesType(Model->IsSuperLeague() ? CompetitionRulesType::SuperLeague
                                                   : CompetitionRulesType::Championship);
}

/// A booster from there changes the score.
void ChampionshipViewModel::OpenShop(Client::UI::Models::Shop::ClientStoreGroupType group) {
    if (const auto shop = Open<Shop::ShopViewModel>()) shop->SetCategory(group);
    // Set after the shop is opened, so a change of focus during the opening can't use the flag up;
    // it is kept for a later change, such as the player's return.
    Model->ShouldBeDataUpdated = true;
}

std::string ChampionshipViewModel::ChampionshipPageStates() const {
    // Three things make a pause: the championship is over, no finished data wait to be shown, and
    // there is still time on the clock. With zero time left the page is back at Scroll-State.
    const bool isPause = Model->IsChampionshipOver() && !Model->ChampionshipFinishedData() &&
                         Model->GetChampionshipRemainingTime() > Core::TimeSpan();
    return isPause ? "Pause-State" : "Scroll-State";
}

std::string ChampionshipViewModel::LeagueRewardNameLabel() const {
    const auto reward = Model->LeagueReward();
    return reward ? Localize(reward->LabelLocalizationKey) : "";
}

std::string ChampionshipViewModel::LeagueLabel() const {
    const int league = Model->UserLeagueId();
    // The key runs one ahead of the id: a super league with id 0 reads
    // CHAMPIONSHIP_SUPER_LEAGUE_1_NAME.
    return Localize(Model->IsSuperLeague() ? fmt::format("CHAMPIONSHIP_SUPER_LEAGUE_{}_NAME", league + 1)
                                           : LeagueName(league));
}

std::string ChampionshipViewModel::LeagueMainRewardPlaceLabel() const {
    return RewardPlaces(*_localizer, Model->LeagueWinnerCount(), Model->LeagueAwardeeCount());
}

// ---- The screen

void CompetitionViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
    // Which rules the league has the server tells after the page is there.
    const auto page = [this] {
        // Without a championship there is nothing to wait for; with one, its Info must have come.
        // Until then the page counts as None, and no introduction is spent on it.
        const bool isKnown = !Model->Championship() || Model->Championship()->Info();
        return isKnown ? Model->CurrentPage() : CompetitionPage::None;
    };
    const auto introduce = [this](CompetitionPage shown) {
        if (shown == CompetitionPage::None) return;
        // When TrySetHelpWasSeen yields rules, their name becomes the overlay that
        // CloseClickHandler takes away first.
        if (const auto rules = Model->TrySetHelpWasSeen(shown)) SetIntroRulesState(Core::NameOf(*rules));
    };
    Core::Rx::Follow(page, introduce).AddTo(CompositeDisposable());
    // A page comes anew with each change of tab.
    Core::Rx::Follow([this] { return std::tuple(IsFocused(), ChampionshipPage(), HighscorePage()); },
                     [this](const auto& state) {
                         // The pages are watched along with the focus, so a page that has just
                         // come is told the present focus, too.
                         const auto& [isFocused, championship, highscore] = state;
                         // Before results open at once, and take the focus.
                         if (isFocused) _topControls->SetState(Client::UI::TopControlsState::None);
                         if (championship) championship->SetIsFocused(isFocused);
                         if (highscore) highscore->SetIsFocused(isFocused);
                     })
        .AddTo(CompositeDisposable());
}

void CompetitionViewModel::CloseClickHandler() {
    // With an introduction open, the first press takes it away and the next one closes the screen.
    if (IntroRulesState().empty())
        Model->SafeDispose();
    else
        SetIntroRulesState("");
}

void CompetitionViewModel::OpenTrophyRoad() {
    if (const auto road = Open<TrophyRoad::TrophyRoadViewModel>())
        road->SetOpenCity(Model->GetTrophyRoadCityId());
}

std::string CompetitionViewModel::HighscorePageButtonStates() const {
    // The lock is tested before the attention marker, so a locked page shows no marker.
    if (!Model->IsHighscoreAvailable()) return "Lock-State";
    return Model->IsHighscoreAttentionMarkerActive() ? "AttentionMarker-State" : "";
}

void CompetitionViewModel::OpenHighscorePage() {
    // The press is accepted on a locked page as well, and then answered with a message instead of
    // a change of page.
    if (Model->IsHighscoreAvailable()) return Model->ChangePage(CompetitionPage::Highscore);
    Notices::InfoMessage(*_screens, "HIGHSCORE_SCREEN_LOCKED_MESSAGE");
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
