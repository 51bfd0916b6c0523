/*
 * Defines the messages by which a client creates, joins, runs and leaves a team, and keeps a
 * history of teams. Each request names its reply type as Response. The reply goes to the one who
 * asked, while the state of the team comes by pushes: TeamJoinedS2C brings all of it, the member,
 * leader, mode and config pushes change parts of it, and TeamLeavedS2C ends it. The history is a
 * second, separate model, started by ClientModelInitS2C and kept up by TeamHistoryEntryChangedS2C.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Family.h"
#include "Game/Common/Entities/Social/TeamInfo.h"
#include "Game/Common/Protocol/StatusCode.h"

namespace Game::Common::Protocol::Service {

using Definitions::Enums::GameModeCode;
using Entities::Profile::UserProfileBattleEntry;
using Entities::Social::ShortUserInfo;
using Entities::Social::TeamBattleConfig;
using Entities::Social::TeamConfigFlag;
using Entities::Social::TeamInfo;
using Entities::Social::TeamLeaveReason;
using Entities::Social::TeamMemberInfo;
using Entities::Social::TeamMemberStatus;
using Entities::Social::TeamStatusInfo;
using Entities::Social::UserTeamHistoryEntryDto;

// TeamIsFull, TeamIsLocked and KickTimeout are separate codes so that a client can tell the player
// why the team is closed to them, which a plain StatusCode could not.
ENUM(TeamJoinResponseCode, uint8_t, Ok, WrongRequest, AlreadyJoined, TeamIsFull, TeamIsLocked, KickTimeout,
     ServerError);
// UserOffline has a code of its own here; the friend invitation codes have none like it.
ENUM(TeamInviteResponseCode, uint8_t, Ok, WrongRequest, AlreadyInvited, UserOffline, NotAllowed, ServerError);

/// The player's team, and those of before. Replies tell how a request ended; a team changes by the pushes.
struct ApiMsgSocialTeam {
    // Requests and replies pair up from 1 to 24, as JoinTeamC2S 3 and JoinTeamS2C 4. Pushes run
    // from 100 to 112, and TeamBattleStartingS2C stands apart at 150, which leaves 113 to 149 for
    // more of them. The type is a uint8_t, so nothing may go beyond 255.
    MEMBER_ENUM(Type, uint8_t, Undefined, CreateTeamC2S, CreateTeamS2C, JoinTeamC2S, JoinTeamS2C,
                LeaveTeamC2S, LeaveTeamS2C, InviteToTeamC2S, InviteToTeamS2C, SetLeaderC2S, SetLeaderS2C,
                SetGameModeC2S, SetGameModeS2C, SetConfigC2S, SetConfigS2C, SetReadyC2S, SetReadyS2C,
                KickMemberC2S, KickMemberS2C, GetTeamMembersInfoC2S, GetTeamMembersInfoS2C,
                GetTeamHistoryStatusInfoC2S, GetTeamHistoryStatusInfoS2C, DeleteTeamHistoryEntryC2S,
                DeleteTeamHistoryEntryS2C, ClientModelInitS2C = 100, TeamJoinedS2C, TeamLeavedS2C,
                TeamInvitedS2C, TeamHistoryEntryChangedS2C, TeamMemberAddedS2C, TeamMemberRemovedS2C,
                TeamIndexMapChangedS2C, TeamLeaderChangedS2C, TeamGameModeChangedS2C, TeamConfigChangedS2C,
                TeamMemberStatusChangedS2C, TeamMemberInfoChangedS2C, TeamBattleStartingS2C = 150);
    // Has to differ from the number of the other families; those for friends, purchases and
    // play-again are 31, 33 and 35.
    FAMILY(ApiMsgSocialTeam, Type, 32);

    // Declarations only, so that a request can name its reply as Response before the reply is
    // defined. The bodies follow once ApiMsgSocialTeam, their base, is complete.
    struct CreateTeamC2S;
    struct CreateTeamS2C;
    struct JoinTeamC2S;
    struct JoinTeamS2C;
    struct LeaveTeamC2S;
    struct LeaveTeamS2C;
    struct InviteToTeamC2S;
    struct InviteToTeamS2C;
    struct SetLeaderC2S;
    struct SetLeaderS2C;
    struct SetGameModeC2S;
    struct SetGameModeS2C;
    struct SetConfigC2S;
    struct SetConfigS2C;
    struct SetReadyC2S;
    struct SetReadyS2C;
    struct KickMemberC2S;
    struct KickMemberS2C;
    struct GetTeamMembersInfoC2S;
    struct GetTeamMembersInfoS2C;
    struct GetTeamHistoryStatusInfoC2S;
    struct GetTeamHistoryStatusInfoS2C;
    struct DeleteTeamHistoryEntryC2S;
    struct DeleteTeamHistoryEntryS2C;
    struct ClientModelInitS2C;
    struct TeamJoinedS2C;
    struct TeamLeavedS2C;
    struct TeamInvitedS2C;
    struct TeamHistoryEntryChangedS2C;
    struct TeamMemberAddedS2C;
    struct TeamMemberRemovedS2C;
    struct TeamIndexMapChangedS2C;
    struct TeamLeaderChangedS2C;
    struct TeamGameModeChangedS2C;
    struct TeamConfigChangedS2C;
    struct TeamMemberStatusChangedS2C;
    struct TeamMemberInfoChangedS2C;
    struct TeamBattleStartingS2C;
};

struct ApiMsgSocialTeam::CreateTeamC2S : ApiMsgSocialTeam {
    VARIANT(CreateTeamC2S, ApiMsgSocialTeam, Type::CreateTeamC2S);
    using Response = CreateTeamS2C;
};

// Does not carry the new team, not even its id or code; the client gets those from the Info of
// TeamJoinedS2C.
struct ApiMsgSocialTeam::CreateTeamS2C : ApiMsgSocialTeam {
    VARIANT(CreateTeamS2C, ApiMsgSocialTeam, Type::CreateTeamS2C);

    StatusCode Result = StatusCode::Error;
};

/// By code or by id; without either the server chooses a team.
struct ApiMsgSocialTeam::JoinTeamC2S : ApiMsgSocialTeam {
    VARIANT(JoinTeamC2S, ApiMsgSocialTeam, Type::JoinTeamC2S);
    using Response = JoinTeamS2C;

    Core::Text TeamCode;
    // 0 means that no id is given.
    int64_t TeamId = 0;
};

struct ApiMsgSocialTeam::JoinTeamS2C : ApiMsgSocialTeam {
    VARIANT(JoinTeamS2C, ApiMsgSocialTeam, Type::JoinTeamS2C);

    // Starts as Ok, so a refusal has to be written explicitly; the StatusCode replies of this
    // family start as Error instead.
    TeamJoinResponseCode Result = TeamJoinResponseCode::Ok;
    // Whole seconds, 0 when there is no wait to report. KickTimeout is the one result code that
    // speaks of a timeout.
    int TimeoutSec = 0;
};

struct ApiMsgSocialTeam::LeaveTeamC2S : ApiMsgSocialTeam {
    VARIANT(LeaveTeamC2S, ApiMsgSocialTeam, Type::LeaveTeamC2S);
    using Response = LeaveTeamS2C;
};

struct ApiMsgSocialTeam::LeaveTeamS2C : ApiMsgSocialTeam {
    VARIANT(LeaveTeamS2C, ApiMsgSocialTeam, Type::LeaveTeamS2C);

    StatusCode Result = StatusCode::Error;
};

struct ApiMsgSocialTeam::InviteToTeamC2S : ApiMsgSocialTeam {
    VARIANT(InviteToTeamC2S, ApiMsgSocialTeam, Type::InviteToTeamC2S);
    using Response = InviteToTeamS2C;

    int64_t UserId = 0;
};

struct ApiMsgSocialTeam::InviteToTeamS2C : ApiMsgSocialTeam {
    VARIANT(InviteToTeamS2C, ApiMsgSocialTeam, Type::InviteToTeamS2C);

    // Says only whether the invitation went out. It starts as Ok, so a refusal has to be set.
    TeamInviteResponseCode Result = TeamInviteResponseCode::Ok;
};

struct ApiMsgSocialTeam::SetLeaderC2S : ApiMsgSocialTeam {
    VARIANT(SetLeaderC2S, ApiMsgSocialTeam, Type::SetLeaderC2S);
    using Response = SetLeaderS2C;

    // The member who is to lead. The team learns of the change from TeamLeaderChangedS2C, which
    // names the new leader as LeaderId.
    int64_t UserId = 0;
};

struct ApiMsgSocialTeam::SetLeaderS2C : ApiMsgSocialTeam {
    VARIANT(SetLeaderS2C, ApiMsgSocialTeam, Type::SetLeaderS2C);

    StatusCode Result = StatusCode::Error;
};

struct ApiMsgSocialTeam::SetGameModeC2S : ApiMsgSocialTeam {
    VARIANT(SetGameModeC2S, ApiMsgSocialTeam, Type::SetGameModeC2S);
    using Response = SetGameModeS2C;

    // Undefined until set, so a sender has to choose a mode.
    GameModeCode GameMode = GameModeCode::Undefined;
};

struct ApiMsgSocialTeam::SetGameModeS2C : ApiMsgSocialTeam {
    VARIANT(SetGameModeS2C, ApiMsgSocialTeam, Type::SetGameModeS2C);

    StatusCode Result = StatusCode::Error;
};

struct ApiMsgSocialTeam::SetConfigC2S : ApiMsgSocialTeam {
    VARIANT(SetConfigC2S, ApiMsgSocialTeam, Type::SetConfigC2S);
    using Response = SetConfigS2C;

    // No mask tells which flags are meant, so the value stands for the whole set. To change one
    // flag, start from the current flags: None is the empty set, not "no change".
    TeamConfigFlag Flags = TeamConfigFlag::None;
};

struct ApiMsgSocialTeam::SetConfigS2C : ApiMsgSocialTeam {
    VARIANT(SetConfigS2C, ApiMsgSocialTeam, Type::SetConfigS2C);

    StatusCode Result = StatusCode::Error;
};

struct ApiMsgSocialTeam::SetReadyC2S : ApiMsgSocialTeam {
    VARIANT(SetReadyC2S, ApiMsgSocialTeam, Type::SetReadyC2S);
    using Response = SetReadyS2C;

    // The wanted state rather than a toggle, so sending it twice asks for the same thing.
    bool IsReady = false;
};

struct ApiMsgSocialTeam::SetReadyS2C : ApiMsgSocialTeam {
    VARIANT(SetReadyS2C, ApiMsgSocialTeam, Type::SetReadyS2C);

    StatusCode Result = StatusCode::Error;
};

struct ApiMsgSocialTeam::KickMemberC2S : ApiMsgSocialTeam {
    VARIANT(KickMemberC2S, ApiMsgSocialTeam, Type::KickMemberC2S);
    using Response = KickMemberS2C;

    // Names the member to remove. The others see the outcome in TeamMemberRemovedS2C.
    int64_t UserId = 0;
};

struct ApiMsgSocialTeam::KickMemberS2C : ApiMsgSocialTeam {
    VARIANT(KickMemberS2C, ApiMsgSocialTeam, Type::KickMemberS2C);

    StatusCode Result = StatusCode::Error;
};

// Takes a team id, so it can ask about a team other than the player's own, such as one from the
// history.
struct ApiMsgSocialTeam::GetTeamMembersInfoC2S : ApiMsgSocialTeam {
    VARIANT(GetTeamMembersInfoC2S, ApiMsgSocialTeam, Type::GetTeamMembersInfoC2S);
    using Response = GetTeamMembersInfoS2C;

    int64_t TeamId = 0;
};

// Has no result code, so a lookup without success can show only as an empty list. The entries are
// ShortUserInfo, without the status and slot data of a joined team.
struct ApiMsgSocialTeam::GetTeamMembersInfoS2C : ApiMsgSocialTeam {
    VARIANT(GetTeamMembersInfoS2C, ApiMsgSocialTeam, Type::GetTeamMembersInfoS2C);

    Core::List<Core::Box<ShortUserInfo>> Members; // the leader first
};

// Names no teams; the reply is keyed by id so that each status can be matched to its history
// entry.
struct ApiMsgSocialTeam::GetTeamHistoryStatusInfoC2S : ApiMsgSocialTeam {
    VARIANT(GetTeamHistoryStatusInfoC2S, ApiMsgSocialTeam, Type::GetTeamHistoryStatusInfoC2S);
    using Response = GetTeamHistoryStatusInfoS2C;
};

struct ApiMsgSocialTeam::GetTeamHistoryStatusInfoS2C : ApiMsgSocialTeam {
    VARIANT(GetTeamHistoryStatusInfoS2C, ApiMsgSocialTeam, Type::GetTeamHistoryStatusInfoS2C);

    Core::Map<int64_t, Core::Box<TeamStatusInfo>> Teams; // by team id
};

struct ApiMsgSocialTeam::DeleteTeamHistoryEntryC2S : ApiMsgSocialTeam {
    VARIANT(DeleteTeamHistoryEntryC2S, ApiMsgSocialTeam, Type::DeleteTeamHistoryEntryC2S);
    using Response = DeleteTeamHistoryEntryS2C;

    // Removes an entry of the history and has nothing to do with membership, for which there is
    // LeaveTeamC2S.
    int64_t TeamId = 0;
};

struct ApiMsgSocialTeam::DeleteTeamHistoryEntryS2C : ApiMsgSocialTeam {
    VARIANT(DeleteTeamHistoryEntryS2C, ApiMsgSocialTeam, Type::DeleteTeamHistoryEntryS2C);

    StatusCode Result = StatusCode::Error;
};

// Starts the history only. The current team, if there is one, comes by TeamJoinedS2C.
struct ApiMsgSocialTeam::ClientModelInitS2C : ApiMsgSocialTeam {
    VARIANT(ClientModelInitS2C, ApiMsgSocialTeam, Type::ClientModelInitS2C);

    Core::List<Core::Box<UserTeamHistoryEntryDto>> Teams;
};

// The full state of a team at the moment of joining. The narrower pushes below build on it, so a
// receiver should replace what it held of an earlier team.
struct ApiMsgSocialTeam::TeamJoinedS2C : ApiMsgSocialTeam {
    VARIANT(TeamJoinedS2C, ApiMsgSocialTeam, Type::TeamJoinedS2C);

    Core::Box<TeamInfo> Info;
    Core::List<Core::Box<TeamMemberInfo>> Slots;
};

struct ApiMsgSocialTeam::TeamLeavedS2C : ApiMsgSocialTeam {
    VARIANT(TeamLeavedS2C, ApiMsgSocialTeam, Type::TeamLeavedS2C);

    // Tells a player's own request, the default, from the other ways to lose the team, so a client
    // can explain a leave it did not ask for.
    TeamLeaveReason Reason = TeamLeaveReason::Request;
};

struct ApiMsgSocialTeam::TeamInvitedS2C : ApiMsgSocialTeam {
    VARIANT(TeamInvitedS2C, ApiMsgSocialTeam, Type::TeamInvitedS2C);

    // Written with its namespace because the member has the same name as its type: using the short
    // name first and then declaring a member TeamInfo would change its meaning within the struct,
    // which C++ forbids.
    Core::Box<Entities::Social::TeamInfo> TeamInfo;
    Core::Box<ShortUserInfo> UserInfo;
};

struct ApiMsgSocialTeam::TeamHistoryEntryChangedS2C : ApiMsgSocialTeam {
    VARIANT(TeamHistoryEntryChangedS2C, ApiMsgSocialTeam, Type::TeamHistoryEntryChangedS2C);

    // Given on its own because a removal has no Entry from which to read the id.
    int64_t TeamId = 0;
    Core::Box<UserTeamHistoryEntryDto> Entry; // absent when it is removed
    Core::Box<TeamStatusInfo> Status;
};

struct ApiMsgSocialTeam::TeamMemberAddedS2C : ApiMsgSocialTeam {
    VARIANT(TeamMemberAddedS2C, ApiMsgSocialTeam, Type::TeamMemberAddedS2C);

    Core::Box<TeamMemberInfo> Member;
    // The whole slot order after the change, so a receiver can take it over instead of working out
    // where the new member goes.
    Core::List<int64_t> SlotUserIds;
};

struct ApiMsgSocialTeam::TeamMemberRemovedS2C : ApiMsgSocialTeam {
    VARIANT(TeamMemberRemovedS2C, ApiMsgSocialTeam, Type::TeamMemberRemovedS2C);

    int64_t UserId = 0;
    // The order once the member is gone, sent along so that members and slots change in one step.
    Core::List<int64_t> SlotUserIds;
};

struct ApiMsgSocialTeam::TeamIndexMapChangedS2C : ApiMsgSocialTeam {
    VARIANT(TeamIndexMapChangedS2C, ApiMsgSocialTeam, Type::TeamIndexMapChangedS2C);

    // The index is the slot: {20, 10} puts user 20 in slot 0 and user 10 in slot 1.
    Core::List<int64_t> SlotUserIds; // who stands where
};

struct ApiMsgSocialTeam::TeamLeaderChangedS2C : ApiMsgSocialTeam {
    VARIANT(TeamLeaderChangedS2C, ApiMsgSocialTeam, Type::TeamLeaderChangedS2C);

    int64_t LeaderId = 0;
};

struct ApiMsgSocialTeam::TeamGameModeChangedS2C : ApiMsgSocialTeam {
    VARIANT(TeamGameModeChangedS2C, ApiMsgSocialTeam, Type::TeamGameModeChangedS2C);

    GameModeCode GameMode = GameModeCode::Undefined;
};

struct ApiMsgSocialTeam::TeamConfigChangedS2C : ApiMsgSocialTeam {
    VARIANT(TeamConfigChangedS2C, ApiMsgSocialTeam, Type::TeamConfigChangedS2C);

    TeamConfigFlag Flags = TeamConfigFlag::None;
};

struct ApiMsgSocialTeam::TeamMemberStatusChangedS2C : ApiMsgSocialTeam {
    VARIANT(TeamMemberStatusChangedS2C, ApiMsgSocialTeam, Type::TeamMemberStatusChangedS2C);

    int64_t UserId = 0;
    // NotReady by default, so a member counts as ready only when the push says so.
    TeamMemberStatus Status = TeamMemberStatus::NotReady;
};

// Two parts that can change apart, so a new profile does not force the short info to be sent
// again. Absent means keep what is there, not clear it.
struct ApiMsgSocialTeam::TeamMemberInfoChangedS2C : ApiMsgSocialTeam {
    VARIANT(TeamMemberInfoChangedS2C, ApiMsgSocialTeam, Type::TeamMemberInfoChangedS2C);

    Core::Box<ShortUserInfo> ShortInfo;        // absent when unchanged
    Core::Box<UserProfileBattleEntry> Profile; // absent when unchanged
};

// Carries its own config, so the client need not put the battle together from earlier mode and
// config pushes.
struct ApiMsgSocialTeam::TeamBattleStartingS2C : ApiMsgSocialTeam {
    VARIANT(TeamBattleStartingS2C, ApiMsgSocialTeam, Type::TeamBattleStartingS2C);

    Core::Box<TeamBattleConfig> Config;
};

} // namespace Game::Common::Protocol::Service
