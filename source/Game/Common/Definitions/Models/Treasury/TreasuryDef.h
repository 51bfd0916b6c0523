#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::Treasury {

struct TreasuryLevel {
    RECORD(TreasuryLevel);

    int VudovazCapacity = 0;
    int BpCapacity = 0;
    int RefillVudovaz = 0;
    int RefillBp = 0;
};

struct TreasuryBoosterLevel {
    RECORD(TreasuryBoosterLevel);
    int Level = 0;
    float VudovazCapacityMultiplier = 0;
    float VudovazRefillMultiplier = 0;
};

/// The store of murbles and battle points from which matches pay; it refills with time.
struct TreasuryDef {
    RECORD(TreasuryDef);

    Core::TimeSpan RefillTimeout = Core::TimeSpan(3 * Core::TimeSpan::TicksPerHour);
    Core::List<Core::Box<TreasuryLevel>> Levels = Core::New;                    // from level 0 on
    Core::List<Core::Box<TreasuryBoosterLevel>> MultiLevelBoosters = Core::New; // in any order
    float VipPassMultiplier = 0;
};

} // namespace Game::Common::Definitions::Models::Treasury
