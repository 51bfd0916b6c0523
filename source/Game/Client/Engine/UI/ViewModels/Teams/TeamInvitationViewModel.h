/*
 * Declares the windows for invitations, codes and the team's type. The two code windows share a
 * template that keeps the typed text, the keyboard's state and the rule for closing, and each adds
 * only the handler that uses the code. The other windows stand on their own and close by disposing
 * of their model.
 */
#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Teams/TeamAndFriendModel.h"
#include "Game/Client/UI/Models/Teams/TeamInvitationModel.h"
#include "Kit/Base/Vector2.h"

/// Small windows that do one thing for the player's team or friends.
namespace Game::Client::Engine::UI::ViewModels::Teams {

using namespace Client::UI::Models::Teams;
using Core::Client::UI::Screen;
using Core::Client::UI::ViewModelBase;

// Shared with the team creation window. Call it before the join itself, so that the attempt is
// reported however it ends.
void TellOfJoining(SocialTeamJoinPlacement placement);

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

/// The player types a code. The lower half of the screen belongs to the keyboard.
template <class TModel> class CodeInputViewModel : public ViewModelBase<TModel> {
    CLASS(CodeInputViewModel, ViewModelBase<TModel>)
    PROPERTY(CodeInput, std::string);
    // Tests only that something was typed; whether the code is a real one is not checked here.
    COMPUTED(IsCodeInputNotEmpty, bool) { return !CodeInput().empty(); }
    PROPERTY(IsInputBlocked, bool) = false; // it can't be closed then
    PROPERTY(IsKeyboardVisible, bool) = true;
    // The anchor's height is 0.5 while the keyboard is up and 0 once it is hidden, so the visible
    // area follows IsKeyboardVisible.
    COMPUTED(VisibleAreaAnchor, Kit::Vector2) { return {0, IsKeyboardVisible() ? 0.5f : 0}; }
    METHOD(ClearCodeInputClickHandler) {
        SetCodeInput("");
        SetIsKeyboardVisible(true); // he goes on typing
    }
    METHOD(CloseClickHandler) {
        // The model is reached through this-> because the base class depends on TModel, and a
        // plain Model would not be looked up there.
        if (!IsInputBlocked()) this->Model->SafeDispose();
    }

protected:
    // A derived window that overrides this must call it as well, or it loses the native back
    // button.
    void OnInitialize() override { App::SubscribeNativeBackButton(*this, *_nativeButtons); }

private:
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::None};
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};
template <class TModel>
TEMPLATE_MEMBERS(CodeInputViewModel<TModel>)

/// Leads into a team.
class TeamCreateEnterCodeViewModel : public CodeInputViewModel<TeamCreateEnterCodeModel> {
    CLASS(TeamCreateEnterCodeViewModel, CodeInputViewModel<TeamCreateEnterCodeModel>,
          Screen<"prefabs_screens_teamcreateentercodescreen">)
    METHOD(JoinClickHandler);
};

/// Asks somebody to be a friend.
class TeamAndFriendAddFriendByIdViewModel : public CodeInputViewModel<TeamAndFriendAddFriendByIdModel> {
    CLASS(TeamAndFriendAddFriendByIdViewModel, CodeInputViewModel<TeamAndFriendAddFriendByIdModel>,
          Screen<"prefabs_screens_teamandfriendaddfriendbyidscreen">)
    METHOD(AddButtonClickHandler);
};

// Shows whether the team is public and lets the player change it.
class TeamChangeTypeViewModel : public ViewModelBase<TeamChangeTypeModel> {
    CLASS(TeamChangeTypeViewModel, ViewModelBase<TeamChangeTypeModel>,
          Screen<"prefabs_screens_teamchangetypescreen">)
    COMPUTED(IsTeamPublic, bool) { return Model->IsPublicTeam(); }
    // Passes no wanted type, as the model works out the flags itself. Nothing in this handler
    // closes the window.
    METHOD(ChangeTeamTypeButtonClickHandler) { Model->TeamConfigSetFlags(); }
    METHOD(CloseClickHandler) { Model->SafeDispose(); }

protected:
    void OnInitialize() override;

private:
    Core::Dep<Client::App::INativeButtonsHandler> _nativeButtons = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Teams
