/*
 * Shows the current league, opens the competition screen on a click, and opens by itself the
 * window for a championship event that awaits the player. ShowPopup stores what OpenPopup returns
 * as Popup and then reports whether that window is really up.
 */
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenChampionshipSubViewModel.h"

#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipResultsViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/CompetitionViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/HighscoreDialogs.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/PlaceChangedViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::TitleScreen {

MEMBERS(TitleScreenChampionshipSubViewModel);

std::string TitleScreenChampionshipSubViewModel::LeagueLabel() const {
    // The league's value goes into both the text key and the sprite name: 3 gives LEAGUE_3_HEADER
    // and icon_league_3.
    return Localize(fmt::format("LEAGUE_{}_HEADER", Model->CurrentLeague()));
}

std::string TitleScreenChampionshipSubViewModel::LeagueSprite() const {
    return fmt::format("icon_league_{}", Model->CurrentLeague());
}

void TitleScreenChampionshipSubViewModel::ClickHandler() {
    Open<Competitions::CompetitionViewModel>();
    Model->MarkChampionshipSeen();
}

Core::Ref<ModelBase> TitleScreenChampionshipSubViewModel::OpenPopup() {
    // The order is the priority: save streak, then championship results, then changed place. One
    // call opens at most one window.
    if (Model->IsContestCounterReadyShow()) return Open<Competitions::HighscoreSaveStreakViewModel>();
    if (const auto data = Model->ChampionshipFinishedData()) {
        const auto window = Open<Competitions::ChampionshipResultsViewModel>();
        // Open may return nothing, so the data is handed over only to a window that exists.
        if (window) window->InitializeFromData(data);
        return window;
    }
    if (const auto data = Model->PlaceChangedData()) {
        const auto window = Open<Competitions::ChampionshipPlaceChangedViewModel>();
        if (window) window->InitializeFromData(data);
        return window;
    }
    return nullptr;
}

bool TitleScreenChampionshipSubViewModel::ShowPopup() {
    // Set even when it is null, so an earlier window isn't taken for the present one.
    SetPopup(OpenPopup());
    return IsPopupShown();
}

} // namespace Game::Client::Engine::UI::ViewModels::TitleScreen
