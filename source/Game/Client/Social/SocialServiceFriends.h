/*
 * Declares the friends service as a set of reactive properties over the server's messages. Private
 * handlers write the properties, the computed ones derive counts and flags from them, and public
 * methods send requests whose outcome goes out as info messages. The one thing that runs on the
 * client's own time is the pause between recommendations, held by the coroutine owner.
 */
#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Game/Client/Services/ApiServiceBase.h"
#include "Game/Client/Social/ISocialServiceFriends.h"

namespace Game::Client::Social {

using Common::Protocol::Service::ApiMsgSocialFriend;

// The properties and computed values implement the getters of ISocialServiceFriends, so their
// names and types must match the interface.
class SocialServiceFriends
    : public Services::ApiServiceBase<ISocialServiceFriends, Services::SocialFriendApi> {
    using Base = Services::ApiServiceBase<ISocialServiceFriends, Services::SocialFriendApi>;
    CLASS(SocialServiceFriends, Base)
    PROPERTY(Friends, FriendList);
    PROPERTY(InvitesIn, UserList);
    PROPERTY(InvitesOut, UserList);
    // Kept up to date like the other lists, but not part of the interface.
    PROPERTY(BlacklistedOut, UserList);
    // The counts are derived from the lists and have no setters, so they can't drift from them.
    COMPUTED(InvitesInCount, int) { return static_cast<int>(InvitesIn().size()); }
    COMPUTED(InvitesOutCount, int) { return static_cast<int>(InvitesOut().size()); }
    COMPUTED(TotalFriendsCount, int) { return static_cast<int>(Friends().size()); }
    COMPUTED(ActiveFriendsCount, int);
    COMPUTED(NotReceivedGiftsCount, int);
    COMPUTED(IsGiftsExchangeAvailable, bool);
    // Set by the first model and again by each successful RefreshGifts.
    PROPERTY(GiftResetTime, Core::DateTime);
    PROPERTY(MyUserCode, std::string);
    // Null when there is nobody to recommend, or once that user has become a friend.
    PROPERTY(FriendHint, Core::Ref<FriendInfoRx>);
    // Raised by StartFriendHintWait; lowered when the time is up, and also by OnReset and
    // OnDispose.
    PROPERTY(FriendHintWait, bool) = false;

public:
    SocialServiceFriends(Core::Dep<Messaging::IGameServerApi> serverApi,
                         Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager,
                         Core::Dep<Core::ILogger> logger)
        : Base(std::move(serverApi), std::move(logger))
        , _coroutines(coroutineManager) {}

    FriendUserState GetUserState(int64_t userId) const override;
    void SendInvite(const std::string& userCode, std::function<void(bool)> callback) override;
    void SendInvite(int64_t userId) override;
    void AcceptInvite(int64_t userId) override;
    void DeleteEntry(int64_t userId) override;
    void UpdateFriendHint() override;
    void StartFriendHintWait() override;
    void RefreshGifts() override;
    void SendAndReceiveAllGifts() override;
    void SendGift(int64_t friendId) override;
    void ReceiveGift(int64_t friendId) override;
    Core::Rx::Observable<RewardList> ClaimPrize() override;

protected:
    // Registers the handlers below; one that is added here must be registered there too.
    void OnInitialize() override;
    /// All flows end with the room, that of the wait too.
    void OnReset() override { SetFriendHintWait(false); }
    // Clears the lists as well, which OnReset leaves alone.
    void OnDispose() override;

private:
    // The other handlers build on the lists that this one sets.
    void OnModel(const Core::Ref<const ApiMsgSocialFriend::ClientModelInitS2C>& message);
    void OnInvitationAdded(const Core::Ref<const ApiMsgSocialFriend::InvitationAddedS2C>& message);
    void OnInvitationRemoved(const Core::Ref<const ApiMsgSocialFriend::InvitationRemovedS2C>& message);
    void OnFriendAdded(const Core::Ref<const ApiMsgSocialFriend::FriendAddedS2C>& message);
    void OnFriendRemoved(const Core::Ref<const ApiMsgSocialFriend::FriendRemovedS2C>& message);
    void OnBlacklistedAdded(const Core::Ref<const ApiMsgSocialFriend::BlacklistedAddedS2C>& message);
    void OnBlacklistedRemoved(const Core::Ref<const ApiMsgSocialFriend::BlacklistedRemovedS2C>& message);
    void OnHint(const Core::Ref<const ApiMsgSocialFriend::FriendHintAddedS2C>& message);
    void OnStatus(const Core::Ref<const ApiMsgSocialFriend::UserRuntimeStatusChangedS2C>& message);
    void OnShortInfo(const Core::Ref<const ApiMsgSocialFriend::UserShortInfoChangedS2C>& message);
    void OnGifts(const Core::Ref<const ApiMsgSocialFriend::GiftStatusesChangedS2C>& message);

    /// NoError says nothing.
    void Tell(SocialFriendsServiceErrorCode code);
    // The common end of both SendInvite methods; the callback may be empty.
    void Invite(ApiMsgSocialFriend::SendInvitationC2S request, bool block,
                std::function<void(bool)> callback);
    /// For requests that end with nothing but a status.
    template <class TRequest>
    void Request(TRequest request, SocialFriendsServiceErrorCode ok, SocialFriendsServiceErrorCode failed,
                 bool block);
    // Lowers FriendHintWait after ten minutes.
    Core::Coroutines::Coroutine WaitWithHints();

    // Runs nothing but the wait, which is why StartFriendHintWait may kill everything in it.
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::Social
