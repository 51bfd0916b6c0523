#pragma once

#include "Game/Common/Definitions/Models/Inventory/BaseInventoryItemDef.h"

namespace Game::Common::Definitions::Models::Inventory {

/// Holds the murbles that a dead player dropped, for others to take in packs.
struct GraveDef : BaseUpgradableItemDef, ISlotInventory {
    RECORD(GraveDef, BaseUpgradableItemDef);

    int TransferPackLoadTimeMs = 0;
    float Radius = 0;                         // in which they can be taken
    float TransferPackMultiplier = 0;         // share of the most it held that moves with each pack
    Core::List<int> CharacterIds = Core::New; // who may use it; none means everybody

    Enums::InventoryItemType ItemType() const override { return Enums::InventoryItemType::Grave; }
    std::span<const int> ValidCharacters() const override { return CharacterIds; }
};

} // namespace Game::Common::Definitions::Models::Inventory
