/*
 * Benchmarks the server side of a fight, from one health setter up to whole battles with a client
 * in the same process. Each benchmark builds its own world and passes one step as a closure to
 * Measure, which warms up, times the step and counts its allocations. Nurse and Views are entities
 * whose rules watch other entities, so that the cost of rules can be set against a run without
 * them. Herd only moves enemies, while Battle drives physics, inputs and bullets before it ticks
 * the match. Snapshots and news of client 1 carry the server's state to a guest.
 */
#include "Core/Base/Random.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerStraightBullets.h"
#include "bench/Allocations.h"
#include "tests/World/Content.h"
#include "tests/World/Match.h"
#include "tests/World/Server/Participant.h"

#include <benchmark/benchmark.h>
#include <chrono>

namespace World {

using Game::Common::Protocol::SyncOptimizations::SyncedKinematicsPv;
using namespace WeaponSystem::Bullets;

// MatchTick needs this number too, since its physics time adds up from the first warm-up run on.
constexpr int WarmUps = 100;

/// Also tells how often a run allocates, once all buffers are wide enough.
template <class F> void Measure(benchmark::State& state, F run) {
    for (int i = 0; i < WarmUps; ++i) run();
    // The counter runs for the whole process, so only the difference counts. With 300 more after
    // 100 iterations the report says 3.
    const int64_t before = allocations;
    for (auto _ : state) run();
    state.counters["allocations"] =
        benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
}

/// Has up to ten rules on the health of one enemy.
class Nurse final : public Entity, public IListener {
    CLASS(Nurse, Entity, IListener)
public:
    // Must be set before Rules runs if RuleCount is above zero, because Watch dereferences it.
    // Setter does so in the function it passes to Create.
    Link<Enemy<Side::Server>> Patient;
    int RuleCount = 0;
    int64_t Sum = 0;

    // The sequence is the upper limit: a RuleCount above ten still gives ten rules.
    void Rules(ListenerContext& context) override { Watch(context, std::make_index_sequence<10>()); }

private:
    template <size_t... I> void Watch(ListenerContext& context, std::index_sequence<I...>) {
        // Number is part of the type, so the reading lambda below needs no capture and each rule
        // gets a lambda type of its own.
        const auto watch = [&]<size_t Number>(std::integral_constant<size_t, Number>) {
            // With RuleCount 1 only Number 0 passes. With 0 no rule is made and Patient isn't
            // touched.
            if (static_cast<int>(Number) < RuleCount)
                context.For(*Patient)
                    .On([](const Enemy<Side::Server>& enemy) {
                        // Each rule reads another value: at health 7 the first gives 7, the second
                        // 8 and the third 9.
                        return enemy.Health() + static_cast<int>(Number);
                    })
                    .BindToValue([this](int health) { Sum += health; });
        };
        (watch(std::integral_constant<size_t, I>()), ...);
    }
};
MEMBERS(Nurse);

void Setter(benchmark::State& state) {
    Server match;
    auto& enemy = match.Core.Container.Create<Enemy<Side::Server>>();
    match.Core.Container.Create<Nurse>([&](Nurse& nurse) {
        nurse.Patient = enemy;
        nurse.RuleCount = static_cast<int>(state.range(0));
    });
    int health = 0;
    Measure(state, [&] {
        // The number grows with each run, so the setter meets a new value and not one it already
        // holds.
        enemy.SetHealth(++health);
        // Part of the measured step, so that events don't pile up from one run to the next.
        match.Core.Dispatcher.ClearAllEvents();
    });
}
BENCHMARK(Setter)->Arg(0)->Arg(1)->Arg(10)->ArgName("rules");

/// 300 enemies, of whom 60 move.
class Herd {
public:
    // The container owns the enemies; the list only holds pointers to them, which Tick uses to
    // move some.
    Herd() {
        for (int i = 0; i < 300; ++i) Enemies.push_back(&Match.Core.Container.Create<Enemy<Side::Server>>());
        Match.Snapshot(1);
    }
    void Tick() {
        // Turns by one degree per tick. So even enemy 0, whose position stays at zero, gets a new
        // velocity.
        const Vector2 way = Vector2::DegreeToVector2(static_cast<float>(++_tick));
        // Moves every fifth enemy, from 0 to 59 * 5 = 295, so the moving ones are spread over the
        // whole list.
        for (int i = 0; i < 60; ++i)
            Enemies[i * 5]->SetSyncedKinematicsPv(
                SyncedKinematicsPv::FromVectors(way * static_cast<float>(i), way));
        Match.Tick();
    }

