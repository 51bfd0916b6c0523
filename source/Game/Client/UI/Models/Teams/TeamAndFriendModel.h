/*
 * Models friends, friend requests and earlier teams for one window. TeamAndFriendModel holds the
 * open tab, the place it was opened from and one group model for each tab. Each group keeps a
 * ModelCollection of item models, and an item's Source is the object it shows. Items don't change
 * the lists themselves: they pass a user or team id to the social services. Whether an item can
 * act is computed from Source and from the team the player is in at that moment.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/Social/ISocialTeamService.h"
#include "Game/Client/Social/SocialClientState.h"
#include "Game/Client/TimerLogic/ExpiryWatch.h"
#include "Game/Client/UserProfile/UserProfileController.h"

/// Friends, requests and teams, in one window.
namespace Game::Client::UI::Models::Teams {

using Core::Client::UI::ModelBase;
using Core::Client::UI::ModelCollection;
using Social::FriendInfoRx;
using Social::HistoryTeamData;
using Social::ISocialServiceFriends;
using Social::ISocialTeamService;
using Social::ShortUserInfoRx;
using Social::TeamMemberData;

ENUM(TeamAndFriendGroupTab, int, Friends, Requests, Teams);
ENUM(TeamAndFriendOpenPlace, int, ChangeTab, TeamScreen, TeamInvitationScreen, TitleScreen);
ENUM(RequestType, int, In, Out);
/// From where the player joins a team.
ENUM(SocialTeamJoinPlacement, int, CreateTeam, JoinTeamByCode, InvitationScreen, TeamScreen,
     TeamHistoryScreen, AutoJoinToPublicTeam, JoinTeamByCodeSkipTutorial);

/// A friend in a list.
class TeamFriendsItemModel : public ModelBase {
    CLASS(TeamFriendsItemModel, ModelBase)
    PROPERTY(Source, Core::Ref<FriendInfoRx>);
    // The service state is asked for this team and this friend together, so an invite to one team
    // doesn't count once the player is in another. Without a team the answer is false, and the
    // team id is not read.
    COMPUTED(IsInviteSent, bool) {
        const auto& team = _teams->CurrentTeam();
        return team && _state->IsTeamInviteSent(team->TeamId(), Source()->UserId());
    }
    // Every condition must hold: with 3 members on 4 slots a friend can be asked, with 4 on 4 he
    // can't. He must also not be in the team already, not be offline, and have neither an invite
    // nor a recent asking. The check for a team comes first because the rest reads from it.
    COMPUTED(IsInviteAvailable, bool) {
        const auto& team = _teams->CurrentTeam();
        return team && team->MembersCount() < team->SlotCount() && !team->Find(Source()->UserId()) &&
               Source()->Status() != Social::UserRuntimeStatus::Offline && !IsInviteSent() && !WasAsked();
    }
    /// Also when he can't come; for a minute, or until he does something else.
    PROPERTY(WasAsked, bool) = false;
    /// Nothing is left to exchange today.
    COMPUTED(FriendGiftUnavailable, bool) {
        using enum Social::FriendGiftStatus;
        // Either side alone keeps the exchange open: GiftTo still at NoGift, or GiftFrom at Sent.
        // Only when neither holds does this become true.
        return Source()->GiftTo() != NoGift && Source()->GiftFrom() != Sent;
    }

public:
    void InviteToTeam();
    // Goes by user id through the same service call that removes requests.
    void DeleteFriend() { _friends->DeleteEntry(Source()->UserId()); }
    void ExchangeGifts();

protected:
    void OnInitialize() override;

private:
    Core::Coroutines::Coroutine ForgetAsking();

    Core::Dep<ISocialServiceFriends> _friends = Core::Service;
    Core::Dep<ISocialTeamService> _teams = Core::Service;
    Core::Dep<Social::SocialClientState> _state = Core::Service;
    Core::Ref<Core::Coroutines::CoroutineProcess> _forgetting;
};

/// The one who was here last stands above, and whoever never told stands first.
void SortByLastOnline(Social::FriendList& friends);

// The friends' tab. Its items come from the same service that the items themselves call.
class TeamAndFriendFriendsGroupModel : public ModelBase {
    CLASS(TeamAndFriendFriendsGroupModel, ModelBase)
public:
    const Core::Dep<ISocialServiceFriends> Service = Core::Service;
    const Core::Dep<UserProfile::UserProfileController> Profile = Core::Service;
    ModelCollection<TeamFriendsItemModel> Friends{*this}; // whoever is there stands above

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void AwaitGifts(Core::DateTime time);

    Core::Dep<TimerLogic::ExpiryWatch> _giftReset = Core::Service;
};

/// Somebody who wants to be a friend, or whom the player has asked.
class TeamAndFriendRequestsItemModel : public ModelBase {
    CLASS(TeamAndFriendRequestsItemModel, ModelBase)
    PROPERTY(Source, Core::Ref<ShortUserInfoRx>);
    // The type is written with its namespace because the property of the same name hides the enum
    // inside the class.
    PROPERTY(RequestType, Teams::RequestType) = Teams::RequestType::In;

public:
    void AcceptInvite() { _friends->AcceptInvite(Source()->UserId()); }
    // One call serves both directions: it turns down a request that came in and takes back one
    // that the player sent.
    void DeleteInvite() { _friends->DeleteEntry(Source()->UserId()); }

private:
    Core::Dep<ISocialServiceFriends> _friends = Core::Service;
};

// Holds requests of one direction, as RequestType says; incoming ones unless it is set otherwise.
class TeamAndFriendRequestsGroupModel : public ModelBase {
    CLASS(TeamAndFriendRequestsGroupModel, ModelBase)
    PROPERTY(RequestType, Teams::RequestType) = Teams::RequestType::In;

public:
    const Core::Dep<ISocialServiceFriends> Service = Core::Service;
    ModelCollection<TeamAndFriendRequestsItemModel> Requests{*this};

protected:
    void OnInitialize() override;
    void OnDispose() override { Requests.Clear(); }
};

/// A team of before.
class HistoryTeamModel : public ModelBase {
    CLASS(HistoryTeamModel, ModelBase)
    PROPERTY(Source, Core::Ref<HistoryTeamData>);
    PROPERTY(IsSelected, bool) = false;

public:
    // Empty until somebody sets it, and calling an empty std::function throws, so set it before
    // the item can be chosen.
    std::function<void()> Select;
    // TeamCreateModel changes this to TeamScreen for its own items, so the default holds for the
    // history list.
    SocialTeamJoinPlacement Placement = SocialTeamJoinPlacement::TeamHistoryScreen;

    /// One item: whether it worked.
    Core::Rx::Observable<bool> JoinTeam();
    void DeleteTeam() { _teams->DeleteTeamHistoryEntry(Source()->TeamId()); }
    // Compares ids, not objects, since the current team and its history entry are of different
    // types. Without a current team it is false.
    bool IsCurrentTeam() const {
        return _teams->CurrentTeam() && _teams->CurrentTeam()->TeamId() == Source()->TeamId();
    }

private:
    Core::Dep<ISocialTeamService> _teams = Core::Service;
};

/// A place in a team of before; nobody may stand there.
class TeamAndFriendTeamSlotModel : public ModelBase {
    CLASS(TeamAndFriendTeamSlotModel, ModelBase)
    PROPERTY(Source, Core::Ref<TeamMemberData>);
};

// The teams' tab: a list of earlier teams, one of them selected, and the members of that one.
class TeamAndFriendTeamsGroupModel : public ModelBase {
    CLASS(TeamAndFriendTeamsGroupModel, ModelBase)
    PROPERTY(CurrentHistoryTeam, Core::Ref<HistoryTeamData>);
    COMPUTED(TeamActiveCount, int);

public:
    const Core::Dep<ISocialTeamService> Service = Core::Service;
    ModelCollection<HistoryTeamModel> Teams{*this};                 // in the order in which they are shown
    ModelCollection<TeamAndFriendTeamSlotModel> TeamMembers{*this}; // of the selected one

    void Select(const Core::Ref<HistoryTeamData>& team);
    /// One item: whether it worked.
    Core::Rx::Observable<bool> JoinCurrentHistoryTeam() {
        // Reads the id from the selected team, so CurrentHistoryTeam must be set before this is
        // called.
        return Service->JoinTeam(CurrentHistoryTeam()->TeamId());
    }

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    void Sort();
    void SelectFirst();
};

class TeamAndFriendModel : public ModelBase {
    CLASS(TeamAndFriendModel, ModelBase)
    PROPERTY(CurrentTab, TeamAndFriendGroupTab) = TeamAndFriendGroupTab::Friends;
    PROPERTY(Place, TeamAndFriendOpenPlace) = TeamAndFriendOpenPlace::ChangeTab;
    PROPERTY(RequestsGroupModel, Core::Ref<TeamAndFriendRequestsGroupModel>);
    PROPERTY(TeamsGroup, Core::Ref<TeamAndFriendTeamsGroupModel>);
    PROPERTY(FriendsGroup, Core::Ref<TeamAndFriendFriendsGroupModel>);

public:
    const Core::Dep<ISocialServiceFriends> Service = Core::Service;

    // Place is set before the tab, so whoever reacts to the change of tab already reads the new
    // place. The call with one argument is the property's own setter, which leaves Place as it
    // was.
    void SetCurrentTab(TeamAndFriendGroupTab tab, TeamAndFriendOpenPlace place) {
        SetPlace(place);
        SetCurrentTab(tab);
    }

protected:
    void OnInitialize() override;
};

} // namespace Game::Client::UI::Models::Teams
