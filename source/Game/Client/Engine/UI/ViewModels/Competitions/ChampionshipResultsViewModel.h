/*
 * Feeds the screen that ends a championship. The computed properties derive from the model, and
 * the five look states go through Look(), which asks ResultsLook::Of with the same status, super
 * league and frozen flags, so that they agree with each other. PopupState is what the player
 * switches between info and results. The event type carries the place, the reward ids and the
 * sound cue. Super league and ordinary league are told apart by RightStates and LeftStates.
 */
#pragma once

#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/LeagueTexts.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/ParticipantViewModel.h"
#include "Game/Client/UI/Models/Competitions/ChampionshipResultsModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Client::UI::Models::Competitions::ChampionshipResultsModel;
using Common::Entities::Champ::UserChampResultStatus;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelCollection;

/// How the parts of the results look, by what the player has reached.
struct ResultsLook {
    // These view string literals, so they stay valid after the temporary that Look() returns is
    // gone.
    std::string_view Wings, Header, Place, Right; // "Gold-State", "Silver-State", "Loser-State", "None-State"
    std::string_view League;                      // where he goes
    static ResultsLook Of(UserChampResultStatus status, bool isSuperLeague, bool isFrozen);
};

/// The player learns what has become of him. How it sounds depends on that.
struct GameViewEventChampionshipResultScreenAppear {
    GAME_EVENT(GameViewEventChampionshipResultScreenAppear);
    static constexpr std::string_view EventName = "ChampionshipResultScreenAppear";
    int Place = 0;
    Core::List<int> StuffIds;
    Core::Client::Engine::GameEventSystem::SoundCue Cue;
};

/// The championship is over: the player's place, and what it brings.
class ChampionshipResultsViewModel : public ViewModelBase<ChampionshipResultsModel> {
    CLASS(ChampionshipResultsViewModel, ViewModelBase<ChampionshipResultsModel>,
          Screen<"prefabs_screens_championshipresultsscreen">)
    PROPERTY(PopupState, std::string) = "Info-State";
    COMPUTED(WingsStates, std::string) { return std::string(Look().Wings); }
    COMPUTED(HeaderStates, std::string) { return std::string(Look().Header); }
    COMPUTED(PlaceStates, std::string) { return std::string(Look().Place); }
    // Takes Right, the field in which a Winner gets gold in a super league and silver elsewhere.
    COMPUTED(BackgroundStates, std::string) { return std::string(Look().Right); }
    COMPUTED(LeagueStates, std::string) { return std::string(Look().League); }
    // A player with a fast pass gets a header of his own, and IsResultsAvailable is false for him.
    COMPUTED(HeaderLabel, std::string) {
        return Localize(Model->IsFastPassed() ? "CHAMPIONSHIP_END_LEAGUE_PASSED_HEADER"
                                              : "CHAMPIONSHIP_END_HEADER");
    }
    COMPUTED(PlaceValueLabel, int) { return Model->Place(); }
    COMPUTED(LeagueSprite, std::string) { return LeagueIcon(Model->LeagueId()); }
    COMPUTED(LeagueLabel, std::string) { return Localize(LeagueName(Model->LeagueId())); }
    COMPUTED(IsResultsAvailable, bool) { return !Model->IsFastPassed(); }
    // Rests on the order of the statuses: Participant and whatever stands above it qualify.
    // ClaimRewardsClickHandler opens the reward window only if this holds.
    COMPUTED(IsQualified, bool) { return Model->CompetitionStatus() >= UserChampResultStatus::Participant; }
    // The fast pass is tested first and hides the question of qualifying.
    COMPUTED(PlaceLabelState, std::string) {
        return Model->IsFastPassed() ? "FastPassed-State"
               : IsQualified()       ? "Qualified-State"
                                     : "NotQualified-State";
    }
    /// For who rises.
    COMPUTED(NextLeagueSprite, std::string) {
        // League 3 asks for the icon of league 4; in the super league final there is none to rise
        // to.
        return Model->IsSuperLeagueFinal() ? "" : LeagueIcon(Model->LeagueId() + 1);
    }
    COMPUTED(RewardReceiveState, std::string);

    // A super league tells place and name in a sentence, and has no large reward.
    COMPUTED(RightStates, std::string) {
        return Model->IsSuperLeague() ? "SuperLeague-State" : "Championship-State";
    }
    COMPUTED(LeftStates, std::string);
    COMPUTED(SuperLeaguePlaceLabel, std::string) {
        return Core::Format(Localize("CHAMPIONSHIP_SUPERLEAGUE_END_PLACE"), Model->Place());
    }
    // Puts the localized name from LeagueLabel into the localized sentence.
    COMPUTED(SuperLeagueEndedLabel, std::string) {
        return Core::Format(Localize("CHAMPIONSHIP_SUPERLEAGUE_END_HEADER"), LeagueLabel());
    }
    COMPUTED(BigReward, Core::Ref<Client::Stuff::StuffData>) { return Model->BigReward(); }
    COMPUTED(ExtraRewards, RewardItems) { return Model->ExtraRewards(); }
    PROPERTY(Participants,
             ViewModelCollection<ParticipantResultsViewModel, &ChampionshipResultsModel::Participants>);
    // Changes only what is shown; switching neither claims anything nor marks the data as seen.
    METHOD(OpenInfoClickHandler) { SetPopupState("Info-State"); }
    METHOD(OpenResultsClickHandler) { SetPopupState("Results-State"); }
    METHOD(ClaimRewardsClickHandler);

protected:
    void OnInitialize() override;

private:
    // Built afresh on each call, so there is no stored look to reset when the model changes.
    ResultsLook Look() const {
        return ResultsLook::Of(Model->CompetitionStatus(), Model->IsSuperLeague(), Model->IsLeagueFrozen());
    }
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
