/*
 * Registers the fields of a daily reward: its good, availability, expiry and showings.
 */
#include "Game/Common/Entities/DailyReward/DailyRewardEntry.h"

namespace Game::Common::Entities::DailyReward {

FIELDS(DailyRewardEntry, GoodId, IsAvailable, ExpireTime, ShownCount);

} // namespace Game::Common::Entities::DailyReward
