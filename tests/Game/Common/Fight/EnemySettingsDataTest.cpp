/*
 * Defines one location with one enemy type, takes its settings from the provider for several waves
 * and checks the derived values. It also checks that settings given back are handed out again, and
 * that an unknown perk yields nothing.
 */
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemySettingsData.h"

#include "Game/Common/Definitions/Models/Enemies/EnemySettings.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {

using namespace Game::Common::Definitions::Models;
using SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources;

constexpr int Location = 1203;

TEST(EnemySettingsData, GrowsWithTheWavesAndIsUsedAgain) {
    const Content content([](Dto::DefinitionsDto& definitions) {
        Enemies::EnemySubType zombie{
            .Id = 2, .StatsMultipliers = Enemies::BasicEnemyStatsMultipliers{1, 1, 1, 1, 1, 1}};
        zombie.SplashAttack = true;
        // The request below names this type and its subtype by their ids, 1 and 2. All multipliers
        // of the subtype are 1, so only the wave changes the health.
        Enemies::EnemyType kind{.Id = 1, .SubTypes = {zombie}};
        definitions.LocationDefs = {
            {Location,
             Level::LocationDef{
                 .EnemySettings = Enemies::EnemySettings{
                     .BasicEnemyStats = Enemies::BasicEnemyStats{.MaxHealth = 100, .AttackCooldownMs = 500},
                     .EnemyTypes = {kind},
                     .WaveMultipliers = {1, 1.5f, 3}}}}};
        definitions.BattleObject = Core::New;
        definitions.BattleObject->EnemyViewDefs = {
            {0, Enemies::EnemyViewDef{.HitDelayRatio = 0.5f, .AttackAnimationDurationMs = 800}}};
    });
    Server match;
    // The provider finds the location through these parameters, so the id has to be a key of
    // LocationDefs.
    match.Core.Container.Create<MatchStaticParameters>(
        [](auto& parameters) { parameters.SetLocationId(Location); });
    auto& provider = match.Core.Container.Create<SpawnSystem::Enemies::EnemySettingsDataProviderEntity>();
    const auto healthIn = [&](int wave) {
        auto data = provider.GetEnemySettingsData({EnemySettingsSources::Wave, 1, 2, wave});
        // The health is read before the data goes back, since the next request may fill the same
        // object. The pointer is kept for comparison only.
        const std::pair health(data.Get(), data->GetMaxHealth());
        provider.ReturnEnemySettingsData(data);
        return health;
    };
    const auto first = healthIn(1), third = healthIn(3);
    // Waves count from 1: the third takes the multiplier 3, so 100 becomes 300.
    EXPECT_EQ(first.second * 3, third.second);
    EXPECT_EQ(first.first, third.first);
    const auto data = provider.GetEnemySettingsData({EnemySettingsSources::Wave, 1, 2, 1});
    EXPECT_EQ(data->GetAttackType(), Game::Common::Definitions::Enums::EnemyAttackType::AoE);
    // The animation of 800 ms is cut to the cooldown of 500, and the hit delay is taken from the
    // shortened one: 0.5 * 500 = 250.
    EXPECT_EQ(data->GetAttackAnimationDurationMs(), 500) << "no longer than the cooldown";
    EXPECT_EQ(data->GetHitDelayMs(), 250);
    EXPECT_FALSE(provider.GetEnemySettingsData({EnemySettingsSources::Perk, 7, 0, 1}))
        << "nobody has the perk";
}

} // namespace World
