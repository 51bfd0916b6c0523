#pragma once

#include "Core/Logging/ILogger.h"
#include "TarselPhysics/BodyList.h"
#include "TarselPhysics/ContactSolver.h"
#include "TarselPhysics/TarsConfig.h"
#include "TarselPhysics/TreeBroadphase.h"

#include <deque>
#include <functional>

namespace Tarsel {

using TarsBodyFilter = std::function<bool(const TarsBody& body)>;
/// Gets each target that an explosion's ray reaches, and the ray's share of the whole.
using TarsExplosionCallback = std::function<void(const TarsRayCast&, const TarsRayResult&, float rayWeight)>;

/// Moves bodies in fixed steps of time.
///
/// Not an ordinary engine: continuous bodies move in small steps and stop at the first thing that pushes
/// them; who is inside a static body is pushed out along its nearest edge; and touches are told after the
/// detection that found them, so their listeners may move, disable and destroy any body. Every rule and
/// constant is shared with the simulation on the other side, which must come to the same positions.
class TarsWorld {
public:
    float DeltaTime = TarsConfig::DefaultDeltaTime;
    int IterationCount = TarsConfig::DefaultIterationCount;
    std::function<void(TarsBody&)> OnAddBody;
    std::function<void(TarsBody&)> OnRemoveBody;

    /// Dynamic bodies remember so many steps.
    explicit TarsWorld(Core::Ref<Core::ILogger> log, int historyLength = 0,
                       float damping = TarsConfig::DefaultDamping);

    int HistoryLength() const { return _historyLength; }

    TarsBody& CreateStaticBody(Vector2 position, std::vector<TarsShape> shapes);
    TarsBody& CreateDynamicBody(Vector2 position, std::vector<TarsShape> shapes);
    /// Takes a body out of the world; AddBody brings it back.
    void RemoveBody(TarsBody& body);
    void AddBody(TarsBody& body, Vector2 position);
    void DestroyBody(TarsBody& body);
    void DestroyAllBodies();

    void Update();
    /// Moves one shared body alone. Without `collideDynamic` it meets static bodies only.
    void Update(TarsBody& body, bool collideDynamic = false);

    // The bodies that a query gives, static ones first, are good until the next one.
    std::span<const Core::Ptr<TarsBody>> RayCast(const TarsRayCast& ray, int maxCount = -1,
                                                 const TarsBodyFilter& filter = {}, int ticksBehind = 0);
    std::span<const Core::Ptr<TarsBody>> QueryPoint(Vector2 point, const TarsBodyFilter& filter = {},
                                                    int ticksBehind = 0);
    std::span<const Core::Ptr<TarsBody>> QueryCircle(Vector2 origin, float radius,
                                                     const TarsBodyFilter& filter = {}, int ticksBehind = 0);
    /// The nearest hit.
    TarsRayResult RayCastOne(const TarsRayCast& ray, const TarsBodyFilter& filter = {}, int ticksBehind = 0);
    /// What a circle meets first on the way of the ray.
    TarsRayResult CircleCast(const TarsRayCast& ray, float radius, const TarsBodyFilter& filter = {},
                             int ticksBehind = 0);
    void PerformExplosion(Vector2 origin, float radius, const TarsExplosionCallback& callback,
                          const TarsBodyFilter& targetFilter = {}, const TarsBodyFilter& occlusionFilter = {},
                          int ticksBehind = 0, int rayCount = 32);

private:
    friend class TarsBody;

    struct TouchCall {
        TarsBodyHandle Body;
        TarsBodyHandle Other;
    };

    TarsBody& Keep(TarsBody made);
    void AddBodyInternal(TarsBody& body);
    void RemoveBodyInternal(TarsBody& body);
    void OnEnabledChanged(TarsBody& body);
    void OnMoved(TarsBody& body);

    void ForwardContinuousUpdate();
    void StandardUpdate();
    void Sweep(TarsBody& body, bool collideDynamic);

    void TestAllPairs(bool isForwardContinuous);
    /// Looks up what the body may meet in a box. It meets those dynamic bodies only that stand in the list
    /// from an index on.
    void FindNearby(const TarsAABB& box, size_t firstDynamic);
    void TestNearby(TarsBody& body);
    bool NarrowPhase(TarsBody& bodyA, const TarsShape& a, TarsBody& bodyB, const TarsShape& b);
    void QueueTouch(TarsBody& body, TarsBody& other);
    /// Runs what is queued, and what that queues.
    void RunTouches();

    template <class BoxTest> void FindCandidates(BoxTest test, int ticksBehind);
    template <class Test>
    std::span<const Core::Ptr<TarsBody>> ListBodies(const TarsBodyFilter& filter, int maxCount, Test test);
    template <class Cast> TarsRayResult FindNearest(const TarsBodyFilter& filter, Cast cast);

    Core::Ref<Core::ILogger> _log;
    int _historyLength;
    float _damping;

    std::deque<TarsBody> _memory;
    std::vector<TarsBody*> _unused;
    int64_t _nextId = 0;

    std::vector<TarsBody*> _bodies;
    // What bodies meet.
    BodyList _staticBodies;
    BodyList _enabledDynamicBodies; // in the order of adding or enabling
    // What queries search. Static bodies stay in the tree where they were added.
    TreeBroadphase _staticTree;
    std::vector<TarsBody*> _dynamicBodies;

    uint32_t _changes = 0; // counts moves, comings and goings
    ContactSolver _contacts;
    std::vector<TarsBody*> _nearby; // the first so many
    size_t _nearbyCount = 0;
    std::vector<TouchCall> _touches;
    size_t _nextTouch = 0;
    std::vector<Core::Ptr<TarsBody>> _candidates; // of the last query
    std::vector<Core::Ptr<TarsBody>> _output;
};

} // namespace Tarsel
