#pragma once

#include "Game/Common/Definitions/Enums/InventoryItemType.h"
#include "Game/Common/Definitions/Models/Dto/DefinitionCustomizationDto.h"

namespace Game::Common::Definitions::Derived {

/// What one character can wear.
struct CharacterModel {
    template <class Def> using Items = Core::Map<int, Core::Ptr<const Def>>; // by id

    CharacterModel(const Models::Dto::DefinitionCustomizationDto& defs,
                   const Models::Inventory::CharacterDef& character);

    /// Levels count from 1; other things than slots are never locked.
    bool IsSlotUnlocked(Enums::InventoryItemType slot, int level) const;

    std::vector<int> DefaultInventory; // ids
    /// The level from which a slot can be used; 0 for one that always can.
    std::map<Enums::InventoryItemType, int> SlotUnlockLevels;
    Items<Models::Inventory::CharacterSkinDef> Skins;
    Items<Models::Inventory::PedestalDef> Pedestals;
    Items<Models::Inventory::GraveDef> Graves;
    Items<Models::Inventory::WeaponDef> MainWeapons;
    Items<Models::Inventory::WeaponDef> RageWeapons;
    Items<Models::Inventory::PerkDef> Perks;
};

class CharacterModelCollection {
public:
    explicit CharacterModelCollection(const Models::Dto::DefinitionCustomizationDto& defs);

    const CharacterModel& operator[](int characterId) const;

private:
    std::map<int, CharacterModel> _models;
};

} // namespace Game::Common::Definitions::Derived
