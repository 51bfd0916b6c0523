/*
 * Gives the record macros the field list of the team family's base and of each of its messages.
 * The lists keep the member order of the header, so the two can be compared side by side. When a
 * member is added, renamed or removed there, its list here has to follow.
 */
#include "Game/Common/Protocol/Service/ApiMsgSocialTeam.h"

namespace Game::Common::Protocol::Service {

FIELDS(ApiMsgSocialTeam);
FIELDS(ApiMsgSocialTeam::CreateTeamC2S);
FIELDS(ApiMsgSocialTeam::CreateTeamS2C, Result);
// Both ways of naming a team are listed; which one is in use shows from the values.
FIELDS(ApiMsgSocialTeam::JoinTeamC2S, TeamCode, TeamId);
FIELDS(ApiMsgSocialTeam::JoinTeamS2C, Result, TimeoutSec);
FIELDS(ApiMsgSocialTeam::LeaveTeamC2S);
FIELDS(ApiMsgSocialTeam::LeaveTeamS2C, Result);
FIELDS(ApiMsgSocialTeam::InviteToTeamC2S, UserId);
FIELDS(ApiMsgSocialTeam::InviteToTeamS2C, Result);
FIELDS(ApiMsgSocialTeam::SetLeaderC2S, UserId);
FIELDS(ApiMsgSocialTeam::SetLeaderS2C, Result);
FIELDS(ApiMsgSocialTeam::SetGameModeC2S, GameMode);
FIELDS(ApiMsgSocialTeam::SetGameModeS2C, Result);
FIELDS(ApiMsgSocialTeam::SetConfigC2S, Flags);
FIELDS(ApiMsgSocialTeam::SetConfigS2C, Result);
FIELDS(ApiMsgSocialTeam::SetReadyC2S, IsReady);
FIELDS(ApiMsgSocialTeam::SetReadyS2C, Result);
FIELDS(ApiMsgSocialTeam::KickMemberC2S, UserId);
FIELDS(ApiMsgSocialTeam::KickMemberS2C, Result);
FIELDS(ApiMsgSocialTeam::GetTeamMembersInfoC2S, TeamId);
// Only Members: this reply and that of GetTeamHistoryStatusInfoC2S have no Result.
FIELDS(ApiMsgSocialTeam::GetTeamMembersInfoS2C, Members);
FIELDS(ApiMsgSocialTeam::GetTeamHistoryStatusInfoC2S);
FIELDS(ApiMsgSocialTeam::GetTeamHistoryStatusInfoS2C, Teams);
FIELDS(ApiMsgSocialTeam::DeleteTeamHistoryEntryC2S, TeamId);
FIELDS(ApiMsgSocialTeam::DeleteTeamHistoryEntryS2C, Result);
FIELDS(ApiMsgSocialTeam::ClientModelInitS2C, Teams);
FIELDS(ApiMsgSocialTeam::TeamJoinedS2C, Info, Slots);
FIELDS(ApiMsgSocialTeam::TeamLeavedS2C, Reason);
FIELDS(ApiMsgSocialTeam::TeamInvitedS2C, TeamInfo, UserInfo);
// TeamId is listed apart from Entry, as Entry may be absent.
FIELDS(ApiMsgSocialTeam::TeamHistoryEntryChangedS2C, TeamId, Entry, Status);
FIELDS(ApiMsgSocialTeam::TeamMemberAddedS2C, Member, SlotUserIds);
FIELDS(ApiMsgSocialTeam::TeamMemberRemovedS2C, UserId, SlotUserIds);
// The same SlotUserIds as in the two member pushes above, here without a change of members.
FIELDS(ApiMsgSocialTeam::TeamIndexMapChangedS2C, SlotUserIds);
FIELDS(ApiMsgSocialTeam::TeamLeaderChangedS2C, LeaderId);
FIELDS(ApiMsgSocialTeam::TeamGameModeChangedS2C, GameMode);
FIELDS(ApiMsgSocialTeam::TeamConfigChangedS2C, Flags);
FIELDS(ApiMsgSocialTeam::TeamMemberStatusChangedS2C, UserId, Status);
FIELDS(ApiMsgSocialTeam::TeamMemberInfoChangedS2C, ShortInfo, Profile);
FIELDS(ApiMsgSocialTeam::TeamBattleStartingS2C, Config);

} // namespace Game::Common::Protocol::Service
