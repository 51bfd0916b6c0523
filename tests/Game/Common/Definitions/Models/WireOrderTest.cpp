/*
 * Pins the place at which a member lands when a record is written: the test formats the record,
 * reads the collection header, skips the values in front and reads the expected one.
 */
#include "Core/PlayerProto/Reader.h"
#include "Core/PlayerProto/Writer.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions::Models {

/// Two records in whose tables the server has an order of its own.
TEST(WireOrder, IsThatOfTheServer) {
    Inventory::WeaponDef weapon;
    weapon.Projectile = Inventory::WeaponDef::ProjectileType::Hammer;
    weapon.AfterShootDelayMs = 300;
    const auto weaponBytes = Core::PlayerProto::Format(weapon);
    Core::PlayerProto::Reader weaponReader(weaponBytes);
    EXPECT_EQ(weaponReader.ReadCollectionHeader().Count, 29);
    // After ten skipped values comes the eleventh of 29, index 10. If a member were added or moved
    // in front of Projectile, the read would meet another value.
    for (int i = 0; i < 10; ++i) weaponReader.Skip();
    EXPECT_EQ(weaponReader.Read<Inventory::WeaponDef::ProjectileType>(), weapon.Projectile);

    const CommonSettings settings{.HammerWeapon =
                                      CommonSettings::HammerWeaponSettings{.StunDurationMs = 500}};
    const auto settingsBytes = Core::PlayerProto::Format(settings);
    Core::PlayerProto::Reader settingsReader(settingsBytes);
    EXPECT_EQ(settingsReader.ReadCollectionHeader().Count, 7);
    // HammerWeapon is the fifth of 7, index 4. It is set here so that there is a value to compare.
    for (int i = 0; i < 4; ++i) settingsReader.Skip();
    EXPECT_EQ(settingsReader.Read<CommonSettings::HammerWeaponSettings>(), *settings.HammerWeapon);
}

} // namespace Game::Common::Definitions::Models
