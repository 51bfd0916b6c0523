/*
 * Holds other players as objects that can be watched. A friend has a ShortUserInfoRx of its own
 * for name and looks, which Update refills in place, so whoever holds the object sees the change
 * without a new list.
 */
#pragma once

#include "Core/Rx/ReactiveObject.h"
#include "Game/Common/Entities/Social/ShortUserInfo.h"

namespace Game::Client::Social {

using Common::Entities::Social::FriendGiftStatus;
using Common::Entities::Social::FriendInfoDto;
using Common::Entities::Social::ShortUserInfo;
using Common::Entities::Social::ShortUserInfoWithStatus;
using Common::Entities::Social::UserRuntimeStatus;

/// Another player.
class ShortUserInfoRx : public Core::Rx::ReactiveObject {
    CLASS(ShortUserInfoRx, Core::Rx::ReactiveObject)
    PROPERTY(UserId, int64_t) = 0;
    PROPERTY(UserName, std::string);
    PROPERTY(AvatarId, int) = 0;
    PROPERTY(NameStyleId, int) = 0;
    PROPERTY(CountryCode, std::string);

public:
    explicit ShortUserInfoRx(const ShortUserInfo& info) { Update(info); }
    void Update(ShortUserInfo info);
};

// A friend or a recommended user. Built from ShortUserInfoWithStatus alone, it keeps the defaults
// for rank, gifts and last time online.
class FriendInfoRx : public Core::Rx::ReactiveObject {
    CLASS(FriendInfoRx, Core::Rx::ReactiveObject)
    PROPERTY(ShortInfo, Core::Ref<ShortUserInfoRx>);
    PROPERTY(Status, UserRuntimeStatus) = UserRuntimeStatus::Offline;
    PROPERTY(LastOnline, std::optional<Core::DateTime>);
    PROPERTY(Rank, int) = 0;
    PROPERTY(GiftTo, FriendGiftStatus) = FriendGiftStatus::NoGift;   // from the player to the friend
    PROPERTY(GiftFrom, FriendGiftStatus) = FriendGiftStatus::NoGift; // from the friend to the player

public:
    explicit FriendInfoRx(const ShortUserInfoWithStatus& info);
    explicit FriendInfoRx(const FriendInfoDto& info);

    // ShortInfo must be set; both constructors see to it.
    int64_t UserId() const { return ShortInfo()->UserId(); }
};

using FriendList = std::vector<Core::Ref<FriendInfoRx>>;
using UserList = std::vector<Core::Ref<ShortUserInfoRx>>;

} // namespace Game::Client::Social
