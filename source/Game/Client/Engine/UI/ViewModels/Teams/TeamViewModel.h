#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/UI/ViewModels/PlayerFigure.h"
#include "Game/Client/UI/Models/Teams/TeamModel.h"

/// The player's team, as it stands in the hub.
namespace Game::Client::Engine::UI::ViewModels::Teams {

using namespace Client::UI::Models::Teams;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

class TeamMemberViewModel : public ViewModelBase<TeamMemberModel> {
    CLASS(TeamMemberViewModel, ViewModelBase<TeamMemberModel>)
    COMPUTED(MemberSlotStates, std::string) {
        return Model->IsPlaceholder() ? "Empty-State" : "Member-State";
    }
    COMPUTED(MemberName, std::string) { return Model->Source() ? Model->Source()->Name() : ""; }
    COMPUTED(LevelValue, std::string) {
        return Model->Source() ? std::to_string(Model->Source()->Level()) : "";
    }
    COMPUTED(IsLeader, bool) { return Model->Source() && Model->Source()->IsLeader(); }
    COMPUTED(IsCurrent, bool) { return Model->Source() && Model->Source()->IsCurrent(); }
    COMPUTED(TeamMemberStatusStates, std::string);
    COMPUTED(ReadyToBattleStateLabel, std::string);
    COMPUTED(IsMenuActivated, bool) { return Model->IsMenuActivated(); }
    COMPUTED(MenuButtonsStates, Core::List<std::string>);
    PROPERTY(Figure, Core::Ref<PlayerFigure>);
    METHOD(ActivateMenuClickHandler);
    METHOD(MenuSetLeaderClickHandler);
    METHOD(MenuDeleteMemberFromTeamClickHandler);
    METHOD(InviteFriendClickHandler);

protected:
    void OnInitialize() override;
    void OnDispose() override { SetFigure(nullptr); }

private:
    Core::Coroutines::Coroutine HideMenu();

    Core::Ref<Core::Coroutines::CoroutineProcess> _hiding;
};

class TeamViewModel : public ViewModelBase<TeamModel> {
    CLASS(TeamViewModel, ViewModelBase<TeamModel>)
    PROPERTY(Members, ViewModelCollection<TeamMemberViewModel, &TeamModel::Members>);
    COMPUTED(TeamCodeLabel, std::string) {
        return Model->CurrentTeam() ? Model->CurrentTeam()->TeamCode() : "";
    }
    COMPUTED(IsPublicTeam, bool) { return Model->IsPublicTeam(); }
    COMPUTED(IsReady, bool) {
        return Model->CurrentTeam() && Model->CurrentTeam()->CurrentMemberStatus() == TeamMemberStatus::Ready;
    }
    COMPUTED(ReadyLabel, std::string);
    METHOD(GoToBattleClickHandler) { Model->GoToBattleToggle(); }
    METHOD(LeaveClickHandler) { Model->LeaveGroup(); }

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override {
        if (!isFocused) Model->SetStatusOffTeamScreen();
    }

private:
    Core::Coroutines::Coroutine ShowInvitation(SocialTeamInvite invite);
};

class TeamInvitationViewModel : public ViewModelBase<TeamInvitationModel> {
    CLASS(TeamInvitationViewModel, ViewModelBase<TeamInvitationModel>,
          Screen<"prefabs_screens_teaminvitationscreen">)
    COMPUTED(Player, Core::Ref<Client::Social::ShortUserInfoRx>) { return Model->Sender(); }
    METHOD(JoinToTeam);
    METHOD(CloseButtonClickHandler) { Model->SafeDispose(); }
};

} // namespace Game::Client::Engine::UI::ViewModels::Teams
