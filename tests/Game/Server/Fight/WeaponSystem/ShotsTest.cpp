/*
 * Fires weapons of several kinds at dummies, without a whole match, and checks damage, timing and
 * side effects. A Shooter sets up one user with a main weapon of the kind under test and a rage
 * weapon that shoots bullets. Hold sets his input, and Tick passes it through the adapter to the
 * weapons and then moves the bullets. Hits reach a Dummy as impacts, which it turns into health, a
 * push and a killer to be looked at. The input stays as it is until the next Hold.
 */
#include "Game/Server/Fight/WeaponSystem/AttackDescriptorResolver.h"
#include "Game/Server/Fight/WeaponSystem/BulletWeapons.h"
#include "Game/Server/Fight/WeaponSystem/NearWeapons.h"
#include "Game/Server/Fight/WeaponSystem/ServerWeaponAdapter.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace Game::Server::Fight::WeaponSystem {

using namespace Impacts;
using Base::Vector2;
using Definitions::Models::Inventory::WeaponDef;
using Input::ActiveAttackAxis;
using Input::InputAxisState;
using StatusEffectsSystem::StatusEffectType;
using World::Content;
using enum Definitions::Models::Attributes::AttributeType;

/// Stands there and takes what comes.
class Dummy final : public Actors::TargetableActor, public IUniversalImpactApi {
    CLASS(Dummy, Actors::TargetableActor, IUniversalImpactApi)
public:
    // A test can turn a dummy into a Player, whom the shooter's weapons must spare.
    Impacts::ActorType Kind = Impacts::ActorType::Enemy;
    int Health = 100;
    int KilledBy = 0;
    Vector2 Pushed;

    Impacts::ActorType ActorType() const override { return Kind; }
    Vector2 Position() const override { return TargetableActor::Position(); }
    float Radius() const override { return 0.3f; }
    float BodyRadius() const override { return Radius(); }
    bool IsDead() const override { return Health <= 0; }
    bool IsEnabled() const override { return true; }
    float StatusEffectDurationMultiplier() const override { return 1; }
    bool CanReceiveDamage() const override { return !IsDead(); }
    // The data is a variant and get_if finds only the alternative it holds, so a push needs a
    // branch of its own although it hurts like plain damage. Other impacts are ignored.
    void Impact(const ImpactData& data) override {
        if (const auto* push = std::get_if<PushAndDamageImpactData>(&data)) {
            Pushed = push->ThrowsDirection * push->ThrowPower;
            Hurt(*push);
        } else if (const auto* damage = std::get_if<DamageImpactData>(&data)) {
            Hurt(*damage);
        }
    }

private:
    void Hurt(const DamageImpactData& damage) {
        // Health may fall below zero, which lets a test see the full damage of the last hit.
        Health -= damage.Damage;
        if (IsDead()) KilledBy = damage.SourceNetId;
    }
};
MEMBERS(Dummy);

// Counts requests for traps and creates none, so a test can tell whether a weapon asked for one.
class PlacedTraps final : public InteractiveObjects::ITrapFactory {
public:
    void Create(const InteractiveObjects::Descriptors::EnemyTrapDescriptor&) override { ++Count; }
    void Create(const InteractiveObjects::Descriptors::EnemyBaitTrapDescriptor&) override { ++Count; }
    int Count = 0;
};

