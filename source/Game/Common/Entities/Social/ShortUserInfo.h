#pragma once

#include "Core/Records/Record.h"
#include "Game/Common/Entities/Badges/UserBadgesEntry.h"

namespace Game::Common::Entities::Social {

using Badges::UserBadgesEntry;

/// What players see of each other.
struct ShortUserInfo {
    RECORD(ShortUserInfo);

    int64_t UserId = 0;
    Core::Text UserName;
    int AvatarId = 0;
    int NameStyleId = 0;
    Core::Text CountryCode;
    Core::Box<UserBadgesEntry> Badges;

    /// What a user looks like who has chosen nothing yet.
    static ShortUserInfo Default(int64_t userId);

    /// Replaces ids that name no avatar and no name style. An old avatar number from 0 to 14 keeps its
    /// picture.
    void FixAvatarId();
    void FixNameStyleId();

    std::string ToString() const;
};

ENUM(UserRuntimeStatus, uint8_t, Offline, InMeta, InBattle, InTeamMeta, InTeamBattle);

struct ShortUserInfoWithStatus {
    RECORD(ShortUserInfoWithStatus);

    Core::Box<ShortUserInfo> ShortInfo;
    UserRuntimeStatus Status = UserRuntimeStatus::Offline;
};

/// One direction of the exchange of gifts between two friends: a sent gift waits until it is collected.
ENUM(FriendGiftStatus, int, NoGift, Sent, Received);

struct FriendInfoDto : ShortUserInfoWithStatus {
    RECORD(FriendInfoDto, ShortUserInfoWithStatus);

    FriendGiftStatus GiftTo = FriendGiftStatus::NoGift;   // from the player to this friend
    FriendGiftStatus GiftFrom = FriendGiftStatus::NoGift; // from this friend to the player
    std::optional<Core::DateTime> LastOnline;
    int Rank = 0;
};

struct FriendGiftsEntry {
    RECORD(FriendGiftsEntry);

    int GiftsReceived = 0;
    int NextPrize = 0; // an index of the prizes for gifts; beyond their end there is none left
};

} // namespace Game::Common::Entities::Social
