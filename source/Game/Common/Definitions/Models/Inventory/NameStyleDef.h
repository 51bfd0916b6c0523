#pragma once

#include "Game/Common/Definitions/Models/Inventory/BaseInventoryItemDef.h"

namespace Game::Common::Definitions::Models::Inventory {

/// Bits: how one comes by it. The last two hold only while the pass does.
ENUM(NameStyleClass, int, None, Default = 1, Free = 2, Direct = 4, MurblePass = 8, VipPass = 16);

struct NameStyleDef : BaseInventoryItemDef {
    RECORD(NameStyleDef, BaseInventoryItemDef);
    NameStyleClass Class = NameStyleClass::None;

    Enums::InventoryItemType ItemType() const override { return Enums::InventoryItemType::NameStyle; }
};

} // namespace Game::Common::Definitions::Models::Inventory
