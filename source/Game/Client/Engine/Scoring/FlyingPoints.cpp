/*
 * Picks a spawner by the size of a gain, lets copies of its prefab appear one after another around
 * a start point, then sends them to the target with a MoveToPoint each. Fly is a coroutine that
 * holds its object by shared pointer, so the object outlives the pauses. The screen may close
 * during a pause, which is why the transforms are tested again after it. Points that have landed
 * stay until Remove or the destructor destroys them.
 */
#include "Game/Client/Engine/Scoring/FlyingPoints.h"

#include "Game/Client/Engine/Scoring/FindTransform.h"
#include "Game/Client/Engine/Scoring/MoveToPoint.h"
#include "Kit/Base/Random.h"
#include "Kit/Motion/Animator.h"

namespace Game::Client::Engine::Scoring {

namespace {

Kit::Handle<Kit::SceneObject> Spawn(const SpawnerConfig& config, const Kit::Transform& start,
                                    const Kit::Handle<Kit::Transform>& root) {
    const auto place = Kit::Random::InCircle() * config.Radius + config.StartPointOffset;
    // A root without a rectangle gets its copies at world positions, so radius and offset count in
    // world units there; otherwise they count in the root's own space.
    if (!root->Rectangle()) {
        const auto inWorld = start.Position() + Kit::Vector3(place);
        return config.Prefab->Root().Copy(
            {.Parent = root->Object(), .Position = inWorld, .Rotation = Kit::Quaternion()});
    }
    const auto point = config.Prefab->Root().Copy({.Parent = root->Object()});
    point->Transform().SetLocalRotation({});
    point->Transform().SetLocalScale({1, 1, 1});
    point->Transform().SetLocalPosition(root->ToLocal(start.Position()).Flat() + place);
    return point;
}

} // namespace

FlyingPoints::FlyingPoints(const FlyingPointsConfig& config, int amount) : _config(config) {
    // The bigger threshold decides first. With 100 and 200, an amount of 99 is small, 150 medium
    // and 200 big.
    const bool isBig = amount >= config.BigThreshold;
    const bool isMedium = amount >= config.MediumThreshold;
    _spawner = isBig      ? &config.SpawnerConfigBig
               : isMedium ? &config.SpawnerConfigMedium
                          : &config.SpawnerConfigSmall;
    _size = isBig ? "Big" : isMedium ? "Medium" : "Small";
}

bool FlyingPoints::HasScreen() const {
    return _spawner->Prefab && FindTransform(_spawner->StartPointDescriptor) &&
           FindTransform(_spawner->SpawnRootDescriptor);
}

void FlyingPoints::Remove() {
    // The list is emptied before the first point is destroyed, so a second call finds nothing left
    // to do.
    for (const auto& point : std::exchange(_points, {}))
        if (point) point->Destroy();
}

Core::Coroutines::Coroutine FlyingPoints::Fly(std::shared_ptr<FlyingPoints> self,
                                              Core::Ref<Core::ILogger> log) {
    const auto& config = self->_config;
    const auto& spawner = *self->_spawner;
    const auto start = FindTransform(spawner.StartPointDescriptor),
               root = FindTransform(spawner.SpawnRootDescriptor);
    for (int i = 0; i < spawner.Count; ++i) {
        // The first point appears without a pause.
        if (i > 0) co_yield Kit::Random::Range(spawner.MinDelayBetweenSpawns, spawner.MaxDelayBetweenSpawns);
        if (!start || !root) co_return; // the screen has closed
        const auto point = self->_points.emplace_back(Spawn(spawner, *start, root));
        if (const auto animator = point->Get<Kit::Animator>()) animator->SetTrigger("Start");
    }
    co_yield config.CommonDelayBeforeStartMove;
    if (!root || !root->Object()->IsActiveInScene()) co_return; // closed, or hidden while he is down

    const auto target = FindTransform(config.TargetPointDescriptor);
    if (!target) {
        log->Error("[Battle Scoring] Unable to find transform by descriptor: {0}",
                   config.TargetPointDescriptor);
        co_return;
    }
    std::vector<Kit::Handle<MoveToPoint>> flights;
    // Goes through a copy, since Remove may empty the list during one of the pauses below.
    for (const auto& point : std::vector(self->_points)) {
        if (point && target)
            flights.push_back(MoveToPoint::AddTo(point, *target,
                                                 {config.MovementCurve, config.Time, config.Ease,
                                                  config.EndAnimationTriggerPercent, config.IsUnscaledTime}));
        co_yield Kit::Random::Range(config.MinSingleDelayBeforeMove, config.MaxSingleDelayBeforeMove);
    }
    // A mover that is gone with its object counts as done; otherwise the wait would not end after
    // Remove.
    const auto isFlying = [](const auto& flight) { return flight && !flight->HasArrived(); };
    while (std::ranges::any_of(flights, isFlying)) co_yield 0.0f;
}

} // namespace Game::Client::Engine::Scoring
