/*
 * Follows common walkers through their lives: the promised spawn, the hunt, the blows, death or
 * being thrown, and reuse for a later spawn. Spawning gives a SpawnResult, which tells the state
 * of the spawn and leads to the enemy while it lives. The fixture only prepares the match; each
 * test places the players first, as an enemy picks its target by who is near. Time goes in ticks
 * of 50 ms through GoOn.
 */
#include "Game/Server/Fight/Actors/Obstacle.h"
#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::Actors::Enemies {

using Definitions::Models::Attributes::AttributeType;
using SpawnSystem::EnemyBehaviorTypes;
using SpawnSystem::SpawnResult;
using SpawnSystem::SpawnServerEnemySystemEntity;
using SpawnSystem::SpawnStates;
using ::testing::ElementsAre;

namespace {

constexpr EnemySettingsInfo Walker{SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources::Wave, 1, 1,
                                   1};

class ServerEnemy : public ::testing::Test {
protected:
    ServerEnemy()
        : Match({7, 8}, [](auto& definitions) {
            WithWalkers(definitions);
            auto& character = *definitions.Customization->CharacterDefs[World::Content::Character];
            // Lets the player outlive many blows of 10.
            character.AttributeBaseValues[AttributeType::PlayerMaxHealth] = 1000;
            definitions.BattleObject->ObstacleDefs = {
                {1, Definitions::WithId<Definitions::Models::Level::ObstacleDef>(1)}};
        }) {
        Match.GoTo(1);
        Match.Start();
    }

    // Returns the spawn and not the enemy, so that a test can still ask about it after the enemy's
    // death. The tick is needed for the enemy to exist.
    Core::Ref<SpawnResult> Spawn(Base::Vector2 position) {
        auto spawn = Match.Get<SpawnServerEnemySystemEntity>().CreateEnemyBySpawnWave(Walker, position);
        GoOn(1);
        return spawn;
    }
    void GoOn(int ticks) { Match.GoTo(_frame += ticks); }

    TestMatch Match;
    Player& Hunted = Match.Player(1);

private:
    int _frame = 1;
};

} // namespace

TEST_F(ServerEnemy, HitsWhenItsSwingEndsUnlessSomethingIsBetween) {
    Hunted.SpawnAt({1, 0});
    Match.Player(2).SpawnAt({20, 0});
    // With a delay of 500 ms the enemy comes at the tenth tick: nine leave the spawn promised.
    const auto spawn = Match.Get<SpawnServerEnemySystemEntity>().CreateEnemyByPerk(
        EnemyBehaviorTypes::CommonEnemy, Walker, {0, 0}, 500, nullptr);
    GoOn(9);
    EXPECT_EQ(spawn->State(), SpawnStates::Promised);
    GoOn(1);
    ASSERT_EQ(spawn->State(), SpawnStates::Alive);
    EXPECT_EQ(spawn->Result()->AggrTarget().Get(), &Hunted);

    while (!spawn->Result()->Weapon()->IsAttackInProgress()) GoOn(1);
    std::vector<int> hits;
    // Time is counted from the tick in which the first swing was seen. The blow falls 600 ms into
    // it and then every 1400 ms: 600, 2000, 3400.
    for (int ms = 50; ms < 3600; ms += 50) {
        const int before = Hunted.Health();
        GoOn(1);
        if (Hunted.Health() == before - 10) hits.push_back(ms);
    }
    EXPECT_THAT(hits, ElementsAre(600, 2000, 3400));

    const auto place = spawn->Result()->Position();
    Hunted.ApplyTeleport(place + Base::Vector2(1.2f, 0));
    // The wall is thin but 5 long and stands between the two, 0.65 from the enemy and 0.55 from
    // the player.
    Match.Fight.Container.Create<Obstacle>([&](Obstacle& wall) {
        wall.SetObstacleDefId(1);
        wall.SetScale({0.1f, 5});
        wall.SetPosition(place + Base::Vector2(0.65f, 0));
    });
    GoOn(10);
    const int health = Hunted.Health();
    // 5 s, enough for three more blows at one in 1400 ms, had the wall not been there.
    GoOn(100);
    EXPECT_EQ(Hunted.Health(), health);
}

