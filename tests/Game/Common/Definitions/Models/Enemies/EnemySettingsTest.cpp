/*
 * Checks how the basic stats of a location are scaled for one enemy subtype, and how spawn zone
 * capacities are found by size. Health, speed, damage and range are multiplied, while the attack
 * times are divided. Health also grows with the wave number.
 */
#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions::Models::Enemies {

// Both tests read this one constant. It holds two wave multipliers, so wave 1 leaves health as it
// is and wave 2 raises it by half.
const EnemySettings Settings{
    .SpawnZoneSizes = {{"Medium", 5}},
    .BasicEnemyStats = BasicEnemyStats{.MaxHealth = 100,
                                       .MaxSpeed = 2,
                                       .AttackCooldownMs = 1000,
                                       .DamagePerHit = 10,
                                       .Range = 2,
                                       .AttackDelayMs = 500},
    .WaveMultipliers = {1, 1.5f},
};

TEST(EnemySubType, GrowsWithTheWaves) {
    const EnemySubType enemy{.Name = "Fat",
                             .StatsMultipliers = BasicEnemyStatsMultipliers{.MaxHealthMultiplier = 1.2f,
                                                                            .MaxSpeedMultiplier = 0.5f,
                                                                            .AttackCooldownMultiplier = 3,
                                                                            .DamagePerHitMultiplier = 4,
                                                                            .RangeMultiplier = 2}};
    EXPECT_EQ(enemy.GetMaxHealth(Settings, 0), 120.00001f);
    // 100 * 1.2 * 1.5 is 180, but 1.2f is slightly above 1.2, so the float result is the next
    // value after 180. The comparison is exact, and regrouping the products could change the last
    // bit.
    EXPECT_EQ(enemy.GetMaxHealth(Settings, 2), std::nextafter(180.0f, 200.0f)) << "as the server rounds";
    // Waves past the end of the list keep the last multiplier, 1.5.
    EXPECT_EQ(enemy.GetMaxHealth(Settings, 9), enemy.GetMaxHealth(Settings, 2));
    // With no wave multipliers at all, health is not scaled by the wave.
    EXPECT_EQ(enemy.GetMaxHealth({.BasicEnemyStats = Settings.BasicEnemyStats}, 9), 120.00001f);
    // 1000 ms / 3 is cut to 333, so a larger multiplier means faster attacks.
    EXPECT_EQ(enemy.GetAttackCooldown(Settings), 333);
    // The delay multiplier is left unset and is 0; this case has to be caught, as 500 / 0 has no
    // usable result.
    EXPECT_EQ(enemy.GetAttackDelay(Settings), 0) << "a multiplier of 0 leaves no time";
    EXPECT_EQ(enemy.FormatStatsString(Settings, 1),
              "Fat MaxHealth: 120.00001 Speed: 1 Damage: 40 AttackDelay: 333, Range: 4");
}

TEST(EnemySettings, KnowsZonesByTheNameOfTheirSize) {
    using Enums::EnemySpawnZoneSize;
    EXPECT_EQ(Settings.GetSpawnZoneCapacity(EnemySpawnZoneSize::Medium), 5);
    try {
        Settings.GetSpawnZoneCapacity(EnemySpawnZoneSize::Large);
        // Reached only if no error was raised, which would otherwise let the test pass unnoticed.
        ADD_FAILURE();
    } catch (const Core::Error& error) {
        EXPECT_EQ(error.Message(), "Cannot map spawn zone type \"Large\" to capacity.");
    }
}

} // namespace Game::Common::Definitions::Models::Enemies
