/*
 * Runs the places of the player's team and the team panel on the hub. Each place follows its
 * member to draw the figure and offers a menu that hides itself after a while. The panel follows
 * the model's invitation, and a coroutine waits for a quiet moment, shows it, and then asks the
 * service for the next. It also shows the service's messages and passes the ready button on to the
 * model.
 */
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Core/Ioc/Container.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamCreateViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamInvitationViewModel.h"
#include "Game/Client/UI/IGamePreloader.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::UI::ViewModels::Teams {

MEMBERS(TeamMemberViewModel);
MEMBERS(TeamViewModel);

using Core::Rx::Follow;
namespace Box = Core::Client::Engine::UI::Extensions;

// ---- A place

void TeamMemberViewModel::OnInitialize() {
    // Has to come before the Follow below, whose callback draws on Figure().
    SetFigure(_services->Create<PlayerFigure>());
    // A place without a member yields a default descriptor, so the figure is updated when somebody
    // leaves as well as when somebody comes.
    Follow([this] { return Model->Source() ? Model->Source()->Descriptor() : PlayerDescriptor(); },
           [this](const PlayerDescriptor& look) { Figure()->Show(look, 0, "start_menu_look"); })
        .AddTo(CompositeDisposable());
}

// The profile is the player's own, so only his place gets real values and the others get a default
// one.
Common::Helpers::CharacterTirednessData TeamMemberViewModel::Tiredness() const {
    return IsCurrent() ? _profile->GetCharacterTiredness(Model->Source()->CharacterId())
                       : Common::Helpers::CharacterTirednessData();
}

// Made from the enum's name, so Ready gives "Ready-State"; a free place gives an empty string.
std::string TeamMemberViewModel::TeamMemberStatusStates() const {
    return Model->Source() ? Core::NameOf(Model->Source()->MemberStatus()) + "-State" : "";
}

std::string TeamMemberViewModel::ReadyToBattleStateLabel() const {
    if (!Model->Source()) return "";
    switch (Model->Source()->MemberStatus()) {
    case TeamMemberStatus::NotReady: return Localize("TEAM_INVITE_UNREADY_LABEL");
    case TeamMemberStatus::Ready: return Localize("TEAM_INVITE_READY_LABEL");
    case TeamMemberStatus::InBattle: return Localize("TEAM_INVITE_IN_GAME_LABEL");
    }
    // Reached by a member whose status has no case above, so a newly added status reads as not
    // active until it gets its own label.
    return Localize("TEAM_INVITE_NOT_ACTIVE_LABEL");
}

Core::List<std::string> TeamMemberViewModel::MenuButtonsStates() const {
    if (!Model->CurrentMemberIsLeader()) return {"ProfileButton-State"};
    return {"ProfileButton-State", "CaptainButton-State", "DeleteButton-State"};
}

void TeamMemberViewModel::ActivateMenuClickHandler() {
    if (IsCurrent()) {
        Open<Arsenal::ArsenalViewModel>();
        return;
    }
    // Comes before this place's own menu is switched on: the other way round, it could hide the
    // menu that was just opened. The callback may be unset, hence the check.
    if (Model->HideMenus) Model->HideMenus();
    Model->SetIsMenuActivated(true);
    // Stops the earlier wait, so that each tap gives the menu its full time. With a wait of 5,
    // taps at 0 and 3 hide it at 8; without this, the first wait would hide it at 5.
    if (_hiding) _hiding->Kill();
    _hiding = Run(HideMenu());
}

Core::Coroutines::Coroutine TeamMemberViewModel::HideMenu() {
    co_yield 5.0f;
    Model->SetIsMenuActivated(false);
}

void TeamMemberViewModel::MenuShowProfileClickHandler() {
    if (!Model->Source()) return;
    if (const auto profile = Open<Profile::OtherProfileViewModel>()) profile->SetUser(Model->Source()->Id());
    Model->SetIsMenuActivated(false);
}

void TeamMemberViewModel::MenuSetLeaderClickHandler() {
    Model->SetLeader();
    Model->SetIsMenuActivated(false);
}

