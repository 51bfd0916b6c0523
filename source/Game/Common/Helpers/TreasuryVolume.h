#pragma once

#include "Game/Common/Definitions/Models/Treasury/TreasuryDef.h"
#include "Game/Common/Entities/Treasury/TreasuryEntry.h"

namespace Game::Common::Helpers {

/// How much a treasury holds, and how much comes at each refill. All 0 for a level that the definitions lack.
struct TreasuryVolume {
    int VudovazCapacity = 0;
    int VudovazRefillAmount = 0;
    int BpCapacity = 0;
    int BpRefillAmount = 0;

    static TreasuryVolume Of(const Entities::Treasury::TreasuryEntry& entry,
                             const Definitions::Models::Treasury::TreasuryDef& def, bool hasVipPass);
    friend bool operator==(const TreasuryVolume&, const TreasuryVolume&) = default;
};

} // namespace Game::Common::Helpers
