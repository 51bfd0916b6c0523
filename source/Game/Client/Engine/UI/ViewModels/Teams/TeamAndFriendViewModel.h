/*
 * Turns the friends, requests and teams models into what one window shows. The window holds a
 * group view model for each page, and each group wraps its model's collections in row view models.
 * Values come from the models through computed properties, while click handlers mostly hand the
 * action back to the model or the service behind it. Which tab is open is kept in the model, so
 * other windows can choose the page when they open this one. ShareTeam and TellIfInTeam are
 * declared here because the other team windows call them too.
 */
#pragma once

#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/App/IEngineAppAdapter.h"
#include "Game/Client/Stuff/StuffExtractorService.h"
#include "Game/Client/UI/ITopControlsController.h"
#include "Game/Client/UI/Models/Teams/TeamAndFriendModel.h"

/// Friends, requests and teams, in one window.
namespace Game::Client::Engine::UI::ViewModels::Teams {

using namespace Client::UI::Models::Teams;
using Core::Client::UI::IUIManager;
using Core::Client::UI::Screen;
using Core::Client::UI::SubViewModel;
using Core::Client::UI::ViewModelBase;
using Core::Client::UI::ViewModelCollection;

// What is heard of friends.
GAME_VIEW_EVENTS(GameViewEventTeamMemberJoined, GameViewEventTeamMemberReady, GameViewEventTeamStarts,
                 GameViewEventFriendGiftSent);

/// With the code of the player's team; he reads so when he has none.
void ShareTeam(IUIManager& manager, const ISocialTeamService& teams);
/// Whoever is in a team can't join another, and reads so.
bool TellIfInTeam(IUIManager& manager, const ISocialTeamService& teams);

// A friend's row. The invite window and the team creation window build their lists from the same
// class, so a change here shows in those places as well.
class TeamFriendsItemViewModel : public ViewModelBase<TeamFriendsItemModel> {
    CLASS(TeamFriendsItemViewModel, ViewModelBase<TeamFriendsItemModel>)
    COMPUTED(Player, Core::Ref<ShortUserInfoRx>) { return Model->Source()->ShortInfo(); }
    COMPUTED(IsInviteButtonActive, bool) { return Model->IsInviteAvailable(); }
    COMPUTED(IsInviteSent, bool) { return Model->IsInviteSent(); }
    COMPUTED(FriendOnlineState, std::string);
    COMPUTED(FriendOnlineStateLabel, std::string);
    COMPUTED(GiftButtonStates, Core::List<std::string>);
    // Tells of the gift from the player to this friend. Every status other than NoGift counts as
    // sent, so a status added to FriendGiftStatus will read as sent too.
    COMPUTED(IsGiftSent, bool) {
        return Model->Source()->GiftTo() != Client::Social::FriendGiftStatus::NoGift;
    }
    // Not the opposite of IsGiftSent: the model has its own condition for when giving is
    // unavailable, so a view has to look at both.
    COMPUTED(CanGive, bool) { return !Model->FriendGiftUnavailable(); }
    METHOD(ShowProfileHandler);
    METHOD(InviteButtonClickHandler) { Model->InviteToTeam(); }
    METHOD(GiftButtonClickHandler);
    METHOD(DeleteButtonClickHandler);
};

// The friends page with its gifts. Counts, hints and gift times come from the service, whereas the
// prize comes from the player's profile.
class TeamAndFriendFriendsGroupViewModel : public ViewModelBase<TeamAndFriendFriendsGroupModel> {
    CLASS(TeamAndFriendFriendsGroupViewModel, ViewModelBase<TeamAndFriendFriendsGroupModel>)
    PROPERTY(Friends,
             ViewModelCollection<TeamFriendsItemViewModel, &TeamAndFriendFriendsGroupModel::Friends>);
    COMPUTED(ActiveNowLabel, std::string);
    // Asks the service for the total and doesn't count the rows in Friends. With a total of 5 and
    // no rows in the list, the group is still not empty.
    COMPUTED(IsGroupEmpty, bool) { return Model->Service->TotalFriendsCount() == 0; }
    // Null when the service has no hint to offer, so whoever shows it must cope with having nobody
    // to recommend.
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
    METHOD(AddFriendClickHandler);
    METHOD(NextRecommendationClickHandler);
    METHOD(RecommendationClickHandler);

private:
    Core::Dep<Client::Stuff::StuffExtractorService> _stuff = Core::Service;
};

// A request's row, for both directions. The source is the user's short info itself, where a
// friend's row has to ask its source for ShortInfo().
class TeamAndFriendRequestsItemViewModel : public ViewModelBase<TeamAndFriendRequestsItemModel> {
    CLASS(TeamAndFriendRequestsItemViewModel, ViewModelBase<TeamAndFriendRequestsItemModel>)
    COMPUTED(Player, Core::Ref<ShortUserInfoRx>) { return Model->Source(); }
    COMPUTED(IsIncomingRequest, bool) { return Model->RequestType() == RequestType::In; }
    METHOD(AcceptButtonClickHandler) { Model->AcceptInvite(); }
    METHOD(DeleteButtonClickHandler) { Model->DeleteInvite(); } // also of what the player has asked himself
    METHOD(ShowProfileHandler);
};

// A single Requests collection stands behind both tabs. The tab buttons only set the request type
// in the model, and CurrentTab is read back from there, so no second copy of the choice is kept
// here.
class TeamAndFriendRequestsGroupViewModel : public ViewModelBase<TeamAndFriendRequestsGroupModel> {
    CLASS(TeamAndFriendRequestsGroupViewModel, ViewModelBase<TeamAndFriendRequestsGroupModel>)
    PROPERTY(Requests, ViewModelCollection<TeamAndFriendRequestsItemViewModel,
                                           &TeamAndFriendRequestsGroupModel::Requests>);
    // Anything other than In gives the sent tab. The strings name states of the view and must
    // match it letter for letter.
    COMPUTED(CurrentTab, std::string) {
        return Model->RequestType() == RequestType::In ? "Incoming-Tab" : "Sent-Tab";
    }
    COMPUTED(IncomingTabLabel, std::string);
    COMPUTED(SentTabLabel, std::string);
    // Counts the rows of the list itself, unlike the friends and teams groups, which ask the
    // service for a total.
    COMPUTED(IsGroupEmpty, bool) { return Model->Requests.Count() == 0; }
    METHOD(IncomingTabButtonClickHandler) { Model->SetRequestType(RequestType::In); }
    METHOD(SentTabButtonClickHandler) { Model->SetRequestType(RequestType::Out); }
};

// A row for a team in the history, used on the teams page and in the team creation window.
class HistoryTeamViewModel : public ViewModelBase<HistoryTeamModel> {
    CLASS(HistoryTeamViewModel, ViewModelBase<HistoryTeamModel>)
    COMPUTED(TeamCode, std::string) { return Model->Source()->TeamCode(); }
    // Members first, then places: 2 members in a team of size 3 give "2/3".
    COMPUTED(PlayersCountLabel, std::string) {
        return fmt::format("{}/{}", Model->Source()->MembersCount(), Model->Source()->Size());
    }
    COMPUTED(IsSelected, bool) { return Model->IsSelected(); }
    COMPUTED(IsRequest, bool) { return Model->Source()->IsRequest(); }
    COMPUTED(IsCurrentTeam, bool) { return Model->IsCurrentTeam(); }
    METHOD(SelectClickHandler);
    METHOD(JoinClickHandler);
    METHOD(DeleteClickHandler) { Model->DeleteTeam(); }

private:
    Core::Dep<ISocialTeamService> _teams = Core::Service;
};

/// A place in a team of before.
class TeamAndFriendTeamSlotViewModel : public ViewModelBase<TeamAndFriendTeamSlotModel> {
    CLASS(TeamAndFriendTeamSlotViewModel, ViewModelBase<TeamAndFriendTeamSlotModel>)
    COMPUTED(Player, Core::Ref<TeamMemberData>) { return Model->Source(); }
    // A place without a source is a free one, and Player is null for it.
    COMPUTED(IsFree, bool) { return !Model->Source(); }
    // IsFree() has to come first here and in IsCaptain: it stops the expression before the null
    // source of a free place is dereferenced.
    COMPUTED(IsCurrent, bool) { return !IsFree() && Model->Source()->IsCurrent(); }
    COMPUTED(IsCaptain, bool) { return !IsFree() && Model->Source()->IsLeader(); }
    METHOD(ClickHandler);
};

// The teams page: Teams lists the history and TeamMembers holds the places of a team. What is said
// of a chosen team hangs on CurrentHistoryTeam(), which may be null.
class TeamAndFriendTeamsGroupViewModel : public ViewModelBase<TeamAndFriendTeamsGroupModel> {
    CLASS(TeamAndFriendTeamsGroupViewModel, ViewModelBase<TeamAndFriendTeamsGroupModel>)
    PROPERTY(Teams, ViewModelCollection<HistoryTeamViewModel, &TeamAndFriendTeamsGroupModel::Teams>);
    PROPERTY(TeamMembers,
             ViewModelCollection<TeamAndFriendTeamSlotViewModel, &TeamAndFriendTeamsGroupModel::TeamMembers>);
    COMPUTED(ActiveNowLabel, std::string);
    COMPUTED(IsGroupEmpty, bool) { return Model->Service->TotalHistoryTeamsCount() == 0; }
    COMPUTED(PlayersCountInTeamLabel, std::string);
    COMPUTED(IsJoinButtonActive, bool);
    // True while a history team is chosen. TeamCodeLabel relies on it as its null check, so the
    // two must go on testing the same thing.
    COMPUTED(IsTeamStatusActive, bool) { return static_cast<bool>(Model->CurrentHistoryTeam()); }
    COMPUTED(TeamCodeLabel, std::string) {
        return IsTeamStatusActive() ? Model->CurrentHistoryTeam()->TeamCode() : "";
    }
    METHOD(JoinSelectedTeamButtonClickHandler);
    // Sends the code of the team the player is in, taken from the service, and not that of the
    // history team whose code TeamCodeLabel shows.
    METHOD(SendInviteButtonClickHandler) { ShareTeam(*_services->Resolve<IUIManager>(), *Model->Service); }
};

// The window itself. CurrentTab and OpenPage are made from the names of TeamAndFriendGroupTab, so
// Friends gives "Friends-Tab" and "Friends". Renaming a value of that enum therefore changes the
// strings that the view and HasCode depend on.
class TeamAndFriendViewModel : public ViewModelBase<TeamAndFriendModel> {
    CLASS(TeamAndFriendViewModel, ViewModelBase<TeamAndFriendModel>,
          Screen<"prefabs_screens_teamandfriendscreen">)
    COMPUTED(CurrentTab, std::string) { return Core::NameOf(Model->CurrentTab()) + "-Tab"; }
    PROPERTY(RequestsGroup,
             SubViewModel<TeamAndFriendRequestsGroupViewModel, &TeamAndFriendModel::RequestsGroupModel>);
    PROPERTY(TeamsGroup, SubViewModel<TeamAndFriendTeamsGroupViewModel, &TeamAndFriendModel::TeamsGroup>);
    PROPERTY(FriendsGroup,
             SubViewModel<TeamAndFriendFriendsGroupViewModel, &TeamAndFriendModel::FriendsGroup>);
    COMPUTED(FriendsServiceState, Client::Services::ApiService::Mode) {
        return Model->Service->ClientState();
    }
    /// "Friends", "Requests" or "Teams"; "Disabled" in place of the first two while the server has no
    /// friends.
    COMPUTED(OpenPage, std::string) {
        // The teams page is left out because it doesn't need the friends service. With the service
        // disabled, the Requests tab gives "Disabled", but the Teams tab still gives "Teams".
        const bool isOff = FriendsServiceState() == Client::Services::ApiService::Mode::Disabled;
        return isOff && Model->CurrentTab() != TeamAndFriendGroupTab::Teams
                   ? "Disabled"
                   : Core::NameOf(Model->CurrentTab());
    }
    // Goes by the page and not the tab: with the friends service disabled the page is "Disabled",
    // so this is false even on the Friends tab.
    COMPUTED(HasCode, bool) { return OpenPage() == "Friends" || OpenPage() == "Requests"; }
    // Incoming requests only, whichever direction the requests page is showing.
    COMPUTED(RequestsCount, int) { return Model->Service->InvitesInCount(); }
    COMPUTED(UserIdLabel, std::string) { return Model->Service->MyUserCode(); }
    METHOD(SendInviteButtonClickHandler);
    METHOD(CopyPlayerIdButtonClickHandler);
    METHOD(OpenIdInputScreenButtonClickHandler);
    METHOD(FriendsTabButtonClickHandler) { Show(TeamAndFriendGroupTab::Friends); }
    METHOD(RequestsTabButtonClickHandler) { Show(TeamAndFriendGroupTab::Requests); }
    METHOD(TeamsTabButtonClickHandler) { Show(TeamAndFriendGroupTab::Teams); }

protected:
    // TellPlace() is started anew at each showing, and hiding starts nothing.
    void OnVisibilityChanged(bool isShown) override {
        if (isShown) Run(TellPlace());
    }

private:
    Core::Coroutines::Coroutine TellPlace();
    // ChangeTab marks a switch made inside the window. Callers from outside use SetCurrentTab with
    // a place of their own, such as TeamScreen, so the tab buttons should keep going through here.
    void Show(TeamAndFriendGroupTab tab) { Model->SetCurrentTab(tab, TeamAndFriendOpenPlace::ChangeTab); }

    // The bar is given the window while that is still under construction: members declared above
    // it exist by then, but _device below it does not.
    Client::UI::TopBar _topBar{*this, Client::UI::TopControlsState::TrophyRoadState};
    Core::Dep<Client::App::IEngineAppAdapter> _device = Core::Service;
};

} // namespace Game::Client::Engine::UI::ViewModels::Teams
