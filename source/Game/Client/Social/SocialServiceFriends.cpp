/*
 * Keeps friends, invitations, blacklist and recommendation in step with the server and sends the
 * player's requests. The handlers registered in OnInitialize are what changes the lists: OnModel
 * replaces them all, the others add, remove or update single users. A request's reply is mostly
 * used just to Tell how it ended, so after a success the lists stay as they are until the server's
 * own message arrives. RefreshGifts and ClaimPrize are different in that they take data from the
 * reply.
 */
#include "Game/Client/Social/SocialServiceFriends.h"

#include "Core/Base/Ascii.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::Social {

MEMBERS(SocialServiceFriends);

using Common::Protocol::StatusCode;
using Common::Protocol::Service::FriendHintUpdateResponseCode;
using Common::Protocol::Service::FriendInvitationResponseCode;
using Code = SocialFriendsServiceErrorCode;

namespace {

constexpr float HintWaitSeconds = 600;

// Invite's callback gets true for InviteSent alone, so a user who was already invited counts there
// as not sent. A result without a case becomes a server error.
Code ResultOfInvitation(FriendInvitationResponseCode result) {
    switch (result) {
    case FriendInvitationResponseCode::Ok: return Code::InviteSent;
    case FriendInvitationResponseCode::UserNotFound: return Code::InviteUserNotFound;
    case FriendInvitationResponseCode::AlreadyInvited: return Code::InviteAlreadySent;
    case FriendInvitationResponseCode::LimitReached: return Code::InviteLimitReachedError;
    default: return Code::InviteServerError;
    }
}

// An invitation that was accepted before is a success too: the player has what he asked for.
Code ResultOfAcceptance(FriendInvitationResponseCode result) {
    switch (result) {
    case FriendInvitationResponseCode::Ok:
    case FriendInvitationResponseCode::AlreadyAccepted: return Code::InviteAccepted;
    case FriendInvitationResponseCode::LimitReached: return Code::ResolveInviteLimitReachedError;
    default: return Code::ResolveInviteServerError;
    }
}

// Serves friends and plain users alike, as both have UserId(). Gives end() when nobody matches, so
// compare before use, and with the end of the same list.
template <class List> auto Find(const List& users, int64_t userId) {
    return std::ranges::find(users, userId, [](const auto& user) { return user->UserId(); });
}

template <class List> bool Contains(const List& users, int64_t userId) {
    return Find(users, userId) != users.end();
}

// Works on a copy, which the caller hands to the setter: the stored list is replaced, not changed
// behind the property's back. It doesn't look for a user who is already there.
template <class List> List With(List users, typename List::value_type user) {
    users.push_back(std::move(user));
    return users;
}

// An id that isn't in the list gives back an equal list.
template <class List> List Without(List users, int64_t userId) {
    std::erase_if(users, [&](const auto& user) { return user->UserId() == userId; });
    return users;
}

/// Those that are there.
template <class Rx, class Dto> std::vector<Core::Ref<Rx>> Make(const Core::List<Core::Box<Dto>>& users) {
    std::vector<Core::Ref<Rx>> made;
    for (const auto& user : users)
        if (user) made.push_back(Core::Make<Rx>(*user));
    return made;
}

} // namespace

// The key is made from the code's name: InviteSent gives "FRIEND_INVITE_MESSAGE_INVITESENT".
// Renaming a code therefore changes its locale key.
std::string SocialFriendServiceInfoMessage::ToString() const {
    return "FRIEND_INVITE_MESSAGE_" + Core::ToUpper(Core::NameOf(Code));
}

// A handler that isn't registered here gets no messages.
void SocialServiceFriends::OnInitialize() {
    Handle(&SocialServiceFriends::OnModel);
    Handle(&SocialServiceFriends::OnInvitationAdded);
    Handle(&SocialServiceFriends::OnInvitationRemoved);
    Handle(&SocialServiceFriends::OnFriendAdded);
    Handle(&SocialServiceFriends::OnFriendRemoved);
    Handle(&SocialServiceFriends::OnBlacklistedAdded);
    Handle(&SocialServiceFriends::OnBlacklistedRemoved);
    Handle(&SocialServiceFriends::OnHint);
    Handle(&SocialServiceFriends::OnStatus);
    Handle(&SocialServiceFriends::OnShortInfo);
    Handle(&SocialServiceFriends::OnGifts);
}

