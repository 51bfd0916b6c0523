/*
 * Describes the rewards for gifts from friends, as a list of prizes that each pair a number of
 * gifts with a reward.
 */
#pragma once

#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

namespace Game::Common::Definitions::Models::FriendGifts {

struct FriendGiftPrize {
    RECORD(FriendGiftPrize);
    int GiftsCount = 0; // received until then
    Core::Box<Stuff::StuffRewardDescription> Reward;
};

struct FriendGiftsDef {
    RECORD(FriendGiftsDef);
    Core::List<Core::Box<FriendGiftPrize>> Prizes;
};

} // namespace Game::Common::Definitions::Models::FriendGifts