TEST_F(ServerEnemy, DiesForWhoeverHitsItAndServesAgain) {
    Hunted.SpawnAt({3, 0});
    Hunted.SetHealth(500);
    const auto first = Spawn({0, 0});
    const auto enemy = first->Result();
    // Less than the 30 of the blow, so it kills; the counter below still gets the full 30.
    enemy->SetHealth(20);
    enemy->Impact(Impacts::DamageImpactData{Impacts::ActorType::Player, 1, 30, 15});
    EXPECT_EQ(enemy->State(), EnemyState::Dying);
    EXPECT_EQ(enemy->KilledByNetId(), 1);
    // 500 + 150, and 150 is 15 % of his maximum of 1000.
    EXPECT_EQ(Hunted.Health(), 650);
    const auto& counters = Hunted.GameActivityCounter()->Of(1);
    EXPECT_EQ(counters.DamageToZombies, 30);
    EXPECT_EQ(counters.ZombiesKilled, 1);
    enemy->Impact(Impacts::DamageImpactData{Impacts::ActorType::Player, 1, 30});
    EXPECT_EQ(counters.DamageToZombies, 30) << "it is dying already";

    GoOn(12);
    EXPECT_EQ(first->State(), SpawnStates::Dead);
    const auto second = Spawn({5, 5});
    // The same object serves the second spawn, so whatever it kept from its first life must be
    // reset: health, place and killer.
    EXPECT_EQ(second->Result(), enemy);
    EXPECT_EQ(enemy->Health(), 100);
    EXPECT_EQ(enemy->Position(), Base::Vector2(5, 5));
    EXPECT_EQ(enemy->KilledByNetId(), Enemy::Nobody);
    EXPECT_EQ(first->State(), SpawnStates::Dead);
    // The old spawn must have let go of the enemy, or it would now show somebody else's.
    EXPECT_FALSE(first->Result());
}

TEST_F(ServerEnemy, FliesWhenItIsPushedAndDiesWhereItLands) {
    // On the other side from where the push goes, so the enemy can't get to positive x by walking.
    Hunted.SpawnAt({-3, 0});
    const auto enemy = Spawn({0, 0})->Result();
    GoOn(2);
    // 200 damage would kill its 100 health at once, but a thrown enemy first finishes its flight;
    // until then the death is only noted in DyingFromThrow.
    enemy->Impact(Impacts::PushAndDamageImpactData{{Impacts::ActorType::Player, 1, 200}, {1, 0}, 8, 0.5f});
    EXPECT_TRUE(enemy->DyingFromThrow());
    EXPECT_NE(enemy->State(), EnemyState::Dying);
    GoOn(3);
    EXPECT_EQ(enemy->State(), EnemyState::Throwing);
    EXPECT_GT(enemy->Position().x, 0.5f);
    GoOn(5);
    EXPECT_EQ(enemy->State(), EnemyState::Dying);
}

TEST_F(ServerEnemy, ComesToWhoeverIsNearAndLosesHimAfterAWhile) {
    Hunted.SpawnAt({4, 0});
    const auto enemy = Spawn({0, 0})->Result();
    GoOn(40);
    EXPECT_TRUE(enemy->HasTarget());
    EXPECT_GT(enemy->Position().x, 2) << "it runs at full speed";

    // Too far to be followed. After 1 s the enemy still waits, three ticks later it is switched
    // off, and it stays in the match to be woken again.
    Hunted.ApplyTeleport({30, 0});
    GoOn(20);
    EXPECT_TRUE(enemy->Enabled()) << "the player may come back";
    GoOn(3);
    EXPECT_FALSE(enemy->Enabled());
    Hunted.ApplyTeleport(enemy->Position() + Base::Vector2(6.5f, 0)); // sees it, but is out of its sight
    GoOn(50);
    EXPECT_TRUE(enemy->Enabled());
    EXPECT_TRUE(enemy->HasTarget());
}

TEST_F(ServerEnemy, OnlySoManyFollowOnePlayer) {
    Hunted.SpawnAt({2, 0});
    Match.Player(2).SpawnAt({-2, 0});
    std::vector<Core::Ref<SpawnResult>> spawns;
    // All start at the same distance from both players. Each player gets 20, so 5 of the 45 are
    // left without a target.
    for (int i = 0; i < 45; ++i)
        spawns.push_back(Match.Get<SpawnServerEnemySystemEntity>().CreateEnemyBySpawnWave(Walker, {0, 2}));
    GoOn(1);
    // Looks through Result() of every spawn, so none of them may have lost its enemy yet.
    const auto count = [&](const Player& player) {
        return std::ranges::count_if(
            spawns, [&](const auto& spawn) { return spawn->Result()->AggrTarget().Get() == &player; });
    };
    EXPECT_EQ(count(Hunted), 20);
    EXPECT_EQ(count(Match.Player(2)), 20);
    const auto hunter = std::ranges::find_if(
        spawns, [&](const auto& spawn) { return spawn->Result()->AggrTarget().Get() == &Hunted; });
    (*hunter)->Result()->Impact(Impacts::DamageImpactData{Impacts::ActorType::Player, 1, 200});
    // One of the five idle enemies must take the free place by itself.
    GoOn(2);
    EXPECT_EQ(count(Hunted), 20) << "another takes the dead one's place";
}

} // namespace Game::Server::Fight::Actors::Enemies
