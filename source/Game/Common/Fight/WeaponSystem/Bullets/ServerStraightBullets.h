#pragma once

#include "Game/Common/Fight/PhysicSystem/IPhysicWorldAdapter.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/BulletSystem.h"

/// Bullets that fly in a straight line until they hit something or have gone far enough.
namespace Game::Common::Fight::WeaponSystem::Bullets {

struct ServerStraightforwardBulletDescriptor final : BaseServerBulletDescriptor {
    Core::Ptr<PhysicSystem::IPhysicWorldAdapter> PhysicWorldAdapter;
    float BulletSize = 0; // radius
    int DefDamageValue = 0;
    float CumulativeDamageMultiplier = 0;
    // Of each shot.
    float MaxDistance = 0;
    Base::Vector2 LaunchOffset;   // from the muzzle to the start
    Base::Vector2 LaunchVelocity; // covers it in one tick
    Base::Vector2 StartPosition;
    Base::Vector2 Velocity;
};

class ServerStraightforwardBullet;

class IBulletCollisions {
public:
    virtual ~IBulletCollisions() = default;
    virtual void OnBulletCollided(ServerStraightforwardBullet& bullet,
                                  Core::Ptr<PhysicSystem::IBodyOwner> object) = 0;
};

/// Ends at its first hit.
class ServerStraightforwardBullet : public BaseServerBulletEntity, public PhysicSystem::IBodyOwner {
    CLASS(ServerStraightforwardBullet, BaseServerBulletEntity, PhysicSystem::IBodyOwner,
          Code<Protocol::EntityTypeCode::ServerStraightforwardBullet>)
    PROPERTY(Position, Base::Vector2) = {};
    PROPERTY(Velocity, Base::Vector2) = {};
    PROPERTY(StartPosition, Base::Vector2) = {};
    PROPERTY(MaxDistance, float) = 0;

public:
    float Size = 0;
    int DefDamageValue = 0;
    float CumulativeDamageMultiplier = 0;
    Core::Ptr<IBulletCollisions> Collisions; // hears of every touch

    void Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) override;
    void OnReturningToPool() override;
    void OnReturningToGame() override;
    void Dispose() override;

    /// Moves it by one tick, the first time from the muzzle on, so that nobody stands too near to be hit.
    void PerformPhysicStep();
    void SyncPosition() { SetPosition(_physicBody->Position()); }
    float FlownDistance() const { return Base::Vector2::Distance(Position(), StartPosition()); }

protected:
    virtual PhysicSystem::LogicalBodyTypes BodyType() const { return PhysicSystem::LogicalBodyTypes::Bullet; }

    Core::Ref<PhysicSystem::IPhysicBody> _physicBody; // kept for all lives of the bullet

private:
    void PlaceBody(const ServerStraightforwardBulletDescriptor& descriptor);

    bool _isLaunched = false;
    Base::Vector2 _launchedOffset;
    Base::Vector2 _launchVelocity;
};

/// The further it flies, the harder it hits.
class ServerStraightCumulativeBullet final : public ServerStraightforwardBullet {
    CLASS(ServerStraightCumulativeBullet, ServerStraightforwardBullet,
          Code<Protocol::EntityTypeCode::ServerStraightCumulativeBullet>)
};

/// Goes through three targets and grows weaker.
class ServerStraightFlyThrowBullet final : public ServerStraightforwardBullet {
    CLASS(ServerStraightFlyThrowBullet, ServerStraightforwardBullet,
          Code<Protocol::EntityTypeCode::ServerStraightFlyThrowBullet>)
    PROPERTY(CollisionCount, uint32_t) = 0;

public:
    void OnReturningToPool() override;

protected:
    PhysicSystem::LogicalBodyTypes BodyType() const override {
        return PhysicSystem::LogicalBodyTypes::MultiCollisionBullet;
    }
};

/// What a bullet has touched: one body, whose owner may be absent, or none when it has come to its greatest
/// distance.
using Touched = std::span<const Core::Ptr<PhysicSystem::IBodyOwner>>;

/// Flies them; the kinds below say what a hit does.
template <class T>
class ServerStraightBulletProcessor : public IBulletProcessor<T>, public IBulletCollisions {
public:
    explicit ServerStraightBulletProcessor(IAttackDescriptorResolver& resolver)
        : _attackDescriptorResolver(resolver) {}

    void AddBullet(T& bullet) override;
    void OnTick() override;
    void OnBulletCollided(ServerStraightforwardBullet& bullet,
                          Core::Ptr<PhysicSystem::IBodyOwner> object) override;

protected:
    virtual void HandleCollision(T& bullet, Touched touched) = 0;

    void ResolveAttacks(T& bullet, Touched targets);
    void End(T& bullet);

private:
    IAttackDescriptorResolver& _attackDescriptorResolver;
};

class ServerStraightforwardBulletProcessor final
    : public ServerStraightBulletProcessor<ServerStraightforwardBullet> {
    using ServerStraightBulletProcessor::ServerStraightBulletProcessor;
    void HandleCollision(ServerStraightforwardBullet& bullet, Touched touched) override;
};

class ServerStraightCumulativeBulletProcessor final
    : public ServerStraightBulletProcessor<ServerStraightCumulativeBullet> {
    using ServerStraightBulletProcessor::ServerStraightBulletProcessor;
    void HandleCollision(ServerStraightCumulativeBullet& bullet, Touched touched) override;
};

class ServerStraightFlyThrowBulletProcessor final
    : public ServerStraightBulletProcessor<ServerStraightFlyThrowBullet> {
    using ServerStraightBulletProcessor::ServerStraightBulletProcessor;
    void HandleCollision(ServerStraightFlyThrowBullet& bullet, Touched touched) override;
};

} // namespace Game::Common::Fight::WeaponSystem::Bullets
