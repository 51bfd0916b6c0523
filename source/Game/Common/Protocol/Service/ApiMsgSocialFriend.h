/*
 * Defines the messages by which a client manages friends, invitations, its blacklist and gifts. A
 * request names its reply type as Response, and most replies hold just a result code.
 * ClientModelInitS2C gives the starting state, and the pushes numbered after it add, remove or
 * change single parts of that state. A client therefore needs the initial model before the pushes
 * make sense, and should not edit its lists on the strength of a reply alone.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Family.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Entities/Social/ShortUserInfo.h"
#include "Game/Common/Protocol/StatusCode.h"

namespace Game::Common::Protocol::Service {

using Definitions::Models::Stuff::RewardList;
using Entities::Social::FriendGiftStatus;
using Entities::Social::FriendInfoDto;
using Entities::Social::ShortUserInfo;
using Entities::Social::ShortUserInfoWithStatus;
using Entities::Social::UserRuntimeStatus;

// Shared by the replies to sending and to resolving an invitation, so some codes suit just one of
// them: AlreadyInvited fits sending, NotInvited fits resolving.
ENUM(FriendInvitationResponseCode, uint8_t, Ok, WrongRequest, UserNotFound, AlreadyInvited, NotInvited,
     AlreadyAccepted, LimitReached, ServerError);
// Accept is the first value and also the default of ResolveInvitationC2S, so a sender who means
// Reject or Blacklist has to say so.
ENUM(FriendInvitationResolveType, uint8_t, Accept, Reject, Blacklist);
// NoResult is kept apart from ServerError: a search that found nobody to suggest is not a failure
// of the server.
ENUM(FriendHintUpdateResponseCode, uint8_t, Ok, NoResult, TryLater, ServerError);

/// Friends, invitations and gifts. Replies tell how a request ended; the lists change by the pushes.
struct ApiMsgSocialFriend {
    // Requests have odd numbers from 1 and their replies the even number after, as SendGiftC2S 9
    // and SendGiftS2C 10. Pushes count up from 100 to 110. A new name put in the middle shifts
    // those behind it, which breaks agreement with a peer built before the change, so add at the
    // end of a group.
    MEMBER_ENUM(Type, uint8_t, Undefined, SendInvitationC2S, SendInvitationS2C, ResolveInvitationC2S,
                ResolveInvitationS2C, DeleteUserEntryC2S, DeleteUserEntryS2C, UpdateFriendHintsC2S,
                UpdateFriendHintsS2C, SendGiftC2S, SendGiftS2C, ReceiveGiftC2S, ReceiveGiftS2C, ClaimPrizeC2S,
                ClaimPrizeS2C, RefreshGiftsC2S, RefreshGiftsS2C, SendAndReceiveAllGiftsC2S,
                SendAndReceiveAllGiftsS2C, ClientModelInitS2C = 100, InvitationAddedS2C, InvitationRemovedS2C,
                FriendAddedS2C, FriendRemovedS2C, BlacklistedAddedS2C, BlacklistedRemovedS2C,
                FriendHintAddedS2C, UserRuntimeStatusChangedS2C, UserShortInfoChangedS2C,
                GiftStatusesChangedS2C);
    // The number is this family's own: the team, purchase and play-again families give 32, 33 and
    // 35.
    FAMILY(ApiMsgSocialFriend, Type, 31);

    // Only declared here, because each message derives from ApiMsgSocialFriend, which is
    // incomplete until its closing brace. Their bodies have to come after it.
    struct SendInvitationC2S;
    struct SendInvitationS2C;
    struct ResolveInvitationC2S;
    struct ResolveInvitationS2C;
    struct DeleteUserEntryC2S;
    struct DeleteUserEntryS2C;
    struct UpdateFriendHintsC2S;
    struct UpdateFriendHintsS2C;
    struct SendGiftC2S;
    struct SendGiftS2C;
    struct ReceiveGiftC2S;
    struct ReceiveGiftS2C;
    struct ClaimPrizeC2S;
    struct ClaimPrizeS2C;
    struct RefreshGiftsC2S;
    struct RefreshGiftsS2C;
    struct SendAndReceiveAllGiftsC2S;
    struct SendAndReceiveAllGiftsS2C;
    struct ClientModelInitS2C;
    struct InvitationAddedS2C;
    struct InvitationRemovedS2C;
    struct FriendAddedS2C;
    struct FriendRemovedS2C;
    struct BlacklistedAddedS2C;
    struct BlacklistedRemovedS2C;
    struct FriendHintAddedS2C;
    struct UserRuntimeStatusChangedS2C;
    struct UserShortInfoChangedS2C;
    struct GiftStatusesChangedS2C;
};

struct ApiMsgSocialFriend::SendInvitationC2S : ApiMsgSocialFriend {
    VARIANT(SendInvitationC2S, ApiMsgSocialFriend, Type::SendInvitationC2S);
    using Response = SendInvitationS2C;

    Core::Text UserCode; // as the player typed it; absent when UserId is given
    // Stays 0 when the invitation goes by UserCode.
    int64_t UserId = 0;
};

struct ApiMsgSocialFriend::SendInvitationS2C : ApiMsgSocialFriend {
    VARIANT(SendInvitationS2C, ApiMsgSocialFriend, Type::SendInvitationS2C);

    // Starts as Ok, unlike the StatusCode replies, so whoever fills in the reply has to write a
    // failure explicitly.
    FriendInvitationResponseCode Result = FriendInvitationResponseCode::Ok;
};

struct ApiMsgSocialFriend::ResolveInvitationC2S : ApiMsgSocialFriend {
    VARIANT(ResolveInvitationC2S, ApiMsgSocialFriend, Type::ResolveInvitationC2S);
    using Response = ResolveInvitationS2C;

    // The user who sent the invitation, not an id of the invitation itself; an invitation has no
    // id of its own in these messages.
    int64_t UserId = 0;
    FriendInvitationResolveType Resolution = FriendInvitationResolveType::Accept;
};

struct ApiMsgSocialFriend::ResolveInvitationS2C : ApiMsgSocialFriend {
    VARIANT(ResolveInvitationS2C, ApiMsgSocialFriend, Type::ResolveInvitationS2C);

    FriendInvitationResponseCode Result = FriendInvitationResponseCode::Ok;
};

// Names a user but no list, so it is for the server to find where that user is entered. The push
// that follows tells the client which list to change.
struct ApiMsgSocialFriend::DeleteUserEntryC2S : ApiMsgSocialFriend {
    VARIANT(DeleteUserEntryC2S, ApiMsgSocialFriend, Type::DeleteUserEntryC2S);
    using Response = DeleteUserEntryS2C;

    int64_t UserId = 0;
};

struct ApiMsgSocialFriend::DeleteUserEntryS2C : ApiMsgSocialFriend {
    VARIANT(DeleteUserEntryS2C, ApiMsgSocialFriend, Type::DeleteUserEntryS2C);

    StatusCode Result = StatusCode::Error;
};

struct ApiMsgSocialFriend::UpdateFriendHintsC2S : ApiMsgSocialFriend {
    VARIANT(UpdateFriendHintsC2S, ApiMsgSocialFriend, Type::UpdateFriendHintsC2S);
    using Response = UpdateFriendHintsS2C;
};

// Has no room for the hint itself; a new one can reach the client only in FriendHintAddedS2C.
struct ApiMsgSocialFriend::UpdateFriendHintsS2C : ApiMsgSocialFriend {
    VARIANT(UpdateFriendHintsS2C, ApiMsgSocialFriend, Type::UpdateFriendHintsS2C);

    FriendHintUpdateResponseCode Result = FriendHintUpdateResponseCode::Ok;
};

struct ApiMsgSocialFriend::SendGiftC2S : ApiMsgSocialFriend {
    VARIANT(SendGiftC2S, ApiMsgSocialFriend, Type::SendGiftC2S);
    using Response = SendGiftS2C;

    int64_t FriendId = 0;
};

struct ApiMsgSocialFriend::SendGiftS2C : ApiMsgSocialFriend {
    VARIANT(SendGiftS2C, ApiMsgSocialFriend, Type::SendGiftS2C);

    StatusCode Result = StatusCode::Error;
};

struct ApiMsgSocialFriend::ReceiveGiftC2S : ApiMsgSocialFriend {
    VARIANT(ReceiveGiftC2S, ApiMsgSocialFriend, Type::ReceiveGiftC2S);
    using Response = ReceiveGiftS2C;

    int64_t FriendId = 0;
};

struct ApiMsgSocialFriend::ReceiveGiftS2C : ApiMsgSocialFriend {
    VARIANT(ReceiveGiftS2C, ApiMsgSocialFriend, Type::ReceiveGiftS2C);

    StatusCode Result = StatusCode::Error;
};

struct ApiMsgSocialFriend::ClaimPrizeC2S : ApiMsgSocialFriend {
    VARIANT(ClaimPrizeC2S, ApiMsgSocialFriend, Type::ClaimPrizeC2S);
    using Response = ClaimPrizeS2C;
};

struct ApiMsgSocialFriend::ClaimPrizeS2C : ApiMsgSocialFriend {
    VARIANT(ClaimPrizeS2C, ApiMsgSocialFriend, Type::ClaimPrizeS2C);

    StatusCode Result = StatusCode::Error;
    // Needed here because the request names no prize, so the client learns from the reply what it
    // was given.
    RewardList Rewards;
};

struct ApiMsgSocialFriend::RefreshGiftsC2S : ApiMsgSocialFriend {
    VARIANT(RefreshGiftsC2S, ApiMsgSocialFriend, Type::RefreshGiftsC2S);
    using Response = RefreshGiftsS2C;
};

struct ApiMsgSocialFriend::RefreshGiftsS2C : ApiMsgSocialFriend {
    VARIANT(RefreshGiftsS2C, ApiMsgSocialFriend, Type::RefreshGiftsS2C);

    StatusCode Result = StatusCode::Error;
    // The same value as in ClientModelInitS2C, so a refresh can renew it without sending the lists
    // again.
    Core::DateTime GiftResetTime;
};

struct ApiMsgSocialFriend::SendAndReceiveAllGiftsC2S : ApiMsgSocialFriend {
    VARIANT(SendAndReceiveAllGiftsC2S, ApiMsgSocialFriend, Type::SendAndReceiveAllGiftsC2S);
    using Response = SendAndReceiveAllGiftsS2C;
};

// One result for the whole batch. How it went for a single friend can be seen only from the maps
// of GiftStatusesChangedS2C.
struct ApiMsgSocialFriend::SendAndReceiveAllGiftsS2C : ApiMsgSocialFriend {
    VARIANT(SendAndReceiveAllGiftsS2C, ApiMsgSocialFriend, Type::SendAndReceiveAllGiftsS2C);

    StatusCode Result = StatusCode::Error;
};

// The full starting state of the friends model. Its lists hold the same entry types as the
// matching pushes, so an added entry can go into its list as it is.
struct ApiMsgSocialFriend::ClientModelInitS2C : ApiMsgSocialFriend {
    VARIANT(ClientModelInitS2C, ApiMsgSocialFriend, Type::ClientModelInitS2C);

    Core::Text MyUserCode;
    Core::List<Core::Box<FriendInfoDto>> Friends;
    Core::List<Core::Box<ShortUserInfo>> InvitesIn;
    Core::List<Core::Box<ShortUserInfo>> InvitesOut;
    Core::List<Core::Box<ShortUserInfo>> BlacklistedOut;
    // A single suggestion rather than a list, so a new hint takes the place of the one before.
    Core::Box<ShortUserInfoWithStatus> FriendHint;
    Core::DateTime GiftResetTime;
};

struct ApiMsgSocialFriend::InvitationAddedS2C : ApiMsgSocialFriend {
    VARIANT(InvitationAddedS2C, ApiMsgSocialFriend, Type::InvitationAddedS2C);

    // Chooses the list: true means InvitesIn, false means InvitesOut.
    bool IsIncoming = false;
    Core::Box<ShortUserInfo> User;
};

struct ApiMsgSocialFriend::InvitationRemovedS2C : ApiMsgSocialFriend {
    VARIANT(InvitationRemovedS2C, ApiMsgSocialFriend, Type::InvitationRemovedS2C);

    // Needed beside the id, since the id alone does not say whether the invitation came from that
    // user or went to them.
    bool IsIncoming = false;
    int64_t UserId = 0;
};

struct ApiMsgSocialFriend::FriendAddedS2C : ApiMsgSocialFriend {
    VARIANT(FriendAddedS2C, ApiMsgSocialFriend, Type::FriendAddedS2C);

    // A FriendInfoDto as in Friends, where invitations make do with the shorter ShortUserInfo.
    Core::Box<FriendInfoDto> User;
};

struct ApiMsgSocialFriend::FriendRemovedS2C : ApiMsgSocialFriend {
    VARIANT(FriendRemovedS2C, ApiMsgSocialFriend, Type::FriendRemovedS2C);

    int64_t UserId = 0;
};

// Has no direction flag, unlike the invitation pushes, because the model holds one blacklist only,
// BlacklistedOut.
struct ApiMsgSocialFriend::BlacklistedAddedS2C : ApiMsgSocialFriend {
    VARIANT(BlacklistedAddedS2C, ApiMsgSocialFriend, Type::BlacklistedAddedS2C);

    Core::Box<ShortUserInfo> User;
};

struct ApiMsgSocialFriend::BlacklistedRemovedS2C : ApiMsgSocialFriend {
    VARIANT(BlacklistedRemovedS2C, ApiMsgSocialFriend, Type::BlacklistedRemovedS2C);

    int64_t UserId = 0;
};

struct ApiMsgSocialFriend::FriendHintAddedS2C : ApiMsgSocialFriend {
    VARIANT(FriendHintAddedS2C, ApiMsgSocialFriend, Type::FriendHintAddedS2C);

    Core::Box<ShortUserInfoWithStatus> User; // absent to take the hint back
    bool ByRequest = false;
};

// Sent apart from the user's other data, so that coming online or going offline does not need a
// whole ShortUserInfo.
struct ApiMsgSocialFriend::UserRuntimeStatusChangedS2C : ApiMsgSocialFriend {
    VARIANT(UserRuntimeStatusChangedS2C, ApiMsgSocialFriend, Type::UserRuntimeStatusChangedS2C);

    int64_t UserId = 0;
    UserRuntimeStatus Status = UserRuntimeStatus::Offline;
};

// Does not say which list the user is in, so a receiver has to look through each place where it
// keeps a ShortUserInfo.
struct ApiMsgSocialFriend::UserShortInfoChangedS2C : ApiMsgSocialFriend {
    VARIANT(UserShortInfoChangedS2C, ApiMsgSocialFriend, Type::UserShortInfoChangedS2C);

    Core::Box<ShortUserInfo> Info;
};

// Maps rather than one friend and one status, so a single push can cover many friends, as a batch
// of gifts needs.
struct ApiMsgSocialFriend::GiftStatusesChangedS2C : ApiMsgSocialFriend {
    VARIANT(GiftStatusesChangedS2C, ApiMsgSocialFriend, Type::GiftStatusesChangedS2C);

    Core::Map<int64_t, FriendGiftStatus> Incoming; // by friend
    Core::Map<int64_t, FriendGiftStatus> Outgoing;
};

} // namespace Game::Common::Protocol::Service
