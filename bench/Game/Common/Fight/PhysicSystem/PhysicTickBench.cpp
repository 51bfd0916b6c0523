/*
 * Times the physics world alone, with bodies in a fight's proportions but no entities or rules.
 * Crowd creates all bodies once, and each Tick sets velocities, steps the world, then moves
 * players and bullets one by one. Bullets switch themselves off on touch and are put back by the
 * next Tick, so their number stays the same.
 */
#include "Core/Base/Random.h"
#include "Core/Logging/LogManager.h"
#include "Core/Logging/LoggerProvider.h"
#include "Game/Common/Fight/PhysicSystem/TarsWorldAdapter.h"

#include <benchmark/benchmark.h>

namespace Game::Common::Fight::PhysicSystem {

using Base::Vector2;

/// A crowded match: for each unit of size 10 players, 60 enemies, 100 bullets and 150 obstacles.
class Crowd {
public:
    explicit Crowd(int size) : _world(nullptr, Core::TimeSpan::FromMilliseconds(50)) {
        for (int i = 0; i < 150 * size; ++i)
            _obstacles.push_back(_world.CreateRectanglePhysicBody(
                nullptr, {0.5f, 0.7f}, Place(), Between(0, 90), LogicalBodyTypes::Obstacle));
        for (int i = 0; i < 60 * size; ++i) {
            _walkers.push_back(Circle(0.3f, LogicalBodyTypes::EnemyMovement));
            _targets.push_back(_world.CreateRectanglePhysicBody(nullptr, {0.3f, 0.5f}, Place(), 0,
                                                                LogicalBodyTypes::EnemyForBulletsBody));
        }
        for (int i = 0; i < 10 * size; ++i) _players.push_back(Circle(0.3f, LogicalBodyTypes::Player));
        for (int i = 0; i < 100 * size; ++i) {
            _bullets.push_back(Circle(0.1f, LogicalBodyTypes::Bullet));
            // Captures a plain pointer, since a body whose own event held a Ref to it would keep
            // itself alive.
            _bullets.back()->OnTouch.Add([bullet = _bullets.back().Get()] { bullet->SetIsEnabled(false); });
        }
    }

    void Tick() {
        for (size_t i = 0; i < _walkers.size(); ++i) {
            _walkers[i]->SetVelocity(Way(i, 2));
            // Read before the world steps, so a target stands where its walker was after the last
            // step.
            _targets[i]->ForceSetPosition(_walkers[i]->Position());
        }
        _world.RecalculatePhysicWorldState();
        for (size_t i = 0; i < _players.size(); ++i) {
            _players[i]->SetVelocity(Way(i, 4));
            // Players and bullets are moved singly, after the common step.
            _players[i]->ForceSeparateBodyUpdate();
        }
        for (size_t i = 0; i < _bullets.size(); ++i) {
            if (!_bullets[i]->IsEnabled()) {
                // Moved while still disabled, so that it can't touch anything at the old place
                // once it's enabled.
                _bullets[i]->ForceSetPosition(Place());
                _bullets[i]->SetIsEnabled(true);
            }
            _bullets[i]->SetVelocity(Way(i, 20));
            _bullets[i]->ForceSeparateBodyUpdate();
        }
        // Raised at the end, so the first 20 calls see 0 to 19 and go forward, the next 20 go
        // back.
        ++_tick;
    }

private:
    float Between(float from, float to) {
        return from + (to - from) * static_cast<float>(_random.NextDouble());
    }
    Vector2 Place() { return {Between(0, 40), Between(0, 40)}; }
    /// To and fro, each its own way.
    Vector2 Way(size_t i, float speed) const {
        return Vector2::DegreeToVector2(i * 37.0f) * (_tick / 20 % 2 == 0 ? speed : -speed);
    }
    Core::Ref<IPhysicBody> Circle(float radius, LogicalBodyTypes type) {
        return _world.CreateCirclePhysicBody(nullptr, radius, Place(), type);
    }

    Core::Random _random{1};
    // Declared before the lists of bodies, so it outlives them.
    TarsWorldAdapter _world;
    std::vector<Core::Ref<IPhysicBody>> _obstacles, _walkers, _targets, _players, _bullets;
    int _tick = 0;
};

void PhysicTick(benchmark::State& state) {
    Crowd crowd(static_cast<int>(state.range(0)));
    for (auto _ : state) crowd.Tick();
}
BENCHMARK(PhysicTick)->Arg(1)->Arg(2)->Unit(benchmark::kMicrosecond);

} // namespace Game::Common::Fight::PhysicSystem
