#pragma once

#include "Core/Client/UI/ViewModelBase.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Teams/TeamAndFriendModel.h"

/// Friends, requests and teams, in one window.
namespace Game::Client::Engine::UI::ViewModels::Teams {

using namespace Client::UI::Models::Teams;
using Core::Client::UI::Screen;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

class TeamFriendsItemViewModel : public ViewModelBase<TeamFriendsItemModel> {
    CLASS(TeamFriendsItemViewModel, ViewModelBase<TeamFriendsItemModel>)
    COMPUTED(Player, Core::Ref<ShortUserInfoRx>) { return Model->Source()->ShortInfo(); }
    COMPUTED(IsInviteButtonActive, bool) { return Model->IsInviteAvailable(); }
    COMPUTED(IsInviteSent, bool) { return Model->IsInviteSent(); }
    COMPUTED(FriendOnlineState, std::string);
    COMPUTED(FriendOnlineStateLabel, std::string);
    COMPUTED(GiftButtonStates, Core::List<std::string>);
    COMPUTED(CanGive, bool) { return !Model->FriendGiftUnavailable(); }
    METHOD(ShowProfileHandler);
    METHOD(InviteButtonClickHandler) { Model->InviteToTeam(); }
    METHOD(GiftButtonClickHandler);
    METHOD(DeleteButtonClickHandler);
};

class TeamAndFriendFriendsGroupViewModel : public ViewModelBase<TeamAndFriendFriendsGroupModel> {
    CLASS(TeamAndFriendFriendsGroupViewModel, ViewModelBase<TeamAndFriendFriendsGroupModel>)
    PROPERTY(Friends,
             ViewModelCollection<TeamFriendsItemViewModel, &TeamAndFriendFriendsGroupModel::Friends>);
    COMPUTED(ActiveNowLabel, std::string);
    COMPUTED(IsGroupEmpty, bool) { return Model->Service->TotalFriendsCount() == 0; }
    COMPUTED(UserIdLabel, std::string) { return Model->Service->MyUserCode(); }
    COMPUTED(Recommended, Core::Ref<ShortUserInfoRx>) {
        const auto& hint = Model->Service->FriendHint();
        return hint ? hint->ShortInfo() : nullptr;
    }
    COMPUTED(GiftsResetTime, Core::DateTime) { return Model->Service->GiftResetTime(); }
    COMPUTED(IsGiftsExchangeButtonActive, bool) { return Model->Service->IsGiftsExchangeAvailable(); }
    COMPUTED(GiftsProgressBarLabel, std::string);
    COMPUTED(GiftsProgressBarFillAmount, float);
    COMPUTED(IsPrizeReadyToReceive, bool) { return Model->Profile->FriendGifts()->IsPrizeReadyToReceive(); }
    COMPUTED(PrizeForGift, Core::Ref<Client::Stuff::StuffData>);
    METHOD(SendAndReceiveAllGifts);
    METHOD(ClaimPrizeButtonClickHandler);
    METHOD(AddFriendClickHandler) { Model->Service->SendInvite(Model->Service->FriendHint()->UserId()); }
    METHOD(NextRecommendationClickHandler) { Model->Service->UpdateFriendHint(); }
    METHOD(CopyPlayerIdButtonClickHandler);

private:
    Core::Dep<Client::Stuff::StuffExtractorService> _stuff = Core::Service;
};

class TeamAndFriendRequestsItemViewModel : public ViewModelBase<TeamAndFriendRequestsItemModel> {
    CLASS(TeamAndFriendRequestsItemViewModel, ViewModelBase<TeamAndFriendRequestsItemModel>)
    COMPUTED(Player, Core::Ref<ShortUserInfoRx>) { return Model->Source(); }
    METHOD(AcceptButtonClickHandler) { Model->AcceptInvite(); }
    METHOD(DeleteButtonClickHandler) { Model->DeleteInvite(); }
};

class TeamAndFriendRequestsGroupViewModel : public ViewModelBase<TeamAndFriendRequestsGroupModel> {
    CLASS(TeamAndFriendRequestsGroupViewModel, ViewModelBase<TeamAndFriendRequestsGroupModel>)
    PROPERTY(Requests, ViewModelCollection<TeamAndFriendRequestsItemViewModel,
                                           &TeamAndFriendRequestsGroupModel::Requests>);
    COMPUTED(CurrentTab, std::string) {
        return Model->RequestType() == RequestType::In ? "Incoming-Tab" : "Sent-Tab";
    }
    COMPUTED(IncomingTabLabel, std::string);
    COMPUTED(SentTabLabel, std::string);
    COMPUTED(IsGroupEmpty, bool) { return Model->Requests.Count() == 0; }
    METHOD(IncomingTabButtonClickHandler) { Model->SetRequestType(RequestType::In); }
    METHOD(SentTabButtonClickHandler) { Model->SetRequestType(RequestType::Out); }
};

class HistoryTeamViewModel : public ViewModelBase<HistoryTeamModel> {
    CLASS(HistoryTeamViewModel, ViewModelBase<HistoryTeamModel>)
    COMPUTED(TeamCode, std::string) { return Model->Source()->TeamCode(); }
    COMPUTED(PlayersCountLabel, std::string) {
        return fmt::format("{}/{}", Model->Source()->MembersCount(), Model->Source()->Size());
    }
    COMPUTED(IsSelected, bool) { return Model->IsSelected(); }
    COMPUTED(IsRequest, bool) { return Model->Source()->IsRequest(); }
    METHOD(SelectClickHandler);
};

class TeamAndFriendTeamsGroupViewModel : public ViewModelBase<TeamAndFriendTeamsGroupModel> {
    CLASS(TeamAndFriendTeamsGroupViewModel, ViewModelBase<TeamAndFriendTeamsGroupModel>)
    PROPERTY(Teams, ViewModelCollection<HistoryTeamViewModel, &TeamAndFriendTeamsGroupModel::Teams>);
    COMPUTED(TeamMembers, Core::List<Core::Ref<TeamMemberData>>);
    COMPUTED(IsTeamStatusActive, bool) { return static_cast<bool>(Model->CurrentHistoryTeam()); }
    COMPUTED(TeamCodeLabel, std::string) {
        return IsTeamStatusActive() ? Model->CurrentHistoryTeam()->TeamCode() : "";
    }
    METHOD(JoinSelectedTeamButtonClickHandler);
};

class TeamAndFriendViewModel : public ViewModelBase<TeamAndFriendModel> {
    CLASS(TeamAndFriendViewModel, ViewModelBase<TeamAndFriendModel>,
          Screen<"prefabs_screens_teamandfriendscreen">)
    COMPUTED(CurrentTab, std::string) { return Core::NameOf(Model->CurrentTab()) + "-Tab"; }
    PROPERTY(RequestsGroup,
             SubViewModel<TeamAndFriendRequestsGroupViewModel, &TeamAndFriendModel::RequestsGroupModel>);
    PROPERTY(TeamsGroup, SubViewModel<TeamAndFriendTeamsGroupViewModel, &TeamAndFriendModel::TeamsGroup>);
    PROPERTY(FriendsGroup,
             SubViewModel<TeamAndFriendFriendsGroupViewModel, &TeamAndFriendModel::FriendsGroup>);
    METHOD(FriendsTabButtonClickHandler) { Show(TeamAndFriendGroupTab::Friends); }
    METHOD(RequestsTabButtonClickHandler) { Show(TeamAndFriendGroupTab::Requests); }
    METHOD(TeamsTabButtonClickHandler) { Show(TeamAndFriendGroupTab::Teams); }

protected:
    void OnFocusedChanged(bool isFocused) override {
        if (isFocused) _topControls->SetState(Client::UI::TopControlsState::TrophyRoadState);
    }

private:
    void Show(TeamAndFriendGroupTab tab) { Model->SetCurrentTab(tab, TeamAndFriendOpenPlace::ChangeTab); }

    Core::Dep<Client::UI::ITopControlsController> _topControls = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Teams
