/*
 * Steps each bullet's own physics body once per tick, copies the body's place back into the bullet
 * and ends the flight by a touch or by distance. Touches come out of the physics step through the
 * body's handler to the processor held in Collisions; a bullet that has flown far enough enters
 * the same HandleCollision with nothing touched. AddBullet must have set Collisions before a touch
 * can count. A released bullet keeps its body, disabled and parked, and the next Initialize moves
 * it to the new start.
 */
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerStraightBullets.h"

#include "Core/Base/Numbers.h"
#include "Game/Common/Fight/Actors/MapObjects.h"
#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::WeaponSystem::Bullets {

using Base::Vector2;
using PhysicSystem::IBodyOwner;

MEMBERS(ServerStraightforwardBullet);
MEMBERS(ServerStraightCumulativeBullet);
MEMBERS(ServerStraightFlyThrowBullet);

namespace {

// With MaxDistance 10 and Size 0.5 a bullet ends once it has flown more than 9.48, so rounding
// can't cost it another tick.
constexpr float ReachDistanceFloatTolerance = 0.02f;
constexpr Vector2 ParkingPlace(100, 100); // for bodies of released bullets
// Indexed by the hits made before this one: a DefDamageValue of 100 deals 100, then 50, then 25.
// Its length is also the number of hits a bullet may make.
constexpr float PerCollisionDamageMultiplier[] = {1, 0.5f, 0.25f};

/// Something that belongs to nobody gives way without a sign.
void ShowHit(const ServerStraightforwardBullet& bullet, Touched touched) {
    // The span is empty at the end of the distance, and its one entry may be null, so both are
    // tested.
    const bool hasOwner = !touched.empty() && touched[0];
    if (hasOwner || HasAttack(bullet.Attacks, AttackTypes::AOEAttack))
        bullet.ServerExplode().Call(bullet.Position());
}

} // namespace

void ServerStraightforwardBullet::Initialize(Core::Ptr<IGameNodeDescriptor> bulletDescriptor) {
    const auto descriptor = CastDescriptor<ServerStraightforwardBulletDescriptor>(*this, bulletDescriptor);
    if (!descriptor) return;
    InitializeCommon(*descriptor);
    Size = descriptor->BulletSize;
    DefDamageValue = descriptor->DefDamageValue;
    CumulativeDamageMultiplier = descriptor->CumulativeDamageMultiplier;
    SetMaxDistance(descriptor->MaxDistance);
    SetStartPosition(descriptor->StartPosition);
    // Needs Size, which a new body takes as its radius. A body from an earlier life is merely
    // moved and keeps the radius and type it was created with.
    PlaceBody(*descriptor);
    SetPosition(descriptor->StartPosition);
    SetVelocity(descriptor->Velocity);
    SetIsActive(true);
    // Makes the next PerformPhysicStep start from the muzzle again, also for a reused bullet.
    _isLaunched = false;
    _launchedOffset = descriptor->LaunchOffset;
    _launchVelocity = descriptor->LaunchVelocity;
}

void ServerStraightforwardBullet::PlaceBody(const ServerStraightforwardBulletDescriptor& descriptor) {
    if (_physicBody) return _physicBody->ForceSetPosition(descriptor.StartPosition);
    _physicBody = descriptor.PhysicWorldAdapter->CreateCirclePhysicBody(this, Size, descriptor.StartPosition,
                                                                        BodyType());
    // Added once, together with the body. It looks up Collisions at the moment of the touch, so it
    // serves later lives too, and clearing Collisions is enough to silence it.
    _physicBody->OnTouch.Add([this](Core::Ptr<IBodyOwner> object) {
        if (Collisions) Collisions->OnBulletCollided(*this, object);
    });
}

void ServerStraightforwardBullet::OnReturningToGame() {
    if (_physicBody) _physicBody->SetIsEnabled(true);
}

void ServerStraightforwardBullet::OnReturningToPool() {
    Collisions = nullptr;
    if (_physicBody) {
        // Read while the body is still where the flight ended; after the parking it would give the
        // parking place.
        SyncPosition();
        _physicBody->SetIsEnabled(false);
        _physicBody->ForceSetPosition(ParkingPlace);
        SetVelocity({});
    }
    BaseServerBulletEntity::OnReturningToPool();
}

void ServerStraightforwardBullet::Dispose() {
    BaseServerBulletEntity::Dispose();
    Collisions = nullptr;
    // The member is emptied before the body is disposed, so a second call finds nothing to
    // dispose.
    if (const auto body = std::exchange(_physicBody, nullptr)) body->Dispose();
}

void ServerStraightforwardBullet::PerformPhysicStep() {
    const auto body = _physicBody; // a hit may release the bullet
    if (std::exchange(_isLaunched, true)) return body->ForceSeparateBodyUpdate();
    const Vector2 velocity = Velocity();
    // Say the start is at 5, the offset 1, a tick 0.1 s, LaunchVelocity 10 and Velocity 20. The
    // body begins at 4, moves 3 and ends at 7, just where one tick from the start would have
    // brought it, but it has swept the stretch before the start as well.
    body->ForceSetPosition(StartPosition() - _launchedOffset);
    body->SetVelocity(_launchVelocity + velocity);
    body->ForceSeparateBodyUpdate();
    // The launch speed is for the first tick alone; left in place it would carry the bullet too
    // far in each later one.
    body->SetVelocity(velocity);
}

