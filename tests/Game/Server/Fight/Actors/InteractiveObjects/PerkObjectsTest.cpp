/*
 * Tests the objects that perks leave on the ground: the zone and the cloud that steal, the trap
 * and the bait. The facade of player 1 creates them from descriptors, and the match then runs them
 * in ticks of 50 ms until their lifetime is over. Player 3 is in the thief's team and player 2 is
 * not, which shows whom an object spares. The tests also look at what is left behind once an
 * object has gone.
 */
#include "Game/Server/Fight/Actors/InteractiveObjects/PerkObjects.h"

#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Server/Fight/InteractiveObjects/InteractiveObjectFacade.h"
#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::Actors::InteractiveObjects {

using namespace Common::Fight::InteractiveObjects::Descriptors;
using Definitions::Models::Attributes::AttributeType;
using Definitions::Models::Inventory::AbilityLogic;
using SpawnSystem::SpawnServerEnemySystemEntity;

namespace {

void WithPerk(Definitions::Models::Dto::DefinitionsDto& definitions) {
    WithWalkers(definitions);
    auto& perk = *definitions.Customization->PerkDefs[World::Content::Perk];
    perk.AttributeBaseValues[AttributeType::PerkRadius] = 3;
    perk.AbilityLogic = AbilityLogic::StealCloudAll;
    // The thief can carry 10, which is what the cloud test fills up.
    definitions.Attribute->Attributes[AttributeType::PlayerMurbleCapacity]->BaseValue = 10;
    auto& murble = *definitions.BattleObject->PickupDefs[TestMatch::Murble];
    murble.ResourceType = Definitions::Enums::ArenaResourceType::Vudovaz;
    // One pickup adds exactly 1 to what he carries.
    murble.Value = 1;
}

class PerkObjects : public ::testing::Test {
protected:
    PerkObjects() : Match({1, 2, 3}, WithPerk) {
        // Before the start, so that the teams are settled when the players appear.
        Match.Profile(1).Team()->AddPlayer(Match.Player(3));
        Match.GoTo(1);
        Match.Start();
        for (uint8_t id = 1; id <= 3; ++id) Match.Player(id).SpawnAt({0, 0});
    }

    // The order of these members matters: Thief is taken from Match and Facade from Thief, before
    // the constructor's body runs.
    TestMatch Match;
    Player& Thief = Match.Player(1);
    Fight::InteractiveObjects::InteractiveObjectFacade& Facade = *Thief.InteractiveObjectFacade();
};

} // namespace

TEST_F(PerkObjects, AStealZoneRobsOpponentsOnly) {
    Match.Player(2).SetVudovaz(5);
    Match.Player(3).SetVudovaz(5);
    Facade.Create(StealZoneDescriptor{Thief, World::Content::Perk, 2000});
    // 5 s, well past the zone's 2000 ms. Four of the five have changed hands by then, and nothing
    // is lost: 1 + 5 + 4 is the 10 there was.
    Match.GoTo(100);
    EXPECT_EQ(Match.Player(2).Vudovaz(), 1);
    EXPECT_EQ(Match.Player(3).Vudovaz(), 5);
    EXPECT_EQ(Thief.Vudovaz(), 4);
    EXPECT_EQ(Thief.GameActivityCounter()->Of(1).VudovazByPerk, 4);
    EXPECT_FALSE(Match.Fight.Domain.Get<StealZone>());
    // The pipe that carried the loot must go along with the zone.
    EXPECT_FALSE(Match.Fight.Domain.Get<Pipes::SenderToReceiverMurblePipe>());
}