/// A user whose main weapon is of the kind `Main`.
template <class Main> struct Shooter {
    // The defaults are written before `change` is called, so a test can override the weapon's
    // damage and attack types. The hammer and aggression settings follow it and are the same for
    // each test.
    explicit Shooter(const std::function<void(WeaponDef&)>& change)
        : Definitions([&](auto& all) {
            auto& main = *all.Customization->WeaponDefs[Content::MainWeapon];
            main.AttributeBaseValues[WeaponDamage] = 40;
            main.AttackTypesFlag = AttackTypes::StraightAttack;
            change(main);
            all.Battle->CommonSettings->HammerWeapon =
                Definitions::Models::CommonSettings::HammerWeaponSettings{1, 1.5f, 500};
            all.Battle->CommonSettings->Aggr = Core::New;
        }) {
        Processors->RegisterProcessorsProvider<Bullets::ServerStraightforwardBullet>(
            Core::Make<Bullets::ServerStraightforwardBulletProcessor>(Resolver));
        Processors->RegisterProcessorsProvider<Bullets::ServerBallisticBullet>(
            Core::Make<Bullets::ServerBallisticBulletProcessor>(Resolver, World::TickMs));
        // The services refer to members of this Shooter and are entered before the weapons are
        // created in the same container.
        Container.template AddService<Bullets::ServerBulletSystem>(Flying);
        Container.template AddService<InteractiveObjects::ITrapFactory>(Traps);

        Input.SetAttackAxis({1, 0});
        Profile.SetRageModel(Energy);
        MainWeapon = Arm<Main>(Content::MainWeapon);
        RageWeapon = Arm<BulletWeapon>(Content::RageWeapon);
        Energy.SetMainWeapon(*MainWeapon);
        Energy.SetRageWeapon(*RageWeapon);
        // A full bar is 10, which the rage test meets with 9 and 10.
        Energy.SetMaxEnergyCount(10);
        Player = Container.template Create<World::Player<Side::Server>>(
            [&](auto& made) { made.SetProfile(Profile); });
        Player->ServerState()->SetDirection({1, 0});
        MainWeapon->ConnectPlayer(*Player);
        RageWeapon->ConnectPlayer(*Player);
        // Made last, because it needs the finished player and both weapons. The callback is what
        // empties the bar when rage is used.
        Adapter.emplace(*Player, *MainWeapon, *RageWeapon, [this] { Energy.SetCurrentEnergyCount(0); });
    }

    // Reads the definitions through the global facade, where the test's changes to the weapon have
    // to be in place already. An id that isn't defined fails in At().
    template <class T> T& Arm(int id) {
        const auto& all = Definitions::BaseDataFacade::Instance();
        return Container.template Create<T>([&](T& weapon) {
            weapon.InitWeapon(Profile, all.WeaponDefs().At(id), all.WeaponSkinDefs().At(Content::WeaponSkin),
                              1);
        });
    }

    // A target needs three things: the dummy that takes the impact, a holder for its status
    // effects, and a body that bullets can meet. The body's radius of 0.3 has to agree with
    // Dummy::Radius.
    Dummy& PutEnemyAt(Vector2 position) {
        auto& enemy = Container.template Create<Dummy>([&](Dummy& made) { made.SetPosition(position); });
        auto& effects = Container.template Create<StatusEffectHolder>();
        effects.Target = enemy;
        enemy.SetStatusEffectHolderBase(effects);
        Bodies.push_back(Match.Physics.CreateCirclePhysicBody(
            &enemy, 0.3f, position, PhysicSystem::LogicalBodyTypes::EnemyForBulletsBody));
        return enemy;
    }

    void Hold(ActiveAttackAxis axis, InputAxisState state = InputAxisState::ManualShootHold) {
        Input.SetAttackAxisCurrentType(axis);
        Input.SetAttackAxisState(state);
    }
    /// As a client does, the input tells of a shot only when the weapon is ready. Gives a letter for the
    /// main weapon's state in each tick: aims, waits, shoots, pauses, cools down.
    std::string Tick(int count) {
        std::string states;
        for (int i = 0; i < count; ++i) {
            const bool isRage = Input.AttackAxisCurrentType() == ActiveAttackAxis::Rage;
            // Has to be set before the adapter looks at the input in this tick, and for the weapon
            // that is currently selected.
            Input.SetShootWasMade(isRage ? RageWeapon->IsReadyToNextShoot()
                                         : MainWeapon->IsReadyToNextShoot());
            Adapter->ClientCheckPlayerInputOnTick();
            // Bullets move after the weapons have acted, so one fired in this tick is already in
            // the system when it is ticked.
            Flying.Tick(Match.Clock);
            // The 1 added makes room for a state of -1, which gives 'x'; a state of 3 gives 'w'.
            // The rage weapon's state does not show up here.
            states += "x?iawspc"[static_cast<int>(MainWeapon->CurrentServerState()) + 1];
        }
        return states;
    }

    Content Definitions;
    World::Server Match;
    Container& Container = Match.Core.Container;
    PlacedTraps Traps;
    // The order of the members matters from here on: the resolver takes the address of Traps,
    // Flying takes Processors, and Profile takes Input, so each has to be built before its user.
    AttackDescriptorResolver Resolver{&Traps, Match.Core.Domain};
    Core::Ref<Bullets::BulletProcessorsProvider> Processors = Core::Make<Bullets::BulletProcessorsProvider>();
    Bullets::ServerBulletSystem Flying{Processors};
    std::vector<Core::Ref<PhysicSystem::IPhysicBody>> Bodies;
    Input::InputDTO& Input = Container.Create<Input::InputDTO>();
    World::BattleProfile<Side::Server>& Profile =
        Container.Create<World::BattleProfile<Side::Server>>([this](auto& made) {
            made.SetInfo(Container.Create<ProfileData>([](ProfileData& info) {
                info.SetSkinId(Content::Skin);
                info.SetMainWeaponDefId(Content::MainWeapon);
                info.SetRageWeaponDefId(Content::RageWeapon);
                info.SetPerkDefId(Content::Perk);
                info.SetLevel(1);
            }));
            made.SetInput(Input);
            made.SetNetId(1);
        });
    World::RageModel<Side::Server>& Energy = Container.Create<World::RageModel<Side::Server>>();
    Link<Main> MainWeapon;
    Link<BulletWeapon> RageWeapon;
    Link<World::Player<Side::Server>> Player;
    // Optional, since it can only be made at the end of the constructor. As the last member it is
    // also the first to be destroyed.
    std::optional<ServerWeaponAdapter> Adapter;
};

