/*
 * Maps the weapon types of the protocol to client classes that differ mainly in how they answer
 * Range. WeaponMirror settles PerformShoot once for them all, and each class below it that names
 * an entity type code ties it to the client side. Bullet weapons reach as far as their bullet
 * flies, sector weapons as far as their sector, the hammer goes by the common settings, and the
 * rest use the shoot distance.
 */
#pragma once

#include "Game/Common/Fight/WeaponSystem/BaseServerWeapon.h"

/// The client's mirrors of the server's weapons. They never fire; their state comes from the server.
namespace Game::Common::Fight::WeaponSystem {

// Has no type code of its own; it is the common base of the types that do.
class WeaponMirror : public BaseServerWeapon {
    CLASS(WeaponMirror, BaseServerWeapon)
protected:
    void PerformShoot() override;
};

class BulletWeapon : public WeaponMirror {
    CLASS(BulletWeapon, WeaponMirror, Code<Protocol::EntityTypeCode::BulletRavuvevaWeapon, Side::Client>)
public:
    // Reads the definition's Bullet, so a weapon of this type or of one derived from it must have
    // one.
    float Range() const override { return BulletFlyDistance(); }
};

class BallisticWeapon final : public BulletWeapon {
    CLASS(BallisticWeapon, BulletWeapon,
          Code<Protocol::EntityTypeCode::BallisticRavuvevaWeapon, Side::Client>)
};

class DelayedEffectWeapon final : public BulletWeapon {
    CLASS(DelayedEffectWeapon, BulletWeapon,
          Code<Protocol::EntityTypeCode::DelayedEffectRavuvevaWeapon, Side::Client>)
};

class SectorDamageWeapon : public WeaponMirror {
    CLASS(SectorDamageWeapon, WeaponMirror,
          Code<Protocol::EntityTypeCode::SectorDamageRavuvevaWeapon, Side::Client>)
    PROPERTY(MeleeShotHit, Signal<>) = {}; // of a weapon whose shots are drawn like bullets that end
public:
    // The sector's radius is the ShootDistance attribute, so the range follows the level. The
    // flame thrower inherits this.
    float Range() const override { return SectorDamageRadius(); }
};

class FlameThrowerWeapon final : public SectorDamageWeapon {
    CLASS(FlameThrowerWeapon, SectorDamageWeapon,
          Code<Protocol::EntityTypeCode::FlameThrowerRavuvevaWeapon, Side::Client>)
};

class HammerWeapon final : public WeaponMirror {
    CLASS(HammerWeapon, WeaponMirror, Code<Protocol::EntityTypeCode::HammerRavuvevaWeapon, Side::Client>)
public:
    // Defined in the .cpp, which looks up the common settings.
    float Range() const override;
};

class SelfHealWeapon final : public WeaponMirror {
    CLASS(SelfHealWeapon, WeaponMirror, Code<Protocol::EntityTypeCode::SelfHealWeapon, Side::Client>)
public:
    // Takes the attribute as it is, like the two trap weapons below.
    float Range() const override { return ShootDistance(); }
};

class SpawnEnemyTrapWeapon final : public WeaponMirror {
    CLASS(SpawnEnemyTrapWeapon, WeaponMirror,
          Code<Protocol::EntityTypeCode::SpawnEnemyTrapWeapon, Side::Client>)
public:
    float Range() const override { return ShootDistance(); }
};

class SpawnEnemyBaitTrapWeapon final : public WeaponMirror {
    CLASS(SpawnEnemyBaitTrapWeapon, WeaponMirror,
          Code<Protocol::EntityTypeCode::SpawnEnemyBaitTrapWeapon, Side::Client>)
public:
    float Range() const override { return ShootDistance(); }
};

} // namespace Game::Common::Fight::WeaponSystem