// The wait is ended before its flag is cleared. The user code and the gift reset time stay until
// the next OnModel overwrites them.
void SocialServiceFriends::OnDispose() {
    _coroutines.Kill();
    SetFriendHintWait(false);
    SetFriendHint(nullptr);
    SetFriends({});
    SetInvitesIn({});
    SetInvitesOut({});
    SetBlacklistedOut({});
}

// Every status but Offline counts as active.
int SocialServiceFriends::ActiveFriendsCount() const {
    return static_cast<int>(std::ranges::count_if(
        Friends(), [](const auto& user) { return user->Status() != UserRuntimeStatus::Offline; }));
}

// Sent means that the friend's gift is there but hasn't been received yet.
int SocialServiceFriends::NotReceivedGiftsCount() const {
    return static_cast<int>(std::ranges::count_if(
        Friends(), [](const auto& user) { return user->GiftFrom() == FriendGiftStatus::Sent; }));
}

// True if at least one friend can still be given a gift or has one waiting; false without friends.
bool SocialServiceFriends::IsGiftsExchangeAvailable() const {
    return std::ranges::any_of(Friends(), [](const auto& user) {
        return user->GiftTo() == FriendGiftStatus::NoGift || user->GiftFrom() == FriendGiftStatus::Sent;
    });
}

// Answers from the lists at hand without asking the server. An invitation that came from the user
// sets neither flag.
FriendUserState SocialServiceFriends::GetUserState(int64_t userId) const {
    return {Contains(Friends(), userId), Contains(InvitesOut(), userId)};
}

// The complete state: whatever was held before is replaced, and a message without a recommendation
// clears the old one. Nothing is told, since none of this is news to the player.
void SocialServiceFriends::OnModel(const Core::Ref<const ApiMsgSocialFriend::ClientModelInitS2C>& message) {
    SetMyUserCode(message->MyUserCode);
    SetGiftResetTime(message->GiftResetTime);
    SetFriends(Make<FriendInfoRx>(message->Friends));
    SetInvitesIn(Make<ShortUserInfoRx>(message->InvitesIn));
    SetInvitesOut(Make<ShortUserInfoRx>(message->InvitesOut));
    SetBlacklistedOut(Make<ShortUserInfoRx>(message->BlacklistedOut));
    SetFriendHint(message->FriendHint ? Core::Make<FriendInfoRx>(*message->FriendHint) : nullptr);
}

void SocialServiceFriends::OnInvitationAdded(
    const Core::Ref<const ApiMsgSocialFriend::InvitationAddedS2C>& message) {
    const auto user = Core::Make<ShortUserInfoRx>(*message->User);
    // An outgoing invitation is listed without a notice, because the reply to Invite already tells
    // that it was sent.
    if (!message->IsIncoming) {
        SetInvitesOut(With(InvitesOut_, user));
        return;
    }
    SetInvitesIn(With(InvitesIn_, user));
    Tell(Code::EventInvitationArrived);
}

// The direction picks the list; a user who has invitations both ways keeps the other one.
void SocialServiceFriends::OnInvitationRemoved(
    const Core::Ref<const ApiMsgSocialFriend::InvitationRemovedS2C>& message) {
    if (message->IsIncoming)
        SetInvitesIn(Without(InvitesIn_, message->UserId));
    else
        SetInvitesOut(Without(InvitesOut_, message->UserId));
}

void SocialServiceFriends::OnFriendAdded(const Core::Ref<const ApiMsgSocialFriend::FriendAddedS2C>& message) {
    SetFriends(With(Friends_, Core::Make<FriendInfoRx>(*message->User)));
    // Somebody who is a friend now needs no recommending. The test reads Friends_, so the new
    // friend must have been added before it.
    if (FriendHint() && Contains(Friends_, FriendHint()->UserId())) SetFriendHint(nullptr);
    Tell(Code::EventFriendAdded);
}

void SocialServiceFriends::OnFriendRemoved(
    const Core::Ref<const ApiMsgSocialFriend::FriendRemovedS2C>& message) {
    SetFriends(Without(Friends_, message->UserId));
}

void SocialServiceFriends::OnBlacklistedAdded(
    const Core::Ref<const ApiMsgSocialFriend::BlacklistedAddedS2C>& message) {
    SetBlacklistedOut(With(BlacklistedOut_, Core::Make<ShortUserInfoRx>(*message->User)));
}

void SocialServiceFriends::OnBlacklistedRemoved(
    const Core::Ref<const ApiMsgSocialFriend::BlacklistedRemovedS2C>& message) {
    SetBlacklistedOut(Without(BlacklistedOut_, message->UserId));
}

