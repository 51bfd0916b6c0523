/*
 * Answers what a weapon can do, by two routes. Getters that end in Int or Float read attributes,
 * which are built on demand for the owner's level; the others read the weapon's definition
 * directly and don't depend on the level. The properties say which definition and which level
 * apply, so they have to be filled before either route is used. The derived model adds clip,
 * bullet, burst and lasting effects, and bundles the delays into the AttackTimes that a
 * WeaponStatesQueue runs on. The interface at the end pairs two such weapons with an energy count.
 */
#pragma once

#include "Game/Common/Definitions/Enums/AimingType.h"
#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Definitions/Models/Inventory/WeaponDef.h"
#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/Attributes/AttributeSet.h"
#include "Game/Common/Fight/WeaponSystem/WeaponStatesQueue.h"

namespace Game::Common::Fight {
class BattleProfileCommon;
}
namespace Game::Common::Fight::Actors {
class PlayerCommon;
}

namespace Game::Common::Fight::WeaponSystem {

/// A weapon in a match: what both sides know of it, and its values at the level of its owner.
class BaseWeaponSyncModel : public Entity {
    CLASS(BaseWeaponSyncModel, Entity)
    PROPERTY(Player, Link<Actors::PlayerCommon>) = {};
    // A client's source for the level; the server doesn't go through it for that.
    PROPERTY(Profile, Link<BattleProfileCommon>) = {};
    PROPERTY(CurrentServerState, WeaponServerStates) = WeaponServerStates::None;
    PROPERTY(AttackVector, Base::Vector2) = {}; // of the present attack
    // Key into the weapon definitions, needed by both routes to a value.
    PROPERTY(WeaponDefId, int) = 0;
    PROPERTY(WeaponSkinDefId, int) = 0;
    PROPERTY(WeaponLevel, int) = 0; // on the server; clients know it from the profile
public:
    using Attribute = Attributes::AttributeType;

    /// How far it reaches.
    virtual float Range() const = 0;
    virtual bool IsReadyToNextShoot() const = 0;

    /// An unknown id is an error.
    const Definitions::Models::Inventory::WeaponDef& WeaponDef() const;
    const Definitions::Models::Inventory::WeaponSkinDef& WeaponSkinDef() const;
    /// Built for the level of the first call.
    Attributes::AttributeSet& AttributeSet() const;

    // This getter and those after it may build the attribute set on their first call, so they need
    // the definition and the level to be known.
    int Damage() const { return Int(Attribute::WeaponDamage); }
    float ShootDistance() const { return Float(Attribute::WeaponShootDistance); }
    // Holds the scatter attribute, which also serves as the angle of a damage sector and of a
    // burst.
    float ShootAngel() const { return Float(Attribute::WeaponShootScatter); }
    int ShootDelayMs() const { return Int(Attribute::WeaponShootDelayMs); }
    int BurstDelayMs() const { return Int(Attribute::WeaponBurstDelayMs); }
    int BurstCount() const { return Int(Attribute::WeaponBurstCount); }
    int AimDelayMs() const { return Int(Attribute::WeaponAimDelayMs); }
    // Read as a whole number and only then turned into a float, so it never has a fraction.
    // LifeSteal does the same.
    float AoeSize() const { return static_cast<float>(Int(Attribute::WeaponAoeSize)); }
    float LifeSteal() const { return static_cast<float>(Int(Attribute::WeaponLifeSteal)); }
    int Heal() const { return Int(Attribute::WeaponHeal); }
    int DotHeal() const { return Int(Attribute::WeaponDotHeal); }

protected:
    // Int and Float are the way to attributes for derived classes too; going through
    // AttributeSet() ensures that the set exists before it is read.
    int Int(Attribute type) const { return AttributeSet().GetCurrentIntValue(type); }
    float Float(Attribute type) const { return AttributeSet().GetCurrentValue(type); }

private:
    // Private, since the level matters only while the set is being built.
    int Level() const;

