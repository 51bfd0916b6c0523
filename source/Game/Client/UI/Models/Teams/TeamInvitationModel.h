#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/Social/ISocialTeamService.h"

/// Small windows that do one thing for the player's team or friends.
namespace Game::Client::UI::Models::Teams {

using Core::Client::UI::ModelBase;
using Social::ISocialServiceFriends;
using Social::ISocialTeamService;
using Social::SocialTeamInvite;

/// Somebody invites the player to his team.
class TeamInvitationModel : public ModelBase {
    CLASS(TeamInvitationModel, ModelBase)
    PROPERTY(TeamId, int64_t) = 0;
    PROPERTY(Sender, Core::Ref<Social::ShortUserInfoRx>);

public:
    void SetInvite(const SocialTeamInvite& invite) {
        SetTeamId(invite.TeamInfo->TeamId);
        SetSender(Core::Make<Social::ShortUserInfoRx>(*invite.UserInfo));
    }
    void JoinToTeam() { _teams->JoinTeam(TeamId()); }

private:
    Core::Dep<ISocialTeamService> _teams = Core::Service;
};

class TeamCreateEnterCodeModel : public ModelBase {
    CLASS(TeamCreateEnterCodeModel, ModelBase)
public:
    /// One item: whether it worked.
    Core::Rx::Observable<bool> JoinTeam(const std::string& code) { return _teams->JoinTeam(code); }

private:
    Core::Dep<ISocialTeamService> _teams = Core::Service;
};

/// Opens the team to everybody, or closes it.
class TeamChangeTypeModel : public ModelBase {
    CLASS(TeamChangeTypeModel, ModelBase)
    PROPERTY(IsPublicTeam, bool) = false; // as it was when the window opened

public:
    void TeamConfigSetFlags();

protected:
    void OnInitialize() override { SetIsPublicTeam(Flags() == Social::TeamConfigFlag::PresetOpen); }

private:
    Social::TeamConfigFlag Flags() const {
        return _teams->CurrentTeam() ? _teams->CurrentTeam()->Flags() : Social::TeamConfigFlag::None;
    }

    Core::Dep<ISocialTeamService> _teams = Core::Service;
};

/// Ends once the request is on its way.
class TeamAndFriendAddFriendByIdModel : public ModelBase {
    CLASS(TeamAndFriendAddFriendByIdModel, ModelBase)
    PROPERTY(UserCode, std::string);

public:
    void SendInvite();

private:
    Core::Dep<ISocialServiceFriends> _friends = Core::Service;
};

} // namespace Game::Client::UI::Models::Teams
