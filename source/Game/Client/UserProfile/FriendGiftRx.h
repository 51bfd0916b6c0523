#pragma once

#include "Core/Rx/ReactiveObject.h"
#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"
#include "Game/Common/Entities/Social/ShortUserInfo.h"

namespace Game::Client::UserProfile {

using Common::Definitions::Models::Stuff::StuffRewardDescription;

/// The way to the next prize for gifts from friends.
class FriendGiftRx : public Core::Rx::ReactiveObject {
    CLASS(FriendGiftRx, Core::Rx::ReactiveObject)
    PROPERTY(GiftsReceived, int) = 0;
    PROPERTY(GiftsForNextPrize, int) = 0;
    PROPERTY(PrizeForGifts, Core::Box<StuffRewardDescription>);
    PROPERTY(IsPrizeReadyToReceive, bool) = false;

public:
    /// After the last prize none is ready; what it was stays to be seen.
    void Update(const Common::Entities::Social::FriendGiftsEntry& entry);
};

} // namespace Game::Client::UserProfile
