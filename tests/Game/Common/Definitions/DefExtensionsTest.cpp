/*
 * Checks the text keys that DefExtensions derives from definitions: a fixed prefix joined with an
 * id, an upper-cased name or the name of an enum member. The definitions are built inside the
 * tests, so no shared definition set has to be installed first.
 */
#include "Game/Common/Definitions/DefExtensions.h"

#include "tests/Core/Base/Raised.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions {

TEST(DefExtensions, NamesFollowFromDefinitions) {
    auto perk = WithId<Models::Inventory::PerkDef>(1003);
    perk.Name = "bait";
    EXPECT_EQ(DefExtensions::GetIconName(perk), "Perks-icon_perk_1003");
    EXPECT_EQ(DefExtensions::GetDescription(perk), "PERK_BAIT_1003_DESCRIPTION");
    auto weapon = WithId<Models::Inventory::WeaponDef>(2001);
    EXPECT_EQ(DefExtensions::GetIconName(weapon), "Perks-icon_weapon_2001");
    weapon.AimingType = Enums::AimingType::InSectorHold;
    EXPECT_EQ(DefExtensions::GetAimTypePreview(weapon), "AimType-InSectorHold");
    EXPECT_EQ(DefExtensions::GetDescription(Models::StatusEffects::StatusEffectType::FlamethrowerBurning),
              "PERK_STATUS_EFFECT_FLAMETHROWERBURNING_DESCRIPTION");
}

TEST(DefExtensions, OnlySomePickupsHavePictures) {
    Models::Loot::PickupDef pickup{.Id = 13, .ResourceType = Enums::ArenaResourceType::RageEnergy};
    EXPECT_EQ(DefExtensions::GetIcon(pickup), "ammo_pack_1");
    pickup = {.Id = 8, .ResourceType = Enums::ArenaResourceType::Health};
    EXPECT_EQ(DefExtensions::GetPickupSound(pickup), "Health");
    // Pickup 8 has a sound but no picture, and GetIcon raises an error instead of returning an
    // empty key. The lambda captures by reference, so it sees the health pickup assigned above.
    EXPECT_EQ(Core::KindOf([&] { DefExtensions::GetIcon(pickup); }), Core::ErrorKind::ArgumentOutOfRange);
}

} // namespace Game::Common::Definitions
