/*
 * Gives the record macros the field list of the friend family's base and of each of its messages.
 * The lists follow the member order in the header, and a message without data still has an entry,
 * with nothing after its name. A member added to a struct there has to be named here as well to be
 * part of its list.
 */
#include "Game/Common/Protocol/Service/ApiMsgSocialFriend.h"

namespace Game::Common::Protocol::Service {

FIELDS(ApiMsgSocialFriend);
FIELDS(ApiMsgSocialFriend::SendInvitationC2S, UserCode, UserId);
FIELDS(ApiMsgSocialFriend::SendInvitationS2C, Result);
FIELDS(ApiMsgSocialFriend::ResolveInvitationC2S, UserId, Resolution);
FIELDS(ApiMsgSocialFriend::ResolveInvitationS2C, Result);
FIELDS(ApiMsgSocialFriend::DeleteUserEntryC2S, UserId);
FIELDS(ApiMsgSocialFriend::DeleteUserEntryS2C, Result);
// No fields: the type alone says what is asked.
FIELDS(ApiMsgSocialFriend::UpdateFriendHintsC2S);
FIELDS(ApiMsgSocialFriend::UpdateFriendHintsS2C, Result);
FIELDS(ApiMsgSocialFriend::SendGiftC2S, FriendId);
FIELDS(ApiMsgSocialFriend::SendGiftS2C, Result);
FIELDS(ApiMsgSocialFriend::ReceiveGiftC2S, FriendId);
FIELDS(ApiMsgSocialFriend::ReceiveGiftS2C, Result);
FIELDS(ApiMsgSocialFriend::ClaimPrizeC2S);
FIELDS(ApiMsgSocialFriend::ClaimPrizeS2C, Result, Rewards);
FIELDS(ApiMsgSocialFriend::RefreshGiftsC2S);
FIELDS(ApiMsgSocialFriend::RefreshGiftsS2C, Result, GiftResetTime);
FIELDS(ApiMsgSocialFriend::SendAndReceiveAllGiftsC2S);
FIELDS(ApiMsgSocialFriend::SendAndReceiveAllGiftsS2C, Result);
// The longest list of the family, since this message sets up the whole friends model at once,
// while later pushes carry only what changed.
FIELDS(ApiMsgSocialFriend::ClientModelInitS2C, MyUserCode, Friends, InvitesIn, InvitesOut, BlacklistedOut,
       FriendHint, GiftResetTime);
FIELDS(ApiMsgSocialFriend::InvitationAddedS2C, IsIncoming, User);
FIELDS(ApiMsgSocialFriend::InvitationRemovedS2C, IsIncoming, UserId);
FIELDS(ApiMsgSocialFriend::FriendAddedS2C, User);
FIELDS(ApiMsgSocialFriend::FriendRemovedS2C, UserId);
FIELDS(ApiMsgSocialFriend::BlacklistedAddedS2C, User);
FIELDS(ApiMsgSocialFriend::BlacklistedRemovedS2C, UserId);
FIELDS(ApiMsgSocialFriend::FriendHintAddedS2C, User, ByRequest);
FIELDS(ApiMsgSocialFriend::UserRuntimeStatusChangedS2C, UserId, Status);
FIELDS(ApiMsgSocialFriend::UserShortInfoChangedS2C, Info);
FIELDS(ApiMsgSocialFriend::GiftStatusesChangedS2C, Incoming, Outgoing);

} // namespace Game::Common::Protocol::Service
