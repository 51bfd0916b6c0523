/*
 * Names the fields of the social records for FIELDS, and gives a user's short info its default
 * looks, its id repairs and a text form.
 */
#include "Game/Common/Entities/Social/ShortUserInfo.h"

#include "Game/Common/Definitions/InventoryItemIds.h"

namespace Game::Common::Entities::Social {

FIELDS(ShortUserInfo, UserId, UserName, AvatarId, NameStyleId, CountryCode, Badges);
FIELDS(ShortUserInfoWithStatus, ShortInfo, Status);
FIELDS(FriendInfoDto, GiftTo, GiftFrom, LastOnline, Rank);
FIELDS(FriendGiftsEntry, GiftsReceived, NextPrize);

using Definitions::InventoryItemIds;

ShortUserInfo ShortUserInfo::Default(int64_t userId) {
    return {.UserId = userId,
            .UserName = "Player",
            .AvatarId = InventoryItemIds::Avatar.Min,
            .NameStyleId = InventoryItemIds::NameStyle.Min};
}

// An id within the avatar range stays. Outside it, an old number is added to the range's start, so
// 3 becomes Min + 3, and anything else becomes Min.
void ShortUserInfo::FixAvatarId() {
    constexpr InventoryItemIds::Range oldNumbers = {0, 14};
    constexpr auto avatars = InventoryItemIds::Avatar;
    if (!avatars.Contains(AvatarId)) AvatarId = avatars.Min + (oldNumbers.Contains(AvatarId) ? AvatarId : 0);
}

void ShortUserInfo::FixNameStyleId() {
    if (!InventoryItemIds::NameStyle.Contains(NameStyleId)) NameStyleId = InventoryItemIds::NameStyle.Min;
}

// A nil country prints as a bare null, while a country that is set stands in quotes.
std::string ShortUserInfo::ToString() const {
    const auto country = CountryCode.IsNil() ? "null" : Core::Format("\"{0}\"", CountryCode);
    return Core::Format("SUI({0}, \"{1}\", {2}, {3}, {4})", UserId, UserName, AvatarId, NameStyleId, country);
}

} // namespace Game::Common::Entities::Social
