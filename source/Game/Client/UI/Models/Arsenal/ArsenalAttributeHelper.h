#pragma once

#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"

/// The numbers of characters, weapons and perks as the arsenal shows them: in seconds, with one decimal.
namespace Game::Client::UI::Models::Arsenal::ArsenalAttributeHelper {

using Common::Definitions::Models::Attributes::AttributeType;
using Common::Definitions::Models::Inventory::BaseInventoryItemWithAttributesDef;
using Common::Definitions::Models::Inventory::WeaponDef;

struct AttributeValue {
    float Value = 0;
    float Delta = 0; // what the next level adds
};
AttributeValue CalculateAttributes(int level, const BaseInventoryItemWithAttributesDef& item,
                                   AttributeType type);

/// Without the digits to which it isn't exact.
std::string ToText(float value);
inline std::string ValueText(int level, const BaseInventoryItemWithAttributesDef& item, AttributeType type) {
    return ToText(CalculateAttributes(level, item, type).Value);
}
/// Its damage gives health to whoever uses it.
inline bool Heals(const WeaponDef& weapon) {
    return weapon.Projectile == WeaponDef::ProjectileType::SelfHeal;
}
/// With markup, when several bullets come at once.
std::string GetWeaponDamage(const WeaponDef& weapon, int level);
/// How long it takes to refill the whole clip.
std::string GetWeaponReloadRate(const WeaponDef& weapon, int level);

} // namespace Game::Client::UI::Models::Arsenal::ArsenalAttributeHelper
