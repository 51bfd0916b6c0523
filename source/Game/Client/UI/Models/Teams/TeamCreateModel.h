#pragma once

#include "Game/Client/UI/Models/Teams/TeamAndFriendModel.h"

/// Ways into a team, and friends who may come along.
namespace Game::Client::UI::Models::Teams {

/// Friends who were here when the window opened, and those who have become friends since. Nobody leaves the
/// list because he has gone away.
class TeamInviteModel : public ModelBase {
    CLASS(TeamInviteModel, ModelBase)
public:
    const Core::Dep<ISocialServiceFriends> Service = Core::Service;
    ModelCollection<TeamFriendsItemModel> Friends{*this};

protected:
    void OnInitialize() override;
    void OnDispose() override { Friends.Clear(); }

private:
    Social::FriendList _away;
};

class TeamCreateModel : public TeamInviteModel {
    CLASS(TeamCreateModel, TeamInviteModel)
    COMPUTED(IsTeamMember, bool) { return static_cast<bool>(TeamService->CurrentTeam()); }

public:
    const Core::Dep<ISocialTeamService> TeamService = Core::Service;
    ModelCollection<HistoryTeamModel> Teams{*this}; // the player's own first, then the fullest

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void Sort();
};

} // namespace Game::Client::UI::Models::Teams
