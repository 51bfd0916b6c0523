#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Entities::DailyReward {

struct DailyRewardEntry {
    RECORD(DailyRewardEntry);

    int GoodId = 0;
    bool IsAvailable = false;
    Core::DateTime ExpireTime;
    int ShownCount = 0; // how often the player has seen it
};

} // namespace Game::Common::Entities::DailyReward
