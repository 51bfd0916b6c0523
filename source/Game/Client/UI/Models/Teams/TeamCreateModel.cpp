/*
 * Fills the lists of friends to invite and of teams to join, and keeps them up to date. Each
 * change in the service builds a fresh list, which Match then carries over into the item models.
 */
#include "Game/Client/UI/Models/Teams/TeamCreateModel.h"

namespace Game::Client::UI::Models::Teams {

MEMBERS(TeamInviteModel);
MEMBERS(TeamCreateModel);

using Core::Rx::Follow;

void TeamInviteModel::OnInitialize() {
    _away.clear();
    // Taken once, before the list is followed: whoever is offline now stays hidden even if he
    // comes online later.
    for (const auto& user : Service->Friends())
        if (user->Status() == Social::UserRuntimeStatus::Offline) _away.push_back(user);
    Follow([this] { return Service->Friends(); },
           [this](Social::FriendList friends) {
               std::erase_if(friends, [this](const auto& user) {
                   return std::ranges::find(_away, user) != _away.end();
               });
               SortByLastOnline(friends);
               Friends.Match(friends);
           })
        .AddTo(CompositeDisposable());
}

void TeamCreateModel::OnInitialize() {
    TeamInviteModel::OnInitialize();
    Follow([this] { return TeamService->HistoryTeams(); }, [this](const auto&) { Sort(); })
        .AddTo(CompositeDisposable());
    TeamService->GetTeamHistoryStatus().Subscribe([this](bool) { Sort(); }).AddTo(CompositeDisposable());
}

void TeamCreateModel::OnDispose() {
    Teams.Clear();
    TeamInviteModel::OnDispose();
}

void TeamCreateModel::Sort() {
    auto teams = TeamService->HistoryTeams();
    const auto& current = TeamService->CurrentTeam();
    // Tuples compare from left to right, so the player's own team of 2 stands before another of 4.
    // std::greater puts the highest first, and equal teams keep the service's order.
    std::ranges::stable_sort(teams, std::greater(), [&](const auto& team) {
        const bool isOwn = current && current->TeamId() == team->TeamId();
        return std::tuple(isOwn, team->MembersCount(), team->Status());
    });
    Teams.Match(teams);
    // Set after each Match, since new items start with TeamHistoryScreen.
    for (const auto& team : Teams.Items()) team->Placement = SocialTeamJoinPlacement::TeamScreen;
}

} // namespace Game::Client::UI::Models::Teams
