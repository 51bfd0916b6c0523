/*
 * Names the fields of the friend gift definitions and their prizes.
 */
#include "Game/Common/Definitions/Models/FriendGifts/FriendGiftsDef.h"

namespace Game::Common::Definitions::Models::FriendGifts {

FIELDS(FriendGiftPrize, GiftsCount, Reward);
FIELDS(FriendGiftsDef, Prizes);

} // namespace Game::Common::Definitions::Models::FriendGifts
