/*
 * Declares the service that holds the player's current team, a shown invitation and earlier teams
 * as reactive properties, and offers the calls that change them. Calls from outside arrive through
 * the overridden ISocialTeamService methods, while messages from the server arrive in the private
 * handlers, one for each kind of message. Both sides meet in the properties, which observers can
 * follow without knowing where a change came from.
 */
#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/Services/ApiServiceBase.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Game/Client/Social/SocialClientState.h"
#include "Game/Client/UserProfile/UserProfileController.h"

#include <deque>

namespace Game::Client::Social {

using Common::Protocol::Service::ApiMsgSocialTeam;

class SocialTeamService : public Services::ApiServiceBase<ISocialTeamService, Services::SocialTeamApi> {
    using Base = Services::ApiServiceBase<ISocialTeamService, Services::SocialTeamApi>;
    CLASS(SocialTeamService, Base)
    PROPERTY(CurrentTeam, Core::Ref<TeamData>);
    // Raised by OnBattleStarting once the server announces the battle.
    PROPERTY(IsMatchStarting, bool) = false;
    // Has no value while there is no invitation to show.
    PROPERTY(TeamInvite, std::optional<SocialTeamInvite>);
    PROPERTY(HistoryTeams, HistoryTeamList);
    // Derived from the list itself, so the two cannot disagree; the cast turns the unsigned size
    // into the int of the property.
    COMPUTED(TotalHistoryTeamsCount, int) { return static_cast<int>(HistoryTeams().size()); }

public:
    SocialTeamService(Core::Dep<Messaging::IGameServerApi> serverApi, Core::Dep<Core::ILogger> logger);

    void CreateTeam() override;
    Core::Rx::Observable<bool> JoinTeam(const std::string& code) override;
    Core::Rx::Observable<bool> JoinTeam(int64_t teamId) override;
    void LeaveTeam() override;
    void TeamConfigSetFlags(TeamConfigFlag flags) override;
    void SetCurrentPlayerStatus(bool ready) override;
    void DeleteMemberFromTeam(int64_t userId) override;
    void SetMemberAsLeader(int64_t userId) override;
    void InviteMemberToTeam(int64_t userId) override;
    void NextInvite() override;
    Core::Rx::Observable<bool> GetTeamHistoryStatus() override;
    void GetTeamHistoryMembersInfo(int64_t teamId) override;
    void DeleteTeamHistoryEntry(int64_t teamId) override;

protected:
    void OnInitialize() override;
    void OnChangeState(Services::ApiService::Mode mode) override;
    void OnDispose() override;

private:
    void OnModel(const Core::Ref<const ApiMsgSocialTeam::ClientModelInitS2C>& message);
    void OnJoined(const Core::Ref<const ApiMsgSocialTeam::TeamJoinedS2C>& message);
    void OnLeft(const Core::Ref<const ApiMsgSocialTeam::TeamLeavedS2C>& message);
    void OnInvited(const Core::Ref<const ApiMsgSocialTeam::TeamInvitedS2C>& message);
    void OnHistoryEntry(const Core::Ref<const ApiMsgSocialTeam::TeamHistoryEntryChangedS2C>& message);
    void OnMemberAdded(const Core::Ref<const ApiMsgSocialTeam::TeamMemberAddedS2C>& message);
    void OnMemberRemoved(const Core::Ref<const ApiMsgSocialTeam::TeamMemberRemovedS2C>& message);
    // The message is taken and dropped, so Members keeps the order of arrival that TeamData gives
    // it.
    void OnIndexMap(const Core::Ref<const ApiMsgSocialTeam::TeamIndexMapChangedS2C>&) {} // the order stays
    void OnLeader(const Core::Ref<const ApiMsgSocialTeam::TeamLeaderChangedS2C>& message);
    void OnGameMode(const Core::Ref<const ApiMsgSocialTeam::TeamGameModeChangedS2C>& message);
    void OnConfig(const Core::Ref<const ApiMsgSocialTeam::TeamConfigChangedS2C>& message);
    void OnMemberStatus(const Core::Ref<const ApiMsgSocialTeam::TeamMemberStatusChangedS2C>& message);
    void OnMemberInfo(const Core::Ref<const ApiMsgSocialTeam::TeamMemberInfoChangedS2C>& message);
    // Only the arrival counts here; nothing is read from the message, hence the unnamed parameter.
    void OnBattleStarting(const Core::Ref<const ApiMsgSocialTeam::TeamBattleStartingS2C>&) {
        SetIsMatchStarting(true);
    }

    using Code = SocialTeamServiceErrorCode;
    /// NoError says nothing.
    void Tell(Code code);
    Core::Rx::Observable<bool> Join(ApiMsgSocialTeam::JoinTeamC2S request);
    /// For requests that end with nothing but a status.
    template <class TRequest> void Request(TRequest request, Code ok, Code refused, Code failed);
    Core::Ref<HistoryTeamData> FindHistoryTeam(int64_t teamId) const;
    // A coroutine keeps its by-value parameters in its own frame, so the team reference stays
    // usable after a suspension, even if CurrentTeam has changed by then. A parameter taken by
    // reference could dangle.
    Core::Coroutines::Coroutine ForgetInvitation(Core::Ref<TeamData> team, int64_t userId);

    Core::Ptr<Rooms::IRoomController> _roomController = Core::Service; // whose room holds this
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<SocialClientState> _clientState = Core::Service;
    Core::Dep<Core::Coroutines::ICoroutineManager> _coroutineManager = Core::Service;
    // Must stay below _coroutineManager: members are initialized in the order of declaration, and
    // this one is built from it. Destruction runs backwards, so the owner goes before the manager
    // reference does.
    Core::Coroutines::CoroutineOwner _coroutines{_coroutineManager};
    // Holds several invitations, whereas TeamInvite has room for one; a deque can give up its
    // front entry without moving the others.
    std::deque<SocialTeamInvite> _invites;
};

} // namespace Game::Client::Social
