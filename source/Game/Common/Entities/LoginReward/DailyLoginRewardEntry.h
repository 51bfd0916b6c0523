#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Entities::LoginReward {

/// A reward waits while the login days are more than those of the last reward.
struct DailyLoginRewardEntry {
    RECORD(DailyLoginRewardEntry);

    int TotalLoginDays = 0;
    int ConsecutiveLoginDays = 0;
    int LastRewardTotal = 0;
    int LastRewardConsecutive = 0;
    Core::DateTime LastLogin;
};

} // namespace Game::Common::Entities::LoginReward
