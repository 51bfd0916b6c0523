#pragma once

#include "TarselPhysics/TarsCircle.h"
#include "TarselPhysics/TarsPolygon.h"

#include <cstdint>
#include <variant>

namespace Tarsel {

class TarsWorld;

using TarsShape = std::variant<TarsCircle, TarsPolygon>;

using TarsCollisionFilter = bool (*)(const TarsBody& self, const TarsBody& checkingBody);
using TarsOnCollide = void (*)(TarsBody& self, TarsBody& withCollidedBody);

/// Finds a body again as long as it isn't destroyed. The world uses the memory of bodies again, so whoever
/// keeps one for longer than a call keeps this. It must not outlive the world.
class TarsBodyHandle {
public:
    TarsBodyHandle() = default;
    explicit TarsBodyHandle(TarsBody& body);

    Core::Ptr<TarsBody> Get() const;

private:
    Core::Ptr<TarsBody> _body;
    int _incarnation = 0;
};

/// A rigid body of one or more shapes. Contacts change its velocity but never turn it.
class TarsBody {
public:
    void* UserData = nullptr;
    int UserObjectType = 0;
    /// Called after the detection that found the touch, if it is still set then.
    TarsOnCollide OnTouching = nullptr;
    /// Two bodies touch when each accepts the other. Without a filter a body accepts all.
    TarsCollisionFilter CanTouchFilter = nullptr;
    /// Touching bodies push each other when each allows it, by these flags and the filter.
    TarsCollisionFilter CanCollideFilter = nullptr;
    bool CollideWithStatic = true;
    bool CollideWithDynamic = true;
    /// Moves in small steps, up to where it is pushed out of a static body.
    bool IsSensor = false;
    /// Moves only when its owner asks for it.
    bool IsSharedBody = false;
    /// Goes through everything and touches each body once, until AlreadyTouchedObjects is emptied.
    bool IsMultiCollisions = false;
    std::vector<int64_t> AlreadyTouchedObjects;

    TarsBody() = default;
    TarsBody(TarsBody&&) = default;

    int64_t Id() const { return _id; }
    bool IsStatic() const { return _isStatic; }
    bool IsInWorld() const { return _world != nullptr; }
    std::span<const TarsShape> Shapes() const { return _shapes; }
    float InvMass() const { return _invMass; }
    float InvInertia() const { return _invInertia; }

    Vector2 Position() const { return _currentState.position; }
    Vector2 Facing() const { return _currentState.facing; }
    const TarsAABB& AABB() const { return _currentState.aabb; }
    void SetPosition(Vector2 position);
    void SetAngle(float radians);

    Vector2 LinearVelocity() const { return _linearVelocity; }
    void SetLinearVelocity(Vector2 value);
    void ApplyImpulse(Vector2 impulse) { SetLinearVelocity(_linearVelocity + _invMass * impulse); }

    /// A disabled body neither moves nor touches.
    bool IsEnabled() const { return _isEnabled; }
    void SetIsEnabled(bool value);

    /// Whether the body was pushed out of a static one since the last call.
    bool TakeNearWithStatic() { return std::exchange(_nearWithStatic, false); }
    /// Of the last push-out: the static body, unless it is gone, and the way out.
    Core::Ptr<TarsBody> NearestStatic() const { return _nearestStatic.Get(); }
    Vector2 NearestStaticNormal() const { return _nearestStaticNormal; }

    /// The state of so many ticks ago; the oldest known when the history doesn't reach so far.
    HistoryRecord GetState(int ticksBehind) const;
    /// False when the history doesn't reach so far.
    bool TryGetSpace(int ticksBehind, Vector2& position, Vector2& facing) const;

    bool QueryAABBOnly(const TarsAABB& worldBounds, int ticksBehind = 0) const;
    bool QueryPoint(Vector2 point, int ticksBehind = 0) const;
    bool QueryCircle(Vector2 origin, float radius, int ticksBehind = 0) const;
    std::optional<TarsRayHit> RayCast(const TarsRayCast& ray, int ticksBehind = 0) const;
    std::optional<TarsRayHit> CircleCast(const TarsRayCast& ray, float radius, int ticksBehind = 0) const;

private:
    friend class BodyList;
    friend class TarsBodyHandle;
    friend class TarsWorld;

    TarsBody& operator=(TarsBody&&) = default;

    void Initialize(Vector2 position, std::vector<TarsShape> shapes);
    void ComputeDynamics();
    /// Moves shapes and box to the position.
    void Refresh();
    void Update(float deltaTime, float damping);
    void PrepareContinuousForward(float deltaTime);
    /// Goes one step of the way; false after the last one.
    bool ContinuousForwardUpdate();
    void PushOut(TarsBody& fromStatic);

    TarsWorld* _world = nullptr;
    int64_t _id = 0;
    int _incarnation = 0;
    int _index = -1;     // in the world's list of all bodies
    int _proxyId = -1;   // in what queries search
    int _listIndex = -1; // among those that others meet
    bool _isStatic = false;
    bool _isEnabled = true;

    std::vector<TarsShape> _shapes;
    HistoryRecord _currentState{.facing = Vector2::right};
    HistoryBuffer _history;
    Vector2 _linearVelocity;
    float _invMass = 0;
    float _invInertia = 0;

    Vector2 _contGoal;
    Vector2 _contStep;
    int _contUpdatesLeft = 0;
    bool _collideContinuousApplied = false; // a push-out ends the way

    bool _nearWithStatic = false;
    TarsBodyHandle _nearestStatic;
    Vector2 _nearestStaticNormal;
};

} // namespace Tarsel
