#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// What a player has unlocked beside the matches, one bit each.
ENUM(FeatureCodes, uint64_t, None = 0, Quests = 1 << 0, Champs = 1 << 1, GameModeScreen = 1 << 2,
     Arsenal = 1 << 3, TrainingBattle = 1 << 4, DailyLoginReward = 1 << 5, Squads = 1 << 6, Friends = 1 << 7,
     Shop = 1 << 8, Offers = 1 << 9, TrophyRoad = 1 << 10, MurblePass = 1 << 11, Sharing = 1 << 12,
     AdBattleBonus = 1 << 13, Boosters = 1 << 14, HighScores = 1 << 15);

} // namespace Game::Common::Definitions::Enums
