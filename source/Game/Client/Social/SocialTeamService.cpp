/*
 * Keeps the player's team, the teams of before and the queue of invitations, and sends his
 * requests about them. Server messages do the changing: OnJoined and OnLeft set and clear the
 * current team, and the member handlers alter it in between and do nothing without one. Requests
 * mostly just Tell how they ended. Sent invitations are noted in the client state before the
 * server answers, and the note is taken back on refusal, on the member's removal or after a
 * minute.
 */
#include "Game/Client/Social/SocialTeamService.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::Social {

MEMBERS(SocialTeamService);

using Common::Protocol::StatusCode;
using Common::Protocol::Service::TeamInviteResponseCode;
using Common::Protocol::Service::TeamJoinResponseCode;
using Services::ApiService;

namespace {

// NoError stands for success, which Join tests for and Tell keeps quiet about. A result without a
// case becomes TeamJoinFailed.
SocialTeamServiceErrorCode ResultOfJoining(TeamJoinResponseCode result) {
    using Code = SocialTeamServiceErrorCode;
    switch (result) {
    case TeamJoinResponseCode::Ok: return Code::NoError;
    case TeamJoinResponseCode::WrongRequest: return Code::TeamInvalidToken;
    case TeamJoinResponseCode::AlreadyJoined: return Code::MemberAlreadyJoined;
    case TeamJoinResponseCode::TeamIsFull: return Code::TeamIsFull;
    case TeamJoinResponseCode::KickTimeout: return Code::TeamJoinKickTimeout;
    default: return Code::TeamJoinFailed;
    }
}

// For requests that need nothing but a user: kicking, inviting and naming a leader.
template <class TRequest> TRequest For(int64_t userId) {
    TRequest request;
    request.UserId = userId;
    return request;
}

} // namespace

// All codes share the form, even those that are no errors: MemberInvitationSent gives
// "TEAM_INVITE_ERROR_MEMBERINVITATIONSENT_MESSAGE". Renaming a code changes its locale key.
std::string SocialTeamServiceInfoMessage::ToString() const {
    return "TEAM_INVITE_ERROR_" + Core::ToUpper(Core::NameOf(Code)) + "_MESSAGE";
}

SocialTeamService::SocialTeamService(Core::Dep<Messaging::IGameServerApi> serverApi,
                                     Core::Dep<Core::ILogger> logger)
    : Base(std::move(serverApi), std::move(logger)) {}

void SocialTeamService::OnInitialize() {
    Handle(&SocialTeamService::OnModel);
    Handle(&SocialTeamService::OnJoined);
    Handle(&SocialTeamService::OnLeft);
    Handle(&SocialTeamService::OnInvited);
    Handle(&SocialTeamService::OnHistoryEntry);
    Handle(&SocialTeamService::OnMemberAdded);
    Handle(&SocialTeamService::OnMemberRemoved);
    Handle(&SocialTeamService::OnIndexMap);
    Handle(&SocialTeamService::OnLeader);
    Handle(&SocialTeamService::OnGameMode);
    Handle(&SocialTeamService::OnConfig);
    Handle(&SocialTeamService::OnMemberStatus);
    Handle(&SocialTeamService::OnMemberInfo);
    Handle(&SocialTeamService::OnBattleStarting);
    // Match starts don't belong to the team messages and are subscribed to separately. One is
    // followed into the battle room only while the team's match is starting; otherwise it is left
    // alone here.
    Subscriptions.Add(ServerApi->Subscribe<Common::Protocol::StartMatchS2C>([this](const auto& message) {
        if (IsMatchStarting()) _roomController->RoomJoin(Rooms::RoomTypeCode::Battle, {}, message);
    }));
}

// Coming back to Enabled means that no match is starting any more, so readiness can be changed
// again. Disabled drops the team but keeps the history and the invitations.
void SocialTeamService::OnChangeState(ApiService::Mode mode) {
    if (mode == ApiService::Mode::Enabled) SetIsMatchStarting(false);
    if (mode == ApiService::Mode::Disabled) SetCurrentTeam(nullptr);
}

void SocialTeamService::OnDispose() {
    // The queue goes first: should clearing the invitation on show lead to NextInvite, it finds
    // nothing to put in its place.
    _invites.clear();
    SetTeamInvite({});
    SetHistoryTeams({});
    SetCurrentTeam(nullptr);
    SetIsMatchStarting(false);
}

