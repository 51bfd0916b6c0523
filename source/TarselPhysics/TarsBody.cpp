/*
 * Moves bodies, keeps their shapes, box and history in step, and answers queries about present or
 * past states. Changes of position or angle go through Refresh, which updates the shapes and the
 * box and then tells the world. A body advances either in one go with Update, or by
 * PrepareContinuousForward followed by ContinuousForwardUpdate until that returns false, with
 * PushOut able to cut the way short. Queries on past states bring the question into the body's own
 * frame of that time instead of moving the shapes back.
 */
#include "TarselPhysics/TarsBody.h"

#include "Core/Base/Error.h"
#include "TarselPhysics/Collision.h"
#include "TarselPhysics/TarsConfig.h"
#include "TarselPhysics/TarsWorld.h"

#include <cmath>

namespace Tarsel {

TarsBodyHandle::TarsBodyHandle(TarsBody& body) : _body(&body), _incarnation(body._incarnation) {}

Core::Ptr<TarsBody> TarsBodyHandle::Get() const {
    // The memory of a body may serve a new one, so the pointer alone proves nothing; a different
    // incarnation means the body meant here is gone.
    return _body && _body->_incarnation == _incarnation ? _body : nullptr;
}

void TarsBody::SetPosition(Vector2 position) {
    _currentState.position = position;
    Refresh();
}

void TarsBody::SetAngle(float radians) {
    _currentState.facing = Polar(radians);
    Refresh();
}

void TarsBody::SetLinearVelocity(Vector2 value) {
    if (std::isnan(value.x) || std::isnan(value.y))
        Core::Fail(Core::ErrorKind::Argument, "LinearVelocity - value is NaN");
    _linearVelocity = value;
}

void TarsBody::SetIsEnabled(bool value) {
    if (_isEnabled == value) return;
    _isEnabled = value;
    // Reported only on a real change, and not for static bodies.
    if (_world && !_isStatic) _world->OnEnabledChanged(*this);
}

void TarsBody::Initialize(Vector2 position, std::vector<TarsShape> shapes) {
    _currentState.position = position;
    _shapes = std::move(shapes);
    // The metrics must be computed before Refresh places the shapes in the world.
    for (auto& shape : _shapes) std::visit([this](auto& form) { form.ComputeMetrics(_currentState); }, shape);
    Refresh();
}

void TarsBody::ComputeDynamics() {
    float mass = 0, inertia = 0;
    for (const auto& shape : _shapes) {
        std::visit(
            [&](const auto& form) {
                mass += form.Mass;
                // A shape's Inertia is per unit of mass, so it is weighted before summing.
                inertia += form.Mass * form.Inertia;
            },
            shape);
    }
    // Written as a negated >= so that a NaN mass fails as well.
    if (!(mass >= TarsConfig::MinimumDynamicMass))
        Core::Fail(Core::ErrorKind::InvalidOperation, "Mass of dynamic too small. BodyId: {0}, UserData: {1}",
                   _id, UserData);
    _invMass = 1 / mass;
    _invInertia = 1 / inertia;
}

void TarsBody::Refresh() {
    // Merging starts from the empty box, so a body without shapes keeps that inverted box, which
    // intersects nothing.
    auto box = TarsAABB::Empty();
    for (auto& shape : _shapes) {
        std::visit(
            [&](auto& form) {
                form.ApplyBodyPosition(_currentState);
                box = TarsAABB::CreateMerged(box, form.worldSpaceAABB);
            },
            shape);
    }
    _currentState.aabb = box;
    // Comes last, as the world must find the new box already in place.
    if (_world) _world->OnMoved(*this);
}

void TarsBody::Update(float deltaTime, float damping) {
    if (!_isEnabled) return;
    // Stored before the move, so afterwards the newest record is the state of one tick ago.
    _history.Store(_currentState);
    // Damping comes first, so the move below already uses the reduced velocity.
    SetLinearVelocity(_linearVelocity * damping);
    SetPosition(Position() + deltaTime * _linearVelocity);
}

void TarsBody::PrepareContinuousForward(float deltaTime) {
    _collideContinuousApplied = false;
    _contStep = _linearVelocity.Normalized() * TarsConfig::ContinuousCollisionForwardStep;
    _contGoal = Position() + deltaTime * _linearVelocity;
    const float steps = (_contGoal - Position()).Magnitude() / _contStep.Magnitude();
    // A body at rest divides zero by zero, which is not finite; it then gets a single update,
    // which goes straight to the goal.
    _contUpdatesLeft = std::isfinite(steps) ? std::max(Core::ToInt(steps), 1) : 1;
}

bool TarsBody::ContinuousForwardUpdate() {
    const bool goesOn = !_collideContinuousApplied || IsMultiCollisions;
    // The order of the conditions matters: once a push-out has ended the way, the counter is left
    // alone. With 4 updates there are three steps, and the fourth call sets the goal.
    if (goesOn && --_contUpdatesLeft > 0) {
        SetPosition(Position() + _contStep);
        return true;
    }
    // Set exactly rather than stepped, so rounding in the count doesn't change where the body
    // ends. A body that was pushed out stays where it was put, unless it has IsMultiCollisions.
    if (goesOn) SetPosition(_contGoal);
    _history.Store(_currentState);
    return false;
}

namespace {

bool Overlap(const TarsBody& a, const TarsBody& b) {
    for (const auto& shapeA : a.Shapes())
        for (const auto& shapeB : b.Shapes())
            if (Overlap(shapeA, shapeB)) return true;
    return false;
}

bool SegmentsIntersect(Vector2 startA, Vector2 endA, Vector2 startB, Vector2 endB) {
    const auto a = endA - startA, b = endB - startB, between = startB - startA;
    const float denominator = Cross(a, b);
    // Parallel segments count as not crossing; this also avoids dividing by nearly zero.
    if (Mathf::Approximately(denominator, 0)) return false;
    // How far along each segment the crossing lies; both must be within 0 to 1.
    const float partOfA = Cross(between, b) / denominator, partOfB = Cross(between, a) / denominator;
    return partOfA >= 0 && partOfA <= 1 && partOfB >= 0 && partOfB <= 1;
}

/// The normal of the edge between the middle of a static body and somebody inside it. Where no edge is found
/// the way out is (1, 1), longer than a normal.
Vector2 FindNearestNormalDirection(Vector2 centerDynamic, const TarsBody& fromStatic) {
    const auto center = fromStatic.AABB().Center();
    // The body's position mirrored away from the static centre, twice as far out: centre (0, 0)
    // and body (2, 1) give (4, 2). The segment between the two can then cross an edge that the
    // body itself hasn't reached.
    const auto outside = 2 * centerDynamic - center;
    for (const auto& shape : fromStatic.Shapes()) {
        const auto* polygon = std::get_if<TarsPolygon>(&shape);
        if (!polygon) continue;
        const auto& vertices = polygon->worldVertices;
        // Relies on axis i belonging to the edge from vertex i to the next, the last edge closing
        // back to vertex 0.
        for (size_t i = 0; i < vertices.size(); ++i)
            if (SegmentsIntersect(vertices[i], vertices[(i + 1) % vertices.size()], outside, center))
                return polygon->worldAxes[i].normal;
    }
    return Vector2::one;
}

} // namespace

void TarsBody::PushOut(TarsBody& fromStatic) {
    _nearWithStatic = true;
    _nearestStatic = TarsBodyHandle(fromStatic);
    _nearestStaticNormal = FindNearestNormalDirection(Position(), fromStatic);
    // Goes out in small steps and stops at the first place free of overlap. The number of steps is
    // bounded, so the body may still overlap at the end.
    for (int i = 0; i < TarsConfig::ContinuousItersMax; ++i) {
        SetPosition(Position() + _nearestStaticNormal * TarsConfig::ContinuousCollisionIsCollidedStep);
        if (!Overlap(*this, fromStatic)) break;
    }
    // Tells ContinuousForwardUpdate to end the way here.
    _collideContinuousApplied = true;
}

HistoryRecord TarsBody::GetState(int ticksBehind) const {
    auto state = _currentState;
    // Record 0 is one tick old, hence the minus one. TryGet's result is ignored on purpose: it has
    // filled in the oldest record, or left the current state when the history is empty.
    if (ticksBehind > 0) _history.TryGet(ticksBehind - 1, state);
    return state;
}

bool TarsBody::TryGetSpace(int ticksBehind, Vector2& position, Vector2& facing) const {
    auto state = _currentState;
    // Tick 0 needs no history and is known even when nothing has been stored.
    const bool isKnown = ticksBehind == 0 || _history.TryGet(ticksBehind - 1, state);
    position = state.position;
    facing = state.facing;
    return isKnown;
}

bool TarsBody::QueryAABBOnly(const TarsAABB& worldBounds, int ticksBehind) const {
    return GetState(ticksBehind).aabb.Intersect(worldBounds);
}

bool TarsBody::QueryPoint(Vector2 point, int ticksBehind) const {
    const auto state = GetState(ticksBehind);
    // Shapes are tested in body space, so one set of them serves every past state; only the point
    // is transformed.
    const auto local = state.WorldToBodyPoint(point);
    return state.aabb.QueryPoint(point) &&
           std::any_of(_shapes.begin(), _shapes.end(), [&](const auto& shape) {
               return std::visit([&](const auto& form) { return form.QueryPoint(local); }, shape);
           });
}

bool TarsBody::QueryCircle(Vector2 origin, float radius, int ticksBehind) const {
    const auto state = GetState(ticksBehind);
    const auto local = state.WorldToBodyPoint(origin);
    // The grown box may pass circles that miss, so the shapes have the last word.
    return state.aabb.QueryCircleApprox(origin, radius) &&
           std::any_of(_shapes.begin(), _shapes.end(), [&](const auto& shape) {
               return std::visit([&](const auto& form) { return form.QueryCircle(local, radius); }, shape);
           });
}

namespace {

/// The nearest hit on any shape, with its normal in world space.
template <class Cast>
std::optional<TarsRayHit> CastAtShapes(std::span<const TarsShape> shapes, const HistoryRecord& state,
                                       Cast cast) {
    std::optional<TarsRayHit> nearest;
    for (const auto& shape : shapes) {
        const auto hit = std::visit(cast, shape);
        // On equal distances the earlier shape keeps the hit.
        if (hit && (!nearest || hit->distance < nearest->distance)) nearest = hit;
    }
    // Moving between the frames only shifts and rotates, so distances stay valid and just the
    // normal has to be turned back.
    if (nearest) nearest->normal = state.BodyToWorldDirection(nearest->normal);
    return nearest;
}

} // namespace

std::optional<TarsRayHit> TarsBody::RayCast(const TarsRayCast& ray, int ticksBehind) const {
    const auto state = GetState(ticksBehind);
    // The box is in world space and so takes the original ray; the shapes below get the local one.
    if (!state.aabb.RayCast(ray)) return std::nullopt;
    const auto local = state.WorldToBodyRay(ray);
    return CastAtShapes(_shapes, state, [&](const auto& form) { return form.RayCast(local); });
}

std::optional<TarsRayHit> TarsBody::CircleCast(const TarsRayCast& ray, float radius, int ticksBehind) const {
    const auto state = GetState(ticksBehind);
    // Same order as in RayCast, with the box grown by the radius so that a near miss of the bare
    // box isn't dropped.
    if (!state.aabb.CircleCastApprox(ray, radius)) return std::nullopt;
    const auto local = state.WorldToBodyRay(ray);
    return CastAtShapes(_shapes, state, [&](const auto& form) { return form.CircleCast(local, radius); });
}

} // namespace Tarsel
