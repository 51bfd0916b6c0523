/*
 * Fires bullets through the bullet systems and checks whom they hit, how hard, where they explode
 * and when they end. The fixture registers a processor for each bullet type it fires; Fire creates
 * a bullet from a descriptor and hands it to the system, and Fly runs that system tick by tick.
 * Hits come back through Resolver, explosions through Spectator. The last test moves a server
 * bullet by hand instead and watches the client's picture follow it frame by frame. A tick lasts
 * 50 ms, so the usual shot at 20 units a second covers 1 unit per tick.
 */
#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ClientBullets.h"
#include "tests/Core/Base/Raised.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"

#include <gtest/gtest.h>

namespace World {
namespace {

using namespace WeaponSystem;
using namespace WeaponSystem::Bullets;
using Hits = std::vector<std::pair<const void*, int>>;

struct Target : PhysicSystem::IBodyOwner {};

class Resolver final : public IAttackDescriptorResolver {
public:
    void Resolve(const IAttackDescriptor& attack, Vector2 position,
                 std::span<const Core::Ptr<PhysicSystem::IBodyOwner>> targets) override {
        for (const auto target : targets) Damages.emplace_back(target.Get(), attack.FirstDamageValue);
        // The place is recorded even if there are no targets, as when a lob lands on empty ground.
        // Both records are made before OnHit, so a hit still counts when OnHit throws or disposes
        // the system.
        Places.push_back(position);
        if (OnHit) OnHit();
    }
    std::function<void()> OnHit;
    Hits Damages;
    std::vector<Vector2> Places;
};

// A global, because the container creates the Spectator and the tests keep no reference to it. It
// outlives a single test, so SetUp has to empty it.
std::vector<Vector2> explosions;

class Spectator final : public Entity, public IListener {
    CLASS(Spectator, Entity, IListener)
public:
    void Rules(ListenerContext& context) override {
        context.For<BaseServerBulletEntity>()
            .On([](const BaseServerBulletEntity& bullet) { return bullet.ServerExplode(); })
            .Called([](Vector2 place) { explosions.push_back(place); });
    }
};
MEMBERS(Spectator);

class ServerBullets : public testing::Test {
protected:
    // The order of these members matters: bodies and bullets use Match, the processors report to
    // Damage, and Bullets is built from Processors. Destruction runs the other way round.
    Server Match;
    Resolver Damage;
    Core::Ref<BulletProcessorsProvider> Processors = Core::Make<BulletProcessorsProvider>();
    ServerBulletSystem Bullets{Processors};
    // A deque leaves its elements in place when it grows at the end, and the bodies and the
    // expected hits hold pointers to them.
    std::deque<Target> Targets;
    std::vector<Core::Ref<PhysicSystem::IPhysicBody>> Bodies;
    ServerStraightforwardBulletDescriptor Shot;

    void SetUp() override {
        explosions.clear();
        Match.Core.Container.Create<Spectator>();
        Processors
            ->RegisterProcessorsProvider<ServerStraightforwardBullet>(
                Core::Make<ServerStraightforwardBulletProcessor>(Damage))
            .RegisterProcessorsProvider<ServerStraightCumulativeBullet>(
                Core::Make<ServerStraightCumulativeBulletProcessor>(Damage))
            .RegisterProcessorsProvider<ServerStraightFlyThrowBullet>(
                Core::Make<ServerStraightFlyThrowBulletProcessor>(Damage))
            .RegisterProcessorsProvider<ServerBallisticBullet>(
                Core::Make<ServerBallisticBulletProcessor>(Damage, TickMs));
        Shot.Attacks = Core::Make<std::vector<Core::Ref<IAttackDescriptor>>>();
        Shot.Attacks->push_back(Core::Make<StraightAttackDescriptor>());
        Shot.PhysicWorldAdapter = &Match.Physics;
        Shot.BulletSize = 0.1f;
        Shot.DefDamageValue = 100;
        Shot.CumulativeDamageMultiplier = 0.5f;
        Shot.MaxDistance = 10;
        Shot.Velocity = {20, 0};
    }

