/*
 * Derives text keys, picture names and sound names from definitions, so that none of them has to
 * be stored in the data. Perks and weapons follow fixed patterns around their id. A description
 * key is the name key plus a suffix, so a change to a name pattern moves the description keys as
 * well. Pickups go by resource type and id through fixed tables instead, and fail when nothing is
 * listed for them.
 */
#include "Game/Common/Definitions/DefExtensions.h"

#include "Core/Base/Ascii.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"
#include "Game/Common/Definitions/Models/Loot/PickupDef.h"

namespace Game::Common::Definitions {

using Enums::ArenaResourceType;

std::string DefExtensions::GetIconName(const PerkDef& perk) {
    return fmt::format("Perks-icon_perk_{}", perk.Id);
}

std::string DefExtensions::GetName(const PerkDef& perk) {
    // A perk named "Dash" with Id 7 gives PERK_DASH_7, and its description key becomes
    // PERK_DASH_7_DESCRIPTION.
    return fmt::format("PERK_{}_{}", Core::ToUpper(perk.Name), perk.Id);
}

std::string DefExtensions::GetDescription(const PerkDef& perk) {
    return GetName(perk) + "_DESCRIPTION";
}

std::string DefExtensions::GetIconName(const WeaponDef& weapon) {
    return fmt::format("Perks-icon_weapon_{}", weapon.Id);
}

std::string DefExtensions::GetName(const WeaponDef& weapon) {
    return fmt::format("WEAPON_{}_{}", Core::ToUpper(weapon.Name), weapon.Id);
}

std::string DefExtensions::GetDescription(const WeaponDef& weapon) {
    return GetName(weapon) + "_DESCRIPTION";
}

std::string DefExtensions::GetAimTypePreview(const WeaponDef& weapon) {
    return fmt::format("AimType-{}", weapon.AimingType);
}

std::string DefExtensions::GetDescription(Models::StatusEffects::StatusEffectType statusEffect) {
    // There is no id in this key, only the enumerator's name, so renaming an enumerator changes
    // the text that is looked up.
    return fmt::format("PERK_STATUS_EFFECT_{}_DESCRIPTION", Core::ToUpper(Core::NameOf(statusEffect)));
}

std::string DefExtensions::GetPickupSound(const PickupDef& pickup) {
    switch (pickup.ResourceType) {
    case ArenaResourceType::Vudovaz: return "Murble";
    case ArenaResourceType::Health: return "Health";
    case ArenaResourceType::RageEnergy: return "Ammo";
    case ArenaResourceType::Flag: return "Flag";
    default: Core::FailOutOfRange("pickup");
    }
}

std::string DefExtensions::GetIcon(const PickupDef& pickup) {
    // Type and id are matched together, so a known id under another type finds nothing. Ids 10 and
    // 13 share one picture.
    static const std::map<std::pair<ArenaResourceType, int>, std::string> icons = {
        {{ArenaResourceType::Health, 6}, "fa_kit_1"},
        {{ArenaResourceType::Health, 7}, "fa_kit_2"},
        {{ArenaResourceType::RageEnergy, 10}, "ammo_pack_1"},
        {{ArenaResourceType::RageEnergy, 11}, "PistolDrop"},
        {{ArenaResourceType::RageEnergy, 12}, "ammo_pack_3"},
        {{ArenaResourceType::RageEnergy, 13}, "ammo_pack_1"},
        {{ArenaResourceType::RageEnergy, 14}, "ammo_pack_2"},
    };
    // These two types use their sound name as the icon name, whatever their id. They have to leave
    // here because the table has no rows for them.
    if (pickup.ResourceType == ArenaResourceType::Vudovaz || pickup.ResourceType == ArenaResourceType::Flag)
        return GetPickupSound(pickup);
    const auto found = icons.find({pickup.ResourceType, pickup.Id});
    if (found == icons.end()) Core::FailOutOfRange("pickup");
    return found->second;
}

} // namespace Game::Common::Definitions
