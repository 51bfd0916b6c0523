/*
 * Offers what a customization screen needs: the definitions of characters and their items, and two
 * requests that change what the player has. The interface hides the shared facade from the
 * screens, and the class behind it holds no state of its own. The results of the requests come
 * later through the returned streams, so a screen shouldn't take a change for granted when the
 * call returns.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Protocol/InventoryMessages.h"

namespace Game::Common::Definitions {
// A forward declaration is enough, since the model is just returned by reference here. Code that
// calls its methods must include its definition.
class InventorySharedModel;
}

namespace Game::Client::Contexts {

using Common::Definitions::Enums::InventoryItemType;

/// What characters wear.
class ICustomizeContext {
public:
    // Shortens the return types below; the implementing class inherits the alias.
    template <class T> using Defs = Common::Definitions::Models::Defs<T>;
    virtual ~ICustomizeContext() = default;

    virtual const Defs<Common::Definitions::Models::Inventory::CharacterDef>& CharacterDefs() const = 0;
    virtual const Defs<Common::Definitions::Models::Inventory::PerkDef>& PerkDefs() const = 0;
    virtual const Defs<Common::Definitions::Models::Inventory::WeaponDef>& WeaponDefs() const = 0;
    virtual const Defs<Common::Definitions::Models::Inventory::CustomizationCollectionDef>&
    CollectionDefs() const = 0;
    // Given as a whole, so that screens apply its rules themselves instead of through methods of
    // this context.
    virtual const Common::Definitions::InventorySharedModel& InventoryModel() const = 0;

    /// These tell whether the server agrees.
    virtual Core::Rx::Observable<bool> SaveSelectedItems(const std::map<InventoryItemType, int>& changedItems,
                                                         int targetCharacterId) = 0;
    virtual Core::Rx::Observable<bool> UpgradeItem(int itemId) = 0;
};

// Stateless: each getter asks the facade again, so no reference is stored here that could go
// stale.
class CustomizeContext final : public ContextBase, public ICustomizeContext {
    CLASS(CustomizeContext, ContextBase, ICustomizeContext)
public:
    using ContextBase::ContextBase;

    const Defs<Common::Definitions::Models::Inventory::CharacterDef>& CharacterDefs() const override;
    const Defs<Common::Definitions::Models::Inventory::PerkDef>& PerkDefs() const override;
    const Defs<Common::Definitions::Models::Inventory::WeaponDef>& WeaponDefs() const override;
    const Defs<Common::Definitions::Models::Inventory::CustomizationCollectionDef>&
    CollectionDefs() const override;
    const Common::Definitions::InventorySharedModel& InventoryModel() const override;

    // Doesn't compare the items with those already worn; the caller decides what counts as
    // changed.
    Core::Rx::Observable<bool> SaveSelectedItems(const std::map<InventoryItemType, int>& changedItems,
                                                 int targetCharacterId) override;
    Core::Rx::Observable<bool> UpgradeItem(int itemId) override;
};

} // namespace Game::Client::Contexts
