/*
 * Runs the climb of the player's row from his old place to the new one. SetSelfIndex moves him in
 * the model and gives each step its sound, and the two animation handlers announce the start and
 * the end. PlaceChangedData and the indices count from 0, while Place counts from 1.
 */
#include "Game/Client/Engine/UI/ViewModels/Competitions/PlaceChangedViewModel.h"

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ChampionshipLeaguesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

MEMBERS(ChampionshipPlaceChangedViewModel);

void ChampionshipPlaceChangedViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

int ChampionshipPlaceChangedViewModel::Place() const {
    for (const auto& row : Model->Participants.Items())
        if (row->IsSelf()) return row->Place();
    return 0;
}

// The + 1 turns the index To into a place: with To at 2 this holds once he is at place 3 or
// better, provided his status earns a rise.
bool ChampionshipPlaceChangedViewModel::IsPlaceRising() const {
    for (const auto& row : Model->Participants.Items())
        if (row->IsSelf())
            return row->CurrentStatus() >= Common::Entities::Champ::UserChampResultStatus::Awardee &&
                   Place() <= PlaceChangedData().To + 1;
    return false;
}

void ChampionshipPlaceChangedViewModel::SetSelfIndex(int index) {
    if (index < 0) return;
    Model->SetSelfIndex(index);
    constexpr int Tones = 7; // each place sounds higher
    // Starting from 5, index 4 gives tone 0 and index 3 gives tone 1. From 12 to index 0 would be
    // 11, which is capped at 6.
    const int passed = std::clamp(PlaceChangedData().From - index - 1, 0, Tones - 1);
    Publish(GameViewEvents::GameViewEventPlaceChange{.Cue = {.Postfix = std::to_string(passed)}});
    Passed.Invoke();
}

// Disposal comes last because the league and season are still read from this model.
void ChampionshipPlaceChangedViewModel::LeagueRewardClickHandler() {
    if (!Model->Data() || !Model->Data()->SeasonInfo) return;
    if (const auto leagues = Open<ChampionshipLeaguesViewModel>())
        leagues->InitializeFromData(Model->LeagueId(), *Model->Data()->SeasonInfo);
    Model->SafeDispose();
}

void ChampionshipPlaceChangedViewModel::OnBeginScaleAnimation() {
    Publish<GameViewEvents::GameViewEventPlaceChangeBegin>();
}

// If the view model isn't initialized or To lies outside the rows, neither the effect nor the end
// event happens.
void ChampionshipPlaceChangedViewModel::OnEndScaleAnimation() {
    const int place = PlaceChangedData().To;
    if (!IsInitialized() || place < 0 || place >= std::ssize(Participants())) return;
    Participants()[static_cast<size_t>(place)]->SetIsPlaceChangedEffectActive(true);
    Publish<GameViewEvents::GameViewEventPlaceChangeEnd>();
}

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
