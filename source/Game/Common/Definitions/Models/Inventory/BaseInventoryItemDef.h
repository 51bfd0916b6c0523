#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/InventoryItemType.h"
#include "Game/Common/Definitions/Enums/RarenessCode.h"
#include "Game/Common/Definitions/Enums/WayOfReceiving.h"
#include "Game/Common/Definitions/Models/Attributes/AttributeDef.h"

namespace Game::Common::Definitions::Models::Inventory {

struct ItemUpgradeLevelsDef;

/// What a player can own; no two items of any kind share an id.
struct BaseInventoryItemDef {
    RECORD(BaseInventoryItemDef);

    int Id = 0;
    Core::Text Name;
    bool IsHiddenInArsenal = false;
    Enums::WayOfReceiving WayOfReceiving = Enums::WayOfReceiving::Undefined;
    Enums::RarenessCode Rareness = Enums::RarenessCode::Regular;
    bool IsSuperLeague = false;
    int DirectBuyGoodId = 0; // the good that sells it; 0 for none

    virtual ~BaseInventoryItemDef() = default;
    virtual Enums::InventoryItemType ItemType() const = 0;
};

/// An item that a character wears.
struct ISlotInventory {
    virtual ~ISlotInventory() = default;
    /// Who may wear it; none means everybody.
    virtual std::span<const int> ValidCharacters() const = 0;
};

struct BaseUpgradableItemDef : BaseInventoryItemDef {
    RECORD(BaseUpgradableItemDef, BaseInventoryItemDef);

    int UpgradeLevelsDefId = 0;
    int MaxLevel = 0;
    int CollectionId = 0; // 0 for none

    const ItemUpgradeLevelsDef& UpgradeLevelsDef() const;
};

struct BaseInventoryItemWithAttributesDef : BaseInventoryItemDef {
    RECORD(BaseInventoryItemWithAttributesDef, BaseInventoryItemDef);

    /// What the level of the item scales.
    Core::Map<Attributes::AttributeType, int> AttributeModifierIds;
    /// Of the attributes that don't start at their general value.
    Core::Map<Attributes::AttributeType, float> AttributeBaseValues;
    Core::List<Attributes::AttributeType> AttributesForArsenal; // unread: see `EquipmentInfo`

    /// By the attribute that each modifies.
    Core::Map<Attributes::AttributeType, Core::Ptr<const Attributes::AttributeModifierDef>>
    AttributeModifierDefs() const;
};

} // namespace Game::Common::Definitions::Models::Inventory
