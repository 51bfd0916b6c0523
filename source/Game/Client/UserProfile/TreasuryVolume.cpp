/*
 * Computes how much a treasury holds and refills, from its level, the pass and a booster. A level
 * outside the table gives an empty volume.
 */
#include "Game/Client/UserProfile/TreasuryVolume.h"

#include <cmath>

namespace Game::Client::UserProfile {

TreasuryVolume TreasuryVolume::Of(const Common::Entities::Treasury::TreasuryEntry& entry,
                                  const Common::Definitions::Models::Treasury::TreasuryDef& def,
                                  bool hasVipPass) {
    if (entry.Level < 0 || entry.Level >= std::ssize(def.Levels)) return {};
    const auto& level = *def.Levels[static_cast<size_t>(entry.Level)];
    float ofCapacity = hasVipPass ? def.VipPassMultiplier : 1, ofRefill = ofCapacity;
    // Taken before the booster is applied, which therefore changes only the Vudovaz values.
    const float ofBp = ofCapacity;
    for (const auto& booster : def.MultiLevelBoosters) {
        if (booster->Level != entry.BoosterLevel) continue;
        ofCapacity *= booster->VudovazCapacityMultiplier;
        ofRefill *= booster->VudovazRefillMultiplier;
        break;
    }
    const auto times = [](float factor, int amount) {
        // Rounds to the nearest, by default halves to the even number: 1.5 * 3 = 4.5 gives 4, 1.5
        // * 5 = 7.5 gives 8.
        return static_cast<int>(std::nearbyint(factor * static_cast<float>(amount)));
    };
    return {times(ofCapacity, level.VudovazCapacity), times(ofRefill, level.RefillVudovaz),
            times(ofBp, level.BpCapacity), level.RefillBp};
}

} // namespace Game::Client::UserProfile