void ServerStraightFlyThrowBullet::OnReturningToPool() {
    ServerStraightforwardBullet::OnReturningToPool();
    if (_physicBody) _physicBody->ResetMultiCollisionIgnoreMask();
    // A reused bullet must begin with full damage again.
    SetCollisionCount(0);
}

template <class T> void ServerStraightBulletProcessor<T>::AddBullet(T& bullet) {
    IBulletProcessor<T>::AddBullet(bullet);
    bullet.Collisions = this;
}

template <class T> void ServerStraightBulletProcessor<T>::OnTick() {
    this->ForEachBullet([this](T& bullet) {
        // May come back into OnBulletCollided and release the bullet before it returns, hence the
        // check that follows.
        bullet.PerformPhysicStep();
        if (!bullet.IsActive()) return; // it has hit something
        bullet.SyncPosition();
        // Its front must get there, not its centre.
        if (bullet.MaxDistance() - bullet.Size - bullet.FlownDistance() < ReachDistanceFloatTolerance)
            HandleCollision(bullet, {});
    });
}

template <class T>
void ServerStraightBulletProcessor<T>::OnBulletCollided(ServerStraightforwardBullet& bullet,
                                                        Core::Ptr<IBodyOwner> object) {
    // One step can report several touches; those after the bullet's end are dropped here.
    if (!bullet.IsActive()) return;
    // The touch arrives before OnTick has synced, and the attacks, the explosion and the flown
    // distance all read Position.
    bullet.SyncPosition();
    HandleCollision(dynamic_cast<T&>(bullet), std::span(&object, 1));
}

template <class T> void ServerStraightBulletProcessor<T>::ResolveAttacks(T& bullet, Touched targets) {
    for (const auto& attack : *bullet.Attacks)
        _attackDescriptorResolver.Resolve(*attack, bullet.Position(), targets);
}

// Ends the bullet without attacks or explosion.
template <class T> void ServerStraightBulletProcessor<T>::End(T& bullet) {
    bullet.Collisions = nullptr;
    this->Release(bullet);
}

// The template's methods are defined in this source file, so a new kind of bullet needs its own
// line here to link.
template class ServerStraightBulletProcessor<ServerStraightforwardBullet>;
template class ServerStraightBulletProcessor<ServerStraightCumulativeBullet>;
template class ServerStraightBulletProcessor<ServerStraightFlyThrowBullet>;

void ServerStraightforwardBulletProcessor::HandleCollision(ServerStraightforwardBullet& bullet,
                                                           Touched touched) {
    // Cleared before anything else, so that a further touch can't deal the damage twice.
    bullet.Collisions = nullptr;
    this->ReleaseAfter(bullet, [&] {
        ResolveAttacks(bullet, touched);
        if (!touched.empty() || HasAttack(bullet.Attacks, AttackTypes::AOEAttack))
            bullet.ServerExplode().Call(bullet.Position());
    });
}

void ServerStraightCumulativeBulletProcessor::HandleCollision(ServerStraightCumulativeBullet& bullet,
                                                              Touched touched) {
    bullet.Collisions = nullptr;
    const auto damage = static_cast<float>(bullet.DefDamageValue);
    // With damage 100, multiplier 0.5 and 6 of 10 flown, extra is 30 and the hit deals 130.
    // MaxDistance must be above zero.
    const float extra =
        bullet.CumulativeDamageMultiplier * (bullet.FlownDistance() / bullet.MaxDistance()) * damage;
    // Set anew from DefDamageValue, not scaled, so values don't pile up from shot to shot. It has
    // to precede ResolveAttacks.
    for (const auto& attack : *bullet.Attacks) attack->FirstDamageValue = Core::ToInt(damage + extra);
    this->ReleaseAfter(bullet, [&] {
        ResolveAttacks(bullet, touched);
        ShowHit(bullet, touched);
    });
}

// Collisions stays set after a hit on a target, since the bullet flies on. A body without an owner
// uses up one of the hits too.
void ServerStraightFlyThrowBulletProcessor::HandleCollision(ServerStraightFlyThrowBullet& bullet,
                                                            Touched touched) {
    const auto hits = bullet.CollisionCount();
    // At its greatest distance, or at a fourth touch, it vanishes without damage. This check also
    // keeps the index into the multipliers in range.
    if (touched.empty() || hits >= std::size(PerCollisionDamageMultiplier)) return End(bullet);
    bullet.SetCollisionCount(hits + 1);
    // An obstacle stops it at any hit: the explosion is shown, but no attack is resolved.
    if (Core::As<Actors::IObstacle>(touched[0]))
        return this->ReleaseAfter(bullet, [&] { bullet.ServerExplode().Call(bullet.Position()); });
    const float damage = static_cast<float>(bullet.DefDamageValue) * PerCollisionDamageMultiplier[hits];
    for (const auto& attack : *bullet.Attacks) attack->FirstDamageValue = Core::ToInt(damage);
    ResolveAttacks(bullet, touched);
    ShowHit(bullet, touched);
}

} // namespace Game::Common::Fight::WeaponSystem::Bullets
