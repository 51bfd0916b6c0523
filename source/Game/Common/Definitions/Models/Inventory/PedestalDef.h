#pragma once

#include "Game/Common/Definitions/Enums/RarenessCode.h"
#include "Game/Common/Definitions/Models/Inventory/BaseInventoryItemDef.h"

namespace Game::Common::Definitions::Models::Inventory {

/// What a character stands on in the menus.
struct PedestalDef : BaseUpgradableItemDef, ISlotInventory {
    RECORD(PedestalDef, BaseUpgradableItemDef);

    Core::List<int> CharacterIds = Core::New; // who may use it; none means everybody

    Enums::InventoryItemType ItemType() const override { return Enums::InventoryItemType::Pedestal; }
    std::span<const int> ValidCharacters() const override { return CharacterIds; }
};

/// Skins, pedestals and graves that belong together.
struct CustomizationCollectionDef {
    RECORD(CustomizationCollectionDef);

    int Id = 0;
    bool IsExclusive = false;
    Enums::RarenessCode Rareness = Enums::RarenessCode::Regular;
    int Order = 0; // on the screen
    bool IsSuperLeague = false;
};

} // namespace Game::Common::Definitions::Models::Inventory
