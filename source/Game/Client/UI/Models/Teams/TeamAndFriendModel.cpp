/*
 * Keeps the lists of friends, requests and teams in step with the social services. Each group
 * follows its source and matches its rows to the result, sorting friends and teams first. In the
 * teams group Sort, SelectFirst and Select work together: sorting may move the selection, and the
 * selected team decides which member places are shown.
 */
#include "Game/Client/UI/Models/Teams/TeamAndFriendModel.h"

namespace Game::Client::UI::Models::Teams {

MEMBERS(TeamFriendsItemModel);
MEMBERS(TeamAndFriendFriendsGroupModel);
MEMBERS(TeamAndFriendRequestsItemModel);
MEMBERS(TeamAndFriendRequestsGroupModel);
MEMBERS(HistoryTeamModel);
MEMBERS(TeamAndFriendTeamSlotModel);
MEMBERS(TeamAndFriendTeamsGroupModel);
MEMBERS(TeamAndFriendModel);

using Core::Rx::Follow;
using Social::FriendGiftStatus;
using Social::UserRuntimeStatus;

// ---- Friends

void TeamFriendsItemModel::OnInitialize() {
    // The mark is dropped as soon as the friend's status changes or he joins or leaves the current
    // team, without waiting for the timer.
    Follow(
        [this] {
            const auto& team = _teams->CurrentTeam();
            return std::pair(Source()->Status(), team && team->Find(Source()->UserId()));
        },
        [this](auto) { SetWasAsked(false); })
        .AddTo(CompositeDisposable());
}

void TeamFriendsItemModel::InviteToTeam() {
    SetWasAsked(true);
    // A second invitation stops the first timer, which would otherwise clear the new mark too
    // early.
    if (_forgetting) _forgetting->Kill();
    _forgetting = Run(ForgetAsking());
    _teams->InviteMemberToTeam(Source()->UserId());
}

Core::Coroutines::Coroutine TeamFriendsItemModel::ForgetAsking() {
    co_yield Social::InviteSeconds;
    SetWasAsked(false);
}

void TeamFriendsItemModel::ExchangeGifts() {
    const auto& user = *Source();
    // Read before SendGift, so that sending can't influence whether a gift is to be received. One
    // call may do both.
    const bool isWaiting = user.GiftFrom() == FriendGiftStatus::Sent;
    if (user.GiftTo() == FriendGiftStatus::NoGift) _friends->SendGift(user.UserId());
    if (isWaiting) _friends->ReceiveGift(user.UserId());
}

void SortByLastOnline(Social::FriendList& friends) {
    // The latest comes first. A friend without a time counts as MaxValue and so stands before all
    // who have one.
    std::ranges::stable_sort(friends, std::greater(), [](const auto& user) {
        return user->LastOnline().value_or(Core::DateTime::MaxValue).Ticks();
    });
}

/// Those in the hub first, then those who play, then the others.
static int RankOf(const Core::Ref<FriendInfoRx>& user) {
    switch (user->Status()) {
    case UserRuntimeStatus::InMeta:
    case UserRuntimeStatus::InTeamMeta: return 0;
    case UserRuntimeStatus::InBattle:
    case UserRuntimeStatus::InTeamBattle: return 1;
    default: return 2;
    }
}

void TeamAndFriendFriendsGroupModel::OnInitialize() {
    Follow([this] { return Service->Friends(); },
           [this](Social::FriendList friends) {
               SortByLastOnline(friends);
               // The sort is stable, so within a rank the order by time survives. Say C is offline
               // since 11:00, A plays since 10:00 and B is in the hub since 9:00: the first sort
               // gives C, A, B, this one B, A, C.
               std::ranges::stable_sort(friends, {}, &RankOf);
               Friends.Match(friends);
           })
        .AddTo(CompositeDisposable());
    Follow([this] { return Service->GiftResetTime(); }, [this](Core::DateTime time) { AwaitGifts(time); })
        .AddTo(CompositeDisposable());
}

/// A clock that is ahead hears of the old time, and asks again until there is a new one.
void TeamAndFriendFriendsGroupModel::AwaitGifts(Core::DateTime time) {
    _giftReset->Set(time, [this, time] {
        Service->RefreshGifts();
        AwaitGifts(time); // the last: it replaces this call
    });
}

void TeamAndFriendFriendsGroupModel::OnDispose() {
    // The timer's callback uses this model, so it is stopped before the rest is taken down.
    _giftReset->Stop();
    Friends.Clear();
}

// ---- Requests

void TeamAndFriendRequestsGroupModel::OnInitialize() {
    // The type is read inside Follow, so switching between in and out also brings the other list.
    Follow([this] { return RequestType() == RequestType::In ? Service->InvitesIn() : Service->InvitesOut(); },
           [this](const Social::UserList& users) {
               Requests.Match(
                   users, [](const auto& row, const auto& user) { return row.Source() == user; },
                   [this](auto& row, const auto& user) {
                       row.SetSource(user);
                       row.SetRequestType(RequestType());
                       row.Initialize();
                   });
           })
        .AddTo(CompositeDisposable());
}

// ---- Teams

Core::Rx::Observable<bool> HistoryTeamModel::JoinTeam() {
    Source()->SetIsRequest(false);
    return _teams->JoinTeam(Source()->TeamId());
}

void TeamAndFriendTeamsGroupModel::OnInitialize() {
    Follow([this] { return Service->HistoryTeams(); }, [this](const auto&) { Sort(); })
        .AddTo(CompositeDisposable());
    Follow(
        [this] {
            Social::TeamMembers places;
            if (const auto& team = CurrentHistoryTeam()) {
                places = team->Members();
                // Brings the list to the size of the team: 2 members in a team of 5 are followed
                // by 3 empty places. A negative size counts as 0, and without a selected team
                // there are no places at all.
                places.resize(static_cast<size_t>(std::max(team->Size(), 0)));
            }
            return places;
        },
        [this](const auto& places) { TeamMembers.Match(places); })
        .AddTo(CompositeDisposable());
    Service->GetTeamHistoryStatus()
        .Subscribe([this](bool) {
            // Sort goes first, because SelectFirst takes whatever row is on top. This moves the
            // selection even when the old team is still listed.
            Sort();
            SelectFirst();
        })
        .AddTo(CompositeDisposable());
}

void TeamAndFriendTeamsGroupModel::OnDispose() {
    SetCurrentHistoryTeam(nullptr);
    TeamMembers.Clear();
    Teams.Clear();
}

int TeamAndFriendTeamsGroupModel::TeamActiveCount() const {
    return static_cast<int>(std::ranges::count_if(Service->HistoryTeams(), [](const auto& team) {
        return team->Status() != Social::TeamRuntimeStatus::Empty;
    }));
}

void TeamAndFriendTeamsGroupModel::Sort() {
    auto teams = Service->HistoryTeams();
    const auto& current = Service->CurrentTeam();
    std::ranges::stable_sort(teams, {}, [&](const auto& team) {
        // The player's current team leads, then requests, then the rest. Within each of these the
        // negated values put the higher status first and, if equal, the higher computed rank.
        const int rank = current && current->TeamId() == team->TeamId() ? 0 : team->IsRequest() ? 1 : 2;
        return std::tuple(rank, -static_cast<int>(team->Status()), -team->ComputedRank());
    });
    Teams.Match(teams);
    // Set after every Match, since rows may be new. The handler keeps the team itself and not a
    // position, which the next sort could change.
    for (const auto& team : Teams.Items())
        team->Select = Guard([this, source = team->Source()] { Select(source); });
    if (const auto& selected = CurrentHistoryTeam();
        selected && std::ranges::find(teams, selected) == teams.end())
        SelectFirst();
}

void TeamAndFriendTeamsGroupModel::SelectFirst() {
    // With no teams this selects null, which also empties the member places.
    Select(Teams.Count() > 0 ? Teams.Items().front()->Source() : nullptr);
}

void TeamAndFriendTeamsGroupModel::Select(const Core::Ref<HistoryTeamData>& team) {
    for (const auto& each : Teams.Items()) each->SetIsSelected(each->Source() == team);
    // Members are requested only if the setter returns true and there is a team; clearing the
    // selection asks for nothing.
    if (SetCurrentHistoryTeam(team) && team) Service->GetTeamHistoryMembersInfo(team->TeamId());
}

void TeamAndFriendModel::OnInitialize() {
    SetRequestsGroupModel(CreateSubModel<TeamAndFriendRequestsGroupModel>());
    SetTeamsGroup(CreateSubModel<TeamAndFriendTeamsGroupModel>());
    SetFriendsGroup(CreateSubModel<TeamAndFriendFriendsGroupModel>());
}

} // namespace Game::Client::UI::Models::Teams
