/*
 * Lists the fields of the ad definitions for the record machinery, from daily counts to the price
 * of a name change.
 */
#include "Game/Common/Definitions/Models/Ads/AdsDef.h"

namespace Game::Common::Definitions::Models::Ads {

FIELDS(AdPointConfig, CountPerDay);
FIELDS(AdBattleRewardConfig, FixedVudovaz, FixedBp, BonusCount, BonusPercent);
FIELDS(AdChangeNameConfig, FreeLimit, HardCurrencyPrice);
FIELDS(AdsDef, Points, BattleReward, TvShopSlots, ChampBoosterReward, BattlePassBp, ChangeName);

} // namespace Game::Common::Definitions::Models::Ads
