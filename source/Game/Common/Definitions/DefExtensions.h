#pragma once

#include "Game/Common/Definitions/Models/StatusEffects/StatusEffectType.h"

namespace Game::Common::Definitions::Models::Inventory {
struct PerkDef;
struct WeaponDef;
} // namespace Game::Common::Definitions::Models::Inventory
namespace Game::Common::Definitions::Models::Loot {
struct PickupDef;
}

namespace Game::Common::Definitions {

/// Keys of texts, and names of pictures and sounds, that follow from a definition.
struct DefExtensions {
    using PerkDef = Models::Inventory::PerkDef;
    using WeaponDef = Models::Inventory::WeaponDef;
    using PickupDef = Models::Loot::PickupDef;

    static std::string GetIconName(const PerkDef& perk);
    static std::string GetName(const PerkDef& perk);
    static std::string GetDescription(const PerkDef& perk);

    static std::string GetIconName(const WeaponDef& weapon);
    static std::string GetName(const WeaponDef& weapon);
    static std::string GetDescription(const WeaponDef& weapon);
    static std::string GetAimTypePreview(const WeaponDef& weapon);

    static std::string GetDescription(Models::StatusEffects::StatusEffectType statusEffect);

    /// These raise for pickups that have none.
    static std::string GetPickupSound(const PickupDef& pickup);
    static std::string GetIcon(const PickupDef& pickup);
};

} // namespace Game::Common::Definitions