    Server Match;
    std::vector<Enemy<Side::Server>*> Enemies;

private:
    int _tick = 0;
};

void HerdTick(benchmark::State& state) {
    Herd herd;
    Measure(state, [&] { herd.Tick(); });
}
BENCHMARK(HerdTick)->Unit(benchmark::kMicrosecond);

void HerdSnapshot(benchmark::State& state) {
    Herd herd;
    size_t bytes = 0;
    // Nothing ticks between the runs, so each packs the same state, and the size from the last run
    // stands for them all.
    Measure(state, [&] { bytes = herd.Match.Snapshot(1).size(); });
    state.counters["bytes"] = static_cast<double>(bytes);
}
BENCHMARK(HerdSnapshot)->Unit(benchmark::kMicrosecond);

void HerdNews(benchmark::State& state) {
    Herd herd;
    herd.Tick();
    size_t bytes = 0;
    auto& guest = herd.Match.Client(1);
    // Kept because each run puts it back before it asks for news. That way the events of the
    // single tick above are packed again and again, not just the first time.
    const int last = guest.LastSentEventIdx;
    Measure(state, [&] {
        guest.LastSentEventIdx = last;
        bytes = herd.Match.News(1).size();
    });
    state.counters["bytes"] = static_cast<double>(bytes);
}
BENCHMARK(HerdNews)->Unit(benchmark::kMicrosecond);

void HerdMirror(benchmark::State& state) {
    Herd herd;
    Client guest;
    // The guest needs the full state first, since the news in the loop only builds on it.
    guest.Hear(herd.Match.Snapshot(1));
    Measure(state, [&] {
        // The order is the path of the data: the server makes changes, the guest hears them, then
        // its own tick works on them.
        herd.Tick();
        guest.Hear(herd.Match.News(1));
        guest.Tick();
    });
}
BENCHMARK(HerdMirror)->Unit(benchmark::kMicrosecond);

/// What the views of a match watch, on either side.
template <Side S> class Views final : public Entity, public IListener {
    CLASS(Views, Entity, IListener)
public:
    void Rules(ListenerContext& context) override {
        Watch<Player<S>>(context, [](const Player<S>& player) { return player.Health(); });
        Watch<Player<S>>(context, [](const Player<S>& player) { return player.Position(); });
        Watch<Player<S>>(context, [](const Player<S>& player) { return player.Profile()->Info()->Name(); });
        Watch<Enemy<S>>(context, [](const Enemy<S>& enemy) { return enemy.Health(); });
        Watch<Enemy<S>>(context, [](const Enemy<S>& enemy) { return enemy.State(); });
        Watch<Enemy<S>>(context, [](const Enemy<S>& enemy) { return enemy.SyncedKinematicsPv(); });
        Watch<Enemy<S>>(context, [](const Enemy<S>& enemy) {
            return enemy.StatusEffectHolderBase().Then(
                [](auto& holder) { return holder.StatusEffects()->Count(); });
        });
        using Bullet = ServerStraightforwardBullet;
        // This type doesn't depend on S, so the views of both sides name the same bullet class.
        Watch<Bullet>(context, [](const Bullet& bullet) { return bullet.IsActive(); });
        Watch<Bullet>(context, [](const Bullet& bullet) { return bullet.Position(); });
        context.For<Bullet>().On([](const Bullet& bullet) { return bullet.ServerExplode(); }).Called([this] {
            ++Changes;
        });
    }
    int64_t Changes = 0;

private:
    template <class T, class F> void Watch(ListenerContext& context, F read) {
        // The handler ignores what it gets and only counts, so nearly all the cost that shows up
        // is that of the rules themselves.
        context.For<T>().On(read).BindToValueFrom([this](T&, const auto&) { ++Changes; });
    }
};
template <Side S>
TEMPLATE_MEMBERS(Views<S>)

/// Who is hit loses health.
class Hits final : public WeaponSystem::IAttackDescriptorResolver {
public:
    void Resolve(const WeaponSystem::IAttackDescriptor&, Vector2,
                 std::span<const Core::Ptr<PhysicSystem::IBodyOwner>> targets) override;
};

/// An enemy with its two bodies.
struct Walker final : PhysicSystem::IBodyOwner {
    // Points into the match's container and is set right after the walker is added. Hits goes from
    // a touched body's owner through this pointer to the enemy's health.
    Enemy<Side::Server>* Enemy;
    Core::Ref<PhysicSystem::IPhysicBody> Feet, Target;
};

void Hits::Resolve(const WeaponSystem::IAttackDescriptor&, Vector2,
                   std::span<const Core::Ptr<PhysicSystem::IBodyOwner>> targets) {
    // Owners of another type fail the cast and are passed over. Health has no floor here and no
    // walker is taken out, so the load stays level over a long run.
    for (const auto target : targets)
        if (const auto walker = Core::As<Walker>(target))
            walker->Enemy->SetHealth(walker->Enemy->Health() - 1);
}

/// For each unit of size 10 players, 60 enemies, 100 bullets and 150 obstacles.
class Battle {
public:
    explicit Battle(int size) : Match(10 * size) {
        for (int i = 0; i < 150 * size; ++i)
            _obstacles.push_back(Match.Physics.CreateRectanglePhysicBody(
                nullptr, {0.5f, 0.7f}, Place(), Between(0, 90), PhysicSystem::LogicalBodyTypes::Obstacle));
        for (int i = 0; i < 10 * size; ++i) {
            // Ids begin at 1, which is also the client that the benchmarks ask news for. They end
            // at 10 * size and fit a byte up to size 25.
            _players.push_back(Join(Match.Core, static_cast<uint8_t>(i + 1), Place()));
            _players.back().Player.SetHealth(100);
        }
        for (int i = 0; i < 60 * size; ++i) {
            // Both bodies keep the address of this walker as their owner. A deque leaves its
            // elements in place when it grows at the end; a vector could move them and leave those
            // pointers dangling.
            auto& walker = _walkers.emplace_back();
            walker.Enemy = &Match.Core.Container.Create<Enemy<Side::Server>>();
            walker.Feet = Match.Physics.CreateCirclePhysicBody(&walker, 0.3f, Place(),
                                                               PhysicSystem::LogicalBodyTypes::EnemyMovement);
            // Starts at the origin; the first Tick puts it where the feet are.
            walker.Target = Match.Physics.CreateRectanglePhysicBody(
                &walker, {0.3f, 0.5f}, {}, 0, PhysicSystem::LogicalBodyTypes::EnemyForBulletsBody);
        }
        _processors->RegisterProcessorsProvider<ServerStraightforwardBullet>(
            Core::Make<ServerStraightforwardBulletProcessor>(_hits));
        // One descriptor serves for all bullets that Tick adds. Only its start position and
        // velocity change from shot to shot.
        _shot.Attacks = Core::Make<std::vector<Core::Ref<WeaponSystem::IAttackDescriptor>>>();
        _shot.Attacks->push_back(Core::Make<WeaponSystem::StraightAttackDescriptor>());
        _shot.PhysicWorldAdapter = &Match.Physics;
        _shot.BulletSize = 0.1f;
        _shot.MaxDistance = 10;
        // How many bullets Tick keeps in flight, so 200 at size 2.
        _bullets = 100 * size;
    }

