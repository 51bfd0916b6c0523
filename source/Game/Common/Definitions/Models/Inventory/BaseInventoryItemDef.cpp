/*
 * Names the fields shared by inventory items and turns the ids they store into the definitions
 * meant. Both lookups go through BaseDataFacade on each call, so the definitions must be available
 * there first.
 */
#include "Game/Common/Definitions/Models/Inventory/BaseInventoryItemDef.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(BaseInventoryItemDef, Id, Name, IsHiddenInArsenal, WayOfReceiving, Rareness, IsSuperLeague,
       DirectBuyGoodId);
FIELDS(BaseUpgradableItemDef, UpgradeLevelsDefId, MaxLevel, CollectionId);
FIELDS(BaseInventoryItemWithAttributesDef, AttributeModifierIds, AttributeBaseValues, AttributesForArsenal);

const ItemUpgradeLevelsDef& BaseUpgradableItemDef::UpgradeLevelsDef() const {
    return BaseDataFacade::Instance().ItemUpgradeLevelsDefs().At(UpgradeLevelsDefId);
}

Core::Map<Attributes::AttributeType, Core::Ptr<const Attributes::AttributeModifierDef>>
BaseInventoryItemWithAttributesDef::AttributeModifierDefs() const {
    // Built anew for each call; an item without modifiers gets an empty map.
    Core::Map<Attributes::AttributeType, Core::Ptr<const Attributes::AttributeModifierDef>> modifiers =
        Core::New;
    const auto& defs = BaseDataFacade::Instance().AttributeModifiers();
    for (const auto& [attribute, modifierId] : AttributeModifierIds) {
        const auto& modifier = defs.At(modifierId);
        // The key is the modifier's own type, not the one stored beside its id. The value points
        // to the shared definition and is no copy.
        modifiers.Add(modifier.AttributeType, &modifier);
    }
    return modifiers;
}

} // namespace Game::Common::Definitions::Models::Inventory
