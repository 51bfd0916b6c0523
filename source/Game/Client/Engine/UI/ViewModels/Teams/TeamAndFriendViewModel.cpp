#include "Game/Client/Engine/UI/ViewModels/Teams/TeamAndFriendViewModel.h"

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Engine/UI/ViewModels/LaterScreens.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Teams {

MEMBERS(TeamFriendsItemViewModel);
MEMBERS(TeamAndFriendFriendsGroupViewModel);
MEMBERS(TeamAndFriendRequestsItemViewModel);
MEMBERS(TeamAndFriendRequestsGroupViewModel);
MEMBERS(HistoryTeamViewModel);
MEMBERS(TeamAndFriendTeamsGroupViewModel);
MEMBERS(TeamAndFriendViewModel);

using Client::Social::FriendGiftStatus;
using Client::Social::UserRuntimeStatus;
using Core::Client::Engine::UI::Extensions::InfoMessage;
using Core::Client::UI::IUIManager;

// ---- Friends

std::string TeamFriendsItemViewModel::FriendOnlineState() const {
    switch (Model->Source()->Status()) {
    case UserRuntimeStatus::InMeta:
    case UserRuntimeStatus::InTeamMeta: return "InMenu-State";
    case UserRuntimeStatus::InBattle:
    case UserRuntimeStatus::InTeamBattle: return "InGame-State";
    default: return "Offline-State";
    }
}

std::string TeamFriendsItemViewModel::FriendOnlineStateLabel() const {
    const auto state = FriendOnlineState();
    if (state == "InMenu-State") return Localize("TEAM_INVITE_IN_MENU_LABEL");
    if (state == "InGame-State") return Localize("TEAM_INVITE_IN_GAME_LABEL");
    const auto& last = Model->Source()->LastOnline();
    if (!last) return Localize("TEAM_INVITE_NOT_ACTIVE_LABEL");
    const auto age = static_cast<double>((Core::PreciseDateTime::Now() - *last).Ticks());
    return Core::Format(Localize("TEAM_INVITE_LAST_ACTIVE"),
                        static_cast<int>(std::ceil(age / Core::TimeSpan::TicksPerDay)));
}

Core::List<std::string> TeamFriendsItemViewModel::GiftButtonStates() const {
    Core::List<std::string> states = Core::New;
    if (Model->FriendGiftUnavailable()) return states;
    states.push_back("Back-Btn");
    if (Model->Source()->GiftTo() == FriendGiftStatus::NoGift) states.push_back("NotSent-State");
    if (Model->Source()->GiftFrom() == FriendGiftStatus::Sent) states.push_back("NotReceived-State");
    return states;
}

void TeamFriendsItemViewModel::ShowProfileHandler() {
    if (const auto profile = Open<Profile::OtherProfileViewModel>())
        profile->SetUser(Model->Source()->UserId());
}

void TeamFriendsItemViewModel::GiftButtonClickHandler() {
    if (Model->FriendGiftUnavailable())
        InfoMessage(*_services->Resolve<IUIManager>(),
                    "FRIEND_INVITE_MESSAGE_NO_GIFTS_TO_EXCHANGE_WITH_FRIEND");
    else
        Model->ExchangeGifts();
}

void TeamFriendsItemViewModel::DeleteButtonClickHandler() {
    namespace Box = Core::Client::Engine::UI::Extensions;
    auto box = Box::SystemMessage(*_services->Resolve<IUIManager>(), "FRIEND_DELETE_POPUP_HEADER",
                                  "FRIEND_DELETE_POPUP_DESCRIPTION");
    Box::WithButton(box, "CANCEL", nullptr, true);
    Box::WithCloseButton(box, nullptr);
    Box::WithButton(box, "BUTTON_OKAY_TEXT", Guard([this] { Model->DeleteFriend(); }));
}

std::string TeamAndFriendFriendsGroupViewModel::ActiveNowLabel() const {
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
    return gifts.GiftsForNextPrize() > 0
               ? static_cast<float>(gifts.GiftsReceived()) / static_cast<float>(gifts.GiftsForNextPrize())
               : 0;
}

Core::Ref<Client::Stuff::StuffData> TeamAndFriendFriendsGroupViewModel::PrizeForGift() const {
    const auto& prize = Model->Profile->FriendGifts()->PrizeForGifts();
    return prize ? _stuff->GetData(prize.Get()) : nullptr;
}

void TeamAndFriendFriendsGroupViewModel::SendAndReceiveAllGifts() {
    if (IsGiftsExchangeButtonActive())
        Model->Service->SendAndReceiveAllGifts();
    else
        InfoMessage(*_services->Resolve<IUIManager>(), "FRIEND_INVITE_MESSAGE_NO_GIFTS_TO_EXCHANGE");
}

void TeamAndFriendFriendsGroupViewModel::ClaimPrizeButtonClickHandler() {
    if (!IsPrizeReadyToReceive()) return;
    Model->Service->ClaimPrize()
        .Subscribe([this](const auto& rewards) {
            if (rewards.empty()) return;
            if (const auto shown = Open<RewardSeriesViewModel>()) shown->SetRewards(rewards);
        })
        .AddTo(CompositeDisposable());
}

void TeamAndFriendFriendsGroupViewModel::CopyPlayerIdButtonClickHandler() {
    InfoMessage(*_services->Resolve<IUIManager>(), "TEAM_INVITE_COPIED_MESSAGE");
}

// ---- Requests

std::string TeamAndFriendRequestsGroupViewModel::IncomingTabLabel() const {
    return fmt::format("{} ({})", Localize("TEAM_INVITE_REQUESTS_INCOME"), Model->Service->InvitesInCount());
}

std::string TeamAndFriendRequestsGroupViewModel::SentTabLabel() const {
    return fmt::format("{} ({})", Localize("TEAM_INVITE_REQUESTS_SENT"), Model->Service->InvitesOutCount());
}

// ---- Teams

void HistoryTeamViewModel::SelectClickHandler() {
    if (Model->Select) Model->Select();
}

Core::List<Core::Ref<TeamMemberData>> TeamAndFriendTeamsGroupViewModel::TeamMembers() const {
    Core::List<Core::Ref<TeamMemberData>> members = Core::New;
    if (const auto& team = Model->CurrentHistoryTeam())
        for (const auto& member : team->Members()) members.push_back(member);
    return members;
}

void TeamAndFriendTeamsGroupViewModel::JoinSelectedTeamButtonClickHandler() {
    using namespace Client::Social;
    const auto ui = _services->Resolve<IUIManager>();
    if (Model->Service->CurrentTeam()) {
        InfoMessage(*ui,
                    SocialTeamServiceInfoMessage(SocialTeamServiceErrorCode::MemberAlreadyJoined).ToString());
        return;
    }
    const auto& team = Model->CurrentHistoryTeam();
    if (!team) return;
    Model->Service->JoinTeam(team->TeamId())
        .Subscribe([ui](bool isJoined) {
            if (isJoined) ui->ToMainView();
        })
        .AddTo(Model->CompositeDisposable());
}

} // namespace Game::Client::Engine::UI::ViewModels::Teams
