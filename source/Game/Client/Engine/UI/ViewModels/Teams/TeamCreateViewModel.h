/*
 * Declares the window for getting into a team and the smaller one for inviting friends to it. Both
 * reuse the friend rows of the friends page, and the creation window adds rows of history teams.
 * Its side panel shows either teams or friends: CurrentSideGroupState holds the choice, and the
 * labels, the empty check and the "all" button follow it.
 */
#pragma once

#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamAndFriendViewModel.h"
#include "Game/Client/UI/Models/Teams/TeamCreateModel.h"

/// Ways into a team, and friends who may come along.
namespace Game::Client::Engine::UI::ViewModels::Teams {

/// Friends who are here, to invite into the player's team.
class TeamInviteViewModel : public ViewModelBase<TeamInviteModel> {
    CLASS(TeamInviteViewModel, ViewModelBase<TeamInviteModel>, Screen<"prefabs_screens_teaminvitescreen">)
    PROPERTY(Friends, ViewModelCollection<TeamFriendsItemViewModel, &TeamInviteModel::Friends>);
    // Goes by the rows in the list, so a player who has friends can still see it empty.
    COMPUTED(IsListEmpty, bool) { return Model->Friends.Count() == 0; }
    METHOD(SendInviteButtonClickHandler) { ShareTeam(*_services->Resolve<IUIManager>(), *_teams); }
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;

private:
    Core::Dep<ISocialTeamService> _teams = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

// Switching the side panel changes nothing but CurrentSideGroupState; both collections stay bound,
// and the computed properties pick between them.
class TeamCreateViewModel : public ViewModelBase<TeamCreateModel> {
    CLASS(TeamCreateViewModel, ViewModelBase<TeamCreateModel>, Screen<"prefabs_screens_teamcreatescreen">)
    PROPERTY(CurrentSideGroupState, std::string) = "Teams-State"; // or "Friends-State"
    PROPERTY(Teams, ViewModelCollection<HistoryTeamViewModel, &TeamCreateModel::Teams>);
    // Bound through the Friends member of TeamInviteModel, the one that the invite window uses,
    // with the same kind of row.
    PROPERTY(Friends, ViewModelCollection<TeamFriendsItemViewModel, &TeamInviteModel::Friends>);
    // Looks only at the list on show: with two teams and no friends it is false on the teams side
    // and true on the friends side.
    COMPUTED(IsSideGroupTabEmpty, bool) {
        return (AreFriendsShown() ? Model->Friends.Count() : Model->Teams.Count()) == 0;
    }
    COMPUTED(AllButtonLabel, std::string) {
        return Localize(AreFriendsShown() ? "TEAM_INVITE_FRIENDS_ALL_BUTTON"
                                          : "TEAM_INVITE_TEAMS_ALL_BUTTON");
    }
    COMPUTED(EmptyTabDescription, std::string) {
        return Localize(AreFriendsShown() ? "TEAM_INVITE_ONLINE_FRIENDS_EMPTY"
                                          : "TEAM_INVITE_ONLINE_TEAMS_EMPTY");
    }
    // The number is the service's total for the history and may differ from the count of rows in
    // Teams.
    COMPUTED(TeamsTabLabel, std::string) {
        return fmt::format("{} ({})", Localize("TEAM_INVITE_TEAMS"),
                           Model->TeamService->TotalHistoryTeamsCount());
    }
    COMPUTED(FriendsTabLabel, std::string) {
        // Counts active friends and not all of them, unlike the total behind the friends page's
        // empty check.
        return fmt::format("{} ({})", Localize("TEAM_INVITE_FRIENDS"), Model->Service->ActiveFriendsCount());
    }
    PROPERTY(GroupNameInput, std::string); // the server gives teams no names yet
    COMPUTED(IsGroupInputNotEmpty, bool) { return !GroupNameInput().empty(); }
    COMPUTED(IsGroupInputValid, bool);
    METHOD(TeamsClickHandler) { SetCurrentSideGroupState("Teams-State"); }
    METHOD(FriendsClickHandler) { SetCurrentSideGroupState("Friends-State"); }
    METHOD(AllButtonClickHandler);
    METHOD(CreateTeamClickHandler);
    METHOD(JoinByCodeClickHandler);
    METHOD(JoinRandomButtonClickHandler);
    METHOD(SendInviteButtonClickHandler);

protected:
    void OnVisibilityChanged(bool isShown) override;

private:
    // Any other state counts as teams. The string must match the one set in FriendsClickHandler
    // exactly, or the panel would never turn to friends.
    bool AreFriendsShown() const { return CurrentSideGroupState() == "Friends-State"; }

    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::TrophyRoadState};
};

} // namespace Game::Client::Engine::UI::ViewModels::Teams
