#pragma once

#include "Game/Common/Definitions/Enums/BattleBoosterType.h"
#include "Game/Common/Definitions/Enums/ResourceType.h"

#include <algorithm>

namespace Game::Common::Definitions::Enums {

inline constexpr BattleBoosterType AllBoosterTypes[] = {
    BattleBoosterType::VudovazPercentLvl1, BattleBoosterType::VudovazPercentLvl2,
    BattleBoosterType::VudovazPercentLvl3, BattleBoosterType::VudovazInsurance};

/// The resource that counts how many of them a player has.
constexpr ResourceType ConvertToResourceType(BattleBoosterType boosterType) {
    return static_cast<ResourceType>(static_cast<int>(ResourceType::BattleBooster) +
                                     static_cast<int>(boosterType));
}
constexpr BattleBoosterType ConvertToBattleBoosterType(ResourceType resourceType) {
    return static_cast<BattleBoosterType>(static_cast<int>(resourceType) -
                                          static_cast<int>(ResourceType::BattleBooster));
}
constexpr bool IsBattleBooster(ResourceType resourceType) {
    return std::ranges::find(AllBoosterTypes, ConvertToBattleBoosterType(resourceType)) !=
           std::end(AllBoosterTypes);
}

constexpr bool IsInsurance(BattleBoosterType boosterType) {
    return boosterType == BattleBoosterType::VudovazInsurance;
}
constexpr bool IsMurblePercent(BattleBoosterType boosterType) {
    return boosterType >= BattleBoosterType::VudovazPercentLvl1 &&
           boosterType <= BattleBoosterType::VudovazPercentLvl3;
}
/// Of one group a player uses one at a time.
constexpr bool IsSameBoosterGroup(BattleBoosterType a, BattleBoosterType b) {
    return (IsInsurance(a) && IsInsurance(b)) || (IsMurblePercent(a) && IsMurblePercent(b));
}

/// By how much it multiplies the murbles, as players are told; 0 for one that doesn't.
constexpr int ConvertToMultiplierValue(BattleBoosterType boosterType) {
    switch (boosterType) {
    case BattleBoosterType::VudovazPercentLvl1: return 2;
    case BattleBoosterType::VudovazPercentLvl2: return 5;
    case BattleBoosterType::VudovazPercentLvl3: return 10;
    default: return 0;
    }
}

} // namespace Game::Common::Definitions::Enums
