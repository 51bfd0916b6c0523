/*
 * Plays whole matches tick by tick and checks how enemies enter them: in waves near a player, held
 * back by a ceiling on their number, or singly from a zone with its own delay. The fixture starts
 * a match with one player at (0, 0); its tests move time on with GoOn and make room with Kill. The
 * Arena tests build matches of their own, because they need other zones.
 */
#include "Game/Server/Fight/MatchLogic/WaveGenerator.h"
#include "Game/Server/Fight/MatchLogic/SpawnZones/SpecialZombieSpawnZone.h"
#include "tests/Core/Base/Raised.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::MatchLogic {

using Actors::Enemies::Enemy;
using Definitions::Enums::EnemySpawnZoneSize;
using Definitions::Models::Level::EnemySpawnZoneInfo;
using Definitions::Models::Level::SpecialZombieInfo;

namespace {

constexpr Base::Rect Left{-6, 1, 5, 2}, Right{1, 1, 5, 2};

/// Two zones near (0, 0), of which a player sees the inner parts.
void WithWaves(Definitions::Models::Dto::DefinitionsDto& definitions) {
    WithWalkers(definitions);
    definitions.Battle->CommonSettings->EnemyBehaviour->EnemySpawnBorderSize = {8, 8};
    auto& location = *definitions.LocationDefs[TestMatch::Location];
    auto& enemies = *location.EnemySettings;
    enemies.MaxEnemies = 10;
    enemies.WaveCount = 2;
    enemies.WaveDelayInSeconds = 5;
    enemies.SpawnDelayMs = 100;
    // Enemies that do no damage can't kill the player, whose presence the waves depend on, however
    // long a test runs.
    enemies.BasicEnemyStats->DamagePerHit = 0;
    // Two zones of 6 make a wave of 12. That is two more than MaxEnemies, so the tail of a wave
    // has to wait for room.
    enemies.SpawnZoneSizes = {{"Medium", 6}};
    location.InteractiveObjectSettings->EnemySpawnZones = {
        EnemySpawnZoneInfo{.SpawnArea = Left, .Size = EnemySpawnZoneSize::Medium},
        EnemySpawnZoneInfo{.SpawnArea = Right, .Size = EnemySpawnZoneSize::Medium}};
}

class WaveGeneratorTest : public ::testing::Test {
protected:
    explicit WaveGeneratorTest(const TestMatch::Change& change = WithWaves) : Match({7}, change) {
        Match.GoTo(1);
        Match.Start();
        Match.Player(1).SpawnAt({0, 0});
    }

    // GoTo takes an absolute frame, so `_frame` has to begin at the 1 to which the constructor
    // went.
    void GoOn(int ticks) { Match.GoTo(_frame += ticks); }
    auto Enemies() { return Match.Fight.Domain.All<Enemy>(); }
    void Kill(int count) {
        // The dead stay listed for their DeathDelay of 500 ms, so index i meets another victim
        // each time. The 12 ticks afterwards are 600 ms and outlast that delay.
        for (int i = 0; i < count; ++i)
            Enemies()[static_cast<size_t>(i)]->Impact(
                Impacts::DamageImpactData{Impacts::ActorType::Player, 1, 1000});
        GoOn(12); // until they are gone
    }

    TestMatch Match;

private:
    int _frame = 1;
};

} // namespace

TEST_F(WaveGeneratorTest, ComesOneByOneNearThePlayerAndWaitsForRoom) {
    size_t seen = 0;
    int last = 0;
    for (int tick = 1; tick < 60; ++tick) {
        GoOn(1);
        if (Enemies().size() == seen) continue;
        ASSERT_EQ(Enemies().size(), seen + 1);
        // The delay of 100 ms is 2 ticks, yet arrivals are 3 apart. The first one has no
        // predecessor to measure from, hence the look at the old value of `seen`.
        if (seen++) EXPECT_EQ(tick - last, 3);
        last = tick;
        const auto place = Enemies()[seen - 1]->Position();
        EXPECT_TRUE((place.x < 0 ? Left : Right).Contains(place)) << place.x;
        // Half of the border size of 8, measured from the player at x = 0.
        EXPECT_LE(std::abs(place.x), 4);
    }
    EXPECT_EQ(seen, 10u);
    EXPECT_EQ(Match.Get<WaveGenerator>().GetCapacity(), 0);

    // One free place does not let in the two that are still due; they come once a second place is
    // free.
    Kill(1);
    GoOn(30);
    EXPECT_EQ(Enemies().size(), 9u);
    Kill(1);
    GoOn(20);
    EXPECT_EQ(Enemies().size(), 10u) << "the last two of the wave";

    GoOn(100); // the second wave finds no room
    EXPECT_EQ(Enemies().size(), 10u);
    // Four free places do not start the second wave, a fifth does.
    Kill(4);
    GoOn(30);
    EXPECT_EQ(Enemies().size(), 6u);
    Kill(1);
    GoOn(60);
    EXPECT_EQ(Enemies().size(), 10u);
}

TEST_F(WaveGeneratorTest, WaitsForAPlayer) {
    // The zones end at x = 6, far outside the border around x = 30.
    Match.Player(1).ApplyTeleport({30, 0});
    GoOn(60);
    EXPECT_TRUE(Enemies().empty());
    EXPECT_EQ(Match.Get<WaveGenerator>().GetTotalEnemyCount(), 10);
}

TEST(Arena, LetsASpecialEnemyOutOnce) {
    TestMatch match({7}, [](auto& definitions) {
        WithWalkers(definitions);
        const auto zone = [](int subType) {
            return EnemySpawnZoneInfo{.SpawnArea = Left,
                                      .SpecialZombie = SpecialZombieInfo{
                                          .EnemyTypeId = 1, .EnemySubTypeId = subType, .DelaySec = 1}};
        };
        // WithWalkers defines subtype 1 but no 99, so of these two zones just one yields an enemy,
        // and both are gone afterwards.
        definitions.LocationDefs[TestMatch::Location]->InteractiveObjectSettings->EnemySpawnZones = {
            zone(1), zone(99)};
    });
    match.Start();
    match.GoTo(21);
    EXPECT_FALSE(match.Fight.Domain.Get<Enemy>());
    match.GoTo(60);
    EXPECT_EQ(match.Fight.Domain.All<Enemy>().size(), 1u);
    EXPECT_TRUE(match.Fight.Domain.All<SpawnZones::SpecialZombieSpawnZone>().empty());
}

TEST(Arena, RefusesALocationInWhichNobodyCanPlay) {
    // The change runs after the defaults are filled in, so it can take the zones away again.
    // Building the match is enough to raise the error.
    EXPECT_EQ(Core::MessageOf([] {
                  TestMatch match({7}, [](auto& definitions) {
                      definitions.LocationDefs[TestMatch::Location]
                          ->InteractiveObjectSettings->EnemySpawnZones = {};
                  });
              }),
              "Location 101 lacks EnemySpawnZones");
}

} // namespace Game::Server::Fight::MatchLogic
