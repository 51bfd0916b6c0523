#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Game/Client/UserProfile/UserProfileController.h"

/// The player's team, as it stands in the hub.
namespace Game::Client::UI::Models::Teams {

using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;
using Social::ISocialTeamService;
using Social::SocialTeamInvite;
using Social::TeamData;
using Social::TeamMemberData;
using Social::TeamMemberStatus;

/// A place in the team; nobody may stand there.
class TeamMemberModel : public ModelBase {
    CLASS(TeamMemberModel, ModelBase)
    PROPERTY(Source, Core::Ref<TeamMemberData>);
    PROPERTY(IsMenuActivated, bool) = false;
    COMPUTED(IsPlaceholder, bool) { return !Source(); }
    COMPUTED(CurrentMemberIsLeader, bool) {
        return _teams->CurrentTeam() && _teams->CurrentTeam()->CurrentMemberIsLeader();
    }

public:
    std::function<void()> HideMenus; // of the whole team

    void SetLeader() {
        if (Source()) _teams->SetMemberAsLeader(Source()->Id());
    }
    /// Whoever has gone in the meantime is left alone; nobody goes in his place.
    void DeleteMemberFromTeam(int64_t id) {
        if (_teams->CurrentTeam() && _teams->CurrentTeam()->Find(id)) _teams->DeleteMemberFromTeam(id);
    }

private:
    Core::Dep<ISocialTeamService> _teams = Core::Service;
};

class TeamModel : public ModelBase {
    CLASS(TeamModel, ModelBase)
    COMPUTED(CurrentTeam, Core::Ref<TeamData>) { return Service->CurrentTeam(); }
    COMPUTED(IsPublicTeam, bool) {
        return CurrentTeam() && CurrentTeam()->Flags() == Social::TeamConfigFlag::PresetOpen;
    }
    COMPUTED(IsMatchStarting, bool) { return Service->IsMatchStarting(); }
    /// None before the feature is open.
    COMPUTED(TeamInvite, std::optional<SocialTeamInvite>) {
        const bool isOpen = _profile->HasFeatures(Common::Definitions::Enums::FeatureCodes::Squads);
        return isOpen ? Service->TeamInvite() : std::nullopt;
    }

public:
    const Core::Dep<ISocialTeamService> Service = Core::Service;
    ModelCollection<TeamMemberModel> Members{*this}; // the player himself, the others, and free places

    void GoToBattleToggle();
    void SetStatusOffTeamScreen();
    void LeaveGroup() { Service->LeaveTeam(); }

protected:
    void OnInitialize() override;
    void OnDispose() override { Members.Clear(); }

private:
    /// Who stays keeps his place; who comes takes the last free one.
    void Place(const Social::TeamMembers& members, int slotCount);

    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Social::TeamMembers _places; // empty where nobody stands
};

} // namespace Game::Client::UI::Models::Teams