    void PutTargetAt(float x) { PutBodyAt(x, &Targets.emplace_back()); }
    void PutBodyAt(float x, Core::Ptr<PhysicSystem::IBodyOwner> owner) {
        Bodies.push_back(Match.Physics.CreateCirclePhysicBody(
            owner, 0.2f, {x, 0}, PhysicSystem::LogicalBodyTypes::EnemyForBulletsBody));
    }
    // The reference can still be read after the bullet has ended, because the factory keeps ended
    // nodes for reuse. Tests rely on that to ask IsActive, but a later Fire of the same type may
    // hand out this very object.
    template <class T> T& Fire(IGameNodeDescriptor& descriptor) {
        auto& bullet = *Match.Core.GameNodeFactory.Create<T>(&descriptor);
        Bullets.RegisterBullet<T>(bullet);
        return bullet;
    }
    void Fly(int ticks) {
        for (int i = 0; i < ticks; ++i) Bullets.Tick(Match.Clock);
    }
};

TEST_F(ServerBullets, FlyThroughThreeTargetsAndGrowWeaker) {
    // Four targets stand within the range of 10, but the third hit ends the bullet, so the one at
    // 8 is spared. The damage halves from hit to hit: 100, 50, 25.
    for (const float x : {2, 4, 6, 8}) PutTargetAt(x);
    const Hits hits{{&Targets[0], 100}, {&Targets[1], 50}, {&Targets[2], 25}};
    auto& bullet = Fire<ServerStraightFlyThrowBullet>(Shot);
    Fly(20);
    // Taking the hits out leaves an empty record for the second shot.
    EXPECT_EQ(std::exchange(Damage.Damages, {}), hits);
    EXPECT_EQ(explosions.size(), 3u);
    EXPECT_FALSE(bullet.IsActive());

    // The same object comes back from the factory, so leftovers of its first flight would show
    // here: a target it still remembered would not be hit again.
    EXPECT_EQ(&Fire<ServerStraightFlyThrowBullet>(Shot), &bullet);
    Fly(20);
    EXPECT_EQ(Damage.Damages, hits) << "it has forgotten whom it has hit";
}

TEST_F(ServerBullets, StraightOnesShowEveryHitButNotTheEndOfTheirWay) {
    PutBodyAt(4, nullptr);
    Fire<ServerStraightforwardBullet>(Shot);
    Fly(10);
    EXPECT_EQ(explosions.size(), 1u) << "nobody's body stops it too";

    // With the body gone the bullet flies its whole range and ends without an explosion, so the
    // count stays at 1.
    Bodies.back()->Dispose();
    auto& bullet = Fire<ServerStraightforwardBullet>(Shot);
    Fly(20);
    EXPECT_FALSE(bullet.IsActive());
    EXPECT_EQ(explosions.size(), 1u);
}

TEST_F(ServerBullets, FlyFromTheMuzzleUntilTheirFrontHasGoneFarEnough) {
    // The muzzle lies at start minus offset, 1 - 1 = 0, so the target at 0.5 is behind the start.
    // The first tick has to search from the muzzle, or the bullet would begin beyond him.
    PutTargetAt(0.5f);
    Shot.StartPosition = {1, 0};
    Shot.LaunchOffset = {1, 0};
    Shot.LaunchVelocity = {20, 0};
    Fire<ServerStraightforwardBullet>(Shot);
    Fly(1);
    EXPECT_EQ(Damage.Damages.size(), 1u) << "he stands between muzzle and start";

    Bodies.back()->Dispose();
    Shot.LaunchOffset = Shot.LaunchVelocity = {};
    // The front is the centre plus the size. After nine ticks it has gone 9 + 0.5 = 9.5, short of
    // 10.3, and after the tenth 10.5. Measured at the centre, 10 would still be too little.
    Shot.BulletSize = 0.5f;
    Shot.MaxDistance = 10.3f;
    auto& bullet = Fire<ServerStraightFlyThrowBullet>(Shot);
    Fly(9);
    EXPECT_TRUE(bullet.IsActive());
    Fly(1);
    EXPECT_FALSE(bullet.IsActive());
}

TEST_F(ServerBullets, CumulativeOnesHitHarderFromAfar) {
    // Bullet and target touch at 4.35 - 0.2 - 0.1 = 4.05, in the fifth tick. About 4 of the 10
    // units are behind it, so the damage has grown by 0.5 * 0.4 to 100 * 1.2 = 120.
    PutTargetAt(4.35f);
    Fire<ServerStraightCumulativeBullet>(Shot);
    Fly(10);
    EXPECT_EQ(Damage.Damages, (Hits{{&Targets[0], 120}}));
    EXPECT_EQ(explosions.size(), 1u);
}

TEST_F(ServerBullets, BallisticOnesLandInTime) {
    ServerBallisticBulletDescriptor lob;
    lob.Attacks = Shot.Attacks;
    // Half a second is ten ticks, so the lob is still in the air after nine. Nobody stands at the
    // target position, yet it explodes and resolves its attack there, once.
    lob.FlyDuration = 0.5f;
    lob.TargetPosition = {3, 4};
    auto& bullet = Fire<ServerBallisticBullet>(lob);
    Fly(9);
    EXPECT_TRUE(bullet.IsActive());
    Fly(1);
    EXPECT_FALSE(bullet.IsActive());
    EXPECT_EQ(explosions, std::vector{Vector2(3, 4)});
    EXPECT_EQ(Damage.Places, std::vector{Vector2(3, 4)});
}

TEST_F(ServerBullets, AHitThatFailsIsTheLast) {
    PutTargetAt(0.3f);
    Damage.OnHit = [] { Core::Fail(Core::ErrorKind::Plain, "broken"); };
    ServerBallisticBulletDescriptor lob;
    lob.Attacks = Shot.Attacks;
    const BaseServerBulletEntity* bullets[] = {&Fire<ServerStraightforwardBullet>(Shot),
                                               &Fire<ServerStraightCumulativeBullet>(Shot),
                                               &Fire<ServerBallisticBullet>(lob)};
    // The error leaves the tick, but it must not keep a bullet alive or let it strike again.
    // Resolver notes the place before it fails, so three places for three bullets mean one attempt
    // each.
    EXPECT_EQ(Core::MessageOf([&] { Fly(1); }), "broken");
    Fly(2);
    EXPECT_EQ(Damage.Places.size(), 3u);
    for (const auto* bullet : bullets) EXPECT_FALSE(bullet->IsActive());
}

TEST_F(ServerBullets, AHitMayEndTheMatch) {
    PutTargetAt(0.3f);
    // This disposes the system from inside its own tick. The tick has to cope with that, and the
    // second one must not produce another hit.
    Damage.OnHit = [&] { Bullets.Dispose(); };
    auto& bullet = Fire<ServerStraightforwardBullet>(Shot);
    Fly(2);
    EXPECT_EQ(Damage.Places.size(), 1u);
    EXPECT_FALSE(bullet.IsActive());
}

TEST(ClientBullet, IsDrawnSmoothlyBetweenTheTicks) {
    const Content content;
    Client guest;
    guest.Core.Container.Create<ClientBulletRules>();
    const auto frames = Core::Make<Core::Coroutines::CoroutineManagerBase>(4, 2, nullptr);
    const auto processors = Core::Make<BulletProcessorsProvider>();
    processors->RegisterProcessorsProvider<ClientStraightforwardBullet>(
        Core::Make<ClientStraightforwardBulletProcessor>());
    ClientBulletSystem bullets(processors, frames);

    auto& factory = guest.Core.GameNodeFactory;
    // Plays the part of the server's bullet as the client knows it. It isn't registered with the
    // system, so the test sets its position itself.
    auto& server = *factory.Create<ServerStraightforwardBullet>();
    server.SetSourceWeaponDefId(Content::MainWeapon);
    server.SetSourceWeaponSkinDefId(Content::WeaponSkin);
    server.SetVelocity({20, 0});
    server.SetMaxDistance(100);
    server.SetIsActive(true);
    CommonClientBulletDescriptor<ServerStraightforwardBullet> descriptor(server);
    auto& drawn = *factory.Create<ClientStraightforwardBullet>(&descriptor);
    bullets.RegisterBullet<ClientStraightforwardBullet>(drawn);

    // Three frames make one tick, and the bullet flies a third of a unit in each. Whatever news
    // arrives, the picture must not step backwards.
    const auto frame = [&] {
        const float before = drawn.VisualPosition().x;
        frames->Update(1 / 60.0f);
        EXPECT_GE(drawn.VisualPosition().x, before);
    };
    for (int tick = 1; tick <= 20; ++tick) {
        server.SetPosition({static_cast<float>(tick), 0}); // 20 a second
        for (int i = 0; i < 3; ++i) {
            frame();
            EXPECT_LE(server.Position().x - drawn.VisualPosition().x, 1.2001f);
        }
    }
    // A leap of 5 units exceeds the lag that is allowed. The picture is pulled up to 1.2 behind
    // and then flies on for one frame, 20 / 60 = 0.333, which leaves 0.867.
    server.SetPosition(server.Position() + Vector2(5, 0));
    frame();
    EXPECT_NEAR(server.Position().x - drawn.VisualPosition().x, 1.2f - 20 / 60.0f, 0.001f) << "it catches up";
    EXPECT_FLOAT_EQ(drawn.BulletGraphicsScale, 0.2f);
    // At full speed 60 frames would carry it 20 units further. Without news it has to stop soon
    // after the last known position.
    for (int i = 0; i < 60; ++i) frame();
    EXPECT_LE(drawn.VisualPosition().x, server.Position().x + 1.34f) << "it waits for news";

    // The end lies 0.7 ahead, three frames of flight. The picture still has to fly there although
    // the server's bullet is no longer active, stop exactly on that point and only then give up
    // its node. Six frames are the limit.
    const float end = drawn.VisualPosition().x + 0.7f;
    server.SetPosition({end, 0});
    server.SetIsActive(false);
    for (int i = 0; i < 6 && drawn.Node.State == NodeState::Managed; ++i) frame();
    EXPECT_EQ(drawn.VisualPosition().x, end);
    EXPECT_EQ(drawn.Node.State, NodeState::Idling);
    bullets.Dispose();
}

} // namespace
} // namespace World
