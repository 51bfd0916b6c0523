#pragma once

#include "Game/Client/Engine/UI/ViewModels/Competitions/ParticipantViewModel.h"
#include "Game/Client/UI/Models/Competitions/ChampionshipResultsModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Client::UI::Models::Competitions::ChampionshipResultsModel;
using Common::Entities::Champ::UserChampResultStatus;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelCollection;

/// How the parts of the results look, by what the player has reached.
struct ResultsLook {
    std::string_view Wings, Header, Place, Right; // "Gold-State", "Silver-State", "Loser-State", "None-State"
    std::string_view League;                      // where he goes
    static ResultsLook Of(UserChampResultStatus status, bool isSuperLeague, bool isFrozen);
};

/// The championship is over: the player's place, and what it brings.
class ChampionshipResultsViewModel : public ViewModelBase<ChampionshipResultsModel> {
    CLASS(ChampionshipResultsViewModel, ViewModelBase<ChampionshipResultsModel>,
          Screen<"prefabs_screens_championshipresultsscreen">)
    PROPERTY(PopupState, std::string) = "Info-State";
    COMPUTED(WingsStates, std::string) { return std::string(Look().Wings); }
    COMPUTED(HeaderStates, std::string) { return std::string(Look().Header); }
    COMPUTED(PlaceStates, std::string) { return std::string(Look().Place); }
    COMPUTED(BackgroundStates, std::string) { return std::string(Look().Right); }
    COMPUTED(LeagueStates, std::string) { return std::string(Look().League); }
    COMPUTED(HeaderLabel, std::string) {
        return Localize(Model->IsFastPassed() ? "CHAMPIONSHIP_END_LEAGUE_PASSED_HEADER" : "CHAMPIONSHIP_END_HEADER");
    }
    COMPUTED(PlaceValueLabel, int) { return Model->Place(); }
    COMPUTED(LeagueSprite, std::string) { return fmt::format("icon_league_{}", Model->LeagueId()); }
    COMPUTED(LeagueLabel, std::string) {
        return Localize(fmt::format("CHAMPIONSHIP_LEAGUE_{}_NAME", Model->LeagueId() + 1));
    }
    COMPUTED(IsResultsAvailable, bool) { return !Model->IsFastPassed(); }
    COMPUTED(BigReward, Core::Ref<Client::Stuff::StuffData>) { return Model->BigReward(); }
    COMPUTED(ExtraRewards, RewardItems) { return Model->ExtraRewards(); }
    PROPERTY(Participants, ViewModelCollection<ParticipantViewModel, &ChampionshipResultsModel::Participants>);
    METHOD(OpenInfoClickHandler) { SetPopupState("Info-State"); }
    METHOD(OpenResultsClickHandler) { SetPopupState("Results-State"); }
    METHOD(ClaimRewardsClickHandler);

private:
    ResultsLook Look() const {
        return ResultsLook::Of(Model->CompetitionStatus(), Model->IsSuperLeague(), Model->IsLeagueFrozen());
    }
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