void TeamMemberViewModel::MenuDeleteMemberFromTeamClickHandler() {
    auto box = Box::SystemMessage(*_services->Resolve<IUIManager>(), "TEAM_INVITE_EXPEL_POPUP_HEADER",
                                  "TEAM_INVITE_EXPEL_POPUP_DESCRIPTION");
    // Cancel and the close button have no action of their own; only the OK button removes anybody.
    Box::WithButton(box, "CANCEL", nullptr, true);
    Box::WithCloseButton(box, nullptr);
    // The id is taken when the box opens, so the player confirms the member he picked, even if the
    // place has changed hands by then.
    Box::WithButton(box, "BUTTON_OKAY_TEXT",
                    Guard([this, id = Model->Source()->Id()] { Model->DeleteMemberFromTeam(id); }));
    Model->SetIsMenuActivated(false);
}

void TeamMemberViewModel::InviteFriendClickHandler() {
    Open<TeamInviteViewModel>();
}

// ---- The team

void TeamViewModel::OnInitialize() {
    Follow([this] { return Model->TeamInvite(); },
           [this, shown = std::optional<SocialTeamInvite>()](const auto& invite) mutable {
               // The exchange stores the new value and compares the old one with it. Going from
               // none to A shows A, and A again does nothing. Going back to none shows nothing but
               // clears the memory, so a later A is shown again.
               const bool isNew = std::exchange(shown, invite) != invite; // or the player has a new feature
               if (invite && isNew) Run(ShowInvitation(*invite));
           })
        .AddTo(CompositeDisposable());
    CompositeDisposable()->Add(Model->Service->Info().Subscribe([this](const auto& message) {
        // Other kinds of message give null in the cast and are passed over.
        if (const auto* info =
                dynamic_cast<const Client::Social::SocialTeamServiceInfoMessage*>(message.Get()))
            Box::InfoMessage(*_services->Resolve<IUIManager>(), info->ToString());
    }));
}

/// However it is closed, the next one may come; but not when the hub goes with it.
Core::Coroutines::Coroutine TeamViewModel::ShowInvitation(SocialTeamInvite invite) {
    const auto preloader = _services->Resolve<Client::UI::IGamePreloader>();
    const auto ui = _services->Resolve<IUIManager>();
    const auto isHeldUp = [&] { return preloader->IsVisible() || _lessons->IsVisualStepActive(); };
    const bool isArriving = isHeldUp(); // then it doesn't surprise him on the page that he opens next
    while (isHeldUp() || IsAwaitingMatch() || ui->ShowsWindow() || (isArriving && !IsFocused())) co_yield 0;
    // Read after the wait, because the player may have joined this very team in the meantime. No
    // window is opened then.
    const auto team = Model->CurrentTeam();
    const bool hasCome = team && team->TeamId() == invite.TeamInfo->TeamId; // by its code
    if (const auto window = hasCome ? nullptr : Open<TeamInvitationViewModel>()) {
        window->SetInvite(invite);
        while (window->IsInitialized()) co_yield 0;
    }
    co_yield 0;
    // Reached as well when the window was skipped or could not be opened, so such an invitation
    // doesn't block those behind it.
    Model->Service->NextInvite();
}

/// Who taps twice means it once.
void TeamViewModel::GoToBattleClickHandler() {
    // Unscaled time, so slowing or pausing the game doesn't stretch the gap between taps.
    const double now = Kit::Time::Unscaled();
    // Each tap is remembered, even an ignored one, and starts the gap afresh. If DoubleTapTime
    // were 0.3, taps at 0.0, 0.2 and 0.4 after a long rest would toggle once, on the first.
    if (now - std::exchange(_lastReadyTap, now) >= DoubleTapTime) Model->GoToBattleToggle();
}

// Ready members out of those present, not out of the team's size: "1/2" when one of two is ready.
// Empty without a team.
std::string TeamViewModel::ReadyLabel() const {
    const auto team = Model->CurrentTeam();
    return team ? fmt::format("{}/{}", team->MembersReady(), team->MembersCount()) : "";
}

void TeamViewModel::ShareClickHandler() {
    ShareTeam(*_services->Resolve<IUIManager>(), *Model->Service);
}

void TeamViewModel::ChangeTypeClickHandler() {
    Open<TeamChangeTypeViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::Teams
