/*
 * Describes a weapon as an item for a single character: how it aims and shoots, what its bullet is
 * like and which name parts lead to its effects and sounds. Main and rage weapons share this one
 * type, and WeaponType decides which inventory type a definition reports. Attributes come from the
 * base, as for perks.
 */
#pragma once

#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Definitions/Enums/AimingType.h"
#include "Game/Common/Definitions/Models/Attributes/WeaponDamageTypeForUI.h"
#include "Game/Common/Definitions/Models/Inventory/BaseInventoryItemDef.h"

namespace Game::Common::Definitions::Models::Inventory {

ENUM(WeaponType, int, Unknown, Main, Rage);

struct WeaponDef : BaseInventoryItemWithAttributesDef, ISlotInventory {
    RECORD(WeaponDef, BaseInventoryItemWithAttributesDef);

    // A weapon has exactly one of these, whereas the AttackTypes below can be combined.
    MEMBER_ENUM(ProjectileType, int, None, Bullet, PenetratingBullet, CumulativeBullet, DamageInSector,
                Hammer, Flamethrower, BallisticProjectile, DelayedEffect, SelfHeal, SpawnEnemyTrap,
                SpawnEnemyBaitTrap);
    /// Bits.
    MEMBER_ENUM(AttackTypes, int, None, StraightAttack = 1, AOEAttack = 2, EnemyTrapAttack = 4,
                MeleeAttack = 8, RangePush = 16, Slow = 32, EnemyBaitTrapAttack = 64);

    struct BulletInfo {
        RECORD(BulletInfo);

        float FlyDistance = 0;
        float Velocity = 0;
        float Radius = 0;
        float Height = 0;
    };

    ProjectileType Projectile = ProjectileType::Bullet;
    bool ScatterRnd = true;
    float StartPositionShiftRange = 0; // along the aim
    Enums::AimingType AimingType = Enums::AimingType::None;
    int BeforeShootDelayMs = 0;
    int AfterShootDelayMs = 0;
    // Projectile starts as Bullet while this box starts absent, so test the box itself before
    // reading it, not the projectile type.
    Core::Box<BulletInfo> Bullet; // absent for weapons without one
    bool HasDelayForAutoAim = false;
    // Several bits can be set together: StraightAttack with Slow is 1 + 32 = 33. Test for a bit,
    // not for equality.
    AttackTypes AttackTypesFlag = AttackTypes::StraightAttack;
    Base::Vector2 BulletSpawnOffset = {1.055f, 0.377f}; // from the weapon, x along the aim
    bool DontShowReloadVisual = false;
    Inventory::WeaponType WeaponType = Inventory::WeaponType::Unknown;
    int CharacterId = 0;
    Core::List<Attributes::WeaponDamageTypeForUI> WeaponDamageTypeUI;
    /// These end the names of the weapon skin's effects.
    Core::Text GraphicsPostfixForClient = "";
    Core::Text DeathPostfixForClient = "";
    Core::Text ShootPostfixForClient = "";
    Core::Text ContinuousShootingPostfixForClient = "";
    /// Begins the names of its sounds.
    Core::Text SoundPostfixForClient = "";

    Enums::InventoryItemType ItemType() const override;
    // Points at CharacterId itself, so the span must not outlive the definition. It has one entry
    // whatever the id, so it never means everybody.
    std::span<const int> ValidCharacters() const override { return {&CharacterId, 1}; }
};

} // namespace Game::Common::Definitions::Models::Inventory