TEST(Shots, ThreeBulletsKillAndTheShooterIsCredited) {
    Shooter<BulletWeapon> user([](WeaponDef& weapon) {
        weapon.AttributeBaseValues[WeaponShootDistance] = 8;
        weapon.BulletSpawnOffset = {0.5f, 0};
        weapon.Bullet->Velocity = 18;
    });
    auto& enemy = user.PutEnemyAt({5, 0});
    user.Hold(ActiveAttackAxis::Main);
    // Two ticks of waiting come before a shot, so the bullet exists after the third.
    user.Tick(3);
    const auto bullet = user.Match.Core.Domain.Get<Bullets::ServerStraightforwardBullet>();
    ASSERT_TRUE(bullet);
    // From the offset of 0.5 to 8 there are 7.5 to fly. At 18 that takes 0.417 s or 8.3 ticks,
    // which becomes 8 ticks or 0.4 s, and 7.5 / 0.4 = 18.75.
    EXPECT_FLOAT_EQ(bullet->Velocity().x, 18.75f) << "the whole way takes 8 ticks";
    std::vector<int> healths{100};
    for (int tick = 0; tick < 60; ++tick) {
        user.Tick(1);
        if (enemy.Health != healths.back()) healths.push_back(enemy.Health);
    }
    // Three hits of 40 each; the exact list also shows that nothing hits the dead enemy again.
    EXPECT_EQ(healths, (std::vector{100, 60, 20, -20}));
    EXPECT_EQ(enemy.KilledBy, 1);
}

TEST(Shots, AClipOfThreeMakesTheFourthShotWait) {
    Shooter<BulletWeapon> user([](WeaponDef& weapon) {
        weapon.AttributeBaseValues[WeaponClipCells] = 3;
        weapon.AttributeBaseValues[WeaponClipCellRecoveryDelayMs] = 5000;
    });
    user.Hold(ActiveAttackAxis::Main);
    const auto states = user.Tick(40);
    // Each shot waits for 2 ticks, so three shots give six. The 40 ticks are 2000 ms, too short
    // for a cell to recover in 5000, so the weapon ends up in 'i' with its trigger still held.
    EXPECT_EQ(std::ranges::count(states, 'w'), 3 * 2) << states;
    EXPECT_EQ(states.back(), 'i');
}

TEST(Shots, AHeldAutomaticAttackAimsOnce) {
    Shooter<BulletWeapon> user([](WeaponDef& weapon) {
        weapon.HasDelayForAutoAim = true;
        weapon.AttributeBaseValues[WeaponAimDelayMs] = 200;
    });
    user.Hold(ActiveAttackAxis::Main, InputAxisState::AutoShootHold);
    const auto held = user.Tick(40);
    // 200 ms are 4 ticks. Aiming again before each further shot would give more.
    EXPECT_EQ(std::ranges::count(held, 'a'), 4) << held;
    // Letting go is what makes the next attack aim again.
    user.Hold(ActiveAttackAxis::None, InputAxisState::None);
    user.Tick(10);
    user.Hold(ActiveAttackAxis::Main, InputAxisState::AutoShootHold);
    EXPECT_EQ(std::ranges::count(user.Tick(20), 'a'), 4) << "he has let go";
}