    void Tick() {
        ++_tick;
        // Velocities come first, because the physics step right after turns them into positions.
        for (size_t i = 0; i < _walkers.size(); ++i) _walkers[i].Feet->SetVelocity(Way(i, 2));
        MoveBodies([&] { Match.Physics.RecalculatePhysicWorldState(); });
        for (auto& walker : _walkers) {
            const Vector2 place = walker.Feet->Position();
            // The target follows the feet only after the step, so that bullets later in this tick
            // meet the enemy at its new place.
            walker.Target->ForceSetPosition(place);
            walker.Enemy->SetSyncedKinematicsPv(
                SyncedKinematicsPv::FromVectors(place, walker.Feet->Velocity()));
        }
        for (size_t i = 0; i < _players.size(); ++i) {
            auto& input = _players[i].Input;
            input.SetFrameIdx(_tick);
            input.SetWalkAxis(Way(i, 1));
            // One index further than the walk axis, so a player shoots 37 degrees away from where
            // it walks.
            input.SetAttackAxis(Way(i + 1, 1));
            input.SetAttackAxisCurrentType(Input::ActiveAttackAxis::Main);
            input.SetAttackAxisState(Input::InputAxisState::ManualShoot);
            input.SetShootWasMade(true);
            _players[i].Player.SharedUpdate(false);
            // Only the movement is timed as physics; the SharedUpdate before it isn't.
            MoveBodies([&] { _players[i].Player.PhysicPredictionUpdate(false); });
        }
        // Fills up what ended since the last tick; the first tick makes the whole number. The loop
        // ends because a created bullet is found in the domain at once.
        while (static_cast<int>(Match.Core.Domain.All<ServerStraightforwardBullet>().size()) < _bullets) {
            _shot.StartPosition = Place();
            _shot.Velocity = Way(static_cast<size_t>(Between(0, 100)), 20);
            _system.RegisterBullet<ServerStraightforwardBullet>(
                *Match.Core.GameNodeFactory.Create<ServerStraightforwardBullet>(&_shot));
        }
        MoveBodies([&] { _system.Tick(Match.Clock); }); // a bullet hardly does anything else
        // Comes last, so that the match's own tick finds all the changes made above.
        Match.Tick();
    }

