#pragma once

#include "Game/Client/UserProfile/WornItems.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"

namespace Game::Client::UI::Models::Arsenal {

using Common::Definitions::Enums::InventoryItemType;
using Common::Definitions::Models::Inventory::CharacterDef;

/// One of the places for what a character fights with.
struct EquipmentSlot {
    InventoryItemType Type;
    const char* Caption; // locale key
    int UserProfile::WornItems::*Worn;
    int CharacterDef::CharacterDefaultItems::*Default;

    static const EquipmentSlot& Of(InventoryItemType type);
    /// Ids of all that there is for it, what he came with first.
    std::vector<int> ItemsOf(const CharacterDef& character) const;
};

/// A number, or a word in its place, with what it tells. Both may be locale keys.
struct ShownNumber {
    std::string Caption;
    std::string Value;

    friend bool operator==(const ShownNumber&, const ShownNumber&) = default;
};

/// A weapon or perk as the arsenal describes it, at a level of the character who carries it.
struct EquipmentInfo {
    using DamageTypes = Core::List<Common::Definitions::Models::Attributes::WeaponDamageTypeForUI>;

    InventoryItemType Slot = InventoryItemType::None;
    int Id = 0;
    std::string Name, Description; // locale keys
    std::string Icon;
    std::string Target;        // of a perk: the locale key for whom it meets
    std::string AttackPreview; // of a weapon: the picture of its aim
    DamageTypes AttackTypes;
    std::vector<ShownNumber> Numbers;

    static EquipmentInfo Of(const Common::Definitions::Models::Inventory::PerkDef& perk, int level);
    static EquipmentInfo Of(const Common::Definitions::Models::Inventory::WeaponDef& weapon, int level);
    static EquipmentInfo Of(InventoryItemType slot, int id, int level);
    friend bool operator==(const EquipmentInfo&, const EquipmentInfo&) = default;
};

} // namespace Game::Client::UI::Models::Arsenal
