/*
 * Gathers item definitions of eight kinds from the definitions database into one map by id, so
 * that an item can be found without knowing its kind. The constructor also fills a smaller map of
 * upgradable items and starts the default inventory with character skins;
 * ApplyInitialProfileInventoryItemIds adds pedestals and graves to it later. The accessors ask the
 * database anew on each call, so it must outlive the model.
 */
#include "Game/Common/Definitions/InventorySharedModel.h"

#include "Game/Common/Definitions/Models/Dto/DefinitionCustomizationDto.h"
#include "Game/Common/Definitions/Models/IDefinitionsDb.h"

namespace Game::Common::Definitions {

using Enums::InventoryItemType;
using namespace Models::Inventory;

namespace {

// The key is the definition's own Id, not the one it has in defs. Base is named by the target map,
// so one helper fills both maps.
template <class Base, class T>
void AddAll(Core::Map<int, Core::Ptr<const Base>>& items, const Models::Defs<T>& defs) {
    for (const auto& [id, def] : defs) items.Add(def->Id, def.Get());
}

} // namespace

InventorySharedModel::InventorySharedModel(Models::IDefinitionsDb& db) : _db(db) {
    const auto& defs = *db.Customization();
    // All kinds share one id space here; InventoryItemIds gives them separate ranges.
    AddAll(_inventoryItems, defs.WeaponDefs);
    AddAll(_inventoryItems, defs.PerkDefs);
    AddAll(_inventoryItems, defs.PedestalDefs);
    AddAll(_inventoryItems, defs.GraveDefs);
    AddAll(_inventoryItems, defs.CharacterDefs);
    AddAll(_inventoryItems, defs.CharacterSkinDefs);
    AddAll(_inventoryItems, defs.AvatarDefs);
    AddAll(_inventoryItems, defs.NameStyleDefs);
    // UpgradableInventoryItems() promises its callers this order.
    AddAll(_upgradableInventoryItems, defs.PedestalDefs);
    AddAll(_upgradableInventoryItems, defs.GraveDefs);
    AddAll(_upgradableInventoryItems, defs.CharacterSkinDefs);
    // Each character that the arsenal doesn't hide gives everybody its default skin. DefaultItems
    // is read unchecked, so such a character must have it.
    for (const auto& [id, character] : defs.CharacterDefs)
        if (!character->IsHiddenInArsenal)
            _defaultInventory.Add(InventoryItemType::Skin, character->DefaultItems->Skin);
}

const Models::Defs<PedestalDef>& InventorySharedModel::PedestalDefs() const {
    return _db.Customization()->PedestalDefs;
}

const Models::Defs<GraveDef>& InventorySharedModel::GraveDefs() const {
    return _db.Customization()->GraveDefs;
}

const Models::Defs<CharacterSkinDef>& InventorySharedModel::CharacterSkinDefs() const {
    return _db.Customization()->CharacterSkinDefs;
}

void InventorySharedModel::ApplyInitialProfileInventoryItemIds(std::span<const int> itemIds) {
    for (const int id : itemIds) {
        // An id that is neither a pedestal nor a grave is passed over, so a perk's id adds
        // nothing.
        if (PedestalDefs().Contains(id))
            _defaultInventory.Add(InventoryItemType::Pedestal, id);
        else if (GraveDefs().Contains(id))
            _defaultInventory.Add(InventoryItemType::Grave, id);
    }
}

} // namespace Game::Common::Definitions
