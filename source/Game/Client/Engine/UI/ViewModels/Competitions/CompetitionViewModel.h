/*
 * Declares what the competitions screen and its league page show and which presses they take.
 * CompetitionViewModel holds the two pages as sub view models and switches between them through
 * the model's current page. ChampionshipViewModel derives its labels from the championship model,
 * and one amount from the profile, while ShowGroups fills ParticipantGroups out of Participants.
 * The injected services are there for messages, the profile, translation, the top controls and the
 * back button.
 */
#pragma once

#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/AdButton/AdButtonViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/HighscoreViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Competitions/LeagueTexts.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Competitions/CompetitionModel.h"
#include "Game/Client/UI/Models/Shop/GoodData.h"

namespace Game::Client::Engine::UI::ViewModels::Competitions {

using Client::UI::Models::Competitions::ChampionshipModel;
using Client::UI::Models::Competitions::CompetitionModel;
using Client::UI::Models::Competitions::CompetitionPage;
using Core::Client::UI::Screen;

/// The page with the player's league.
class ChampionshipViewModel : public ViewModelBase<ChampionshipModel> {
    CLASS(ChampionshipViewModel, ViewModelBase<ChampionshipModel>)
    COMPUTED(LeagueSprite, std::string) { return LeagueIcon(Model->UserLeagueId()); }
    COMPUTED(LeagueLabel, std::string);
    // The header speaks of the start once a championship is over and of the end while it runs, so
    // it has to fit the time in ChampionshipExpireTime.
    COMPUTED(TimerHeaderLabel, std::string) {
        return Localize(Model->IsChampionshipOver() ? "CHAMPIONSHIP_START_AT" : "CHAMPIONSHIP_END_IN");
    }
    COMPUTED(ChampionshipExpireTime, Core::DateTime) { return Model->ExpireTime(); }
    COMPUTED(LeagueMainRewardPlaceLabel, std::string);
    COMPUTED(LeagueReward, Core::Ref<Client::Stuff::StuffData>) { return Model->LeagueReward(); }
    // A super league shows no reward here, even if the model has one.
    COMPUTED(HasReward, bool) { return Model->HasLeagueReward() && !IsSuperLeague(); }
    COMPUTED(IsRewardReceived, bool) { return Model->IsRewardReceived(); }
    COMPUTED(LeagueRewardNameLabel, std::string);
    COMPUTED(LeagueProgressionState, std::string) {
        return Model->IsLastLeague() ? "LastLeague-State" : "NotLastLeague-State";
    }
    COMPUTED(IsSuperLeague, bool) { return Model->IsSuperLeague(); }
    // Read from the profile, not from the championship model.
    COMPUTED(SuperCurrencyAmountLabel, int) {
        return _profile->GetResourceValue(UserProfile::ResourceType::DiverOdodadu);
    }
    PROPERTY(AdButton, SubViewModel<AdButton::AdButtonViewModel, &ChampionshipModel::AdButton>);
    COMPUTED(IsWaiting, bool) { return !Model->Info(); } // for the server to tell of it
    COMPUTED(ChampionshipPageStates, std::string);       // between championships there is a pause
    // Asks IsWaiting first, so a table that hasn't come yet isn't taken for an empty one.
    COMPUTED(IsChampionshipEmpty, bool) { return !IsWaiting() && !Model->IsChampionshipHaveParticipants(); }
    COMPUTED(PlayerIndex, int) { return Model->SelfPlace(); }
    // OnInitialize follows this collection, and ShowGroups binds each group to it.
    PROPERTY(Participants, ViewModelCollection<ParticipantViewModel, &ChampionshipModel::Participants>);
    PROPERTY(OverlaidHelper, ViewModelCollection<ParticipantViewModel, &ChampionshipModel::OverlaidHelper>);
    // Starts as an empty list and is replaced as a whole by ShowGroups, not changed in place.
    PROPERTY(ParticipantGroups, ParticipantGroupList) = Core::New;
    METHOD(LeaguesClickHandler);
    METHOD(RulesClickHandler);
    // Goes through OpenShop, as the boosters do, which also marks the data for an update at a
    // later change of focus.
    METHOD(ShopClickHandler) { OpenShop(Client::UI::Models::Shop::ClientStoreGroupType::SuperLeague); }
    METHOD(BoostersButtonClickHandler) { OpenShop(Client::UI::Models::Shop::ClientStoreGroupType::Bonuses); }

protected:
    void OnInitialize() override;
    // Called with either value; whether data are updated depends on the model's flag, not on the
    // argument.
    void OnFocusedChanged(bool isFocused) override;

private:
    void ShowGroups();
    void OpenShop(Client::UI::Models::Shop::ClientStoreGroupType group);

    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Core::Client::ILocalizer> _localizer = Core::Service;
};

/// The screen of competitions: leagues and contests.
class CompetitionViewModel : public ViewModelBase<CompetitionModel> {
    CLASS(CompetitionViewModel, ViewModelBase<CompetitionModel>, Screen<"prefabs_screens_competitionscreen">)
    COMPUTED(ChampionshipLeagueIcon, std::string) { return LeagueIcon(Model->UserLeagueId()); }
    // Can be null, as can HighscorePage, so OnInitialize checks both before passing on the focus.
    PROPERTY(ChampionshipPage, SubViewModel<ChampionshipViewModel, &CompetitionModel::Championship>);
    PROPERTY(HighscorePage, SubViewModel<HighscoreViewModel, &CompetitionModel::Highscore>);
    COMPUTED(HighscorePageButtonStates, std::string);
    COMPUTED(CurrentPage, std::string) { return Core::NameOf(Model->CurrentPage()); }
    PROPERTY(IntroRulesState, std::string); // the rules that lie over the page; empty without any
    // Has no lock to check, unlike OpenHighscorePage.
    METHOD(OpenChampionshipPage) { Model->ChangePage(CompetitionPage::Championship); }
    METHOD(OpenHighscorePage);
    METHOD(OpenTrophyRoad);
    METHOD(CloseClickHandler);

protected:
    void OnInitialize() override;

private:
    // Needed for the message about a locked highscore page.
    Core::Dep<Core::Client::UI::IUIManager> _screens = Core::Service;
    // Its state is set to None when this screen has the focus.
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Competitions
