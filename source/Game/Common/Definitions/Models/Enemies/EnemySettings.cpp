/*
 * Works out the stats of an enemy from three sources: the basic stats of its location, the
 * multipliers of its subtype and the multiplier of the wave. Health, speed and damage use all
 * three; range, cooldown and delay ignore the wave. The subtype keeps no link to its location, so
 * callers pass the EnemySettings it belongs to, with its basic stats set.
 */
#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"

#include "Game/Common/Base/Mathf.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"

namespace Game::Common::Definitions::Models::Enemies {

namespace {

// A larger divisor gives a shorter time: 1500 ms by 1.5 is 1000 ms. A divisor of about 0, the
// default of the multipliers, gives 0 instead of a division by zero.
int DividedTime(int milliseconds, float divisor) {
    return Base::Mathf::Approximately(divisor, 0) ? 0
                                                  : Core::ToInt(static_cast<float>(milliseconds) / divisor);
}

} // namespace

FIELDS(BasicEnemyStats, MaxHealth, MaxSpeed, AttackCooldownMs, DamagePerHit, Range, AttackDelayMs);
FIELDS(BasicEnemyStatsMultipliers, MaxHealthMultiplier, MaxSpeedMultiplier, AttackCooldownMultiplier,
       DamagePerHitMultiplier, RangeMultiplier, AttackDelayMultiplier);
FIELDS(EnemySubType, Id, Name, Weight, EnemyViewDefId, ViewSkinNames, StatsMultipliers, LootTableDefId,
       SplashAttack, AttackOnHit, AttackOnHitDelayMs);
FIELDS(EnemyType, Id, Weight, MultiWave, MultiWaveNumbers, SubTypes);
FIELDS(EnemySettings, LocationId, MaxEnemies, WaveCount, WaveDelayInSeconds, SpawnZoneSizes, BasicEnemyStats,
       EnemyTypes, WaveMultipliers, MinEnemiesWaveTrigger, SpawnDelayMs);

// A basic health of 100, a subtype multiplier of 1.5 and a wave multiplier of 2 give 300.
float EnemySubType::GetMaxHealth(const EnemySettings& settings, int wave) const {
    return settings.BasicEnemyStats->MaxHealth * StatsMultipliers->MaxHealthMultiplier *
           settings.GetWaveMultiplier(wave);
}

float EnemySubType::GetMaxSpeed(const EnemySettings& settings, int wave) const {
    return settings.BasicEnemyStats->MaxSpeed * StatsMultipliers->MaxSpeedMultiplier *
           settings.GetWaveMultiplier(wave);
}

float EnemySubType::GetDamagePerHit(const EnemySettings& settings, int wave) const {
    return settings.BasicEnemyStats->DamagePerHit * StatsMultipliers->DamagePerHitMultiplier *
           settings.GetWaveMultiplier(wave);
}

float EnemySubType::GetRange(const EnemySettings& settings) const {
    return settings.BasicEnemyStats->Range * StatsMultipliers->RangeMultiplier;
}

// The multiplier acts as a rate: at 2 the enemy attacks twice as often, so the cooldown is halved.
int EnemySubType::GetAttackCooldown(const EnemySettings& settings) const {
    return DividedTime(settings.BasicEnemyStats->AttackCooldownMs,
                       StatsMultipliers->AttackCooldownMultiplier);
}

int EnemySubType::GetAttackDelay(const EnemySettings& settings) const {
    return DividedTime(settings.BasicEnemyStats->AttackDelayMs, StatsMultipliers->AttackDelayMultiplier);
}

std::string EnemySubType::FormatStatsString(const EnemySettings& settings, int wave) const {
    // The name is the last argument but is printed first, through {5}.
    return Core::Format("{5} MaxHealth: {0} Speed: {1} Damage: {2} AttackDelay: {3}, Range: {4}",
                        GetMaxHealth(settings, wave), GetMaxSpeed(settings, wave),
                        GetDamagePerHit(settings, wave), GetAttackCooldown(settings), GetRange(settings),
                        Name);
}

int EnemySettings::GetSpawnZoneCapacity(Enums::EnemySpawnZoneSize size) const {
    // The map is keyed by the name of the enum value, so its keys must match those names.
    const auto name = Core::NameOf(size);
    const auto capacity = SpawnZoneSizes.Get(name);
    // A size without an entry is an error rather than a capacity of 0; the dereference below
    // relies on this check.
    if (!capacity)
        Core::Fail(Core::ErrorKind::Plain, "Cannot map spawn zone type \"{0}\" to capacity.", name);
    return *capacity;
}

float EnemySettings::GetWaveMultiplier(int wave) const {
    // Without multipliers the waves don't grow stronger. This must come first, as size() - 1 would
    // wrap around on an empty list.
    if (WaveMultipliers.empty()) return 1;
    // With three multipliers, wave 2 takes index 1 and wave 7 stays at index 2. A wave below 1
    // counts as wave 1.
    return WaveMultipliers[std::min<size_t>(std::max(wave, 1) - 1, WaveMultipliers.size() - 1)];
}

const Enemies::EnemyViewDef& EnemySubType::EnemyViewDef() const {
    return BaseDataFacade::Instance().EnemyViewDefs().At(EnemyViewDefId);
}

} // namespace Game::Common::Definitions::Models::Enemies
