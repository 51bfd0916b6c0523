/*
 * Tests what sets the special enemies apart from a common walker: blasts, freezing, striking back,
 * chasing, timed explosions and immunity. The fixture builds a match with two players, Near at 1.5
 * and Far at 5 from the origin, where enemies appear by default. A test spawns an enemy, provokes
 * it through Hit or its own methods, and lets ticks of 50 ms pass with GoOn. Then it checks who
 * was hurt and who gets the credit, which is often Far, as Hit strikes in his name.
 */
#include "Game/Server/Fight/Actors/Enemies/EnemyKinds.h"
#include "Game/Common/Definitions/Models/Level/TrapDef.h"
#include "Game/Server/Fight/Actors/Enemies/ChaserEnemies.h"
#include "Game/Server/Fight/Actors/InteractiveObjects/Trap.h"
#include "Game/Server/Fight/SpawnSystem/SpawnServerEnemySystemEntity.h"
#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::Actors::Enemies {

using Definitions::Enums::ActorType;
using SpawnSystem::EnemyBehaviorTypes;
using SpawnSystem::SpawnServerEnemySystemEntity;
using StatusEffectsSystem::StatusEffectType;

namespace {

// Shared by all spawns here; the kind is passed separately.
constexpr EnemySettingsInfo AnyEnemy{SpawnSystem::Enemies::EnemyDescription::EnemySettingsSources::Wave, 1, 1,
                                     1};

constexpr int Fury = 4; // a boost: 7 more damage

/// All kinds have a walker's numbers. Players have 100 health.
class EnemyKinds : public ::testing::Test {
protected:
    EnemyKinds()
        : Match({7, 8}, [](auto& definitions) {
            // Must come first: the lines below change the enemy view that it has put in.
            WithWalkers(definitions);
            auto& view = *definitions.BattleObject->EnemyViewDefs[1];
            view.DeathTrapId = 3;
            view.AppearAnimationDurationMs = 200;
            view.DamageAnimationDurationMs = 300;
            view.SecondaryAttackAnimationDuration = 2;
            auto trap = Definitions::WithId<Definitions::Models::Level::TrapDef>(3);
            trap.Size = {2, 2};
            // 20 ticks.
            trap.LifetimeMs = 1000;
            definitions.BattleObject->TrapDefs = {{3, trap}};
            auto& settings = *definitions.Battle->CommonSettings;
            settings.ExplosionEffect = Core::New;
            settings.ExplosionEffect->Radius = 2;
            settings.ExplosionEffect->Damage = 40;
            settings.EnemyEffect = Core::New;
            settings.EnemyEffect->FreezeRadius = 3;
            settings.EnemyEffect->FreezeDurationMs = 1000;
            using namespace Definitions::Models::Attributes;
            // The boost is started at level 1, which picks the second value: 10 + 7 = 17 damage.
            AttributeModifierDef more{.Id = 5,
                                      .ModifierType = AttributeModifierType::ValueSum,
                                      .AttributeType = AttributeType::EnemyDamage,
                                      .LevelValues = {0, 7}};
            definitions.Attribute->AttributeModifiers = {{5, more}};
            definitions.Attribute->AttributeBoosterDefs = {{Fury, AttributeBoosterDef{Fury, {5}}}};
        }) {
        Match.GoTo(1);
        Match.Start();
        Near.SpawnAt({1.5f, 0});
        Far.SpawnAt({5, 0});
    }

    // The enemy exists only after a tick, even with no delay, hence the GoOn before the result is
    // read. The cast throws if the kind has made an enemy of another class than T.
    template <class T = Enemy> T& Spawn(EnemyBehaviorTypes kind, Base::Vector2 position = {0, 0}) {
        const auto spawn =
            Match.Get<SpawnServerEnemySystemEntity>().CreateEnemyByPerk(kind, AnyEnemy, position, 0, nullptr);
        GoOn(1);
        return dynamic_cast<T&>(*spawn->Result());
    }
    void GoOn(int ticks) { Match.GoTo(_frame += ticks); }
    // The blow comes from net id 2, so Far is the one to be credited for what follows.
    void Hit(Enemy& enemy, int damage) { enemy.OnAttackReceived(2, damage, 0, true); }

