#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// The kinds of everything that can be given, sold or unlocked.
ENUM(StuffTypeCode, uint8_t, Any, Resources, Good = 5, Avatar = 8, NameStyle, Inventory, Character, GameMode,
     Treasury, TreasuryBooster, UniversalCard, StuffSet = 20, Chest, ChestSequence = 25, RandomSelectionSet,
     BattlePassPremium = 30, BattlePassTier, BattlePassReward, TrophyRoadReward = 40, BattleBooster = 45,
     Feature = 50, Licence, ChangeName = 60, DynamicStuff = 254, Stuff);

/// What is meant of such a thing: itself, or its cards.
ENUM(SlotCode, uint8_t, Any, InventorySelf = 0, BattlePassFreeReward = 0, InventoryCard,
     BattlePassPaidReward = 1, InventoryLevel, BattlePassFinalReward = 2);

} // namespace Game::Common::Definitions::Enums