TEST(Shots, RageWantsAFullBarAndEmptiesIt) {
    Shooter<BulletWeapon> user([](WeaponDef&) {});
    user.Hold(ActiveAttackAxis::Main);
    user.Tick(1);
    user.Hold(ActiveAttackAxis::Rage);
    // One short of full: the request is ignored, and the main weapon goes on with what it was
    // doing.
    user.Energy.SetCurrentEnergyCount(9);
    user.Tick(1);
    EXPECT_FALSE(user.RageWeapon->IsActing());
    EXPECT_TRUE(user.MainWeapon->IsActing());
    // Now rage takes over, interrupts the main weapon and uses up the bar in the same tick.
    user.Energy.SetCurrentEnergyCount(10);
    user.Tick(1);
    EXPECT_TRUE(user.RageWeapon->IsActing());
    EXPECT_FALSE(user.MainWeapon->IsActing());
    EXPECT_EQ(user.Energy.CurrentEnergyCount(), 0);

    user.Player->SetIsDead(true);
    user.Tick(1);
    EXPECT_FALSE(user.RageWeapon->IsActing()) << "the dead don't shoot";
}

TEST(Shots, ThrownOnesPushAndBurnAllEnemiesAroundTheirTarget) {
    Shooter<BallisticWeapon> user([](WeaponDef& weapon) {
        weapon.AttackTypesFlag = AttackTypes::AOEAttack;
        // A size of 4 is a radius of 2 around (6, 0). The enemy at 8 is exactly on the edge and is
        // hit; the one 2.01 away is not.
        weapon.AttributeBaseValues[WeaponAoeSize] = 4;
        weapon.AttributeBaseValues[WeaponThrowOffVelocity] = 3;
        weapon.AttributeBaseValues[WeaponDotDamage] = 5;
        weapon.AttributeBaseValues[WeaponDotDurationMs] = 1000;
    });
    auto& near = user.PutEnemyAt({8, 0});
    auto& far = user.PutEnemyAt({6, 2.01f});
    auto& friendly = user.PutEnemyAt({6, 0});
    friendly.Kind = Impacts::ActorType::Player;
    user.Hold(ActiveAttackAxis::Main);
    user.Tick(3);
    // Let go after one throw, so that the ten ticks that follow only let it land.
    user.Hold(ActiveAttackAxis::None, InputAxisState::None);
    user.Tick(10);
    // Just the 40 of the throw itself, none of the burning's 5. The push points away from the
    // centre with a power of 3.
    EXPECT_EQ(near.Health, 60);
    EXPECT_EQ(near.Pushed, Vector2(3, 0));
    EXPECT_TRUE(EffectsOf(near)->IsActive(StatusEffectType::FlamethrowerBurning));
    EXPECT_EQ(far.Health, 100);
    EXPECT_EQ(friendly.Health, 100);
}

TEST(Shots, HammersStunWhoeverTheyReach) {
    Shooter<HammerWeapon> user([](WeaponDef&) {});
    auto& reached = user.PutEnemyAt({2.4f, 0});
    // The reach ends between 2.4 and 2.5, so these two stand on either side of its edge.
    auto& missed = user.PutEnemyAt({2.5f, 0});
    user.Hold(ActiveAttackAxis::Main);
    user.Tick(3);
    EXPECT_EQ(reached.Health, 60);
    EXPECT_TRUE(EffectsOf(reached)->IsActive(StatusEffectType::Stun));
    EXPECT_EQ(missed.Health, 100);
}

TEST(Shots, SectorsReachOnlyForwards) {
    Shooter<FlameThrowerWeapon> user([](WeaponDef& weapon) {
        weapon.AttributeBaseValues[WeaponShootDistance] = 3;
        // 60 degrees are 30 to each side. The enemy at (2, 0.5) is about 14 degrees off the axis
        // and 2.06 away, so he is inside; the other is near enough but behind.
        weapon.AttributeBaseValues[WeaponShootScatter] = 60;
    });
    auto& before = user.PutEnemyAt({2, 0.5f});
    auto& behind = user.PutEnemyAt({-2, 0});
    user.Hold(ActiveAttackAxis::Main);
    user.Tick(3);
    EXPECT_EQ(before.Health, 60);
    EXPECT_EQ(behind.Health, 100);
}

TEST(Shots, BaitsWithoutSettingsAreNotPlaced) {
    // The Shooter's aggression settings are new and hold no entry for this weapon's id, so the
    // shot ends in a log message and the factory is not asked.
    Shooter<SpawnEnemyBaitTrapWeapon> user(
        [](WeaponDef& weapon) { weapon.AttackTypesFlag = AttackTypes::EnemyBaitTrapAttack; });
    user.Hold(ActiveAttackAxis::Main);
    user.Tick(3);
    EXPECT_EQ(user.Traps.Count, 0);
    EXPECT_TRUE(World::Log().Contains("Unable to find reaggr settings for id: 0"));
}

} // namespace Game::Server::Fight::WeaponSystem
