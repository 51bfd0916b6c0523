#pragma once

#include "Core/Chron/PreciseDateTime.h"
#include "Game/Client/Social/SocialServiceFriends.h"

namespace Code {

/// Somebody with a name as wide as names can be.
inline Game::Client::Social::ShortUserInfo WideUser(int64_t id) {
    return {.UserId = id,
            .UserName = "WWWWWWWWWWWW",
            .AvatarId = 8000 + static_cast<int>(id % 10),
            .NameStyleId = 8200 + static_cast<int>(id % 4),
            .CountryCode = "gb"};
}

/// One in three is here, one plays, and one was here some days ago.
inline Core::Ref<Game::Client::Social::FriendInfoRx> WideFriend(int64_t id) {
    using namespace Game::Common::Entities::Social;
    FriendInfoDto info;
    info.ShortInfo = WideUser(id);
    info.Status = static_cast<UserRuntimeStatus>(id % 3);
    info.LastOnline = Core::PreciseDateTime::Now() - Core::TimeSpan::FromDays(static_cast<double>(id));
    info.GiftFrom = static_cast<FriendGiftStatus>(id % 2);
    return Core::Make<Game::Client::Social::FriendInfoRx>(info);
}

inline Game::Client::Social::FriendList Crowd(int count) {
    Game::Client::Social::FriendList friends;
    for (int i = 1; i <= count; ++i) friends.push_back(WideFriend(i));
    return friends;
}

} // namespace Code