    TestMatch Match;
    Player& Near = Match.Player(1);
    Player& Far = Match.Player(2);

private:
    // The last frame reached. It starts at 1 to agree with the GoTo(1) in the constructor; tests
    // must move time through GoOn, or the two drift apart.
    int _frame = 1;
};

} // namespace

TEST_F(EnemyKinds, ABlackOneGoesUpInABlastForWhoeverKilledIt) {
    auto& black = Spawn(EnemyBehaviorTypes::Black);
    auto& other = Spawn(EnemyBehaviorTypes::CommonEnemy, {0, 1});
    // Exactly the damage of the blast, so one hit at distance 1.5, within the radius of 2, kills
    // him.
    Near.SetHealth(40);
    Hit(black, 100);
    GoOn(12);
    EXPECT_TRUE(Near.IsDead());
    EXPECT_EQ(Far.Health(), 100);
    // It stands only 1 away, but the blast spares other enemies.
    EXPECT_EQ(other.Health(), 100);
    const auto& counters = Near.GameActivityCounter()->Of(2);
    EXPECT_TRUE(counters.KillAssistsByTags.Contains(Impacts::KillAssistTag::BlackEnemy));
    EXPECT_EQ(Match.Get<InteractiveObjects::Trap>().TriggeredByNetId(), 2);
    // 1250 ms, more than the trap's lifetime of 1000 ms.
    GoOn(25);
    EXPECT_FALSE(Match.Fight.Domain.Get<InteractiveObjects::Trap>());
}

TEST_F(EnemyKinds, AFatOneStrikesBackForWhoeverProvokedIt) {
    auto& fat = Spawn(EnemyBehaviorTypes::Fat);
    GoOn(4); // it hasn't seen anybody yet
    // Brings him within reach, on the side the enemy is turned to in the next line.
    Near.ApplyTeleport({0.8f, 0});
    fat.Direction = {1, 0};
    Hit(fat, 10);
    // Asks who would be credited if the enemy now killed player 1: Far, who made it strike.
    EXPECT_EQ(fat.GetKillAssistNetId(1), 2);
    EXPECT_EQ(fat.GetKillAssistNetId(2), Enemy::Nobody) << "not for his own death";
    GoOn(6);
    EXPECT_EQ(Near.Health(), 90);
    // The credit is only for the blow that was provoked and must not stick to later attacks.
    GoOn(8);
    EXPECT_EQ(fat.GetKillAssistNetId(1), Enemy::Nobody);
}

TEST_F(EnemyKinds, ABoostedFatOneStrikesBackAsHardAsItHits) {
    auto& fat = Spawn<FatEnemy>(EnemyBehaviorTypes::Fat);
    fat.AttributeBoosterSystem()->StartNewBoost(fat, Fury, 1, 300);
    const auto damages = [&] { return std::pair(fat.Weapon()->Damage, fat.CounterAttackWeapon()->Damage); };
    // A boost takes hold on a tick, so nothing has changed yet.
    EXPECT_EQ(damages(), std::pair(10, 10));
    GoOn(2);
    EXPECT_EQ(damages(), std::pair(17, 17));
    // 12 ticks or 600 ms since the start, twice the boost's 300 ms.
    GoOn(10);
    EXPECT_EQ(damages(), std::pair(10, 10));
}

TEST_F(EnemyKinds, AnIcecreamFreezesAllAroundItButTheShielded) {
    auto& icecream = Spawn(EnemyBehaviorTypes::Icecream);
    auto& other = Spawn(EnemyBehaviorTypes::CommonEnemy, {0, 1});
    GoOn(6);
    // Puts him inside the freeze radius of 3, so that only the shield can be what spares him.
    Far.ApplyTeleport({-1, 0});
    Far.StatusEffectHolder().ApplyStatusEffect(2, StatusEffectType::Shield, 9000);
    Hit(icecream, 100);
    GoOn(12);
    EXPECT_TRUE(Near.StatusEffectHolder().IsActive(StatusEffectType::Freeze));
    EXPECT_TRUE(other.StatusEffectHolder().IsActive(StatusEffectType::Freeze));
    EXPECT_TRUE(other.IsBlocked(Capabilities::Movement));
    EXPECT_FALSE(Far.StatusEffectHolder().IsActive(StatusEffectType::Freeze));
    // The freeze leaves a record with its victim: should Near die now, Far has helped, having
    // killed the icecream.
    const auto help = Near.KillAssistTrackSystem()->GetKillAssistance(1);
    ASSERT_TRUE(help);
    EXPECT_EQ(help->KillAssistNetId, 2);
    GoOn(25);
    EXPECT_FALSE(other.IsBlocked(Capabilities::Movement));
}

