#pragma once

#include "Game/Common/Definitions/Models/Inventory/BaseInventoryItemDef.h"

namespace Game::Common::Definitions::Models::Inventory {

struct CharacterDef;
struct WeaponDef;
struct WeaponSkinDef;

/// What a running player leaves behind.
struct TrailSkinDef {
    RECORD(TrailSkinDef);
    int Id = 0;
    Core::Text ResourceId;
};

/// How a character looks, and through it weapons, perk and trail.
struct CharacterSkinDef : BaseUpgradableItemDef, ISlotInventory {
    RECORD(CharacterSkinDef, BaseUpgradableItemDef);

    int CharacterId = 0;
    Core::Text ResourceId;
    int MainWeaponSkinDefId = 0;
    int RageWeaponSkinDefId = 0;
    int MainPerkSkinDefId = 0;
    int TrailSkinDefId = -1; // negative for none

    Enums::InventoryItemType ItemType() const override { return Enums::InventoryItemType::Skin; }
    std::span<const int> ValidCharacters() const override { return {&CharacterId, 1}; }
    const Inventory::CharacterDef& CharacterDef() const;
    const WeaponSkinDef& GetMainWeaponSkinDef(const WeaponDef& weaponDef) const;
    const WeaponSkinDef& GetRageWeaponSkinDef(const WeaponDef& weaponDef) const;
    /// Empty for a skin without a trail.
    Core::Ptr<const TrailSkinDef> GetTrailSkinDef() const;
};

} // namespace Game::Common::Definitions::Models::Inventory
