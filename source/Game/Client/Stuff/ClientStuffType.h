#pragma once

#include "Core/Base/Enum.h"

namespace Game::Client::Stuff {

/// How a thing is shown; content names these.
ENUM(ClientStuffType, int, None, Feature = 50, GameMode = 100, Resources = 1000, Resources_Vudovaz,
     Resources_ZidaDurudud, Resources_BattlePoints, Resources_DiverOdodadu,
     Resources_MurbleMultipliers = 1012, Resources_BpMultipliers, Resources_Booster_Murble,
     Resources_Booster_Insurance, Resources_HighScoresRestorer, Inventory = 1700, InventoryPedestal,
     InventoryGrave, InventorySkin, InventoryPerk, InventoryWeapon, InventoryRageWeapon, Character = 2000,
     CharactersCard = 3000, Chest = 4000, ChestCustomize, Treasury = 5000, TreasuryLevel, TreasuryMultipliers,
     StuffSet = 6000, MurblePass = 7000, BattlePassTier, VipPass = 8000, Avatar = 9000, NameStyle,
     InventoryCards = 10800, InventoryPedestalCards, InventoryGraveCards, InventorySkinCards, UniversalCard);

} // namespace Game::Client::Stuff
