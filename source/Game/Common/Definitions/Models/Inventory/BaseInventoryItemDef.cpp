#include "Game/Common/Definitions/Models/Inventory/BaseInventoryItemDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(BaseInventoryItemDef, Id, Name, IsHiddenInArsenal, WayOfReceiving, Rareness, IsSuperLeague,
       DirectBuyGoodId);
FIELDS(BaseUpgradableItemDef, UpgradeLevelsDefId, MaxLevel, CollectionId);
FIELDS(BaseInventoryItemWithAttributesDef, AttributeModifierIds, AttributeBaseValues, AttributesForArsenal);

} // namespace Game::Common::Definitions::Models::Inventory
