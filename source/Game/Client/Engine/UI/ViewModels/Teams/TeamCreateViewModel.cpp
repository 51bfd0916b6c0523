/*
 * Carries out the clicks of the team creation window. Creating a team, joining by code and joining
 * at random all ask TellIfInTeam first and stop there if the player has a team already. Creating
 * and random joining then report their placement and call the team service, while joining by code
 * only opens the code window, which makes its own report.
 */
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamCreateViewModel.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Share/ShareViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamInvitationViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Teams {

MEMBERS(TeamInviteViewModel);
MEMBERS(TeamCreateViewModel);

void TeamInviteViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void TeamCreateViewModel::OnVisibilityChanged(bool isShown) {
    if (isShown) Publish<Analytics::GameViewEventSocialTeamViewEnabled>();
}

bool TeamCreateViewModel::IsGroupInputValid() const {
    // Counts characters and not bytes: in UTF-8 the continuation bytes have 10 as their top bits
    // and are passed over. "Йод" is six bytes but three letters, so it is just long enough; both
    // bounds are included.
    const auto letters =
        std::ranges::count_if(GroupNameInput(), [](char byte) { return (byte & 0xC0) != 0x80; });
    return letters >= 3 && letters <= 8;
}

void TeamCreateViewModel::AllButtonClickHandler() {
    // The full window opens on the page that matches the side list shown here.
    const auto tab = AreFriendsShown() ? TeamAndFriendGroupTab::Friends : TeamAndFriendGroupTab::Teams;
    if (const auto window = Open<TeamAndFriendViewModel>())
        window->SetCurrentTab(tab, TeamAndFriendOpenPlace::TeamScreen);
}

void TeamCreateViewModel::CreateTeamClickHandler() {
    if (TellIfInTeam(*_services->Resolve<IUIManager>(), *Model->TeamService)) return;
    TellOfJoining(SocialTeamJoinPlacement::CreateTeam);
    Model->TeamService->CreateTeam();
    // Closes the window straight after the request, without waiting for an answer.
    Model->SafeDispose();
}

void TeamCreateViewModel::JoinByCodeClickHandler() {
    if (!TellIfInTeam(*_services->Resolve<IUIManager>(), *Model->TeamService))
        Open<TeamCreateEnterCodeViewModel>();
}

void TeamCreateViewModel::JoinRandomButtonClickHandler() {
    constexpr int64_t AnyTeam = 0;
    const auto ui = _services->Resolve<IUIManager>();
    if (TellIfInTeam(*ui, *Model->TeamService)) return;
    TellOfJoining(SocialTeamJoinPlacement::AutoJoinToPublicTeam);
    // The subscription belongs to the model, so closing the window first drops the answer. The
    // callback holds only the UI manager and needs nothing of this object. If joining fails, the
    // window stays open for another try.
    Model->TeamService->JoinTeam(AnyTeam)
        .Subscribe([ui](bool isJoined) {
            if (isJoined) ui->ToMainView();
        })
        .AddTo(Model->CompositeDisposable());
}

void TeamCreateViewModel::SendInviteButtonClickHandler() {
    Share::ShareInvite(*_services->Resolve<IUIManager>(), Share::SharePlacement::FriendCode,
                       Model->Service->MyUserCode());
}

} // namespace Game::Client::Engine::UI::ViewModels::Teams