// A message without a user takes the recommendation away. One that comes by request replaces it
// without a notice.
void SocialServiceFriends::OnHint(const Core::Ref<const ApiMsgSocialFriend::FriendHintAddedS2C>& message) {
    SetFriendHint(message->User ? Core::Make<FriendInfoRx>(*message->User) : nullptr);
    if (message->User && !message->ByRequest) Tell(Code::NewFriendHint);
}

void SocialServiceFriends::OnStatus(
    const Core::Ref<const ApiMsgSocialFriend::UserRuntimeStatusChangedS2C>& message) {
    const auto user = Find(Friends_, message->UserId);
    if (user == Friends_.end()) return;
    // Must run before SetStatus, as it compares with the old status. Only the step from another
    // status to Offline sets the time, by the client's clock; a repeated Offline keeps the earlier
    // one.
    if (message->Status == UserRuntimeStatus::Offline && (*user)->Status() != UserRuntimeStatus::Offline)
        (*user)->SetLastOnline(Core::PreciseDateTime::Now());
    (*user)->SetStatus(message->Status);
}

// Each list has objects of its own for the same user, so all of them are searched and every match
// is updated in place. Somebody in none of them is passed over.
void SocialServiceFriends::OnShortInfo(
    const Core::Ref<const ApiMsgSocialFriend::UserShortInfoChangedS2C>& message) {
    const auto& info = *message->Info;
    const auto user = Find(Friends_, info.UserId);
    if (user != Friends_.end()) (*user)->ShortInfo()->Update(info);
    for (const auto* users : {&InvitesIn_, &InvitesOut_, &BlacklistedOut_}) {
        const auto listed = Find(*users, info.UserId);
        if (listed != users->end()) (*listed)->Update(info);
    }
}

void SocialServiceFriends::OnGifts(
    const Core::Ref<const ApiMsgSocialFriend::GiftStatusesChangedS2C>& message) {
    // Friends whom the message doesn't name keep their status. Incoming is the friend's gift to
    // the player, Outgoing the player's to the friend.
    for (const auto& user : Friends_) {
        if (const auto from = message->Incoming.Get(user->UserId())) user->SetGiftFrom(*from);
        if (const auto to = message->Outgoing.Get(user->UserId())) user->SetGiftTo(*to);
    }
}

void SocialServiceFriends::Tell(Code code) {
    if (code != Code::NoError) SendInfo(Core::Make<SocialFriendServiceInfoMessage>(code));
}

// A refusal and an error tell the same code, but a timeout tells nothing here. Pass NoError as ok
// where success shows by itself.
template <class TRequest>
void SocialServiceFriends::Request(TRequest request, Code ok, Code failed, bool block) {
    Base::Request(
        std::move(request),
        [this, ok, failed](const auto& reply) { Tell(reply->Result == StatusCode::Ok ? ok : failed); },
        [this, failed](const std::exception_ptr& error) {
            if (!IsTimeOut(error)) Tell(failed);
        },
        block);
}

// Sends both kinds of invitation. The callback is called after a timeout too, with false, so
// whoever waits for it isn't left hanging; only the notice is left out then.
void SocialServiceFriends::Invite(ApiMsgSocialFriend::SendInvitationC2S request, bool block,
                                  std::function<void(bool)> callback) {
    const auto end = [this, callback = std::move(callback)](Code result, bool isKnown = true) {
        if (isKnown) Tell(result);
        // Empty when the invitation goes by user id.
        if (callback) callback(result == Code::InviteSent);
    };
    Base::Request(
        std::move(request), [end](const auto& reply) { end(ResultOfInvitation(reply->Result)); },
        [end](const std::exception_ptr& error) { end(Code::InviteServerError, !IsTimeOut(error)); }, block);
}

void SocialServiceFriends::SendInvite(const std::string& userCode, std::function<void(bool)> callback) {
    ApiMsgSocialFriend::SendInvitationC2S request;
    request.UserCode = userCode;
    Invite(std::move(request), true, std::move(callback));
}

// The order of the tests matters. A negative id, say -5, is answered as sent without a request;
// then an invitation from that user is accepted instead of sending one back; only the rest reaches
// the server.
void SocialServiceFriends::SendInvite(int64_t userId) {
    if (userId < 0) return Tell(Code::InviteSent); // nobody real: a bot
    if (Contains(InvitesIn_, userId)) return AcceptInvite(userId);
    ApiMsgSocialFriend::SendInvitationC2S request;
    request.UserId = userId;
    Invite(std::move(request), false, nullptr);
}

