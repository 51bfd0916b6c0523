#pragma once

#include "Core/Collections/DictionaryOfSet.h"
#include "Game/Common/Definitions/Enums/InventoryItemType.h"
#include "Game/Common/Definitions/Models/Defs.h"

#include <span>

namespace Game::Common::Definitions::Models {
class IDefinitionsDb;
}

namespace Game::Common::Definitions {

/// The things that players own, whatever their kind.
class InventorySharedModel {
public:
    explicit InventorySharedModel(Models::IDefinitionsDb& db);

    const Core::Map<int, Core::Ptr<const Models::Inventory::BaseInventoryItemDef>>& InventoryItems() const {
        return _inventoryItems;
    }
    /// Pedestals, then graves, then skins.
    const Core::Map<int, Core::Ptr<const Models::Inventory::BaseUpgradableItemDef>>&
    UpgradableInventoryItems() const {
        return _upgradableInventoryItems;
    }

    const Models::Defs<Models::Inventory::PedestalDef>& PedestalDefs() const;
    const Models::Defs<Models::Inventory::GraveDef>& GraveDefs() const;
    const Models::Defs<Models::Inventory::CharacterSkinDef>& CharacterSkinDefs() const;

    /// The ids of what everybody has, by kind. Only for the main thread, like the next.
    const Core::DictionaryOfSet<Enums::InventoryItemType, int>& DefaultInventory() const {
        return _defaultInventory;
    }
    /// Adds the pedestals and graves among the items of a new profile.
    void ApplyInitialProfileInventoryItemIds(std::span<const int> itemIds);

private:
    Models::IDefinitionsDb& _db;
    Core::Map<int, Core::Ptr<const Models::Inventory::BaseInventoryItemDef>> _inventoryItems;
    Core::Map<int, Core::Ptr<const Models::Inventory::BaseUpgradableItemDef>> _upgradableInventoryItems;
    Core::DictionaryOfSet<Enums::InventoryItemType, int> _defaultInventory;
};

} // namespace Game::Common::Definitions
