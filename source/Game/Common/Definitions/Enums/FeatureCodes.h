#pragma once

#include "Core/Base/Enum.h"

#include <bit>

namespace Game::Common::Definitions::Enums {

/// What a player has unlocked beside the matches, one bit each.
ENUM(FeatureCodes, uint64_t, None = 0, Quests = 1 << 0, Champs = 1 << 1, GameModeScreen = 1 << 2,
     Arsenal = 1 << 3, TrainingBattle = 1 << 4, DailyLoginReward = 1 << 5, Squads = 1 << 6, Friends = 1 << 7,
     Shop = 1 << 8, Offers = 1 << 9, TrophyRoad = 1 << 10, MurblePass = 1 << 11, Sharing = 1 << 12,
     AdBattleBonus = 1 << 13, Boosters = 1 << 14, HighScores = 1 << 15);

/// The id of a feature among the things that can be given: the place of its bit, from 1 on; 0 for none.
constexpr int ToEntityId(FeatureCodes flag) {
    return std::bit_width(static_cast<uint32_t>(flag));
}
constexpr FeatureCodes FromEntityId(int entityId) {
    return static_cast<FeatureCodes>(static_cast<int>(1u << ((entityId - 1) & 31)));
}

} // namespace Game::Common::Definitions::Enums
