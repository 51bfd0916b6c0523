#pragma once

#include "Game/Client/Services/IApiService.h"
#include "Game/Client/Social/TeamData.h"

namespace Game::Client::Social {

/// Until somebody who didn't come can be invited again.
constexpr float InviteSeconds = 60;

ENUM(SocialTeamServiceErrorCode, int, NoError, TeamCreateFailed, TeamJoinFailed, TeamJoinKickTimeout,
     TeamLeaveFailed, TeamNotExists, TeamIsFull, TeamInvalidToken, ChangeStateFailed, ChangeLeaderFailed,
     MemberLeaderChanged, MemberInvitationSent, MemberKickError, MemberAlreadyJoined, MemberAlreadyInvited,
     MemberNotAllowed, TeamHistoryDeleteError, TeamHistoryMembersInfoError, TeamMemberExit,
     TeamMemberExpelled, TeamSetConfigError);

struct SocialTeamServiceInfoMessage : Services::IApiServiceInfoMessage {
    explicit SocialTeamServiceInfoMessage(SocialTeamServiceErrorCode code) : Code(code) {}
    std::string ToString() const override;

    SocialTeamServiceErrorCode Code;
};

/// The player's team, those of before, and invitations. Whoever asks hears of changes; how a request ended is
/// told by Info.
class ISocialTeamService : public Services::IApiService {
public:
    /// Empty outside a team.
    virtual const Core::Ref<TeamData>& CurrentTeam() const = 0;
    virtual bool IsMatchStarting() const = 0;

    virtual void CreateTeam() = 0;
    /// One item: whether it worked.
    virtual Core::Rx::Observable<bool> JoinTeam(const std::string& code) = 0;
    /// 0 for any team that is open.
    virtual Core::Rx::Observable<bool> JoinTeam(int64_t teamId) = 0;
    virtual void LeaveTeam() = 0;
    virtual void TeamConfigSetFlags(TeamConfigFlag flags) = 0;
    virtual void SetCurrentPlayerStatus(bool ready) = 0;
    virtual void DeleteMemberFromTeam(int64_t userId) = 0;
    virtual void SetMemberAsLeader(int64_t userId) = 0;
    virtual void InviteMemberToTeam(int64_t userId) = 0;

    /// The invitation on show.
    virtual const std::optional<SocialTeamInvite>& TeamInvite() const = 0;
    virtual void NextInvite() = 0;

    virtual const HistoryTeamList& HistoryTeams() const = 0;
    virtual int TotalHistoryTeamsCount() const = 0;
    /// One item when all teams are up to date.
    virtual Core::Rx::Observable<bool> GetTeamHistoryStatus() = 0;
    virtual void GetTeamHistoryMembersInfo(int64_t teamId) = 0;
    virtual void DeleteTeamHistoryEntry(int64_t teamId) = 0;
};

} // namespace Game::Client::Social
