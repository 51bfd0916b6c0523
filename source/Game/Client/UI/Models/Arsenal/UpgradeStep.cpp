#include "Game/Client/UI/Models/Arsenal/UpgradeStep.h"

#include "Game/Client/Extensions/Invariant.h"
#include "Game/Client/UI/Models/Arsenal/ArsenalAttributeHelper.h"
#include "Game/Common/Definitions/BaseDataFacade.h"

namespace Game::Client::UI::Models::Arsenal {

using ArsenalAttributeHelper::AttributeType;
using Common::Definitions::BaseDataFacade;
using Common::Definitions::Models::Attributes::AttributeTypeForUi;

namespace {

enum class Owner { Character, MainWeapon, RageWeapon };
struct ShownAttribute {
    AttributeTypeForUi For;
    const char* Caption;
    const char* Icon;
    AttributeType Type;
    Owner Of = Owner::Character;
};
constexpr ShownAttribute Shown[] = {
    {AttributeTypeForUi::Health, "ARSENAL_ATTRIBUTE_HEALTH", "icon_arsenal_feature_7",
     AttributeType::PlayerMaxHealth},
    {AttributeTypeForUi::Stamina, "ARSENAL_ATTRIBUTE_STAMINA", "icon_arsenal_feature_6",
     AttributeType::PlayerOthersPerkDuration},
    {AttributeTypeForUi::Speed, "ARSENAL_ATTRIBUTE_SPEED", "icon_arsenal_feature_2",
     AttributeType::PlayerMovementSpeed},
    {AttributeTypeForUi::Armor, "ARSENAL_ATTRIBUTE_ARMOR", "icon_arsenal_feature_1",
     AttributeType::PlayerArmor},
    {AttributeTypeForUi::BaseDamage, "ARSENAL_ATTRIBUTE_WEAPON_ATTACK", "icon_arsenal_feature_8",
     AttributeType::WeaponDamage, Owner::MainWeapon},
    {AttributeTypeForUi::RageDamage, "ARSENAL_ATTRIBUTE_WEAPON_ATTACK_RAGE", "icon_arsenal_feature_9",
     AttributeType::WeaponDamage, Owner::RageWeapon},
    {AttributeTypeForUi::PerkDurationMs, "ARSENAL_ATTRIBUTE_PERK_DURATION", "icon_arsenal_feature_3",
     AttributeType::PerkDurationMs},
    {AttributeTypeForUi::PerkCooldownMs, "ARSENAL_ATTRIBUTE_PERK_COOLDOWN", "icon_arsenal_feature_3",
     AttributeType::PerkCooldownMs},
};

} // namespace

UpgradeStep UpgradeStep::Of(const Contexts::RxArsenalCharacter& character, size_t index) {
    const auto& steps = character.CharacterDef().UpgradesByLevels;
    const auto& step = *steps[index];
    const auto found = std::ranges::find(Shown, step.Attribute, &ShownAttribute::For);
    if (found == std::end(Shown)) return {};
    const auto& weapons = BaseDataFacade::Instance().WeaponDefs();
    const ArsenalAttributeHelper::BaseInventoryItemWithAttributesDef* item = &character.CharacterDef();
    if (found->Of == Owner::MainWeapon) item = &weapons.At(character.Worn().MainWeapon);
    if (found->Of == Owner::RageWeapon) item = &weapons.At(character.Worn().RageWeapon);
    const auto text = [&](int level) {
        return Extensions::ToStringInvariant(
            ArsenalAttributeHelper::CalculateAttributes(level, *item, found->Type).Value);
    };
    return {.Caption = found->Caption,
            .Icon = index + 1 == steps.size() ? "icon_arsenal_feature_final" : found->Icon,
            .Before = text(std::max(character.Level() - 1, 0)),
            .After = text(character.Level()),
            .Delta = fmt::format("{}{}%", step.Delta > 0 ? "+" : "", step.Delta)};
}

} // namespace Game::Client::UI::Models::Arsenal
