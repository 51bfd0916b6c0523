#include "Game/Common/Entities/Social/ShortUserInfo.h"

namespace Game::Common::Entities::Social {

FIELDS(ShortUserInfo, UserId, UserName, AvatarId, NameStyleId, CountryCode, Badges);
FIELDS(ShortUserInfoWithStatus, ShortInfo, Status);
FIELDS(FriendInfoDto, GiftTo, GiftFrom, LastOnline, Rank);
FIELDS(FriendGiftsEntry, GiftsReceived, NextPrize);

namespace {

constexpr int FirstAvatar = 8000, LastAvatar = 8199;
constexpr int FirstNameStyle = 8200, LastNameStyle = 8299;
constexpr int OldAvatars = 15;

} // namespace

ShortUserInfo ShortUserInfo::Default(int64_t userId) {
    return {.UserId = userId, .UserName = "Player", .AvatarId = FirstAvatar, .NameStyleId = FirstNameStyle};
}

void ShortUserInfo::FixAvatarId() {
    if (AvatarId >= FirstAvatar && AvatarId <= LastAvatar) return;
    AvatarId = AvatarId >= 0 && AvatarId < OldAvatars ? FirstAvatar + AvatarId : FirstAvatar;
}

void ShortUserInfo::FixNameStyleId() {
    if (NameStyleId < FirstNameStyle || NameStyleId > LastNameStyle) NameStyleId = FirstNameStyle;
}

std::string ShortUserInfo::ToString() const {
    const auto country = CountryCode.IsNil() ? "null" : Core::Format("\"{0}\"", CountryCode);
    return Core::Format("SUI({0}, \"{1}\", {2}, {3}, {4})", UserId, UserName, AvatarId, NameStyleId, country);
}

} // namespace Game::Common::Entities::Social
