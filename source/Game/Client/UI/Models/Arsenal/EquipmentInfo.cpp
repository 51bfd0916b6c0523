/*
 * Describes weapons and perks for display and maps each slot to where its item is kept.
 * EquipmentSlot::Of gives the member pointers with which other models read worn and default items
 * without a switch by slot. EquipmentInfo::Of looks an item up by slot and id, then hands it to
 * the overload for perks or weapons, which formats its numbers at the given level.
 */
#include "Game/Client/UI/Models/Arsenal/EquipmentInfo.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalAttributeHelper.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/DefExtensions.h"
#include "Game/Common/Definitions/Derived/CharacterModelCollection.h"

namespace Game::Client::UI::Models::Arsenal {

using namespace ArsenalAttributeHelper;
using Common::Definitions::BaseDataFacade;
using Common::Definitions::DefExtensions;
using Common::Definitions::Models::Inventory::PerkDef;
using Common::Definitions::Models::Inventory::WeaponType;
using UserProfile::WornItems;

const EquipmentSlot& EquipmentSlot::Of(InventoryItemType type) {
    using DefaultItems = CharacterDef::CharacterDefaultItems;
    // Static, so the reference returned stays valid. A new slot needs a row here with both member
    // pointers, and ItemsOf and EquipmentInfo::Of must learn where its items are.
    static constexpr EquipmentSlot Slots[] = {
        {InventoryItemType::MainWeapon, "ARSENAL_SLOT_WEAPON", &WornItems::MainWeapon,
         &DefaultItems::MainWeapon},
        {InventoryItemType::RageWeapon, "ARSENAL_SLOT_RAGE", &WornItems::RageWeapon,
         &DefaultItems::RageWeapon},
        {InventoryItemType::Perk, "ARSENAL_SLOT_PERK", &WornItems::Perk, &DefaultItems::Perk}};
    const auto found = std::ranges::find(Slots, type, &EquipmentSlot::Type);
    // Types without a row, such as None, end here, so callers must rule them out first.
    if (found == std::end(Slots)) Core::FailOutOfRange("type");
    return *found;
}

std::vector<int> EquipmentSlot::ItemsOf(const CharacterDef& character) const {
    const auto& model = BaseDataFacade::Instance().CharacterModels()[character.Id];
    std::vector<int> ids;
    // Generic, so that perks and weapons may be kept in different types of collection.
    const auto add = [&](const auto& items) {
        for (const auto& [id, item] : items) ids.push_back(id);
    };
    if (Type == InventoryItemType::Perk)
        add(model.Perks);
    else
        add(Type == InventoryItemType::MainWeapon ? model.MainWeapons : model.RageWeapons);
    const int own = (*character.DefaultItems).*Default;
    // Moves the default item to the front and leaves the others in order: with own 7, the ids 3,
    // 5, 7, 9 become 7, 3, 5, 9. If the default isn't among them, nothing moves. HasNew skips the
    // first entry and relies on this.
    std::ranges::stable_partition(ids, [own](int id) { return id == own; });
    return ids;
}

EquipmentInfo EquipmentInfo::Of(const PerkDef& perk, int level) {
    const auto number = [&](const char* caption, AttributeType type) {
        return ShownNumber{caption, ValueText(level, perk, type)};
    };
    // Fields not named here keep their defaults, so a perk has no attack preview or attack types.
    return {.Slot = InventoryItemType::Perk,
            .Id = perk.Id,
            .Name = DefExtensions::GetName(perk),
            .Description = DefExtensions::GetDescription(perk),
            .Icon = DefExtensions::GetIconName(perk),
            .Target = "PERK_TARGET_" + Core::ToUpper(perk.Name),
            .Numbers = {number("ARSENAL_PERK_DURATION", AttributeType::PerkDurationMs),
                        number("ARSENAL_PERK_DISTANCE", AttributeType::PerkDistance),
                        number("ARSENAL_PERK_RADIUS", AttributeType::PerkRadius),
                        number("ARSENAL_PERK_COOLDOWN", AttributeType::PerkCooldownMs)}};
}

EquipmentInfo EquipmentInfo::Of(const WeaponDef& weapon, int level) {
    // Decides the last number: a rage weapon shows the energy that it takes to activate, any other
    // its reload time.
    const bool isRage = weapon.WeaponType == WeaponType::Rage;
    // Only the caption differs for a healing weapon; the amount comes from the same
    // GetWeaponDamage.
    const char* damage = Heals(weapon) ? "ARSENAL_WEAPON_HEAL" : "ARSENAL_WEAPON_DAMAGE";
    // The slot is taken from the weapon itself, not from what the caller asked for.
    return {.Slot = weapon.ItemType(),
            .Id = weapon.Id,
            .Name = DefExtensions::GetName(weapon),
            .Description = DefExtensions::GetDescription(weapon),
            .Icon = DefExtensions::GetIconName(weapon),
            .AttackPreview = DefExtensions::GetAimTypePreview(weapon),
            .AttackTypes = weapon.WeaponDamageTypeUI,
            .Numbers = {
                {damage, GetWeaponDamage(weapon, level)},
                {"ARSENAL_WEAPON_DISTANCE", ValueText(level, weapon, AttributeType::WeaponShootDistance)},
                isRage ? ShownNumber{"ARSENAL_WEAPON_ENERGY",
                                     ValueText(level, weapon, AttributeType::WeaponRageEnergyForActivation)}
                       : ShownNumber{"ARSENAL_WEAPON_RELOAD", GetWeaponReloadRate(weapon, level)}}};
}

EquipmentInfo EquipmentInfo::Of(InventoryItemType slot, int id, int level) {
    const auto& definitions = BaseDataFacade::Instance();
    // Anything but Perk is looked up among the weapons, so the id has to belong to the slot.
    return slot == InventoryItemType::Perk ? Of(definitions.PerkDefs().At(id), level)
                                           : Of(definitions.WeaponDefs().At(id), level);
}

} // namespace Game::Client::UI::Models::Arsenal
