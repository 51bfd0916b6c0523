/*
 * Registers the fields that record the ad rewards a player has used.
 */
#include "Game/Common/Entities/Ads/AdRewardsEntry.h"

namespace Game::Common::Entities::Ads {

FIELDS(AdRewardPointEntry, UsedCount);
FIELDS(AdRewardsEntry, Points, UpdateTime, CurrentTvShopSlot, MaxTvShopSlot, TvShopSlots,
       FreeNameChangesCount);

} // namespace Game::Common::Entities::Ads
