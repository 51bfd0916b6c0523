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

    /// At the end of the road it is the last run, full.
    static UpgradeRun At(const CharacterDef& character, int level);
};

/// The level that lets the character choose what he has there; none when no level does.
std::optional<int> LevelThatOpens(const CharacterDef& character, InventoryItemType slot);
bool IsSlotUnlocked(const CharacterDef& character, int level, InventoryItemType slot);

} // namespace Game::Client::UI::Models::Arsenal
