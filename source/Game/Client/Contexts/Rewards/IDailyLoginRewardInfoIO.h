#pragma once

#include "Core/Records/Record.h"

namespace Game::Client::Contexts {

struct DailyLoginRewardInfo {
    RECORD(DailyLoginRewardInfo);
    bool IsActive = false;
    int NextBigRewardStuffId = 0;
    int DaysToNextBigReward = 0;
};

/// What is known of the rewards for daily logins without the server, for reminders while the game is closed.
class IDailyLoginRewardInfoIO {
public:
    virtual ~IDailyLoginRewardInfoIO() = default;

    /// Not active when nothing is known.
    virtual DailyLoginRewardInfo ReadDailyLoginRewardInfo() const = 0;
    virtual void WriteDailyLoginRewardInfo(const DailyLoginRewardInfo& info) = 0;
};

} // namespace Game::Client::Contexts
