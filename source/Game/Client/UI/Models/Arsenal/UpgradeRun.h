#pragma once

#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Client::UI::Models::Arsenal {

using Common::Definitions::Enums::InventoryItemType;
using Common::Definitions::Models::Inventory::CharacterDef;

/// The levels from one that opens a slot to the next that does.
struct UpgradeRun {
    int Begin = 0, End = 0; // steps of the character's upgrades; the one that opens the slot isn't among them
    InventoryItemType Slot = InventoryItemType::None; // to which it leads; none at the end of the road
    int Done = 0;

    int Cells() const { return End - Begin + (Slot != InventoryItemType::None); }
    float Fill() const { return Cells() > 0 ? static_cast<float>(Done) / static_cast<float>(Cells()) : 1; }

    static UpgradeRun At(const CharacterDef& character, int level);
};

/// Whether the character may wear something of his own choice there.
bool IsSlotUnlocked(const CharacterDef& character, int level, InventoryItemType slot);

} // namespace Game::Client::UI::Models::Arsenal
