/*
 * Holds the battle booster bonuses as a record with one map, which has at most one whole number
 * for each booster type.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/BattleBoosterType.h"

namespace Game::Common::Definitions::Models::BattleBoosters {

struct BattleBoostersDef {
    RECORD(BattleBoostersDef);
    Core::SortedMap<Enums::BattleBoosterType, int> BonusValues;
};

} // namespace Game::Common::Definitions::Models::BattleBoosters
