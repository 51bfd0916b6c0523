/*
 * Lets a bot play short matches and checks what it steers, aims and uses. BotMatch adjusts the
 * definitions first, then starts the match, puts player 1 in place and gives him the sticks and
 * the bot that works them. A test adds collectors, walls, enemies or the second player and calls
 * GoOn, which computes the input and advances one frame per tick. The outcome is read from the
 * player's position, his input or the bot's count of perk usages. A tick is 50 ms, so GoOn(20) is
 * one second.
 */
#include "Game/Server/Fight/Bot/BotEntity.h"

#include "Game/Server/Fight/Actors/InteractiveObjects/Collector.h"
#include "Game/Server/Fight/Actors/Obstacle.h"
#include "Game/Server/Fight/Bot/BehaviourNodes.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"
#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"
#include "tests/Game/Server/Fight/TestMatch.h"

#include <gtest/gtest.h>

namespace Game::Server::Fight::Bot {

using Definitions::Models::Inventory::WeaponDef;

namespace {

/// One bot with the default parameters.
class BotMatch {
public:
    explicit BotMatch(
        Vector2 position,
        WeaponDef::ProjectileType projectile = WeaponDef::ProjectileType::BallisticProjectile,
        const TestMatch::Change& change = [](auto&) {}, const BotParameters& parameters = {})
        : _match({7, 8}, [&](auto& definitions) {
            WithWalkers(definitions);
            definitions.Customization->WeaponDefs[World::Content::MainWeapon]->Projectile = projectile;
            definitions.BattleObject->ObstacleDefs = {
                {1, Definitions::WithId<Definitions::Models::Level::ObstacleDef>(1)}};
            // Loading takes 1'000 s per pack, while the longest test here lasts 7 s, so a
            // collector does not steadily drain the bot who waits beside it.
            definitions.LocationDefs[TestMatch::Location]->InteractiveObjectSettings->Collectors = {
                Definitions::Models::Level::CollectorInfo{
                    .Id = 1, .Capacity = 99, .TransferPackSize = 1, .TransferPackLoadTimeMs = 1'000'000}};
            // Comes last, so that a test can override each default set above.
            change(definitions);
        }) {
        _match.GoTo(1);
        _match.Start();
        Player.SpawnAt(position);
        auto& container = _match.Fight.Container;
        // Has to exist before the bot, because Initialize dereferences the link.
        Sticks = container.Create<Input::InputManagerEntity>([&](auto& sticks) { sticks.SetPlayer(Player); });
        Bot =
            container.Create<BotEntity>([&](BotEntity& bot) { bot.Initialize(Player, *Sticks, parameters); });
    }
    void AddCollector(Vector2 position) {
        _match.Fight.Container.GetSingleton<InteractiveObjects::InteractiveObjectFacade>().Create(
            InteractiveObjects::Descriptors::CollectorDescriptor{.Position = position, .CollectorInfoId = 1});
    }
    void AddEnemy(Vector2 position) {
        using SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources;
        _match.Get<SpawnSystem::SpawnServerEnemySystemEntity>().CreateEnemyBySpawnWave(
            {EnemySettingsSources::Wave, 1, 1, 1}, position, [](auto& enemy) { enemy.IsPassive = true; });
    }
    void AddWall(Vector2 position) {
        _match.Fight.Container.Create<Actors::Obstacle>([&](Actors::Obstacle& wall) {
            wall.SetObstacleDefId(1);
            // Thin in x and long in y, so it bars the x axis, along which bot and enemy stand.
            wall.SetScale({0.1f, 3});
            wall.SetPosition(position);
        });
    }
    void GoOn(int ticks) {
        // The input is computed before the frame that uses it. HasAimed gathers over all ticks,
        // since the axis may be back at zero when the loop ends.
        for (; ticks > 0; --ticks) {
            Sticks->CalculateInput();
            HasAimed |= Player.Profile()->Input()->AttackAxis() != Vector2();
            _match.GoTo(++_frame);
        }
    }

private:
    TestMatch _match;
    // Matches the frame the constructor has gone to, so the first tick of GoOn asks for frame 2.
    int _frame = 1;

public:
    // These refer into _match and must stay declared below it, as members are initialised in the
    // order of their declaration.
    Actors::Player& Player = _match.Player(1);
    Actors::Player& Other = _match.Player(2); // not there yet
    Link<Input::InputManagerEntity> Sticks;
    Link<BotEntity> Bot;
    bool HasAimed = false;
};

} // namespace

TEST(Bot, DeliversOnceHeCarriesEnough) {
    // Without a reason he goes to any collector but those across the centre, as the near one is.
    const Vector2 start{0.2f, 0.2f}, near{-2.5f, -2.5f}, far{12, 1};
    // The two amounts lie on either side of the limit: with 29 he walks to the far collector, with
    // 30 to the near one, although it lies across the centre.
    for (const int murbles : {29, 30}) {
        BotMatch match(start);
        match.AddCollector(near);
        match.AddCollector(far);
        match.Player.SetVudovaz(murbles);
        match.GoOn(20);
        EXPECT_LT((match.Player.Position() - start).Magnitude(), 0.5f) << "he takes a second to think";
        match.GoOn(80);
        const auto place = match.Player.Position();
        EXPECT_LT((place - (murbles == 30 ? near : far)).Magnitude(), 1);
        match.GoOn(40);
        EXPECT_LT((match.Player.Position() - place).Magnitude(), 0.1f) << "he waits there";
    }
}

TEST(Bot, ChasesWhoeverIsFreeAndKeepsAwayFromWhoeverIsHeld) {
    struct Case {
        float Distance;
        bool IsHeld;
        int Way; // 0: he has better things to do
    };
    // The other player stands at positive x, so Way is the expected sign of the bot's x: 1 is
    // towards him, -1 away from him. A free player is chased from 6 as well as from 4; a held one
    // is avoided at 4 and ignored at 6.
    for (const auto [distance, isHeld, way] :
         {Case{6, false, 1}, {4, false, 1}, {4, true, -1}, {6, true, 0}}) {
        BotMatch match({0, 0});
        match.Other.SpawnAt({distance, 0});
        // The 10 s outlast the 15 ticks (0.75 s) that follow, so he stays held throughout.
        if (isHeld)
            match.Other.StatusEffectHolder().ApplyStatusEffect(
                1, StatusEffectsSystem::StatusEffectType::NetTrap, 10'000);
        const ChasePlayer chase{[&](auto&) { return Link<Actors::Player>(match.Other); }};
        // Calling the node directly tells its refusal, a returned false, from a bot that merely
        // has not moved yet.
        ASSERT_EQ(chase(*match.Bot), way != 0);
        if (way == 0) continue;
        match.GoOn(15);
        EXPECT_GT(match.Player.Position().x * static_cast<float>(way), 0.5f) << distance << isHeld;
    }
}

// The wall at x = 2 stands right between the bot at 0 and the enemy at 4. He is to aim with a
// ballistic projectile and to hold back with a bullet.
TEST(Bot, OnlyShotsThatFlyHighAreForWhoeverStandsBehindAnObstacle) {
    for (const auto projectile :
         {WeaponDef::ProjectileType::Bullet, WeaponDef::ProjectileType::BallisticProjectile}) {
        BotMatch match({0, 0}, projectile);
        match.AddEnemy({4, 0});
        match.AddWall({2, 0});
        match.GoOn(20);
        EXPECT_EQ(match.HasAimed, projectile == WeaponDef::ProjectileType::BallisticProjectile);
    }
}

TEST(Bot, RobsWhoIsNearAndHasSomething) {
    struct Case {
        float Distance;
        int Murbles;
        bool IsUsed;
    };
    // The perk radius set below is 1.5. At 1 with 5 murbles the other is worth robbing, at 1 with
    // none there is nothing to take, and at 1.8 he is out of reach.
    for (const auto [distance, murbles, isUsed] : {Case{1, 5, true}, {1, 0, false}, {1.8f, 5, false}}) {
        const auto hook = [](auto& definitions) {
            auto& perk = *definitions.Customization->PerkDefs[World::Content::Perk];
            perk.AbilityLogic = Definitions::Models::Inventory::AbilityLogic::Tweech;
            perk.AimingType = Definitions::Enums::AimingType::InOwnerActor;
            perk.AttributeBaseValues = {{Definitions::Models::Attributes::AttributeType::PerkRadius, 1.5f}};
        };
        // A probability of 1 leaves the use of the perk to the conditions and not to chance.
        BotMatch match({0, 0}, WeaponDef::ProjectileType::Bullet, hook, {.PerkProbability = 1});
        match.Other.SpawnAt({distance, 0});
        match.Other.SetVudovaz(murbles);
        match.GoOn(15);
        EXPECT_EQ(match.Bot->PerkUsages() > 0, isUsed) << distance << ", " << murbles;
    }
}

TEST(Bot, ThrowsAtACrowdOfZombiesWhatHelpsAgainstThemWhenHeHasNoOpponent) {
    using enum Definitions::Models::Inventory::AbilityLogic;
    struct Case {
        Definitions::Models::Inventory::AbilityLogic Ability;
        int Enemies;
        bool IsUsed;
    };
    // Three enemies are enough for Freezie and one is not; Bedwetter stays unused even against
    // three. Other is never spawned here, so he is no opponent.
    for (const auto [ability, enemies, isUsed] :
         {Case{Freezie, 3, true}, {Freezie, 1, false}, {Bedwetter, 3, false}}) {
        BotMatch match({0, 0}, WeaponDef::ProjectileType::Bullet,
                       [&](auto& definitions) {
                           definitions.Customization->PerkDefs[World::Content::Perk]->AbilityLogic = ability;
                       },
                       {.PerkProbability = 1});
        // They are all created on the same spot, which makes the group as dense as it can be.
        for (int i = 0; i < enemies; ++i) match.AddEnemy({1.5f, 0.5f});
        match.GoOn(15);
        EXPECT_EQ(match.Bot->PerkUsages() > 0, isUsed) << static_cast<int>(ability) << ", " << enemies;
    }
}

TEST(Bot, HealsHimselfWhenHeIsHurt) {
    for (const bool isHurt : {false, true}) {
        BotMatch match({0, 0}, WeaponDef::ProjectileType::Bullet, [](auto& definitions) {
            definitions.Customization->WeaponDefs[World::Content::RageWeapon]->Projectile =
                WeaponDef::ProjectileType::SelfHeal;
        });
        for (int i = 0; i < 3; ++i) match.AddEnemy({2, 1}); // which he can't harm with it
        // Halved when he is hurt; otherwise divided by 1, which leaves him at full health.
        match.Player.SetHealth(match.Player.MaxHealth() / (isHurt ? 2 : 1));
        bool isFired = false;
        // Goes one tick at a time because the axis type tells only of the current input: a single
        // look after 15 ticks could miss the shot.
        for (int i = 0; i < 15; ++i) {
            match.GoOn(1);
            isFired |=
                match.Player.Profile()->Input()->AttackAxisCurrentType() == Input::ActiveAttackAxis::Rage;
        }
        EXPECT_EQ(isFired, isHurt);
    }
}

} // namespace Game::Server::Fight::Bot
