#include "Game/Client/UI/Models/Teams/TeamAndFriendModel.h"

namespace Game::Client::UI::Models::Teams {

MEMBERS(TeamFriendsItemModel);
MEMBERS(TeamAndFriendFriendsGroupModel);
MEMBERS(TeamAndFriendRequestsItemModel);
MEMBERS(TeamAndFriendRequestsGroupModel);
MEMBERS(HistoryTeamModel);
MEMBERS(TeamAndFriendTeamsGroupModel);
MEMBERS(TeamAndFriendModel);

using Core::Rx::Follow;
using Social::FriendGiftStatus;
using Social::UserRuntimeStatus;

// ---- Friends

void TeamFriendsItemModel::ExchangeGifts() {
    const auto& user = *Source();
    const bool isWaiting = user.GiftFrom() == FriendGiftStatus::Sent;
    if (user.GiftTo() == FriendGiftStatus::NoGift) _friends->SendGift(user.UserId());
    if (isWaiting) _friends->ReceiveGift(user.UserId());
}

/// Those in the hub first, then those who play, then the others. Who was here lately stands above.
static auto Order(const Core::Ref<FriendInfoRx>& user) {
    const auto rank = [&] {
        switch (user->Status()) {
        case UserRuntimeStatus::InMeta:
        case UserRuntimeStatus::InTeamMeta: return 0;
        case UserRuntimeStatus::InBattle:
        case UserRuntimeStatus::InTeamBattle: return 1;
        default: return 2;
        }
    };
    return std::pair(rank(), -user->LastOnline().value_or(Core::DateTime::MaxValue).Ticks());
}

void TeamAndFriendFriendsGroupModel::OnInitialize() {
    Follow([this] { return Service->Friends(); },
           [this](Social::FriendList friends) {
               std::ranges::stable_sort(friends, {}, &Order);
               Friends.Match(friends);
           })
        .AddTo(CompositeDisposable());
    Follow([this] { return Service->GiftResetTime(); },
           [this](Core::DateTime time) { _giftReset->Set(time, [this] { Service->RefreshGifts(); }); })
        .AddTo(CompositeDisposable());
}

void TeamAndFriendFriendsGroupModel::OnDispose() {
    _giftReset->Stop();
    Friends.Clear();
}

// ---- Requests

void TeamAndFriendRequestsGroupModel::OnInitialize() {
    Follow([this] { return RequestType() == RequestType::In ? Service->InvitesIn() : Service->InvitesOut(); },
           [this](const Social::UserList& users) { Requests.Match(users); })
        .AddTo(CompositeDisposable());
}

// ---- Teams

void TeamAndFriendTeamsGroupModel::OnInitialize() {
    Follow([this] { return Service->HistoryTeams(); }, [this](const auto&) { Sort(); })
        .AddTo(CompositeDisposable());
    Service->GetTeamHistoryStatus()
        .Subscribe([this](bool) {
            Sort();
            SelectFirst();
        })
        .AddTo(CompositeDisposable());
}

void TeamAndFriendTeamsGroupModel::OnDispose() {
    SetCurrentHistoryTeam(nullptr);
    Teams.Clear();
}

void TeamAndFriendTeamsGroupModel::Sort() {
    auto teams = Service->HistoryTeams();
    const auto& current = Service->CurrentTeam();
    std::ranges::stable_sort(teams, {}, [&](const auto& team) {
        const int rank = current && current->TeamId() == team->TeamId() ? 0 : team->IsRequest() ? 1 : 2;
        return std::tuple(rank, -static_cast<int>(team->Status()), -team->ComputedRank());
    });
    Teams.Match(teams);
    for (const auto& team : Teams.Items())
        team->Select = Guard([this, source = team->Source()] { Select(source); });
    if (const auto& selected = CurrentHistoryTeam();
        selected && std::ranges::find(teams, selected) == teams.end())
        SelectFirst();
}

void TeamAndFriendTeamsGroupModel::SelectFirst() {
    Select(Teams.Count() > 0 ? Teams.Items().front()->Source() : nullptr);
}

void TeamAndFriendTeamsGroupModel::Select(const Core::Ref<HistoryTeamData>& team) {
    for (const auto& each : Teams.Items()) each->SetIsSelected(each->Source() == team);
    if (SetCurrentHistoryTeam(team) && team) Service->GetTeamHistoryMembersInfo(team->TeamId());
}

void TeamAndFriendModel::OnInitialize() {
    SetRequestsGroupModel(CreateSubModel<TeamAndFriendRequestsGroupModel>());
    SetTeamsGroup(CreateSubModel<TeamAndFriendTeamsGroupModel>());
    SetFriendsGroup(CreateSubModel<TeamAndFriendFriendsGroupModel>());
}

} // namespace Game::Client::UI::Models::Teams
