#pragma once

#include "Game/Common/Fight/WeaponSystem/BaseServerWeapon.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerStraightBullets.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerTimedBullets.h"
#include "Game/Server/Fight/SharedNames.h"

/// Weapons whose shots fly.
namespace Game::Server::Fight::WeaponSystem {

using namespace Common::Fight::WeaponSystem;

/// Fires in a straight line.
class BulletWeapon : public BaseServerWeapon {
    CLASS(BulletWeapon, BaseServerWeapon, Code<Protocol::EntityTypeCode::BulletRavuvevaWeapon, Side::Server>)
    PROPERTY(PhysicWorldAdapter, Core::Ptr<PhysicSystem::IPhysicWorldAdapter>) = {};
    PROPERTY(ServerBulletSystem, Core::Ptr<Bullets::ServerBulletSystem>) = {};

public:
    float Range() const override { return BulletFlyDistance(); }

protected:
    void OnInitialize() override;
    void PerformShoot() override;

    /// Who and with what, the first time; later only what has changed since.
    void Describe(Bullets::BaseServerBulletDescriptor& shot) const;
    template <class Bullet> void Launch(Bullets::BaseServerBulletDescriptor& shot);
    /// A way beside the aim, so that shots don't all start at the same place.
    float NextStartShift();
    /// The bullets of a burst spread over its angle.
    Base::Vector2 Scatter(Base::Vector2 direction);

private:
    float NextRnd();
    float NextScatterAngle();

    size_t _currentRndIdx = 0;
    float _tickFriendlyVelocity = 0; // reaches the end of the way in whole ticks
    Bullets::ServerStraightforwardBulletDescriptor _shot;
};

/// Throws over everything to where it aims.
class BallisticWeapon final : public BulletWeapon {
    CLASS(BallisticWeapon, BulletWeapon,
          Code<Protocol::EntityTypeCode::BallisticRavuvevaWeapon, Side::Server>)
    void PerformShoot() override;

    Base::Vector2 _vectorToAimingPoint;
    Bullets::ServerBallisticBulletDescriptor _shot;
};

/// Takes effect after a while, where its owner stood.
class DelayedEffectWeapon final : public BulletWeapon {
    CLASS(DelayedEffectWeapon, BulletWeapon,
          Code<Protocol::EntityTypeCode::DelayedEffectRavuvevaWeapon, Side::Server>)
    void PerformShoot() override;

    Bullets::ServerDelayedEffectBulletDescriptor _shot;
};

} // namespace Game::Server::Fight::WeaponSystem
