/*
 * Turns a kind of weapon damage into the localization key of its name.
 */
#include "Game/Common/Definitions/Models/Attributes/WeaponDamageTypeForUI.h"

namespace Game::Common::Definitions::Models::Attributes {

// The result is a key to look up, not text to show. It views a string literal, so it stays valid
// for as long as the program runs. A new member of the enum needs its own case here, or it falls
// to the default.
std::string_view ToLocalizationKey(WeaponDamageTypeForUI weaponDamageType) {
    switch (weaponDamageType) {
    case WeaponDamageTypeForUI::Default: return "WEAPON_DAMAGE_TYPE_DEFAULT";
    case WeaponDamageTypeForUI::Explosive: return "WEAPON_DAMAGE_TYPE_EXPLOSIVE";
    case WeaponDamageTypeForUI::Piercing: return "WEAPON_DAMAGE_TYPE_PIERCING";
    case WeaponDamageTypeForUI::Knockback: return "WEAPON_DAMAGE_TYPE_KNOCKBACK";
    case WeaponDamageTypeForUI::DoT: return "WEAPON_DAMAGE_TYPE_DOT";
    case WeaponDamageTypeForUI::AoE: return "WEAPON_DAMAGE_TYPE_AOE";
    case WeaponDamageTypeForUI::Killheal: return "WEAPON_DAMAGE_TYPE_KILLHEAL";
    case WeaponDamageTypeForUI::Heal: return "WEAPON_DAMAGE_TYPE_HEAL";
    case WeaponDamageTypeForUI::Slowdown: return "WEAPON_DAMAGE_TYPE_SLOWDOWN";
    // Undefined, like a number that is no member, gives an empty key, which callers must be ready
    // for.
    default: return "";
    }
}

} // namespace Game::Common::Definitions::Models::Attributes
