#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Definitions::Models::Attributes {

/// The numbers that characters, weapons, perks and enemies bring into a match.
ENUM(AttributeType, int, WeaponDamage, WeaponShootDelayMs, WeaponShootScatter, WeaponShootDistance,
     WeaponAimDelayMs, WeaponBurstDelayMs, WeaponBurstCount, WeaponDotDamage, WeaponDotDelayMs,
     WeaponDotDurationMs, WeaponTrapId, WeaponClipCells, WeaponClipCellRecoveryDelayMs,
     WeaponThrowOffVelocity, WeaponThrowOffDecelerationVelocity, WeaponCumulativeMultiplier, WeaponAoeSize,
     WeaponLifeSteal, WeaponRageEnergyForActivation, WeaponHeal, WeaponDotHeal, WeaponReaggrSettingsId,
     PlayerMaxHealth, PlayerMovementSpeed, PlayerVudovaSpeed, PlayerMurbleCapacity, PlayerOthersPerkDuration,
     PlayerArmor, PlayerRespawnShieldDurationMs, PerkBlurScale, PerkDurationMs,
     PerkKillAssistancePostDurationMs, PerkCooldownMs, PerkRadius, PerkDistance, PerkReaggrRadius,
     PerkSpawnMaxHealth, PerkSpawnDamagePerHit, PerkSpawnDotDamageDelayMs, PerkSpawnMaxSpeed,
     PerkSpawnAttackRange, PerkSpawnDelayMs, PerkBoostId, PerkTrapId, EnemySpeed, EnemyAttackCooldown,
     EnemyArmor, EnemyDamage);

/// How a modifier changes an attribute: (base + sums) * summed multipliers * final multipliers.
ENUM(AttributeModifierType, int, None, ValueSum, SummedMultiplier, FinalMultiplier, OverrideBaseValue,
     TutorialTotalOverride);

struct AttributeDef {
    RECORD(AttributeDef);

    AttributeType Type = AttributeType::WeaponDamage;
    /// For items that give no value of their own.
    float BaseValue = 0;
    float MinValue = 0;
    float MaxValue = 0;
    Core::Text ArsenalFormat = "{0:D}";
};

struct AttributeModifierDef {
    RECORD(AttributeModifierDef);

    int Id = 0;
    AttributeModifierType ModifierType = AttributeModifierType::None;
    Attributes::AttributeType AttributeType = Attributes::AttributeType::WeaponDamage;
    /// By the level of the item that carries the modifier; higher levels keep the last value.
    Core::List<float> LevelValues;
};

} // namespace Game::Common::Definitions::Models::Attributes
