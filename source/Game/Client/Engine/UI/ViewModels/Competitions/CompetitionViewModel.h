#pragma once

#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/HighscoreViewModel.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Competitions/CompetitionModel.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Client::UI::Models::Competitions::ChampionshipModel;
using Client::UI::Models::Competitions::CompetitionModel;
using Client::UI::Models::Competitions::CompetitionPage;
using Core::Client::UI::Screen;

/// The page with the player's league.
class ChampionshipViewModel : public ViewModelBase<ChampionshipModel> {
    CLASS(ChampionshipViewModel, ViewModelBase<ChampionshipModel>)
    COMPUTED(LeagueSprite, std::string) { return fmt::format("icon_league_{}", Model->UserLeagueId()); }
    COMPUTED(LeagueLabel, std::string);
    COMPUTED(TimerHeaderLabel, std::string) {
        return Localize(Model->IsChampionshipOver() ? "CHAMPIONSHIP_START_AT" : "CHAMPIONSHIP_END_IN");
    }
    COMPUTED(ChampionshipExpireTime, Core::DateTime) { return Model->ExpireTime(); }
    COMPUTED(LeagueMainRewardPlaceLabel, std::string);
    COMPUTED(LeagueReward, Core::Ref<Client::Stuff::StuffData>) { return Model->LeagueReward(); }
    COMPUTED(IsRewardReceived, bool) { return Model->IsRewardReceived(); }
    COMPUTED(IsChampionshipEmpty, bool) { return !Model->IsChampionshipHaveParticipants(); }
    COMPUTED(PlayerIndex, int) { return Model->SelfPlace(); }
    PROPERTY(Participants, ViewModelCollection<ParticipantViewModel, &ChampionshipModel::Participants>);
    PROPERTY(OverlaidHelper, ViewModelCollection<ParticipantViewModel, &ChampionshipModel::OverlaidHelper>);
    PROPERTY(ParticipantGroups, ParticipantGroupList) = Core::New;
    METHOD(LeaguesClickHandler);

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override;

private:
    void ShowGroups();

    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
};

/// The screen of competitions: leagues and contests.
class CompetitionViewModel : public ViewModelBase<CompetitionModel> {
    CLASS(CompetitionViewModel, ViewModelBase<CompetitionModel>, Screen<"prefabs_screens_competitionscreen">)
    COMPUTED(ChampionshipLeagueIcon, std::string) {
        return fmt::format("icon_league_{}", Model->UserLeagueId());
    }
    PROPERTY(ChampionshipPage, SubViewModel<ChampionshipViewModel, &CompetitionModel::Championship>);
    PROPERTY(HighscorePage, SubViewModel<HighscoreViewModel, &CompetitionModel::Highscore>);
    COMPUTED(HighscorePageButtonStates, std::string);
    COMPUTED(CurrentPage, std::string) { return Core::NameOf(Model->CurrentPage()); }
    METHOD(OpenChampionshipPage) { Model->ChangePage(CompetitionPage::Championship); }
    METHOD(OpenHighscorePage);
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override;

private:
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
