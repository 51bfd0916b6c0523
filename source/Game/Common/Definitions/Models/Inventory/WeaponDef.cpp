/*
 * Lists the record fields of a weapon and its bullet, and derives the inventory type from the kind
 * of weapon.
 */
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(WeaponDef::BulletInfo, FlyDistance, Velocity, Radius, Height);
FIELDS(WeaponDef, Projectile, ScatterRnd, StartPositionShiftRange, AimingType, BeforeShootDelayMs,
       AfterShootDelayMs, Bullet, HasDelayForAutoAim, AttackTypesFlag, BulletSpawnOffset,
       DontShowReloadVisual, WeaponType, CharacterId, WeaponDamageTypeUI, GraphicsPostfixForClient,
       DeathPostfixForClient, ShootPostfixForClient, ContinuousShootingPostfixForClient,
       SoundPostfixForClient);

// Whatever isn't Main counts as a rage weapon, so a definition still at Unknown reports RageWeapon
// too.
Enums::InventoryItemType WeaponDef::ItemType() const {
    // The first WeaponType is the member; before the :: the name means the enum, since lookup
    // there passes over data members.
    return WeaponType == WeaponType::Main ? Enums::InventoryItemType::MainWeapon
                                          : Enums::InventoryItemType::RageWeapon;
}

} // namespace Game::Common::Definitions::Models::Inventory