TEST_F(PerkObjects, ACloudDrawsPickupsInAndLetsGoOfThemAtItsEnd) {
    const auto drop = [&](Base::Vector2 position) {
        return Facade.Create(PickupDescriptor{.Position = position, .PickupDefId = TestMatch::Murble});
    };
    // Far from the pickups, so nobody can take them by walking over them and what goes missing was
    // taken by the cloud.
    for (uint8_t id = 1; id <= 3; ++id) Match.Player(id).ApplyTeleport({20, 5});
    // The perk's radius is 3: one lies inside, one outside.
    const auto near = drop({2, 0}), far = drop({4, 0});
    Facade.Create(StealCloudDescriptor{{0, 0}, Thief, World::Content::Perk, 1000});
    Match.GoTo(3);
    EXPECT_TRUE(near->IsPulledByMagnet());
    EXPECT_FALSE(far->IsPulledByMagnet());
    Match.GoTo(12);
    EXPECT_TRUE(near->IsDead());
    // He gets it although he stands far away from the cloud.
    EXPECT_EQ(Thief.Vudovaz(), 1);

    // Leaves room for one. The pickup at distance 2 arrives before the one at 2.9 and takes it.
    Thief.SetVudovaz(9);
    const auto taken = drop({-2, 0}), left = drop({2.9f, 0});
    // The cloud's 1000 ms end around tick 21; by now a pickup that was on its way must lie still
    // again.
    Match.GoTo(30);
    EXPECT_TRUE(taken->IsDead());
    EXPECT_FALSE(left->IsDead()) << "he has no room for it";
    EXPECT_FALSE(left->IsPulledByMagnet());
    EXPECT_EQ(left->Velocity(), Base::Vector2());
}

TEST_F(PerkObjects, ATrapHurtsEnemiesAgainAndAgain) {
    auto& spawner = Match.Get<SpawnServerEnemySystemEntity>();
    for (uint8_t id = 1; id <= 3; ++id) Match.Player(id).ApplyTeleport({5, 0});
    const auto enemy = spawner.CreateEnemyBySpawnWave(
        {SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources::Wave, 1, 1, 1}, {0, 0});
    // The enemy must exist before it can be told to stay: passive and without a target it won't
    // walk out of the trap.
    Match.GoTo(3);
    enemy->Result()->IsPassive = true;
    enemy->Result()->Follow(nullptr);
    // The first hit takes 50 at once, then 10 follow each second. In 3500 ms there is time for
    // three of them: 100 - 50 - 3 * 10 = 20.
    Facade.Create(EnemyTrapDescriptor{.Position = {0, 0},
                                      .AoeSize = 12,
                                      .FirstDamage = 50,
                                      .DamagePerHit = 10,
                                      .HitDelayMs = 1000,
                                      .LifetimeMs = 3500,
                                      .OwnerId = 1,
                                      .OwnerType = Definitions::Enums::ActorType::Player});
    Match.GoTo(5);
    EXPECT_EQ(enemy->Result()->Health(), 50);
    Match.GoTo(100);
    EXPECT_EQ(enemy->Result()->Health(), 20);
    // The players stand 5 away, and the trap hurts only enemies.
    EXPECT_EQ(Thief.Health(), Thief.MaxHealth());
    EXPECT_TRUE(Match.Get<EnemyTrap>().IsDead());
}

TEST_F(PerkObjects, ABaitDrawsEnemiesAndGoesOff) {
    auto& spawner = Match.Get<SpawnServerEnemySystemEntity>();
    for (uint8_t id = 1; id <= 3; ++id) Match.Player(id).ApplyTeleport({5, 0});
    const auto enemy = spawner.CreateEnemyBySpawnWave(
        {SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources::Wave, 1, 1, 1}, {0, 0});
    Match.GoTo(3);
    // The bait lies at -3 and the players at 5, so walking to negative x can only mean that the
    // enemy has left them for the bait. It is 3 away, within the radius of 4 in which enemies are
    // drawn.
    EnemyBaitTrapDescriptor bait{.Position = {-3, 0}, .AoeRadius = 5, .Damage = 60, .LifetimeMs = 1000};
    bait.ReaggrSettings =
        Definitions::Models::CommonSettings::ReaggrSettings{.ReaggrRadius = 4, .AggrBorder = {10, 10}};
    Facade.Create(bait);
    // 600 ms of the bait's 1000: the enemy is on its way and still unhurt.
    Match.GoTo(15);
    EXPECT_LT(enemy->Result()->Position().x, -0.5f);
    EXPECT_EQ(enemy->Result()->Health(), 100);
    Match.GoTo(30);
    EXPECT_EQ(enemy->Result()->Health(), 40);
    // Once the bait has gone off, the enemy must not hold on to it as a target.
    EXPECT_NE(enemy->Result()->AggrTarget().ToEntity(), &Match.Get<EnemyBaitTrap>());
}

} // namespace Game::Server::Fight::Actors::InteractiveObjects
