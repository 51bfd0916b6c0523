/*
 * Works out what the arsenal shows for an item's attribute at a level: the value and what the next
 * level adds. CalculateAttributes starts from a base value, lets a modifier found by ModifierOf
 * replace it, then scales and rounds the result. The texts for weapon damage and reload rate are
 * built on those rounded numbers, not on the raw definitions.
 */
#include "Game/Client/UI/Models/Arsenal/ArsenalAttributeHelper.h"

#include "Game/Common/Definitions/BaseDataFacade.h"

#include <cmath>

namespace Game::Client::UI::Models::Arsenal::ArsenalAttributeHelper {

using Common::Definitions::BaseDataFacade;
using Common::Definitions::Models::Attributes::AttributeModifierDef;
using Common::Definitions::Models::Attributes::AttributeModifierType;

namespace {

bool IsInMilliseconds(AttributeType type) {
    using enum AttributeType;
    constexpr AttributeType Shown[] = {WeaponShootDelayMs,
                                       WeaponAimDelayMs,
                                       WeaponBurstDelayMs,
                                       WeaponDotDelayMs,
                                       WeaponDotDurationMs,
                                       WeaponClipCellRecoveryDelayMs,
                                       PlayerRespawnShieldDurationMs,
                                       PerkDurationMs,
                                       PerkKillAssistancePostDurationMs,
                                       PerkCooldownMs,
                                       PerkSpawnDotDamageDelayMs,
                                       PerkSpawnMaxSpeed,
                                       PerkSpawnDelayMs};
    // Attributes of this list are multiplied by 0.001 in CalculateAttributes, so 1500 is shown as
    // 1.5.
    return std::ranges::find(Shown, type) != std::end(Shown);
}

/// Halves go to the even neighbour.
float Rounded(float value) {
    // Working in double keeps the product exact, so only true halves are treated as such: 0.25
    // becomes 0.2 and 0.75 becomes 0.8.
    return static_cast<float>(std::nearbyint(static_cast<double>(value) * 10) / 10);
}

Core::Ptr<const AttributeModifierDef> ModifierOf(const BaseInventoryItemWithAttributesDef& item,
                                                 AttributeType type) {
    const auto own = item.AttributeModifierDefs();
    const auto found = own.find(type);
    if (found != own.end()) return found->second;
    // An item's own modifier wins; only a character falls back on that of its default perk. The
    // check must stay ahead of the cast below, which is valid for characters alone.
    if (item.ItemType() != Common::Definitions::Enums::InventoryItemType::Character) return {};
    const auto& character = static_cast<const Common::Definitions::Models::Inventory::CharacterDef&>(item);
    return ModifierOf(BaseDataFacade::Instance().PerkDefs().At(character.DefaultItems->Perk), type);
}

} // namespace

AttributeValue CalculateAttributes(int level, const BaseInventoryItemWithAttributesDef& item,
                                   AttributeType type) {
    const auto own = item.AttributeBaseValues.find(type);
    // The item's own base value comes before the attribute's general one. The delta stays 0 unless
    // a modifier sets it.
    AttributeValue shown{own != item.AttributeBaseValues.end()
                             ? own->second
                             : BaseDataFacade::Instance().Attributes().At(type).BaseValue};
    const auto modifier = ModifierOf(item, type);
    if (modifier && (modifier->ModifierType == AttributeModifierType::ValueSum ||
                     modifier->ModifierType == AttributeModifierType::OverrideBaseValue)) {
        const auto& levels = modifier->LevelValues;
        // Past the end the last value repeats, so the delta of the top level is 0. With values 10,
        // 12 and 15, level 1 gives 12 and 3, level 2 gives 15 and 0. The list must hold at least
        // one value.
        const auto at = [&](int index) {
            return levels[std::min(static_cast<size_t>(index), levels.size() - 1)];
        };
        shown = {at(level), at(level + 1) - at(level)};
    }
    const float scale = IsInMilliseconds(type) ? 0.001f : 1.0f;
    // Value and delta are rounded apart, so small steps can vanish: from 1.04 to 1.08 the value
    // shows as 1 and the delta as 0.
    return {Rounded(shown.Value * scale), Rounded(shown.Delta * scale)};
}

std::string ToText(float value) {
    // Seven significant digits hide the noise of a float, and trailing zeros are dropped: 2.0
    // becomes "2".
    return fmt::format("{:.7g}", value);
}

std::string GetWeaponDamage(const WeaponDef& weapon, int level) {
    const auto damage = ValueText(level, weapon, AttributeType::WeaponDamage);
    const float count = CalculateAttributes(level, weapon, AttributeType::WeaponBurstCount).Value;
    // A burst of one or less shows the damage alone; otherwise the count follows it, as in 30 x 3.
    return count > 1 ? fmt::format("{} <size=20>x</size> {}", damage, ToText(count)) : damage;
}

std::string GetWeaponReloadRate(const WeaponDef& weapon, int level) {
    // The delay comes back in seconds, so 3 cells of 1500 ms each give "4.5", the time to refill
    // the whole clip.
    return ToText(CalculateAttributes(level, weapon, AttributeType::WeaponClipCells).Value *
                  CalculateAttributes(level, weapon, AttributeType::WeaponClipCellRecoveryDelayMs).Value);
}

} // namespace Game::Client::UI::Models::Arsenal::ArsenalAttributeHelper