TEST_F(EnemyKinds, AnIcecreamThatNobodyKilledLeavesNoRecord) {
    auto& icecream = Spawn(EnemyBehaviorTypes::Icecream);
    // Dies without a blow, so there is no killer to name; the freeze comes all the same.
    icecream.StartDieEnemy();
    GoOn(12);
    EXPECT_TRUE(Near.StatusEffectHolder().IsActive(StatusEffectType::Freeze));
    EXPECT_FALSE(Near.KillAssistTrackSystem()->GetKillAssistance(1));
}

TEST_F(EnemyKinds, AChaserGoesOffWhereItArrives) {
    auto& creeper = Spawn<ChaserEnemyBase>(EnemyBehaviorTypes::Creeper);
    // No prey is given, only a place to run to, on behalf of player 2.
    creeper.RunForTarget(2, ActorType::Player, nullptr, {0.9f, 0});
    // Stops at the tick in which it begins to die, so that the position below is where it went
    // off; 60 ticks are the limit if it never arrives.
    for (int tick = 0; tick < 60 && creeper.State() != EnemyState::Dying; ++tick) GoOn(1);
    EXPECT_LT(Base::Vector2::Distance(creeper.Position(), {0.9f, 0}), 0.31f);
    GoOn(12);
    EXPECT_EQ(Near.Health(), 90);
    EXPECT_EQ(Far.Health(), 100);
    EXPECT_EQ(Match.Get<InteractiveObjects::Trap>().TriggeredByNetId(), 2) << "whose perk has sent it";

    // The next chaser is given Near as its prey after his death. It stands 0.2 from Far, so a
    // blast would surely hurt him.
    Near.Kill(nullptr);
    auto& late = Spawn<ChaserEnemyBase>(EnemyBehaviorTypes::DelvoToy, {4.8f, 0});
    late.RunForTarget(1, ActorType::Player, Near, {});
    GoOn(2);
    EXPECT_TRUE(late.IsDead());
    EXPECT_EQ(Far.Health(), 100) << "its prey was dead before";
}

TEST_F(EnemyKinds, ABombGoesOffAfterAWhileWhateverOneDoes) {
    auto& bomb = Spawn<InstantDeathBombEnemy>(EnemyBehaviorTypes::InstantDeathBomb);
    bomb.StartSelfExplodeTimer(2, ActorType::Player, 500, 70, 2);
    EXPECT_FALSE(bomb.CanReceiveDamage());
    // 800 ms: the 500 ms have run out, but the blast takes a little longer. It comes within the
    // next three ticks and takes 70 of Near's 100.
    GoOn(16);
    EXPECT_EQ(Near.Health(), 100);
    GoOn(3);
    EXPECT_EQ(Near.Health(), 30);
    EXPECT_EQ(Far.Health(), 100);
}

TEST_F(EnemyKinds, ADeliveryCantBeHurtWhileItAppears) {
    auto& delivery = Spawn(EnemyBehaviorTypes::DeliveryZombie);
    // One tick after the spawn, well within the 200 ms of its appearance; six ticks later the same
    // blow counts.
    Hit(delivery, 10);
    EXPECT_EQ(delivery.Health(), 100);
    GoOn(6);
    Hit(delivery, 10);
    EXPECT_EQ(delivery.Health(), 90);
}

TEST_F(EnemyKinds, ATovikStaysWhereItIs) {
    auto& tovik = Spawn(EnemyBehaviorTypes::TovikZombie);
    Near.ApplyTeleport({1.6f, 0});
    bool hasMarked = false;
    for (int tick = 0; tick < 40; ++tick) {
        GoOn(1);
        // Gathered over all ticks, since it need not have a target at the last one.
        hasMarked |= tovik.HasTarget();
    }
    EXPECT_TRUE(hasMarked);
    EXPECT_EQ(tovik.Position(), Base::Vector2());
}

} // namespace Game::Server::Fight::Actors::Enemies