// Replaces the history alone; the current team comes with OnJoined. Empty entries are skipped, and
// the list is set once, when it is complete.
void SocialTeamService::OnModel(const Core::Ref<const ApiMsgSocialTeam::ClientModelInitS2C>& message) {
    HistoryTeamList teams;
    for (const auto& entry : message->Teams) {
        if (!entry) continue;
        teams.push_back(Core::Make<HistoryTeamData>());
        teams.back()->Update(*entry);
    }
    SetHistoryTeams(std::move(teams));
}

// Replaces any team held before. The profile id is passed along with the members' data.
void SocialTeamService::OnJoined(const Core::Ref<const ApiMsgSocialTeam::TeamJoinedS2C>& message) {
    SetCurrentTeam(Core::Make<TeamData>(*message->Info, message->Slots, _profile->ProfileId()));
}

void SocialTeamService::OnLeft(const Core::Ref<const ApiMsgSocialTeam::TeamLeavedS2C>& message) {
    // Without a team there is nothing to leave, so a repeated message isn't told twice.
    if (!CurrentTeam()) return;
    // Cleared before the notice, so that whoever hears it finds no team. Any reason but Kicked is
    // told as an exit.
    SetCurrentTeam(nullptr);
    const bool isKicked = message->Reason == Common::Entities::Social::TeamLeaveReason::Kicked;
    Tell(isKicked ? Code::TeamMemberExpelled : Code::TeamMemberExit);
}

// Shows the invitation at once if none is on show, else leaves it in the queue. With A on show, B
// waits until NextInvite, and the call after that leaves none. A team known from the history is
// marked as asking, too.
void SocialTeamService::OnInvited(const Core::Ref<const ApiMsgSocialTeam::TeamInvitedS2C>& message) {
    if (message->TeamInfo)
        if (const auto team = FindHistoryTeam(message->TeamInfo->TeamId)) team->SetIsRequest(true);
    _invites.push_back({message->UserInfo, message->TeamInfo});
    if (!TeamInvite()) NextInvite();
}

void SocialTeamService::NextInvite() {
    SetTeamInvite({}); // the next one may be like it, and is told all the same
    if (_invites.empty()) return;
    // Taken out before pop_front, which destroys the element, and removed before it is shown, so
    // that a further NextInvite can't show it again.
    auto invite = std::move(_invites.front());
    _invites.pop_front();
    SetTeamInvite(std::move(invite));
}

// A message without an entry removes the team, an unknown id adds one, and a known team is updated
// in place without setting the list.
void SocialTeamService::OnHistoryEntry(
    const Core::Ref<const ApiMsgSocialTeam::TeamHistoryEntryChangedS2C>& message) {
    auto team = FindHistoryTeam(message->TeamId);
    auto teams = HistoryTeams_;
    if (!message->Entry) {
        // For an unknown id team is null, and nothing is erased.
        std::erase(teams, team);
        SetHistoryTeams(std::move(teams));
        return;
    }
    const bool isNew = !team;
    if (isNew) team = Core::Make<HistoryTeamData>();
    team->Update(*message->Entry);
    team->Update(message->Status.Get());
    if (!isNew) return;
    // Added only after both updates, so nobody who watches the list meets an unfilled team.
    teams.push_back(team);
    SetHistoryTeams(std::move(teams));
}

void SocialTeamService::OnMemberAdded(const Core::Ref<const ApiMsgSocialTeam::TeamMemberAddedS2C>& message) {
    if (CurrentTeam()) CurrentTeam()->Add(*message->Member);
}

void SocialTeamService::OnMemberRemoved(
    const Core::Ref<const ApiMsgSocialTeam::TeamMemberRemovedS2C>& message) {
    if (!CurrentTeam()) return;
    CurrentTeam()->Remove(message->UserId);
    // He can be invited again at once, without waiting for the minute to pass.
    _clientState->SetTeamInviteState(CurrentTeam(), message->UserId, false);
}

void SocialTeamService::OnLeader(const Core::Ref<const ApiMsgSocialTeam::TeamLeaderChangedS2C>& message) {
    if (!CurrentTeam()) return;
    CurrentTeam()->ChangeLeader(message->LeaderId);
    Tell(Code::MemberLeaderChanged);
}

void SocialTeamService::OnGameMode(const Core::Ref<const ApiMsgSocialTeam::TeamGameModeChangedS2C>& message) {
    if (CurrentTeam()) CurrentTeam()->SetGameMode(message->GameMode);
}

void SocialTeamService::OnConfig(const Core::Ref<const ApiMsgSocialTeam::TeamConfigChangedS2C>& message) {
    if (CurrentTeam()) CurrentTeam()->SetFlags(message->Flags);
}

