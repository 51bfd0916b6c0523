/*
 * Lists the record fields of the login rewards, both the daily ones and those for consecutive
 * days.
 */
#include "Game/Common/Definitions/Models/DailyReward/DailyLoginRewardDef.h"

namespace Game::Common::Definitions::Models::DailyReward {

FIELDS(MainDailyLoginReward, Reward, IsEndOfBlock);
FIELDS(ConsecutiveDailyLoginReward, Reward);
FIELDS(DailyLoginRewardDef, Main, Consecutive);

} // namespace Game::Common::Definitions::Models::DailyReward
