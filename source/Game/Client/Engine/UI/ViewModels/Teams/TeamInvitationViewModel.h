#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/App/INativeButtonsHandler.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Teams/TeamInvitationModel.h"
#include "Kit/Base/Vector2.h"

/// Small windows that do one thing for the player's team or friends.
namespace Game::Client::Engine::UI::ViewModels::Teams {

using namespace Client::UI::Models::Teams;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

class TeamInvitationViewModel : public ViewModelBase<TeamInvitationModel> {
    CLASS(TeamInvitationViewModel, ViewModelBase<TeamInvitationModel>,
          Screen<"prefabs_screens_teaminvitationscreen">)
    COMPUTED(Player, Core::Ref<Client::Social::ShortUserInfoRx>) { return Model->Sender(); }
    METHOD(JoinToTeam);
    METHOD(GoToTeamHistory);
    METHOD(CloseButtonClickHandler) { Model->SafeDispose(); }

protected:
    void OnVisibilityChanged(bool isShown) override;
};

/// The player types the code of a team.
class TeamCreateEnterCodeViewModel : public ViewModelBase<TeamCreateEnterCodeModel> {
    CLASS(TeamCreateEnterCodeViewModel, ViewModelBase<TeamCreateEnterCodeModel>,
          Screen<"prefabs_screens_teamcreateentercodescreen">)
    PROPERTY(CodeInput, std::string);
    COMPUTED(IsCodeInputNotEmpty, bool) { return !CodeInput().empty(); }
    PROPERTY(IsInputBlocked, bool) = false;
    PROPERTY(IsKeyboardVisible, bool) = true;
    /// The lower half of the screen belongs to the keyboard.
    COMPUTED(VisibleAreaAnchor, Kit::Vector2) { return {0, IsKeyboardVisible() ? 0.5f : 0}; }
    METHOD(JoinClickHandler);
    METHOD(ClearCodeInputClickHandler) { SetCodeInput(""); }
    METHOD(CloseClickHandler) {
        if (!IsInputBlocked()) Model->SafeDispose();
    }

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused) _topControls->SetState(Client::UI::TopControlsState::None);
    }

private:
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

/// The player types the code of somebody who shall be his friend.
class TeamAndFriendAddFriendByIdViewModel : public ViewModelBase<TeamAndFriendAddFriendByIdModel> {
    CLASS(TeamAndFriendAddFriendByIdViewModel, ViewModelBase<TeamAndFriendAddFriendByIdModel>,
          Screen<"prefabs_screens_teamandfriendaddfriendbyidscreen">)
    COMPUTED(CodeInput, std::string) { return Model->UserCode(); }
    COMPUTED(IsCodeInputNotEmpty, bool) { return !CodeInput().empty(); }
    PROPERTY(IsInputBlocked, bool) = false;
    PROPERTY(IsKeyboardVisible, bool) = true;
    COMPUTED(VisibleAreaAnchor, Kit::Vector2) { return {0, IsKeyboardVisible() ? 0.5f : 0}; }
    METHOD(AddButtonClickHandler);
    METHOD(ClearCodeInputClickHandler) { SetCodeInput(""); }
    METHOD(CloseClickHandler) {
        if (!IsInputBlocked()) Model->SafeDispose();
    }

public:
    void SetCodeInput(std::string code) { Model->SetUserCode(std::move(code)); }

protected:
    void OnInitialize() override;
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused) _topControls->SetState(Client::UI::TopControlsState::None);
    }

private:
    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

class TeamChangeTypeViewModel : public ViewModelBase<TeamChangeTypeModel> {
    CLASS(TeamChangeTypeViewModel, ViewModelBase<TeamChangeTypeModel>,
          Screen<"prefabs_screens_teamchangetypescreen">)
    COMPUTED(IsTeamPublic, bool) { return Model->IsPublicTeam(); }
    COMPUTED(InfoFromStates, std::string) { return IsTeamPublic() ? "Public-State" : "Private-State"; }
    COMPUTED(InfoToStates, std::string) { return IsTeamPublic() ? "Private-State" : "Public-State"; }
    METHOD(ChangeTeamTypeButtonClickHandler) { Model->TeamConfigSetFlags(); }
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;

private:
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Teams
