#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// Resources that a player holds. A battle booster among them is 300 plus its BattleBoosterType.
ENUM(ResourceType, int, Undefined, Vudovaz, ZidaDurudud, DiverOdodadu, BattlePoints = 5, TotalReputation,
     TotalReputationMax, BattleCount = 10, BattleFirstPlaceCount, MurbleMultipliers, BpMultipliers,
     BattleAdBonuses, HighScoresRestorer, VudovazTotal = 101, ZidaDurududTotal, BattlePointsBP = 105,
     BattlePointsSeasonTotal = 201, BattleBooster = 300, BattleBoosterVudovazPercentLvl1,
     BattleBoosterVudovazPercentLvl2, BattleBoosterVudovazPercentLvl3, BattleBoosterVudovazInsurance = 311);

} // namespace Game::Common::Definitions::Enums
