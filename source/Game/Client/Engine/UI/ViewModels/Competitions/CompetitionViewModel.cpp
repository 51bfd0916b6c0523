#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipLeaguesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipResultsViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

MEMBERS(ChampionshipViewModel);
MEMBERS(CompetitionViewModel);

// ---- The league

void ChampionshipViewModel::OnInitialize() {
    // The model tells the player's score after the table.
    Core::Rx::Follow([this] { return std::tuple(Model->IsSuperLeague(), Participants(), Model->SelfScore()); },
                     [this](const auto&) { ShowGroups(); })
        .AddTo(CompositeDisposable());
    // A window that opens before the page itself is there would lie below it.
    Core::Rx::Follow([this] { return IsFocused() ? Model->ChampionshipFinishedData() : nullptr; },
                     [this](const auto& data) {
                         if (!data) return;
                         if (const auto results = Open<ChampionshipResultsViewModel>())
                             results->InitializeFromData(data);
                     })
        .AddTo(CompositeDisposable());
}

void ChampionshipViewModel::ShowGroups() {
    ParticipantGroupList groups = Core::New; // those without anybody are left out
    const auto add = [&](const Core::Ref<ParticipantGroupViewModel>& group) {
        group->Bind(Participants());
        if (group->Count() > 0) groups.push_back(group);
    };
    if (Model->IsSuperLeague()) {
        add(SuperLeagueChampions());
        add(SuperLeagueParticipants(*_localizer));
    } else {
        const auto champions =
            Core::Make<ParticipantGroupChampionshipChampionViewModel>(Model->FastPassRewards());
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
    if (std::exchange(Model->ShouldBeDataUpdated, false)) Model->UpdateData();
}

void ChampionshipViewModel::LeaguesClickHandler() {
    if (!Model->SeasonInfo()) return; // here a message says that the season is over
    if (const auto leagues = Open<ChampionshipLeaguesViewModel>())
        leagues->InitializeFromData(Model->UserLeagueId(), *Model->SeasonInfo());
}

std::string ChampionshipViewModel::LeagueLabel() const {
    const int league = Model->UserLeagueId() + 1;
    return Localize(Model->IsSuperLeague() ? fmt::format("CHAMPIONSHIP_SUPER_LEAGUE_{}_NAME", league)
                                           : fmt::format("CHAMPIONSHIP_LEAGUE_{}_NAME", league));
}

std::string ChampionshipViewModel::LeagueMainRewardPlaceLabel() const {
    const int winners = Model->LeagueWinnerCount(), next = Model->LeagueAwardeeCount();
    return next < 1 ? Core::Format(Localize("CHAMPIONSHIP_LEAGUE_REWARD_PLACE_SINGLE"), winners)
                    : Core::Format(Localize("CHAMPIONSHIP_LEAGUE_REWARD_PLACE"), winners, winners + next);
}

// ---- The screen

void CompetitionViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void CompetitionViewModel::OnFocusedChanged(bool isFocused) {
    if (isFocused) _topControls->SetState(Client::UI::TopControlsState::None);
    if (const auto& page = ChampionshipPage()) page->SetIsFocused(isFocused);
    if (const auto& page = HighscorePage()) page->SetIsFocused(isFocused);
}

std::string CompetitionViewModel::HighscorePageButtonStates() const {
    if (!Model->IsHighscoreAvailable()) return "Lock-State";
    return Model->IsHighscoreAttentionMarkerActive() ? "AttentionMarker-State" : "";
}

void CompetitionViewModel::OpenHighscorePage() {
    if (Model->IsHighscoreAvailable()) return Model->ChangePage(CompetitionPage::Highscore);
    Core::Client::Engine::UI::Extensions::InfoMessage(*_services->Resolve<Core::Client::UI::IUIManager>(),
                                                      "HIGHSCORE_SCREEN_LOCKED_MESSAGE");
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
