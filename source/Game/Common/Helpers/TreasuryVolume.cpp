/*
 * Computes the volume of a treasury from its level, the booster whose level matches and the VIP
 * pass.
 */
#include "Game/Common/Helpers/TreasuryVolume.h"

#include <cmath>

namespace Game::Common::Helpers {

TreasuryVolume TreasuryVolume::Of(const Entities::Treasury::TreasuryEntry& entry,
                                  const Definitions::Models::Treasury::TreasuryDef& def, bool hasVipPass) {
    if (entry.Level < 0 || entry.Level >= std::ssize(def.Levels)) return {};
    const auto& level = *def.Levels[static_cast<size_t>(entry.Level)];
    const float ofVip = hasVipPass ? def.VipPassMultiplier : 1;
    // Stays 1 when no booster has the entry's level.
    float ofCapacity = 1, ofRefill = 1;
    for (const auto& booster : def.MultiLevelBoosters) {
        if (booster->Level != entry.BoosterLevel) continue;
        ofCapacity = booster->VudovazCapacityMultiplier;
        ofRefill = booster->VudovazRefillMultiplier;
        break;
    }
    const auto times = [ofVip](float booster, int amount) { // in this order, as the server has it
        // Under the default rounding mode halves go to the even number: 1.5 times 3 is 4.5 and
        // gives 4.
        return static_cast<int>(std::nearbyint(ofVip * (booster * static_cast<float>(amount))));
    };
    // The pass raises the Bp capacity too, though no booster does; the Bp refill is taken as
    // defined.
    return {times(ofCapacity, level.VudovazCapacity), times(ofRefill, level.RefillVudovaz),
            times(1, level.BpCapacity), level.RefillBp};
}

} // namespace Game::Common::Helpers
