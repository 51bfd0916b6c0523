/*
 * Fills the reactive users from plain data: a friend is built on a user's short info and status,
 * then given what only friends have.
 */
#include "Game/Client/Social/FriendInfoRx.h"

namespace Game::Client::Social {

MEMBERS(ShortUserInfoRx);
MEMBERS(FriendInfoRx);

void ShortUserInfoRx::Update(ShortUserInfo info) {
    // The argument is a copy, so the corrections leave the caller's data as it was.
    info.FixAvatarId();
    info.FixNameStyleId();
    SetUserId(info.UserId);
    SetUserName(info.UserName);
    SetAvatarId(info.AvatarId);
    SetNameStyleId(info.NameStyleId);
    SetCountryCode(info.CountryCode);
}

FriendInfoRx::FriendInfoRx(const ShortUserInfoWithStatus& info) {
    PutShortInfo(Core::Make<ShortUserInfoRx>(*info.ShortInfo));
    PutStatus(info.Status);
}

FriendInfoRx::FriendInfoRx(const FriendInfoDto& info)
    : FriendInfoRx(static_cast<const ShortUserInfoWithStatus&>(info)) {
    PutLastOnline(info.LastOnline);
    PutRank(info.Rank);
    PutGiftTo(info.GiftTo);
    PutGiftFrom(info.GiftFrom);
}

} // namespace Game::Client::Social