// A status for somebody who isn't in the team is passed over.
void SocialTeamService::OnMemberStatus(
    const Core::Ref<const ApiMsgSocialTeam::TeamMemberStatusChangedS2C>& message) {
    const auto member = CurrentTeam() ? CurrentTeam()->Find(message->UserId) : nullptr;
    if (member) member->SetMemberStatus(message->Status);
}

void SocialTeamService::OnMemberInfo(
    const Core::Ref<const ApiMsgSocialTeam::TeamMemberInfoChangedS2C>& message) {
    // Either part may be absent, but one is needed to know whom the message is about. If both are
    // there, the id is taken from the short info.
    if (!CurrentTeam() || (!message->ShortInfo && !message->Profile)) return;
    const auto member =
        CurrentTeam()->Find(message->ShortInfo ? message->ShortInfo->UserId : message->Profile->Id);
    if (!member) return;
    if (message->Profile) member->Update(*message->Profile);
    // Applied last, so it decides wherever both parts should set the same thing.
    if (message->ShortInfo) member->Update(*message->ShortInfo);
}

// Null when the team isn't in the history. The result is the listed object itself, so updating it
// changes what the list shows.
Core::Ref<HistoryTeamData> SocialTeamService::FindHistoryTeam(int64_t teamId) const {
    const auto found =
        std::ranges::find(HistoryTeams_, teamId, [](const auto& team) { return team->TeamId(); });
    return found != HistoryTeams_.end() ? *found : nullptr;
}

void SocialTeamService::Tell(Code code) {
    if (code != Code::NoError) SendInfo(Core::Make<SocialTeamServiceInfoMessage>(code));
}

// Tells apart a server that said no (refused) from a request that ended in an error (failed). A
// timeout tells nothing here.
template <class TRequest>
void SocialTeamService::Request(TRequest request, Code ok, Code refused, Code failed) {
    Base::Request(
        std::move(request),
        [this, ok, refused](const auto& reply) { Tell(reply->Result == StatusCode::Ok ? ok : refused); },
        [this, failed](const std::exception_ptr& error) {
            if (!IsTimeOut(error)) Tell(failed);
        });
}

// The reply doesn't carry the team into CurrentTeam; OnJoined does.
void SocialTeamService::CreateTeam() {
    Request(ApiMsgSocialTeam::CreateTeamC2S(), Code::NoError, Code::TeamInvalidToken, Code::TeamCreateFailed);
}

Core::Rx::Observable<bool> SocialTeamService::JoinTeam(const std::string& code) {
    ApiMsgSocialTeam::JoinTeamC2S request;
    // Lets the player type the code in either case: "ab12" is sent as "AB12".
    request.TeamCode = Core::ToUpper(code);
    return Join(std::move(request));
}

Core::Rx::Observable<bool> SocialTeamService::JoinTeam(int64_t teamId) {
    ApiMsgSocialTeam::JoinTeamC2S request;
    request.TeamId = teamId;
    return Join(std::move(request));
}

// Each reply or error gives one item, true or false, and then completion. That includes a timeout,
// which gives false and is published to analytics but not told to the player.
Core::Rx::Observable<bool> SocialTeamService::Join(ApiMsgSocialTeam::JoinTeamC2S request) {
    const auto joined = Core::Rx::RxExtensions::CreateSubject<bool>();
    const auto end = [this, joined](Code result, bool isKnown = true) {
        if (result != Code::NoError)
            Publish(Analytics::GameEventSocialTeamJoinError{.Error = Core::NameOf(result)});
        if (isKnown) Tell(result);
        joined->OnNext(result == Code::NoError);
        joined->OnCompleted();
    };
    // Passed as a copy, not moved, since the reply handler logs the id and code from its own.
    Base::Request(
        request,
        [this, end, request](const auto& reply) {
            Logger->Info("JoinTeam[#id: {0} ==> #code: {1}]: {2}", request.TeamId, request.TeamCode,
                         reply->Result);
            end(ResultOfJoining(reply->Result));
        },
        [end](const std::exception_ptr& error) { end(Code::TeamJoinFailed, !IsTimeOut(error)); });
    return Core::Rx::Observable<bool>(joined);
}

// The team stays in place until OnLeft clears it.
void SocialTeamService::LeaveTeam() {
    Request(ApiMsgSocialTeam::LeaveTeamC2S(), Code::NoError, Code::TeamLeaveFailed, Code::TeamNotExists);
}

void SocialTeamService::TeamConfigSetFlags(TeamConfigFlag flags) {
    ApiMsgSocialTeam::SetConfigC2S request;
    request.Flags = flags;
    Request(request, Code::NoError, Code::TeamSetConfigError, Code::TeamSetConfigError);
}

