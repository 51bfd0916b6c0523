#include "Game/Client/UI/Models/Arsenal/UpgradeStep.h"

#include "Game/Client/UI/Models/Arsenal/ArsenalAttributeHelper.h"
#include "Game/Common/Definitions/BaseDataFacade.h"

#include <cmath>

namespace Game::Client::UI::Models::Arsenal {

using ArsenalAttributeHelper::AttributeType, ArsenalAttributeHelper::BaseInventoryItemWithAttributesDef;
using Common::Definitions::BaseDataFacade;
using Common::Definitions::Models::Attributes::AttributeTypeForUi;
using UserProfile::WornItems;

namespace {

struct ShownAttribute {
    AttributeTypeForUi For;
    const char* Caption;
    const char* Icon;
    std::optional<AttributeType> Type; // none for what has no number
    int WornItems::*Item = nullptr;    // whose number it is; else the character's
};
constexpr ShownAttribute Shown[] = {
    {AttributeTypeForUi::Undefined, "", "", AttributeType::WeaponDamage},
    {AttributeTypeForUi::Health, "ARSENAL_ATTRIBUTE_HEALTH", "icon_arsenal_feature_7",
     AttributeType::PlayerMaxHealth},
    {AttributeTypeForUi::Stamina, "ARSENAL_ATTRIBUTE_STAMINA", "icon_arsenal_feature_6",
     AttributeType::PlayerOthersPerkDuration},
    {AttributeTypeForUi::Speed, "ARSENAL_ATTRIBUTE_SPEED", "icon_arsenal_feature_2",
     AttributeType::PlayerMovementSpeed},
    {AttributeTypeForUi::Armor, "ARSENAL_ATTRIBUTE_ARMOR", "icon_arsenal_feature_1",
     AttributeType::PlayerArmor},
    {AttributeTypeForUi::BaseFireRate, "", "", {}},
    {AttributeTypeForUi::BaseDamage, "ARSENAL_ATTRIBUTE_WEAPON_ATTACK", "icon_arsenal_feature_8",
     AttributeType::WeaponDamage, &WornItems::MainWeapon},
    {AttributeTypeForUi::BaseDamageType, "", "", {}},
    {AttributeTypeForUi::BaseReloadDuration, "", "", AttributeType::WeaponDamage},
    {AttributeTypeForUi::RageAccumulateRate, "", "", {}},
    {AttributeTypeForUi::RageDamage, "ARSENAL_ATTRIBUTE_WEAPON_ATTACK_RAGE", "icon_arsenal_feature_9",
     AttributeType::WeaponDamage, &WornItems::RageWeapon},
    {AttributeTypeForUi::RageDamageType, "", "", {}},
    {AttributeTypeForUi::RageReloadDuration, "", "", AttributeType::WeaponDamage},
    {AttributeTypeForUi::PerkDurationMs, "ARSENAL_ATTRIBUTE_PERK_DURATION", "icon_arsenal_feature_3",
     AttributeType::PerkDurationMs, &WornItems::Perk},
    {AttributeTypeForUi::PerkCooldownMs, "ARSENAL_ATTRIBUTE_PERK_COOLDOWN", "icon_arsenal_feature_3",
     AttributeType::PerkCooldownMs, &WornItems::Perk},
    {AttributeTypeForUi::PerkTarget, "ARSENAL_ATTRIBUTE_PERK_TARGET", "", {}},
    {AttributeTypeForUi::PerkDistance, "ARSENAL_ATTRIBUTE_PERK_DISTANCE", "", AttributeType::PerkDistance,
     &WornItems::Perk},
};
/// Of perks that hit harder with each level instead of lasting longer.
constexpr ShownAttribute PerkDamage = {AttributeTypeForUi::PerkDurationMs, "ARSENAL_ATTRIBUTE_PERK_DAMAGE",
                                       "icon_arsenal_feature_3", AttributeType::PerkSpawnDamagePerHit,
                                       &WornItems::Perk};
constexpr ShownAttribute RageHealing = {AttributeTypeForUi::RageDamage, "ARSENAL_ATTRIBUTE_WEAPON_HEAL_RAGE",
                                        "icon_arsenal_feature_7", AttributeType::WeaponDamage,
                                        &WornItems::RageWeapon};

const BaseInventoryItemWithAttributesDef& ItemOf(const ShownAttribute& shown,
                                                 const Contexts::RxArsenalCharacter& character) {
    if (!shown.Item) return character.CharacterDef();
    const auto& definitions = BaseDataFacade::Instance();
    const int id = character.Worn().*shown.Item;
    if (shown.Item == &WornItems::Perk) return definitions.PerkDefs().At(id);
    return definitions.WeaponDefs().At(id);
}

const ShownAttribute& ShownFor(AttributeTypeForUi attribute, const Contexts::RxArsenalCharacter& character) {
    const auto& definitions = BaseDataFacade::Instance();
    const auto worn = character.Worn();
    if (attribute == PerkDamage.For &&
        definitions.PerkDefs().At(worn.Perk).AttributeModifierIds.Contains(*PerkDamage.Type))
        return PerkDamage;
    if (attribute == RageHealing.For &&
        ArsenalAttributeHelper::Heals(definitions.WeaponDefs().At(worn.RageWeapon)))
        return RageHealing;
    const auto found = std::ranges::find(Shown, attribute, &ShownAttribute::For);
    return found != std::end(Shown) ? *found : Shown[0];
}

std::string ValueOf(const ShownAttribute& shown, const Contexts::RxArsenalCharacter& character, int level) {
    if (!shown.Type) return Core::Format("UNHANDLED_ATTRIBUTE_TYPE: {0}", shown.For);
    return ArsenalAttributeHelper::ValueText(level, ItemOf(shown, character), *shown.Type);
}

/// Of the item in use: what he has won gains another share than what he came with.
float PercentOf(const ShownAttribute& shown, const Contexts::RxArsenalCharacter& character, size_t index) {
    const auto [value, gain] = ArsenalAttributeHelper::CalculateAttributes(
        static_cast<int>(index), ItemOf(shown, character), *shown.Type);
    return value != 0 ? std::round(100 * gain / value) : 0;
}

} // namespace

UpgradeStep UpgradeStep::Of(const Contexts::RxArsenalCharacter& character, size_t index) {
    const auto& steps = character.CharacterDef().UpgradesByLevels;
    const auto& step = *steps[index];
    const auto& shown = ShownFor(step.Attribute, character);
    const float percent = shown.Type ? PercentOf(shown, character, index) : step.Delta;
    return {.Caption = shown.Caption,
            .Icon = index + 1 == steps.size() ? "icon_arsenal_feature_final" : shown.Icon,
            .Before = ValueOf(shown, character, std::max(character.Level() - 1, 0)),
            .After = ValueOf(shown, character, character.Level()),
            .Delta = fmt::format("{}{}%", percent > 0 ? "+" : "", percent)};
}

} // namespace Game::Client::UI::Models::Arsenal
