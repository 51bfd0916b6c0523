/*
 * Keeps the bodies, steps them and answers queries about them. A step moves bodies, gathers
 * neighbours in _nearby, tests their shapes, solves the contacts and then runs the queued touch
 * listeners. Update() steps the unshared bodies together, Update(TarsBody&) a single shared one.
 * Queries fill _candidates, from which ListBodies or FindNearest picks by filter and exact test.
 * These buffers are used again by later calls, so a filter must not start another query on the
 * same world.
 */
#include "TarselPhysics/TarsWorld.h"

#include "Core/Base/Error.h"
#include "TarselPhysics/Collision.h"

namespace Tarsel {

namespace {

/// Lists in which the order of the rest doesn't matter; each body knows its place.
void Append(std::vector<TarsBody*>& list, int TarsBody::*place, TarsBody& body) {
    body.*place = static_cast<int>(list.size());
    list.push_back(&body);
}

// The last body fills the gap: taking A out of A, B, C leaves C, B, with C's place set to 0. The
// body must be in the list, as its stored place serves as the index.
void Remove(std::vector<TarsBody*>& list, int TarsBody::*place, TarsBody& body) {
    list.back()->*place = body.*place;
    list[body.*place] = list.back();
    list.pop_back();
}

bool CanTouch(const TarsBody& body, const TarsBody& other) {
    return !body.CanTouchFilter || body.CanTouchFilter(body, other);
}

// Answers for one side only. NarrowPhase needs a yes from both, so a static body's own
// CollideWithDynamic counts as well.
bool CanCollide(const TarsBody& body, const TarsBody& other) {
    if ((body.IsStatic() || other.IsStatic()) && !body.CollideWithStatic) return false;
    if (!other.IsStatic() && !body.CollideWithDynamic) return false;
    return !body.CanCollideFilter || body.CanCollideFilter(body, other);
}

} // namespace

TarsWorld::TarsWorld(Core::Ref<Core::ILogger> log, int historyLength, float damping)
    : _log(log)
    , _historyLength(historyLength)
    , _damping(damping)
    , _contacts(log) {}

TarsBody& TarsWorld::CreateStaticBody(Vector2 position, std::vector<TarsShape> shapes) {
    TarsBody body;
    body._isStatic = true;
    body.Initialize(position, std::move(shapes));
    return Keep(std::move(body));
}

TarsBody& TarsWorld::CreateDynamicBody(Vector2 position, std::vector<TarsShape> shapes) {
    TarsBody body;
    body.Initialize(position, std::move(shapes));
    body.ComputeDynamics();
    return Keep(std::move(body));
}

TarsBody& TarsWorld::Keep(TarsBody made) {
    // _memory is a deque, so that growing it leaves references to earlier bodies valid. Slots of
    // destroyed bodies are used up first.
    if (_unused.empty()) _unused.push_back(&_memory.emplace_back());
    auto& body = *_unused.back();
    _unused.pop_back();
    // The count belongs to the slot and goes on from where DestroyBody left it.
    made._incarnation = body._incarnation;
    body = std::move(made);
    AddBodyInternal(body);
    return body;
}

void TarsWorld::AddBody(TarsBody& body, Vector2 position) {
    AddBodyInternal(body);
    body._currentState.position = position;
}

// _proxyId has two meanings: the tree's id for a static body, the index in _dynamicBodies for a
// dynamic one. _isStatic must therefore stay as it is until the body is removed.
void TarsWorld::AddBodyInternal(TarsBody& body) {
    Append(_bodies, &TarsBody::_index, body);
    if (OnAddBody) OnAddBody(body);
    if (body._isStatic) {
        body._proxyId = _staticTree.AddBody(body);
        _staticBodies.Add(body);
    } else {
        Append(_dynamicBodies, &TarsBody::_proxyId, body);
        if (body._isEnabled) _enabledDynamicBodies.Add(body);
        body._history = HistoryBuffer(_historyLength);
    }
    // A body that is brought back gets a new id, so a multi-collision body that noted the old one
    // can touch it again.
    body._id = _nextId++;
    body._world = this;
    ++_changes;
}

void TarsWorld::RemoveBody(TarsBody& body) {
    RemoveBodyInternal(body);
    body._currentState = {.facing = Vector2::right};
    body._linearVelocity = Vector2::zero;
}

void TarsWorld::RemoveBodyInternal(TarsBody& body) {
    Remove(_bodies, &TarsBody::_index, body);
    if (OnRemoveBody) OnRemoveBody(body);
    if (body._isStatic) {
        _staticTree.RemoveBody(body._proxyId);
        _staticBodies.Remove(body);
    } else {
        Remove(_dynamicBodies, &TarsBody::_proxyId, body);
        _enabledDynamicBodies.Remove(body);
    }
    body._world = nullptr;
    ++_changes;
}

void TarsWorld::DestroyBody(TarsBody& body) {
    RemoveBodyInternal(body);
    const int incarnation = body._incarnation + 1;
    body = TarsBody();
    body._incarnation = incarnation;
    _unused.push_back(&body);
}

void TarsWorld::DestroyAllBodies() {
    while (!_bodies.empty()) DestroyBody(*_bodies.back());
}

void TarsWorld::OnEnabledChanged(TarsBody& body) {
    ++_changes;
    if (body._isEnabled)
        _enabledDynamicBodies.Add(body);
    else
        _enabledDynamicBodies.Remove(body);
}

void TarsWorld::OnMoved(TarsBody& body) {
    ++_changes;
    (body._isStatic ? _staticBodies : _enabledDynamicBodies).NoteMove(body);
}

// Listeners run last, when neither pass is walking _bodies any more, since creating or destroying
// a body changes that list.
void TarsWorld::Update() {
    ForwardContinuousUpdate();
    StandardUpdate();
    RunTouches();
}

void TarsWorld::ForwardContinuousUpdate() {
    const auto moves = [](const TarsBody& body) {
        return !body._isStatic && !body.IsSharedBody && body.IsSensor && !body.IsMultiCollisions;
    };
    // All movers are prepared before the first one moves. Then each goes its whole way in turn,
    // with the pairs tested after each step, the last one included.
    for (auto* body : _bodies)
        if (moves(*body)) body->PrepareContinuousForward(DeltaTime);
    for (auto* body : _bodies) {
        if (!moves(*body)) continue;
        for (bool goesOn = true; goesOn;) {
            goesOn = body->ContinuousForwardUpdate();
            TestAllPairs(true);
        }
    }
}

void TarsWorld::StandardUpdate() {
    for (auto* body : _bodies)
        if (!body->_isStatic && !body->IsSharedBody && !body->IsSensor && !body->IsMultiCollisions)
            body->Update(DeltaTime, _damping);
    TestAllPairs(false);
}

/// A pair is tested from the body that was enabled first. Sensors are not the first of a pair in the standard
/// pass.
void TarsWorld::TestAllPairs(bool isForwardContinuous) {
    _contacts.Clear();
    for (size_t i = 0; i < _enabledDynamicBodies.size(); ++i) {
        auto& body = _enabledDynamicBodies[i];
        if ((body.IsSensor && !isForwardContinuous) || body.IsMultiCollisions) continue;
        // Starting after i keeps a pair of dynamic bodies from being tested twice. With a sensor
        // at 0 and a plain body at 1, the standard pass leaves the pair out; with the places
        // swapped it tests it.
        FindNearby(body.AABB(), i + 1);
        TestNearby(body);
    }
    _contacts.Solve(IterationCount);
}

void TarsWorld::Update(TarsBody& body, bool collideDynamic) {
    if (body._isStatic || !body.IsSharedBody || !body._isEnabled) {
        _log->Warn("Updating static or not shared body, doing nothing");
        return;
    }
    if (body.IsSensor) {
        Sweep(body, collideDynamic);
        return;
    }
    body.Update(DeltaTime, _damping);
    _contacts.Clear();
    if (!body.IsMultiCollisions) {
        // Starting at the end of the list leaves out the dynamic bodies. Starting at 0 can find
        // the body itself, which TestNearby skips.
        FindNearby(body.AABB(), collideDynamic ? 0 : _enabledDynamicBodies.size());
        TestNearby(body);
    }
    _contacts.Solve(IterationCount);
    RunTouches();
}

/// What lies on the way is looked up once, and again when listeners may have moved something.
void TarsWorld::Sweep(TarsBody& body, bool collideDynamic) {
    // A listener may destroy the body between two steps, which the bare reference wouldn't show.
    const TarsBodyHandle handle(body);
    auto searched = TarsAABB::Empty();
    body.PrepareContinuousForward(DeltaTime);
    for (bool goesOn = true; goesOn && handle.Get();) {
        goesOn = body.ContinuousForwardUpdate();
        if (!searched.Contains(body.AABB())) {
            // Covers the way left to the goal, so that further steps need no new search unless a
            // push takes the body out of this box.
            searched =
                TarsAABB::CreateExpanded(TarsAABB::CreateSwept(body.AABB(), body._contGoal - body.Position()),
                                         TarsConfig::AABBExtension);
            FindNearby(searched, collideDynamic ? 0 : _enabledDynamicBodies.size());
        }
        _contacts.Clear();
        if (body._isEnabled) TestNearby(body);
        _contacts.Solve(IterationCount);
        // Read after the body's own step and the solving, so that only what listeners do forces a
        // new search. Without one, _nearby could still hold a destroyed body.
        const auto changes = _changes;
        RunTouches();
        if (_changes != changes) searched = TarsAABB::Empty();
    }
}

void TarsWorld::FindNearby(const TarsAABB& box, size_t firstDynamic) {
    // Makes room for both lists in full, because FindIn writes through a bare pointer. The vector
    // doesn't shrink, so entries past _nearbyCount are left over from earlier searches.
    _nearby.resize(std::max(_nearby.size(), _staticBodies.size() + _enabledDynamicBodies.size()));
    _nearbyCount = _staticBodies.FindIn(box, 0, _nearby.data());
    _nearbyCount += _enabledDynamicBodies.FindIn(box, firstDynamic, _nearby.data() + _nearbyCount);
}

/// A push moves the body meanwhile, but brings it no new neighbours before the next step.
void TarsWorld::TestNearby(TarsBody& body) {
    const auto box = body.AABB();
    auto& touched = body.AlreadyTouchedObjects;
    for (auto* other : std::span(_nearby).first(_nearbyCount)) {
        if (!box.Intersect(other->AABB()) || other == &body || !other->_isEnabled) continue;
        // Only Sweep brings a multi-collision body here. It passes over bodies whose ids it noted
        // at an earlier touch, while other bodies pass over it.
        if (body.IsMultiCollisions ? std::find(touched.begin(), touched.end(), other->_id) != touched.end()
                                   : other->IsMultiCollisions)
            continue;
        if (!CanTouch(body, *other) || !CanTouch(*other, body)) continue;

        bool touches = false;
        // NarrowPhase stands before the ||, so that each pair of shapes is tested and can add
        // contacts even after another has touched. Two touching pairs of shapes queue the touch
        // twice.
        for (const auto& shape : body._shapes)
            for (const auto& otherShape : other->_shapes)
                touches = NarrowPhase(body, shape, *other, otherShape) || touches;
        if (touches && body.IsMultiCollisions) touched.push_back(other->_id);
    }
}

bool TarsWorld::NarrowPhase(TarsBody& bodyA, const TarsShape& a, TarsBody& bodyB, const TarsShape& b) {
    if (a.index() > b.index()) return NarrowPhase(bodyB, b, bodyA, a); // circles come first
    const auto boxOf = [](const auto& form) { return form.worldSpaceAABB; };
    if (!std::visit(boxOf, a).Intersect(std::visit(boxOf, b)) || !Overlap(a, b)) return false;

    // Queued before the question of collision, so bodies that pass through each other still report
    // the touch.
    QueueTouch(bodyA, bodyB);
    QueueTouch(bodyB, bodyA);
    if (!CanCollide(bodyA, bodyB) || !CanCollide(bodyB, bodyA)) return true;

    // Contacts come from the positions before the push, as PushOut may move the body at once.
    FindContacts(bodyA, a, bodyB, b, _contacts);
    if (bodyA._isStatic) bodyB.PushOut(bodyA);
    if (bodyB._isStatic) bodyA.PushOut(bodyB);
    return true;
}

void TarsWorld::QueueTouch(TarsBody& body, TarsBody& other) {
    if (body.OnTouching) _touches.push_back({TarsBodyHandle(body), TarsBodyHandle(other)});
}

/// A listener may step a body, and so run the rest of the queue itself.
void TarsWorld::RunTouches() {
    while (_nextTouch < _touches.size()) {
        // Copied, and counted as done before the call, since a listener's own Update may grow or
        // clear the queue. If the first of three touches steps a body, the other two run inside
        // that step, and this loop then ends with 0 of 0.
        const auto touch = _touches[_nextTouch++];
        const auto body = touch.Body.Get(), other = touch.Other.Get();
        if (body && other && body->OnTouching) body->OnTouching(*body, *other);
    }
    _touches.clear();
    _nextTouch = 0;
}

// Only static bodies are sifted by the box test. Dynamic ones go in unsifted, disabled ones too,
// and the body's own query at ticksBehind decides.
template <class BoxTest> void TarsWorld::FindCandidates(BoxTest test, int ticksBehind) {
    if (ticksBehind < 0) Core::FailOutOfRange("ticksBehind");
    _candidates.clear();
    _staticTree.Query(test, [this](TarsBody& body) { _candidates.push_back(&body); });
    _candidates.insert(_candidates.end(), _dynamicBodies.begin(), _dynamicBodies.end());
}

template <class Test>
std::span<const Core::Ptr<TarsBody>> TarsWorld::ListBodies(const TarsBodyFilter& filter, int maxCount,
                                                           Test test) {
    _output.clear();
    for (const auto body : _candidates) {
        // A maxCount of -1 is never met and so means no limit; 0 gives an empty list.
        if (std::ssize(_output) == maxCount) break;
        if ((!filter || filter(*body)) && test(*body)) _output.push_back(body);
    }
    return _output;
}

template <class Cast> TarsRayResult TarsWorld::FindNearest(const TarsBodyFilter& filter, Cast cast) {
    TarsRayResult nearest;
    for (const auto body : _candidates) {
        // Nothing can be nearer than 0. At equal distances the earlier candidate stays, so a
        // static body wins over a dynamic one.
        if (nearest.IsContained()) break;
        if (filter && !filter(*body)) continue;
        const std::optional<TarsRayHit> hit = cast(*body);
        if (hit && (!nearest.IsValid() || hit->distance < nearest.distance))
            nearest = {body, hit->distance, hit->normal};
    }
    return nearest;
}

// Gives bodies in the order of the candidates, not by distance, so maxCount keeps the first found
// and not the nearest.
std::span<const Core::Ptr<TarsBody>> TarsWorld::RayCast(const TarsRayCast& ray, int maxCount,
                                                        const TarsBodyFilter& filter, int ticksBehind) {
    FindCandidates([&](const TarsAABB& box) { return box.RayCast(ray); }, ticksBehind);
    return ListBodies(filter, maxCount,
                      [&](const TarsBody& body) { return body.RayCast(ray, ticksBehind).has_value(); });
}

std::span<const Core::Ptr<TarsBody>> TarsWorld::QueryPoint(Vector2 point, const TarsBodyFilter& filter,
                                                           int ticksBehind) {
    FindCandidates([&](const TarsAABB& box) { return box.QueryPoint(point); }, ticksBehind);
    return ListBodies(filter, -1, [&](const TarsBody& body) { return body.QueryPoint(point, ticksBehind); });
}

std::span<const Core::Ptr<TarsBody>> TarsWorld::QueryCircle(Vector2 origin, float radius,
                                                            const TarsBodyFilter& filter, int ticksBehind) {
    FindCandidates([&](const TarsAABB& box) { return box.QueryCircleApprox(origin, radius); }, ticksBehind);
    return ListBodies(filter, -1,
                      [&](const TarsBody& body) { return body.QueryCircle(origin, radius, ticksBehind); });
}

TarsRayResult TarsWorld::RayCastOne(const TarsRayCast& ray, const TarsBodyFilter& filter, int ticksBehind) {
    FindCandidates([&](const TarsAABB& box) { return box.RayCast(ray); }, ticksBehind);
    return FindNearest(filter, [&](const TarsBody& body) { return body.RayCast(ray, ticksBehind); });
}

TarsRayResult TarsWorld::CircleCast(const TarsRayCast& ray, float radius, const TarsBodyFilter& filter,
                                    int ticksBehind) {
    FindCandidates([&](const TarsAABB& box) { return box.CircleCastApprox(ray, radius); }, ticksBehind);
    return FindNearest(filter,
                       [&](const TarsBody& body) { return body.CircleCast(ray, radius, ticksBehind); });
}

void TarsWorld::PerformExplosion(Vector2 origin, float radius, const TarsExplosionCallback& callback,
                                 const TarsBodyFilter& targetFilter, const TarsBodyFilter& occlusionFilter,
                                 int ticksBehind, int rayCount) {
    const auto reached = TarsAABB::Around(origin, radius);
    const auto isReached = [&](const TarsBody& body) { return body.QueryAABBOnly(reached, ticksBehind); };
    FindCandidates([&](const TarsAABB& box) { return box.QueryCircleApprox(origin, radius); }, ticksBehind);
    const auto listed = ListBodies(targetFilter, -1, isReached);
    // Copied, because the next ListBodies overwrites _output, into which the first list points.
    const std::vector targets(listed.begin(), listed.end());
    const auto occluders = ListBodies(occlusionFilter, -1, isReached);
    // From here on FindNearest sees occluders only. The callback must not query this world, as
    // that would replace them for the rays still to come.
    _candidates.assign(occluders.begin(), occluders.end());

    for (int i = 0; i < rayCount; ++i) {
        // With 32 rays the directions are 11.25 degrees apart and each carries 1/32, so a target
        // met by 8 of them gets 0.25 in all.
        const TarsRayCast ray(origin, Polar(2 * PI * i / rayCount), radius);
        const auto occluder =
            FindNearest({}, [&](const TarsBody& body) { return body.RayCast(ray, ticksBehind); });
        // A body that is both target and occluder is hit at the same distance in both tests, and
        // the slop lets it through. An occluder at 3 lets targets be reached below 3.05. Targets
        // don't shield one another unless they are occluders too.
        const float reach = occluder.IsValid() ? occluder.distance + TarsConfig::ExplosionOccluderSlop
                                               : std::numeric_limits<float>::max();
        for (const auto target : targets) {
            const auto hit = target->RayCast(ray, ticksBehind);
            if (hit && hit->distance < reach)
                callback(ray, {target, hit->distance, hit->normal}, 1.0f / rayCount);
        }
    }
}

} // namespace Tarsel
