/*
 * Registers the login-day counts beside those of the last reward, which are compared.
 */
#include "Game/Common/Entities/LoginReward/DailyLoginRewardEntry.h"

namespace Game::Common::Entities::LoginReward {

FIELDS(DailyLoginRewardEntry, TotalLoginDays, ConsecutiveLoginDays, LastRewardTotal, LastRewardConsecutive,
       LastLogin);

} // namespace Game::Common::Entities::LoginReward
