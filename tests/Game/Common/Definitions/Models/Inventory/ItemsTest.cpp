/*
 * Checks lookups that items make through the installed definitions: the weapon and trail skins of
 * a character skin, and the attribute modifiers of a weapon. Items hold ids only, so a
 * TestDefinitions object has to be alive while they are resolved.
 */
#include "tests/Game/Common/Definitions/TestDefinitions.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions::Models::Inventory {

using Attributes::AttributeModifierDef;
using Attributes::AttributeType;

TEST(CharacterSkinDef, GivesWeaponsTheirLook) {
    auto skin = WithId<CharacterSkinDef>(6101);
    skin.MainWeaponSkinDefId = 10;
    skin.RageWeaponSkinDefId = 11;
    // The copy differs only in its id, so any difference in the results comes from the override
    // table.
    auto other = skin;
    other.Id = 6102;
    // The override reads: weapon 2001 worn with character skin 6101 takes weapon skin 15. Weapon
    // skins 10 and 11 are the usual ones.
    const TestDefinitions definitions(
        {.Customization = Dto::DefinitionCustomizationDto{.WeaponSkinDefs = {{10, WeaponSkinDef{10}},
                                                                             {11, WeaponSkinDef{11}},
                                                                             {15, WeaponSkinDef{15}}},
                                                          .TrailSkinDefs = {{0, TrailSkinDef{0}}}},
         .Battle = Dto::DefinitionBattleDto{.WeaponSkinIdOverrides = {{2001, {{6101, 15}}}}}});

    const auto overridden = WithId<WeaponDef>(2001), usual = WithId<WeaponDef>(2002);
    EXPECT_EQ(skin.GetMainWeaponSkinDef(overridden).Id, 15);
    // The override is keyed by weapon and skin, not by the main or rage role, so 15 replaces 11
    // here just as it replaced 10.
    EXPECT_EQ(skin.GetRageWeaponSkinDef(overridden).Id, 15);
    EXPECT_EQ(skin.GetMainWeaponSkinDef(usual).Id, 10);
    EXPECT_EQ(skin.GetRageWeaponSkinDef(usual).Id, 11);
    // Skin 6102 has no override for weapon 2001 and falls back to its own main weapon skin.
    EXPECT_EQ(other.GetMainWeaponSkinDef(overridden).Id, 10);

    EXPECT_FALSE(skin.GetTrailSkinDef());
    // 0 is a real trail id and must not be taken for "not set"; only the unset field above gives
    // no trail.
    skin.TrailSkinDefId = 0;
    EXPECT_EQ(skin.GetTrailSkinDef()->Id, 0);
}

TEST(BaseInventoryItemWithAttributesDef, SortsModifiersByWhatTheyModify) {
    const TestDefinitions definitions(
        {.Attribute = Dto::DefinitionAttributeDto{
             .AttributeModifiers = {
                 {7, AttributeModifierDef{.Id = 7, .AttributeType = AttributeType::WeaponAoeSize}},
                 {8, AttributeModifierDef{.Id = 8, .AttributeType = AttributeType::WeaponDamage}}}}});
    auto weapon = WithId<WeaponDef>(2001);
    // The keys disagree with the modifiers on purpose: WeaponDamage points at 7, which modifies
    // the area size. The result is keyed by the type in each modifier definition, so 8 ends up
    // under WeaponDamage and WeaponHeal disappears.
    weapon.AttributeModifierIds = {{AttributeType::WeaponDamage, 7}, {AttributeType::WeaponHeal, 8}};
    const auto modifiers = weapon.AttributeModifierDefs();
    EXPECT_EQ(modifiers.size(), 2u);
    EXPECT_EQ(modifiers.At(AttributeType::WeaponAoeSize).Id, 7);
    EXPECT_EQ(modifiers.At(AttributeType::WeaponDamage).Id, 8);
}

} // namespace Game::Common::Definitions::Models::Inventory