// The reply only gives the notice. The new friend is added by OnFriendAdded and the invitation
// taken out by OnInvitationRemoved.
void SocialServiceFriends::AcceptInvite(int64_t userId) {
    ApiMsgSocialFriend::ResolveInvitationC2S request;
    request.UserId = userId;
    Base::Request(
        request, [this](const auto& reply) { Tell(ResultOfAcceptance(reply->Result)); },
        [this](const std::exception_ptr& error) {
            if (!IsTimeOut(error)) Tell(Code::ResolveInviteServerError);
        });
}

// The user leaves the lists when the server reports the removal, not with this reply.
void SocialServiceFriends::DeleteEntry(int64_t userId) {
    ApiMsgSocialFriend::DeleteUserEntryC2S request;
    request.UserId = userId;
    Request(request, Code::EntryDeleted, Code::EntryDeleteError, false);
}

// On success nothing happens here, as the recommendation itself arrives through OnHint. Every
// failure is published to analytics, a timeout as ServerError, but a timeout isn't told to the
// player.
void SocialServiceFriends::UpdateFriendHint() {
    const auto fail = [this](FriendHintUpdateResponseCode result, bool isKnown = true) {
        Publish(Analytics::GameViewEventSocialFriendHintError{.Error = Core::NameOf(result)});
        if (isKnown) Tell(Code::UpdateFriendHintError);
    };
    Base::Request(
        ApiMsgSocialFriend::UpdateFriendHintsC2S(),
        [fail](const auto& reply) {
            if (reply->Result != FriendHintUpdateResponseCode::Ok) fail(reply->Result);
        },
        [fail](const std::exception_ptr& error) {
            fail(FriendHintUpdateResponseCode::ServerError, !IsTimeOut(error));
        });
}

// Ends a running wait first, so that a second call starts the time anew. Called again after 400
// seconds, the flag holds until 1000; with the old flow alive it would fall at 600.
void SocialServiceFriends::StartFriendHintWait() {
    _coroutines.Kill();
    SetFriendHintWait(true);
    _coroutines.Run(WaitWithHints());
}

// Runs on only after the yielded seconds. If it is killed before, somebody else has to clear the
// flag, as OnDispose and OnReset do.
Core::Coroutines::Coroutine SocialServiceFriends::WaitWithHints() {
    co_yield HintWaitSeconds;
    SetFriendHintWait(false);
}

// The reply brings just the reset time; the statuses of single friends come through OnGifts.
// Unlike most requests here, this one tells a timeout as well.
void SocialServiceFriends::RefreshGifts() {
    Base::Request(
        ApiMsgSocialFriend::RefreshGiftsC2S(),
        [this](const auto& reply) {
            if (reply->Result != StatusCode::Ok) return Tell(Code::GiftsRefreshServerError);
            SetGiftResetTime(reply->GiftResetTime);
        },
        [this](const std::exception_ptr&) { Tell(Code::GiftsRefreshServerError); });
}

// One request for both directions, so a failure in sending is told as GiftReceiveError too.
// Success is silent: it shows in the statuses that OnGifts sets.
void SocialServiceFriends::SendAndReceiveAllGifts() {
    Request(ApiMsgSocialFriend::SendAndReceiveAllGiftsC2S(), Code::NoError, Code::GiftReceiveError, true);
}

void SocialServiceFriends::SendGift(int64_t friendId) {
    ApiMsgSocialFriend::SendGiftC2S request;
    request.FriendId = friendId;
    Request(request, Code::NoError, Code::GiftSendError, true);
}

void SocialServiceFriends::ReceiveGift(int64_t friendId) {
    ApiMsgSocialFriend::ReceiveGiftC2S request;
    request.FriendId = friendId;
    Request(request, Code::NoError, Code::GiftReceiveError, true);
}

// The rewards go to the caller as one item followed by completion. After a refusal or an error
// there is neither, only a notice, so a caller must not depend on the end of the stream.
Core::Rx::Observable<RewardList> SocialServiceFriends::ClaimPrize() {
    const auto rewards = Core::Rx::RxExtensions::CreateSubject<RewardList>();
    Base::Request(
        ApiMsgSocialFriend::ClaimPrizeC2S(),
        [this, rewards](const auto& reply) {
            if (reply->Result != StatusCode::Ok) return Tell(Code::GiftClaimError);
            rewards->OnNext(reply->Rewards);
            rewards->OnCompleted();
        },
        [this](const std::exception_ptr& error) {
            if (!IsTimeOut(error)) Tell(Code::GiftClaimError);
        },
        true);
    return Core::Rx::Observable<RewardList>(rewards);
}

} // namespace Game::Client::Social
