#pragma once

#include "Game/Client/Services/IApiService.h"
#include "Game/Client/Social/FriendInfoRx.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

namespace Game::Client::Social {

using Common::Definitions::Models::Stuff::RewardList;

ENUM(SocialFriendsServiceErrorCode, int, NoError, ResolveInviteServerError, ResolveInviteLimitReachedError,
     InviteAccepted, InviteServerError, InviteUserNotFound, InviteLimitReachedError, InviteAlreadySent,
     InviteSent, EntryDeleted, EntryDeleteError, EventInvitationArrived, EventFriendAdded,
     UpdateFriendHintError, NewFriendHint, GiftClaimError, GiftReceiveError, GiftSendError,
     GiftsRefreshServerError);

struct SocialFriendServiceInfoMessage : Services::IApiServiceInfoMessage {
    explicit SocialFriendServiceInfoMessage(SocialFriendsServiceErrorCode code) : Code(code) {}
    std::string ToString() const override;

    SocialFriendsServiceErrorCode Code;
};

struct FriendUserState {
    bool IsFriend = false;
    bool IsInvited = false; // by the player
};

/// Friends, invitations and gifts. Whoever asks hears of changes; how a request ended is told by Info.
class ISocialServiceFriends : public Services::IApiService {
public:
    virtual const FriendList& Friends() const = 0;
    virtual const UserList& InvitesIn() const = 0;
    virtual const UserList& InvitesOut() const = 0;
    virtual int InvitesInCount() const = 0;
    virtual int InvitesOutCount() const = 0;
    virtual int TotalFriendsCount() const = 0;
    virtual int ActiveFriendsCount() const = 0;
    virtual FriendUserState GetUserState(int64_t userId) const = 0;

    /// By which others invite the player.
    virtual const std::string& MyUserCode() const = 0;
    /// The result is whether the invitation is on its way.
    virtual void SendInvite(const std::string& userCode, std::function<void(bool)> callback) = 0;
    /// Accepts the user's own invitation if there is one.
    virtual void SendInvite(int64_t userId) = 0;
    virtual void AcceptInvite(int64_t userId) = 0;
    /// Whatever the user is: a friend or invited.
    virtual void DeleteEntry(int64_t userId) = 0;

    /// Whom the server recommends; may be empty.
    virtual const Core::Ref<FriendInfoRx>& FriendHint() const = 0;
    virtual void UpdateFriendHint() = 0;
    /// True for ten minutes after the player has put a recommendation aside.
    virtual bool FriendHintWait() const = 0;
    virtual void StartFriendHintWait() = 0;

    virtual int NotReceivedGiftsCount() const = 0;
    virtual bool IsGiftsExchangeAvailable() const = 0;
    virtual Core::DateTime GiftResetTime() const = 0;
    virtual void RefreshGifts() = 0;
    virtual void SendAndReceiveAllGifts() = 0;
    virtual void SendGift(int64_t friendId) = 0;
    virtual void ReceiveGift(int64_t friendId) = 0;
    /// Silent when there is none to be had.
    virtual Core::Rx::Observable<RewardList> ClaimPrize() = 0;
};

} // namespace Game::Client::Social
