/*
 * Drives the window for friends, friend requests and teams: its labels, its button states and what
 * the clicks do. The view models read their state from the models and the social services behind
 * them, and pass actions such as gifts, invitations and joining back to these. What can't be done
 * is mostly answered with an info message. Both ways of joining a team go through TellIfInTeam
 * first and return to the main view only after a successful answer. Profiles and rewards open as
 * windows of their own, which are given their content after opening.
 */
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamAndFriendViewModel.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Share/ShareViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Teams/TeamInvitationViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Teams {

MEMBERS(TeamFriendsItemViewModel);
MEMBERS(TeamAndFriendFriendsGroupViewModel);
MEMBERS(TeamAndFriendRequestsItemViewModel);
MEMBERS(TeamAndFriendRequestsGroupViewModel);
MEMBERS(HistoryTeamViewModel);
MEMBERS(TeamAndFriendTeamSlotViewModel);
MEMBERS(TeamAndFriendTeamsGroupViewModel);
MEMBERS(TeamAndFriendViewModel);

using Client::Social::FriendGiftStatus;
using Client::Social::UserRuntimeStatus;
using Core::Client::Engine::UI::Extensions::InfoMessage;
using Rewards::RewardSeriesViewModel;
using Share::ShareInvite, Share::SharePlacement;

// There is a code to share only while the player is in a team, so without one he is told that
// instead.
void ShareTeam(IUIManager& manager, const ISocialTeamService& teams) {
    if (const auto& team = teams.CurrentTeam())
        ShareInvite(manager, SharePlacement::TeamCode, team->TeamCode());
    else
        InfoMessage(manager, "TEAM_INVITE_NO_CREATED_TEAMS_MESSAGE");
}

// Returns true when the player has been told, and the caller must then stop. Both join handlers
// use it as their guard.
bool TellIfInTeam(IUIManager& manager, const ISocialTeamService& teams) {
    using namespace Client::Social;
    if (!teams.CurrentTeam()) return false;
    // Uses the same text that the service has for MemberAlreadyJoined, though no request was made.
    InfoMessage(manager,
                SocialTeamServiceInfoMessage(SocialTeamServiceErrorCode::MemberAlreadyJoined).ToString());
    return true;
}

// ---- Friends

std::string TeamFriendsItemViewModel::FriendOnlineState() const {
    // Being alone or in a team makes no difference here. A status not listed counts as offline.
    switch (Model->Source()->Status()) {
    case UserRuntimeStatus::InMeta:
    case UserRuntimeStatus::InTeamMeta: return "InMenu-State";
    case UserRuntimeStatus::InBattle:
    case UserRuntimeStatus::InTeamBattle: return "InGame-State";
    default: return "Offline-State";
    }
}

std::string TeamFriendsItemViewModel::FriendOnlineStateLabel() const {
    // Compares the names that FriendOnlineState returns, so a state renamed there must be renamed
    // here too, or the friend is treated as offline.
    const auto state = FriendOnlineState();
    if (state == "InMenu-State") return Localize("TEAM_INVITE_IN_MENU_LABEL");
    if (state == "InGame-State") return Localize("TEAM_INVITE_IN_GAME_LABEL");
    const auto& last = Model->Source()->LastOnline();
    if (!last) return Localize("TEAM_INVITE_NOT_ACTIVE_LABEL");
    // Begun days count as whole ones: an hour ago gives 1, and 25 hours ago give 2.
    const auto age = static_cast<double>((Core::PreciseDateTime::Now() - *last).Ticks());
    return Core::Format(Localize("TEAM_INVITE_LAST_ACTIVE"),
                        static_cast<int>(std::ceil(age / Core::TimeSpan::TicksPerDay)));
}

Core::List<std::string> TeamFriendsItemViewModel::GiftButtonStates() const {
    Core::List<std::string> states = Core::New;
    // No states at all, not even the back of the button, when there is nothing to exchange with
    // this friend.
    if (Model->FriendGiftUnavailable()) return states;
    states.push_back("Back-Btn");
    // The two states are independent: a gift may still be due to the friend while one from him is
    // waiting, and then both are listed.
    if (Model->Source()->GiftTo() == FriendGiftStatus::NoGift) states.push_back("NotSent-State");
    if (Model->Source()->GiftFrom() == FriendGiftStatus::Sent) states.push_back("NotReceived-State");
    return states;
}

void TeamFriendsItemViewModel::ShowProfileHandler() {
    if (const auto profile = Open<Profile::OtherProfileViewModel>())
        profile->SetUser(Model->Source()->UserId());
}

void TeamFriendsItemViewModel::GiftButtonClickHandler() {
    // The button can be clicked even without a gift to exchange, and then explains why nothing
    // happens.
    if (Model->FriendGiftUnavailable())
        InfoMessage(*_services->Resolve<IUIManager>(),
                    "FRIEND_INVITE_MESSAGE_NO_GIFTS_TO_EXCHANGE_WITH_FRIEND");
    else {
        Publish<GameViewEventFriendGiftSent>();
        Model->ExchangeGifts();
    }
}

void TeamFriendsItemViewModel::DeleteButtonClickHandler() {
    namespace Box = Core::Client::Engine::UI::Extensions;
    auto box = Box::SystemMessage(*_services->Resolve<IUIManager>(), "FRIEND_DELETE_POPUP_HEADER",
                                  "FRIEND_DELETE_POPUP_DESCRIPTION");
    Box::WithButton(box, "CANCEL", nullptr, true);
    Box::WithCloseButton(box, nullptr);
    // Deleting hangs on this button alone, as cancelling and closing carry no action. The box
    // outlives this call, which is why the callback is wrapped in Guard and not passed bare.
    Box::WithButton(box, "BUTTON_OKAY_TEXT", Guard([this] { Model->DeleteFriend(); }));
}

std::string TeamAndFriendFriendsGroupViewModel::ActiveNowLabel() const {
    // An empty group has no counter, so "0/0" is not shown.
    if (IsGroupEmpty()) return "";
    return Core::Format("{0}: <color=white>{1}/{2}", Localize("TEAM_INVITE_ACTIVE_NOW_LABEL"),
                        Model->Service->ActiveFriendsCount(), Model->Service->TotalFriendsCount());
}

std::string TeamAndFriendFriendsGroupViewModel::GiftsProgressBarLabel() const {
    const auto& gifts = *Model->Profile->FriendGifts();
    return fmt::format("{} / {}", gifts.GiftsReceived(), gifts.GiftsForNextPrize());
}

float TeamAndFriendFriendsGroupViewModel::GiftsProgressBarFillAmount() const {
    const auto& gifts = *Model->Profile->FriendGifts();
    // With 3 of 5 gifts the bar is at 0.6. The casts keep the division from being cut to 0, and a
    // goal of 0 gives an empty bar in place of a division by zero.
    return gifts.GiftsForNextPrize() > 0
               ? static_cast<float>(gifts.GiftsReceived()) / static_cast<float>(gifts.GiftsForNextPrize())
               : 0;
}

Core::Ref<Client::Stuff::StuffData> TeamAndFriendFriendsGroupViewModel::PrizeForGift() const {
    const auto& prize = Model->Profile->FriendGifts()->PrizeForGifts();
    // Null when no prize is set.
    return prize ? _stuff->GetPrize(prize.Get()) : nullptr;
}

void TeamAndFriendFriendsGroupViewModel::SendAndReceiveAllGifts() {
    // The event is published only when an exchange really follows, as it is for a single friend.
    if (IsGiftsExchangeButtonActive()) {
        Publish<GameViewEventFriendGiftSent>();
        Model->Service->SendAndReceiveAllGifts();
    } else
        InfoMessage(*_services->Resolve<IUIManager>(), "FRIEND_INVITE_MESSAGE_NO_GIFTS_TO_EXCHANGE");
}

void TeamAndFriendFriendsGroupViewModel::ClaimPrizeButtonClickHandler() {
    // Nothing is asked of the service while the prize is not ready.
    if (!IsPrizeReadyToReceive()) return;
    Model->Service->ClaimPrize()
        .Subscribe([this](const auto& rewards) {
            // An empty answer opens no window. The subscription belongs to this view model, so an
            // answer that comes after its disposal is dropped.
            if (rewards.empty()) return;
            if (const auto shown = Open<RewardSeriesViewModel>()) shown->SetRewards(rewards);
        })
        .AddTo(CompositeDisposable());
}

void TeamAndFriendFriendsGroupViewModel::AddFriendClickHandler() {
    const auto hint = Model->Service->FriendHint();
    // There may be no one to recommend, and then neither an event nor an invitation goes out.
    if (!hint) return;
    Publish(Analytics::GameViewEventSocialFriendSendRequestButtonClick{
        .Placement = Core::NameOf(Analytics::FriendSendRequestPlacement::FriendHint)});
    Model->Service->SendInvite(hint->UserId());
}

void TeamAndFriendFriendsGroupViewModel::NextRecommendationClickHandler() {
    Publish<Analytics::GameViewEventSocialFriendHintUpdateButtonClick>();
    Model->Service->UpdateFriendHint();
}

void TeamAndFriendFriendsGroupViewModel::RecommendationClickHandler() {
    const auto hint = Model->Service->FriendHint();
    // The window is opened only when there is a hint, so no empty profile appears.
    if (const auto profile = hint ? Open<Profile::OtherProfileViewModel>() : nullptr)
        profile->SetUser(hint->UserId());
}

// ---- Requests

std::string TeamAndFriendRequestsGroupViewModel::IncomingTabLabel() const {
    return fmt::format("{} ({})", Localize("TEAM_INVITE_REQUESTS_INCOME"), Model->Service->InvitesInCount());
}

std::string TeamAndFriendRequestsGroupViewModel::SentTabLabel() const {
    return fmt::format("{} ({})", Localize("TEAM_INVITE_REQUESTS_SENT"), Model->Service->InvitesOutCount());
}

void TeamAndFriendRequestsItemViewModel::ShowProfileHandler() {
    if (const auto profile = Open<Profile::OtherProfileViewModel>())
        profile->SetUser(Model->Source()->UserId());
}

// ---- Teams

void HistoryTeamViewModel::SelectClickHandler() {
    // Select is optional: an entry without it ignores the click.
    if (Model->Select) Model->Select();
}

void HistoryTeamViewModel::JoinClickHandler() {
    const auto ui = _services->Resolve<IUIManager>();
    // Stops before the event, so a click that cannot lead to a join is not reported as one.
    if (TellIfInTeam(*ui, *_teams)) return;
    Publish(Analytics::GameViewEventSocialTeamJoinButtonClick{.Placement = Core::NameOf(Model->Placement)});
    // The callback holds the UI manager by value and needs nothing of this view model. The
    // subscription lives as long as the model, and a refused join leaves the player where he is.
    Model->JoinTeam()
        .Subscribe([ui](bool isJoined) {
            if (isJoined) ui->ToMainView();
        })
        .AddTo(Model->CompositeDisposable());
}

void TeamAndFriendTeamSlotViewModel::ClickHandler() {
    // A free slot has no player whose profile could be shown.
    if (IsFree()) return;
    // The player's own slot leads to his own profile screen, which needs no user id, while the
    // others are given one.
    if (IsCurrent())
        Open<Profile::ProfileViewModel>();
    else if (const auto profile = Open<Profile::OtherProfileViewModel>())
        profile->SetUser(Model->Source()->Id());
}

std::string TeamAndFriendTeamsGroupViewModel::ActiveNowLabel() const {
    if (IsGroupEmpty()) return "";
    return Core::Format("{0}: <color=white>{1}/{2}", Localize("TEAM_INVITE_ACTIVE_NOW_LABEL"),
                        Model->TeamActiveCount(), Model->Service->TotalHistoryTeamsCount());
}

std::string TeamAndFriendTeamsGroupViewModel::PlayersCountInTeamLabel() const {
    const auto& team = Model->CurrentHistoryTeam();
    // Without a selected team there is nothing to count.
    if (!team) return "";
    return Core::Format("{0} <color=yellow>{1}/{2}", Localize("TEAM_INVITE_PLAYERS_AMOUNT"),
                        team->MembersCount(), team->Size());
}

/// Without a team of his own the player may always try: the server decides.
bool TeamAndFriendTeamsGroupViewModel::IsJoinButtonActive() const {
    const auto& team = Model->CurrentHistoryTeam();
    const auto& own = Model->Service->CurrentTeam();
    // Covers two cases at once: without a selected team the answer is false, and with one but no
    // team of his own it is true, even if the selected team is full.
    if (!team || !own) return static_cast<bool>(team);
    // With a team of his own, the other one must be a different team with room left: 2 of 3
    // members will do, 3 of 3 will not.
    return own->TeamId() != team->TeamId() && team->MembersCount() < team->Size();
}

void TeamAndFriendTeamsGroupViewModel::JoinSelectedTeamButtonClickHandler() {
    const auto ui = _services->Resolve<IUIManager>();
    // TellIfInTeam comes first, so a player in a team gets the message even when no team is
    // selected. Without a selection alone, the click passes silently.
    if (TellIfInTeam(*ui, *Model->Service) || !Model->CurrentHistoryTeam()) return;
    Model->JoinCurrentHistoryTeam()
        .Subscribe([ui](bool isJoined) {
            if (isJoined) ui->ToMainView();
        })
        .AddTo(Model->CompositeDisposable());
}

// ---- The window

/// Whoever opens it names the place right after that.
Core::Coroutines::Coroutine TeamAndFriendViewModel::TellPlace() {
    // Gives the opener time to set the place. Without this pause the event would carry the value
    // from before.
    co_yield 0;
    Publish(Analytics::GameViewEventSocialFriendViewEnabled{.Placement = Core::NameOf(Model->Place())});
}

void TeamAndFriendViewModel::SendInviteButtonClickHandler() {
    // The code shared here is the same user id text that the copy button puts on the clipboard.
    ShareInvite(*_services->Resolve<IUIManager>(), SharePlacement::FriendCode, UserIdLabel());
}

void TeamAndFriendViewModel::CopyPlayerIdButtonClickHandler() {
    _device->SetSystemCopyBuffer(UserIdLabel());
    // Copying changes nothing on the screen, so a message confirms it.
    InfoMessage(*_services->Resolve<IUIManager>(), "TEAM_INVITE_COPIED_MESSAGE");
}

void TeamAndFriendViewModel::OpenIdInputScreenButtonClickHandler() {
    Open<TeamAndFriendAddFriendByIdViewModel>();
}

} // namespace Game::Client::Engine::UI::ViewModels::Teams
