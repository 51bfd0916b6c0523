/*
 * Gives the view a climb through a league's table: the league, the old and new place, the rows and
 * where the player stands now. The computed values read the model, and SetSelfIndex writes each
 * step back to it, so the model holds the state of the climb.
 */
#pragma once

#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/LeagueTexts.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ParticipantViewModel.h"
#include "Game/Client/UI/Models/Competitions/ChampionshipResultsModel.h"
#include "Game/Client/UI/PlaceChange.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Client::UI::Models::Competitions::ChampionshipPlaceChangedModel;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelCollection;

/// The player has risen in his league: the table shows how he climbs.
class ChampionshipPlaceChangedViewModel : public ViewModelBase<ChampionshipPlaceChangedModel> {
    CLASS(ChampionshipPlaceChangedViewModel, ViewModelBase<ChampionshipPlaceChangedModel>,
          Screen<"prefabs_screens_championshipplacechangedscreen">)
    COMPUTED(LeagueSprite, std::string) { return LeagueIcon(Model->LeagueId()); }
    // The name's key counts from 1 and the sprite from 0: league 0 has the key
    // CHAMPIONSHIP_LEAGUE_1_NAME, but the sprite icon_league_0.
    COMPUTED(LeagueLabel, std::string) { return Localize(LeagueName(Model->LeagueId())); }
    // Both places are indices into the rows. Without data a default value stands in, so callers
    // needn't check for it.
    COMPUTED(PlaceChangedData, Client::UI::PlaceChange) {
        return Model->Data() ? Client::UI::PlaceChange{Model->Data()->PlaceOld, Model->Data()->PlaceNew}
                             : Client::UI::PlaceChange();
    }
    COMPUTED(SelfIndex, int) { return Model->SelfIndex(); }
    // Found by searching the rows for his own; 0 if none is his.
    COMPUTED(Place, int);          // counts with him
    COMPUTED(IsPlaceRising, bool); // who ends there gets to the next league
    // Invoked after the model has taken the new index, so handlers already read the new one.
    EVENT(Passed);                 // with each place
    PROPERTY(Participants,
             ViewModelCollection<ParticipantPlaceViewModel, &ChampionshipPlaceChangedModel::Participants>);
    METHOD(OnBeginScaleAnimation);
    METHOD(OnEndScaleAnimation);
    METHOD(LeagueRewardClickHandler);
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

public:
    // Takes an index from 0, not a place; a negative one is ignored, without sound or event.
    void SetSelfIndex(int index);

protected:
    void OnInitialize() override;

private:
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
