/*
 * Groups what a player can own, wear or upgrade: characters, weapons, perks, their skins, and
 * decorations such as avatars and graves. The upgrade costs and ranks that go with them are kept
 * here too. Items refer to shared entries by id, so an entry may serve several items.
 */
#pragma once

#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Definitions/Models/Inventory/AvatarDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterSkinDef.h"
#include "Game/Common/Definitions/Models/Inventory/GraveDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"
#include "Game/Common/Definitions/Models/Inventory/NameStyleDef.h"
#include "Game/Common/Definitions/Models/Inventory/PedestalDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkSkinDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"

namespace Game::Common::Definitions::Models::Dto {

struct DefinitionCustomizationDto {
    RECORD(DefinitionCustomizationDto);

    Core::List<Core::Box<Inventory::UpgradeRequirementsDef>> CharacterUpgradeDefs; // what each level costs
    // Upgradable items name an entry here by UpgradeLevelsDefId, which
    // BaseUpgradableItemDef::UpgradeLevelsDef() looks up; an id must not go while an item still
    // uses it.
    Defs<Inventory::ItemUpgradeLevelsDef> ItemUpgradeLevelsDefs;
    // One object, despite the plural name.
    Core::Box<Inventory::CharacterPowerDef> CharacterPowerDefs;
    Core::List<Core::Box<Inventory::CharacterRankDef>> CharacterRankDefs; // in the order of the ranks
    Defs<Inventory::AvatarDef> AvatarDefs;
    Defs<Inventory::NameStyleDef> NameStyleDefs;
    Defs<Inventory::PedestalDef> PedestalDefs;
    Defs<Inventory::GraveDef> GraveDefs;
    Defs<Inventory::CustomizationCollectionDef> CustomizationCollectionDefs;
    Defs<Inventory::CharacterDef> CharacterDefs;
    Defs<Inventory::WeaponDef> WeaponDefs;
    Defs<Inventory::PerkDef> PerkDefs;
    Defs<Inventory::CharacterSkinDef> CharacterSkinDefs;
    Defs<Inventory::WeaponSkinDef> WeaponSkinDefs;
    Defs<Inventory::PerkSkinDef> PerkSkinDefs;
    Defs<Inventory::TrailSkinDef> TrailSkinDefs;
};

} // namespace Game::Common::Definitions::Models::Dto