    const Entity& FirstPlayer() const { return _players[0].Player; }

    // Declared before Match, so it's built earlier and destroyed later than the match.
    Content Definitions;
    Server Match;
    std::chrono::duration<double, std::micro> InPhysics{};

private:
    template <class F> void MoveBodies(F move) {
        // Called several times a tick: at size 1 once for the world, ten times for players and
        // once for bullets. The twelve spans add up in InPhysics.
        const auto start = std::chrono::steady_clock::now();
        move();
        InPhysics += std::chrono::steady_clock::now() - start;
    }
    float Between(float from, float to) {
        return from + (to - from) * static_cast<float>(_random.NextDouble());
    }
    Vector2 Place() { return {Between(0, 40), Between(0, 40)}; }
    /// To and fro, each its own way.
    Vector2 Way(size_t i, float speed) const {
        // Turns round every 20 ticks, so nobody drifts off for good: ticks 1 to 19 go forward, 20
        // to 39 back. Index 3 gives 111 degrees.
        return Vector2::DegreeToVector2(static_cast<float>(i) * 37) * (_tick / 20 % 2 == 0 ? speed : -speed);
    }

    // The fixed seed gives each run the same places and shots, which keeps results comparable.
    Core::Random _random{1};
    int _tick = 0;
    int _bullets = 0;
    Hits _hits;
    // Must stand before _system, which takes it in its own initializer.
    Core::Ref<BulletProcessorsProvider> _processors = Core::Make<BulletProcessorsProvider>();
    ServerBulletSystem _system{_processors};
    ServerStraightforwardBulletDescriptor _shot;
    std::vector<Core::Ref<PhysicSystem::IPhysicBody>> _obstacles;
    std::vector<Participant> _players;
    // Destroyed before Match, as it's declared after it, so the bodies are let go while the
    // physics world still exists.
    std::deque<Walker> _walkers;
};

/// The whole tick of a server. The two lines of a size differ by what the rules cost.
void MatchTick(benchmark::State& state) {
    Battle battle(static_cast<int>(state.range(0)));
    if (state.range(1)) battle.Match.Core.Container.Create<Views<Side::Server>>();
    Measure(state, [&] { battle.Tick(); });
    // InPhysics also holds the warm-up ticks, so they belong in the divisor: 900 iterations are
    // divided as 1000 ticks.
    state.counters["physics_us"] =
        battle.InPhysics.count() / static_cast<double>(state.iterations() + WarmUps);
}
BENCHMARK(MatchTick)
    ->ArgsProduct({{1, 2}, {0, 1}})
    ->ArgNames({"size", "rules"})
    ->Unit(benchmark::kMicrosecond);

/// The same with a client in the same process, as in the tutorial. Its player runs and shoots.
void MatchTickOfBothCores(benchmark::State& state) {
    Battle battle(static_cast<int>(state.range(0)));
    Client guest;
    // Created before the snapshot is heard, so the rules are in place when the entities arrive.
    guest.Core.Container.Create<Views<Side::Client>>();
    guest.Hear(battle.Match.Snapshot(1));
    // Finds the guest's counterpart of the server's first player, which exists only once the
    // snapshot has been heard.
    auto& own = guest.Mirror<Player<Side::Client>>(battle.FirstPlayer());
    own.ConnectClientsWeapons();
    guest.Core.Container.Create<Input::InputManagerEntity>([&](auto& sticks) {
        sticks.SetPlayer(own);
        // Length 1, as 0.36 + 0.64 = 1, so the stick is pushed all the way.
        sticks.SetWalkRawAxis({0.6f, 0.8f});
        sticks.SetMainWeaponAxisState(Input::InputAxisState::AutoShootHold);
    });
    // Time and allocations cover both cores together. Data goes only from server to guest here;
    // Battle steers the server's players itself.
    Measure(state, [&] {
        battle.Tick();
        guest.Hear(battle.Match.News(1));
        guest.Tick();
    });
}
BENCHMARK(MatchTickOfBothCores)->Arg(1)->Arg(2)->ArgName("size")->Unit(benchmark::kMicrosecond);

} // namespace World
