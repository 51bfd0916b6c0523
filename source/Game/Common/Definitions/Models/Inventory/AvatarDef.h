#pragma once

#include "Game/Common/Definitions/Models/Inventory/BaseInventoryItemDef.h"

namespace Game::Common::Definitions::Models::Inventory {

/// Bits: the tabs that show an avatar.
ENUM(AvatarTag, int, None, Free = 1, MurblePass = 2, SuperLeague = 4, HighScores = 8);
/// Bits: how one comes by it. The last two hold only while the pass does.
ENUM(AvatarClass, int, None, Default = 1, Free = 2, Direct = 4, MurblePass = 8, VipPass = 16);

struct AvatarDef : BaseInventoryItemDef {
    RECORD(AvatarDef, BaseInventoryItemDef);

    AvatarTag Tags = AvatarTag::None;
    AvatarClass Class = AvatarClass::None;

    Enums::InventoryItemType ItemType() const override { return Enums::InventoryItemType::Avatar; }
};

} // namespace Game::Common::Definitions::Models::Inventory