    // Mutable because const getters fill it on first use. Empty means that no attribute has been
    // asked for yet.
    mutable std::optional<Attributes::AttributeSet> _attributeSet;
};

/// With all that shooting needs.
class RavuvevaWeaponModel : public BaseWeaponSyncModel {
    CLASS(RavuvevaWeaponModel, BaseWeaponSyncModel)
public:
    using ProjectileTypes = Definitions::Models::Inventory::WeaponDef::ProjectileType;

    // Comes from the definition, so it is the same at each level.
    float StartPositionShiftRange() const { return WeaponDef().StartPositionShiftRange; }
    bool ScatterRnd() const { return WeaponDef().ScatterRnd; }
    int RageEnergyForActivation() const { return Int(Attribute::WeaponRageEnergyForActivation); }
    int DotDamage() const { return Int(Attribute::WeaponDotDamage); }
    float CumulativeDamageMultiplier() const { return Float(Attribute::WeaponCumulativeMultiplier); }
    float ThrowOffVelocity() const { return Float(Attribute::WeaponThrowOffVelocity); }
    float ThrowOffDecelerationVelocity() const {
        return Float(Attribute::WeaponThrowOffDecelerationVelocity);
    }
    ProjectileTypes ProjectileType() const { return WeaponDef().Projectile; }
    // Needs a definition that has a Bullet, as do the velocity and the fly distance. RangeOfAction
    // shows how to ask first.
    float BulletRadius() const { return WeaponDef().Bullet->Radius; }
    float BulletVelocity() const { return WeaponDef().Bullet->Velocity; }
    float BulletFlyDistance() const { return WeaponDef().Bullet->FlyDistance; }
    // A weapon with a bullet reaches as far as the bullet flies, and the shoot distance is then
    // ignored. Without one the shoot distance counts, which can differ by level.
    float RangeOfAction() const { return WeaponDef().Bullet ? BulletFlyDistance() : ShootDistance(); }
    Base::Vector2 BulletSpawnOffset() const { return WeaponDef().BulletSpawnOffset; }
    // The delays before and after a shot are fixed by the definition, whereas the shoot, burst and
    // aim delays are attributes.
    int BeforeShootDelayMs() const { return WeaponDef().BeforeShootDelayMs; }
    int AfterShootDelayMs() const { return WeaponDef().AfterShootDelayMs; }
    // Below 1 the weapon has no clip to suspend, and ClipCellSuspendTimeMs gives 0.
    int ClipCells() const { return Int(Attribute::WeaponClipCells); }
    int ClipCellRecoverDelayMs() const { return Int(Attribute::WeaponClipCellRecoveryDelayMs); }
    /// How long an attack keeps the clip from filling up again.
    int ClipCellSuspendTimeMs() const;
    // Decides whether AimDelayMs gets into Times(); if not, the aim delay there is 0.
    bool HasAutoAimDelay() const { return WeaponDef().HasDelayForAutoAim; }
    int DotDelayMs() const { return Int(Attribute::WeaponDotDelayMs); }
    int DotDurationMs() const { return Int(Attribute::WeaponDotDurationMs); }
    int TrapId() const { return Int(Attribute::WeaponTrapId); }
    int ReaggrSettingsId() const { return Int(Attribute::WeaponReaggrSettingsId); }
    Definitions::Enums::AimingType AimingType() const { return WeaponDef().AimingType; }
    // A sector has no size of its own: its radius is the shoot distance and its angle the scatter.
    // A change to either attribute changes the sector as well.
    float SectorDamageRadius() const { return ShootDistance(); }
    float SectorDamageAngle() const { return ShootAngel(); }
    float BurstAngle() const { return ShootAngel(); }

    /// How its attacks go.
    AttackTimes Times() const;
};

/// A participant's two weapons, and the energy for the second.
class IRageModel {
public:
    // Virtual, so that an implementation can be deleted through this interface.
    virtual ~IRageModel() = default;
    virtual int CurrentEnergyCount() const = 0;
    virtual int MaxEnergyCount() const = 0;
    virtual Link<RavuvevaWeaponModel> RageWeapon() const = 0;
    virtual Link<RavuvevaWeaponModel> MainWeapon() const = 0;
    virtual bool IsRageWeaponBlocked() const = 0;
};

} // namespace Game::Common::Fight::WeaponSystem
