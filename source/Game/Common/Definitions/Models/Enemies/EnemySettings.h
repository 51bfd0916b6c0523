#pragma once

#include "Core/Records/Associative.h"
#include "Core/Records/Record.h"
#include "Game/Common/Definitions/Enums/EnemySpawnZoneSize.h"

namespace Game::Common::Definitions::Models::Enemies {

struct EnemyViewDef;
struct EnemySettings;

struct BasicEnemyStats {
    RECORD(BasicEnemyStats);

    float MaxHealth = 0;
    float MaxSpeed = 0;
    int AttackCooldownMs = 0;
    float DamagePerHit = 0;
    float Range = 0;
    int AttackDelayMs = 0; // from aiming to the strike
};

/// Times are divided by theirs.
struct BasicEnemyStatsMultipliers {
    RECORD(BasicEnemyStatsMultipliers);

    float MaxHealthMultiplier = 0;
    float MaxSpeedMultiplier = 0;
    float AttackCooldownMultiplier = 0;
    float DamagePerHitMultiplier = 0;
    float RangeMultiplier = 0;
    float AttackDelayMultiplier = 0;
};

struct EnemySubType {
    RECORD(EnemySubType);

    int Id = 0;
    Core::Text Name;
    int Weight = 0;
    int EnemyViewDefId = 0;
    Core::List<Core::Text> ViewSkinNames = Core::New; // of which each enemy shows one
    Core::Box<BasicEnemyStatsMultipliers> StatsMultipliers;
    int LootTableDefId = 0;    // dropped when it dies
    bool SplashAttack = false; // hits all around
    bool AttackOnHit = false;
    int AttackOnHitDelayMs = 0;

    const Enemies::EnemyViewDef& EnemyViewDef() const;

    /// Waves count from 1; their number makes health, speed and damage grow.
    float GetMaxHealth(const EnemySettings& settings, int wave) const;
    float GetMaxSpeed(const EnemySettings& settings, int wave) const;
    float GetDamagePerHit(const EnemySettings& settings, int wave) const;
    float GetRange(const EnemySettings& settings) const;
    /// Milliseconds.
    int GetAttackCooldown(const EnemySettings& settings) const;
    int GetAttackDelay(const EnemySettings& settings) const;
    /// For logs.
    std::string FormatStatsString(const EnemySettings& settings, int wave) const;
};

struct EnemyType {
    RECORD(EnemyType);

    int Id = 0;
    int Weight = 0;                               // its share of a wave
    bool MultiWave = false;                       // a wave may mix its subtypes
    Core::List<int> MultiWaveNumbers = Core::New; // the waves that do; none means all
    Core::List<Core::Box<EnemySubType>> SubTypes;
};

/// The enemies of a location.
struct EnemySettings {
    RECORD(EnemySettings);

    int LocationId = 0; // world and level, as in LocationDef
    int MaxEnemies = 0; // alive at once
    int WaveCount = 0;
    int WaveDelayInSeconds = 0;
    /// How many enemies a zone of that size holds.
    Core::Map<Core::Text, int> SpawnZoneSizes;
    Core::Box<Enemies::BasicEnemyStats> BasicEnemyStats;
    Core::List<Core::Box<EnemyType>> EnemyTypes;
    Core::List<float> WaveMultipliers; // from wave 1 on; later waves keep the last
    int MinEnemiesWaveTrigger = -1;    // with so few left the next wave comes at once; -1: it never does
    int SpawnDelayMs = 0;

    int GetSpawnZoneCapacity(Enums::EnemySpawnZoneSize size) const;
    float GetWaveMultiplier(int wave) const;
};

} // namespace Game::Common::Definitions::Models::Enemies
