/*
 * Models a perk as an entity with ids, a level and a cooldown timer, next to the interface of its
 * owner and the enums for its components. Its numbers come from two places: those that can depend
 * on the level go through AttributeSet, fixed ones are read from the definitions. Reload starts
 * the cooldown and IsReloading reports it; neither one is tied to OnStart or OnFinish, which are
 * empty here for derived perks to fill.
 */
#pragma once

#include "Game/Common/Base/Vector2.h"
#include "Game/Common/Definitions/Enums/ActorType.h"
#include "Game/Common/Definitions/Enums/AimingType.h"
#include "Game/Common/Definitions/Models/Defs.h"
#include "Game/Common/Fight/Attributes/AttributeSet.h"
#include "Game/Common/Fight/FightTickTimer.h"

namespace Game::Common::Fight::PerkSystem {

// Needed ahead of its definition because IPerkOwner hands out links to it.
class BasePerk;

/// An actor with perks.
class IPerkOwner {
public:
    virtual ~IPerkOwner() = default;
    virtual int EntityId() const = 0;
    virtual uint8_t PlayerNetId() const = 0;
    virtual Definitions::Enums::ActorType ActorType() const = 0;
    /// Empty when he has none there.
    virtual Link<BasePerk> Item(int index) const = 0;
    virtual bool IsAnyPerk() const = 0;
    virtual int Level() const = 0;

    // A plain flag on the owner, which BasePerk itself neither sets nor reads.
    bool InLaunching = false;
};

ENUM(PerkComponentTypes, int, None, ReagrInPerkAreaOnly, ReagrToPlayersInPerkArea, ReagrByBait, StatusEffect,
     Teleport, ObjectWall, ObjectMagnet, ObjectStealZone, ObjectStealCloud, ObjectTrap, EnemySpawn,
     AttributeBooster, ResetAgroOnPlayer, ObjectEnemyTrap);

/// Bits.
ENUM(PerkComponentTargetType, int, NoTarget = 0, CustomTargetSearch = 2, Self = 4, Enemies = 8, Players = 16,
     OneEnemy = 32, OnePlayer = 64, OnePlayerIncludeTeamMates = 128, EnemiesAndPlayers = 24);

/// A participant's special ability, which needs time to come back.
class BasePerk : public Entity, public IManagedLifetime {
    CLASS(BasePerk, Entity, IManagedLifetime)
    PROPERTY(PerkDefId, int) = 0;
    // Separate from PerkDefId, so the same perk can have different looks.
    PROPERTY(PerkSkinDefId, int) = 0;
    // Set this and PerkDefId before anything calls a getter that reads attributes, such as
    // CooldownMs or Radius, because that first read fixes the attribute set.
    PROPERTY(PerkLevel, int) = 0;
    PROPERTY(CooldownTimer, Sub<FightTickTimer>) = {};

public:
    using Attribute = Attributes::AttributeType;

    void OnStart() override {}
    void OnFinish() override {}

    /// An unknown id is an error.
    const Definitions::Models::Inventory::PerkDef& PerkDef() const;
    // Looked up by PerkSkinDefId, which has to be set even if only the effect colour is wanted.
    const Definitions::Models::Inventory::PerkSkinDef& PerkSkinDef() const;
    /// Of the enemy that it summons.
    const Definitions::Models::Enemies::EnemyViewDef& PerkEnemyViewDef() const;
    /// Built for the level of the first call.
    Attributes::AttributeSet& AttributeSet() const;

    // Constant and not virtual; the id of the definition is PerkDefId.
    int Id() const { return 0; } // among the perks of its owner
    int Level() const { return PerkLevel(); }
    // The getters from here to PerkBoostId read the attribute set at each call and keep nothing
    // themselves. The first of them to run builds the set.
    int DurationMs() const { return Int(Attribute::PerkDurationMs); }
    int KillAssistancePostDurationMs() const { return Int(Attribute::PerkKillAssistancePostDurationMs); }
    int CooldownMs() const { return Int(Attribute::PerkCooldownMs); }
    float Radius() const { return Float(Attribute::PerkRadius); }
    float Distance() const { return Float(Attribute::PerkDistance); }
    float ReagrRadius() const { return Float(Attribute::PerkReaggrRadius); }
    // An id, yet it is held as an attribute like the numbers, so it can differ by level; the same
    // goes for PerkBoostId.
    int TrapId() const { return Int(Attribute::PerkTrapId); }
    int SpawnedMaxHealth() const { return Int(Attribute::PerkSpawnMaxHealth); }
    int SpawnedDamagePerHit() const { return Int(Attribute::PerkSpawnDamagePerHit); }
    int SpawnedDotDamageDelayMs() const { return Int(Attribute::PerkSpawnDotDamageDelayMs); }
    float SpawnedMaxSpeed() const { return Float(Attribute::PerkSpawnMaxSpeed); }
    float SpawnedAttackRange() const { return Float(Attribute::PerkSpawnAttackRange); }
    int SpawnedEnemyDelayMs() const { return Int(Attribute::PerkSpawnDelayMs); }
    int PerkBoostId() const { return Int(Attribute::PerkBoostId); }
    Definitions::Enums::AimingType AimingType() const;
    int AimingAngle() const;
    int AnimationDurationMs() const;
    const Core::Text& FlyingEffectColor() const;
    std::string IconName() const;

    // A perk without a timer counts as ready.
    bool IsReloading() const { return CooldownTimer() && CooldownTimer()->IsInProgress(); }
    // Unlike IsReloading this doesn't check for the timer, so the perk must have one. The duration
    // is read at this moment, which builds the attribute set if nothing has done so before.
    void Reload() { CooldownTimer()->Start(CooldownMs()); }
    // Does nothing here, so a running cooldown goes on unless a derived perk ends it.
    virtual void Reset() {}

private:
    int Int(Attribute type) const { return AttributeSet().GetCurrentIntValue(type); }
    float Float(Attribute type) const { return AttributeSet().GetCurrentValue(type); }

    // Mutable because the const getters fill it on demand. It is empty until then, and nothing in
    // this class clears it again.
    mutable std::optional<Attributes::AttributeSet> _attributeSet;
};

} // namespace Game::Common::Fight::PerkSystem
