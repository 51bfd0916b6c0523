/*
 * Wraps one body of the physics world and turns its raw touch callback into events that carry
 * owners. The body points back to its adapter through UserData, and the adapter reaches the body
 * through a handle that yields nothing once the body is gone. Each call therefore asks the handle
 * first and falls back to zero, false or doing nothing.
 */
#include "Game/Common/Fight/PhysicSystem/TarsPhysicBodyAdapter.h"

namespace Game::Common::Fight::PhysicSystem {

namespace {

// Holds only for bodies that an adapter was made for, since the constructor is what fills
// UserData.
TarsPhysicBodyAdapter& AdapterOf(const Tarsel::TarsBody& body) {
    return *static_cast<TarsPhysicBodyAdapter*>(body.UserData);
}

} // namespace

TarsPhysicBodyAdapter::TarsPhysicBodyAdapter(Core::Ref<Tarsel::TarsWorld> world, Tarsel::TarsBody& body,
                                             Core::Ptr<IBodyOwner> owner)
    : _world(std::move(world))
    , _body(body)
    , _owner(owner) {
    body.UserData = this;
    body.OnTouching = &OnCollided;
}

Core::Ptr<IBodyOwner> TarsPhysicBodyAdapter::OwnerOf(const Tarsel::TarsBody& body) {
    return AdapterOf(body)._owner;
}

/// A listener may dispose both bodies and let go of this adapter.
void TarsPhysicBodyAdapter::OnCollided(Tarsel::TarsBody& source, Tarsel::TarsBody& target) {
    // Keeps the adapter alive to the end of the call, as the second event is still raised on it
    // after the first one's listeners have run.
    const auto self = AdapterOf(source).shared_from_this();
    const bool isStatic = target.IsStatic();
    const auto lastStatic = source.NearestStatic();
    // Read in full before any listener runs, because the bodies may not exist afterwards. Without
    // a nearest static body the collided object is null.
    const CollisionInfo info{lastStatic ? OwnerOf(*lastStatic) : nullptr, source.NearestStaticNormal()};
    self->OnTouch.Invoke(OwnerOf(target));
    // The info tells of the nearest static body of the source, which need not be the target.
    if (isStatic) self->OnStaticObjectCollision.Invoke(info);
}

Base::Vector2 TarsPhysicBodyAdapter::Position() const {
    const auto body = _body.Get();
    return body ? body->Position() : Base::Vector2::zero;
}

Base::Vector2 TarsPhysicBodyAdapter::Velocity() const {
    const auto body = _body.Get();
    return body ? body->LinearVelocity() : Base::Vector2::zero;
}

void TarsPhysicBodyAdapter::SetVelocity(Base::Vector2 value) {
    if (const auto body = _body.Get()) body->SetLinearVelocity(value);
}

bool TarsPhysicBodyAdapter::IsEnabled() const {
    const auto body = _body.Get();
    return body && body->IsEnabled();
}

void TarsPhysicBodyAdapter::SetIsEnabled(bool value) {
    if (const auto body = _body.Get()) body->SetIsEnabled(value);
}

bool TarsPhysicBodyAdapter::IsAllowMultiCollisions() const {
    const auto body = _body.Get();
    return body && body->IsMultiCollisions;
}

void TarsPhysicBodyAdapter::ForceSeparateBodyUpdate() {
    // Dispose empties _world, so this copy keeps the world there until its Update returns.
    const auto world = _world; // a listener may dispose this adapter
    const auto body = _body.Get();
    if (body && body->IsEnabled()) world->Update(*body, true);
}

void TarsPhysicBodyAdapter::ForceSetPosition(Base::Vector2 newPosition) {
    if (const auto body = _body.Get()) body->SetPosition(newPosition);
}

void TarsPhysicBodyAdapter::ForceSetContinuousCollision(bool isSensor) {
    // Changes IsSensor alone; IsSharedBody, set to the same value at creation, stays as it was.
    if (const auto body = _body.Get()) body->IsSensor = isSensor;
}

void TarsPhysicBodyAdapter::ResetMultiCollisionIgnoreMask() {
    if (const auto body = _body.Get()) body->AlreadyTouchedObjects.clear();
}

void TarsPhysicBodyAdapter::Dispose() {
    OnTouch.Clear();
    OnStaticObjectCollision.Clear();
    // The body has to go while _world is still held. A second call finds an empty handle and never
    // reaches for the world.
    if (const auto body = _body.Get()) _world->DestroyBody(*body);
    _body = {};
    _world.Reset();
}

} // namespace Game::Common::Fight::PhysicSystem