void SocialTeamService::SetCurrentPlayerStatus(bool ready) {
    // Readiness is fixed once the match is starting, and outside a team there is none.
    if (!CurrentTeam() || IsMatchStarting()) return;
    ApiMsgSocialTeam::SetReadyC2S request;
    request.IsReady = ready;
    // The member's status isn't touched here; it follows through OnMemberStatus.
    Request(request, Code::NoError, Code::TeamNotExists, Code::ChangeStateFailed);
}

// The member stays listed until OnMemberRemoved.
void SocialTeamService::DeleteMemberFromTeam(int64_t userId) {
    Request(For<ApiMsgSocialTeam::KickMemberC2S>(userId), Code::NoError, Code::MemberKickError,
            Code::MemberKickError);
}

void SocialTeamService::SetMemberAsLeader(int64_t userId) {
    Request(For<ApiMsgSocialTeam::SetLeaderC2S>(userId), Code::MemberLeaderChanged, Code::ChangeLeaderFailed,
            Code::ChangeLeaderFailed);
}

// Marks the user as invited before the server has answered, so the mark shows at once. The team is
// kept as it was at the call, so a late answer takes back the mark for that team, even if the
// player has changed teams since.
void SocialTeamService::InviteMemberToTeam(int64_t userId) {
    const auto team = CurrentTeam();
    _clientState->SetTeamInviteState(team, userId, true);
    _coroutines.Run(ForgetInvitation(team, userId));
    const auto refuse = [this, team, userId] {
        _clientState->SetTeamInviteState(team, userId, false);
        Tell(Code::MemberNotAllowed);
    };
    Base::Request(
        For<ApiMsgSocialTeam::InviteToTeamC2S>(userId),
        [this, refuse](const auto& reply) {
            if (reply->Result == TeamInviteResponseCode::Ok) return Tell(Code::MemberInvitationSent);
            // The mark stays, as the user does have an invitation.
            if (reply->Result == TeamInviteResponseCode::AlreadyInvited)
                return Tell(Code::MemberAlreadyInvited);
            refuse();
        },
        [refuse](const std::exception_ptr& error) {
            // After a timeout the invitation may have arrived all the same, so the mark stays
            // until ForgetInvitation removes it.
            if (!IsTimeOut(error)) refuse();
        });
}

/// Nobody tells when he declines.
Core::Coroutines::Coroutine SocialTeamService::ForgetInvitation(Core::Ref<TeamData> team, int64_t userId) {
    // Both arguments are taken by value because the flow outlives the call that started it.
    // Clearing a mark that is already gone changes nothing.
    co_yield InviteSeconds;
    _clientState->SetTeamInviteState(team, userId, false);
}

// The item comes after the last team has been updated, and only a reply brings it.
Core::Rx::Observable<bool> SocialTeamService::GetTeamHistoryStatus() {
    const auto done = Core::Rx::RxExtensions::CreateSubject<bool>();
    Base::Request(ApiMsgSocialTeam::GetTeamHistoryStatusInfoC2S(), [this, done](const auto& reply) {
        // Goes through a copy of the list, so a change to HistoryTeams during an update can't
        // upset the loop. The copy shares its teams with the original, so the updates reach them.
        for (const auto& team : HistoryTeamList(HistoryTeams()))
            team->Update(reply->Teams.Get(team->TeamId()));
        done->OnNext(true);
        done->OnCompleted();
    });
    return Core::Rx::Observable<bool>(done);
}

void SocialTeamService::GetTeamHistoryMembersInfo(int64_t teamId) {
    ApiMsgSocialTeam::GetTeamMembersInfoC2S request;
    request.TeamId = teamId;
    Base::Request(
        request,
        [this, teamId](const auto& reply) {
            // Looked up when the reply comes, not before, since the team may have been deleted
            // from the history meanwhile.
            if (const auto team = FindHistoryTeam(teamId))
                team->UpdateMembers(reply->Members, _profile->ProfileId());
        },
        [this](const std::exception_ptr&) { Tell(Code::TeamHistoryMembersInfoError); });
}

// The entry disappears when the server sends OnHistoryEntry a message without one, not with this
// reply.
void SocialTeamService::DeleteTeamHistoryEntry(int64_t teamId) {
    ApiMsgSocialTeam::DeleteTeamHistoryEntryC2S request;
    request.TeamId = teamId;
    Request(request, Code::NoError, Code::TeamHistoryDeleteError, Code::TeamHistoryDeleteError);
}

} // namespace Game::Client::Social
