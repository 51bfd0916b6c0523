#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Reflection/Event.h"
#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Fight::PhysicSystem {

/// Whoever has a body: an actor, a bullet, a trigger. Who touches it finds out by a cast what it is.
class IBodyOwner {
public:
    virtual ~IBodyOwner() = default;
};

/// The last thing that pushed a body away, and the way it pushed.
struct CollisionInfo {
    Core::Ptr<IBodyOwner> CollidedObject;
    Base::Vector2 Normal;
};

/// One body of the fight's physics. When it is gone, disposed or with its world, it lies at zero and does
/// nothing.
class IPhysicBody : public Core::IDisposable {
public:
    /// Raised with the owner of every body that this one touches, again in every step in which they touch.
    Core::Event<Core::Ptr<IBodyOwner>> OnTouch;
    Core::Event<CollisionInfo> OnStaticObjectCollision;

    virtual Base::Vector2 Position() const = 0;
    virtual Base::Vector2 Velocity() const = 0;
    virtual void SetVelocity(Base::Vector2 value) = 0;
    /// A disabled body neither moves nor touches.
    virtual bool IsEnabled() const = 0;
    virtual void SetIsEnabled(bool value) = 0;
    virtual bool IsAllowMultiCollisions() const = 0;

    /// Moves this body alone by one tick. Its touches are raised before the call returns.
    virtual void ForceSeparateBodyUpdate() = 0;
    /// Puts the body there at once.
    virtual void ForceSetPosition(Base::Vector2 newPosition) = 0;
    /// A continuous body moves in small steps, so that it can't jump over anything.
    virtual void ForceSetContinuousCollision(bool isSensor) = 0;
    /// Lets a body that touches everything once begin again.
    virtual void ResetMultiCollisionIgnoreMask() = 0;
};

} // namespace Game::Common::Fight::PhysicSystem
