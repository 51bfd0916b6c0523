/*
 * Handles the small team windows: answering an invitation, typing a team's or a friend's code, and
 * changing the team's type. Joins are reported through TellOfJoining before the model is asked to
 * act, so attempts that fail are reported too.
 */
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamInvitationViewModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamAndFriendViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Teams {

MEMBERS(TeamInvitationViewModel);
MEMBERS(TeamCreateEnterCodeViewModel);
MEMBERS(TeamAndFriendAddFriendByIdViewModel);
MEMBERS(TeamChangeTypeViewModel);

using Core::Client::UI::IUIManager;

// The placement goes out as the enum's name, so renaming a value changes what analytics receives.
void TellOfJoining(SocialTeamJoinPlacement placement) {
    Publish(Analytics::GameViewEventSocialTeamJoinButtonClick{.Placement = Core::NameOf(placement)});
}

// ---- An invitation

void TeamInvitationViewModel::OnVisibilityChanged(bool isShown) {
    if (isShown) Publish<Analytics::GameViewEventSocialTeamInvitationViewEnabled>();
}

// Goes to the main view at once, without waiting to learn whether the joining worked.
void TeamInvitationViewModel::JoinToTeam() {
    TellOfJoining(SocialTeamJoinPlacement::InvitationScreen);
    Model->JoinToTeam();
    _services->Resolve<IUIManager>()->ToMainView();
}

void TeamInvitationViewModel::GoToTeamHistory() {
    // Held in a local because the way to the main view may close this window: after ToMainView()
    // only this pointer and the newly shown window are used.
    const auto ui = _services->Resolve<IUIManager>();
    ui->ToMainView();
    if (const auto window = ui->ShowView<TeamAndFriendViewModel>())
        window->SetCurrentTab(TeamAndFriendGroupTab::Teams, TeamAndFriendOpenPlace::TeamInvitationScreen);
}

// ---- Codes

void TeamCreateEnterCodeViewModel::JoinClickHandler() {
    TellOfJoining(SocialTeamJoinPlacement::JoinTeamByCode);
    Model->JoinTeam(CodeInput())
        .Subscribe([this, ui = _services->Resolve<IUIManager>()](bool isJoined) {
            // Either answer ends the typing: success leads to the main view, failure closes just
            // this window. Tying the subscription to the model's disposables keeps the callback
            // from running on a closed window.
            if (isJoined)
                ui->ToMainView();
            else
                Model->SafeDispose();
        })
        .AddTo(Model->CompositeDisposable());
}

void TeamAndFriendAddFriendByIdViewModel::AddButtonClickHandler() {
    Publish(Analytics::GameViewEventSocialFriendSendRequestButtonClick{
        .Placement = Core::NameOf(Analytics::FriendSendRequestPlacement::FriendCode)});
    SetIsKeyboardVisible(false);
    // SendInvite() takes no argument, so the code has to be in the model before it is called.
    Model->SetUserCode(CodeInput());
    Model->SendInvite();
}

// ---- Public or closed

void TeamChangeTypeViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

} // namespace Game::Client::Engine::UI::ViewModels::Teams
