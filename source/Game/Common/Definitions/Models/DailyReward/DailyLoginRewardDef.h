#pragma once

#include "Game/Common/Definitions/Models/Stuff/StuffRewardDescription.h"

namespace Game::Common::Definitions::Models::DailyReward {

struct MainDailyLoginReward {
    RECORD(MainDailyLoginReward);
    Core::Box<Stuff::StuffRewardDescription> Reward;
    bool IsEndOfBlock = false; // the big reward after some days
};

struct ConsecutiveDailyLoginReward {
    RECORD(ConsecutiveDailyLoginReward);
    Core::Box<Stuff::StuffRewardDescription> Reward;
};

struct DailyLoginRewardDef {
    RECORD(DailyLoginRewardDef);
    Core::List<Core::Box<MainDailyLoginReward>> Main; // one for each day
    Core::List<Core::Box<ConsecutiveDailyLoginReward>>
        Consecutive; // for days without a gap; starts again after the last
};

} // namespace Game::Common::Definitions::Models::DailyReward
