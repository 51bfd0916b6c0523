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

/// Flies them; the kinds below say what a hit does. No object means that the bullet has come to its greatest
/// distance.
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
    virtual void HandleCollision(T& bullet, Core::Ptr<PhysicSystem::IBodyOwner> object) = 0;

    void ResolveAttacks(T& bullet, std::span<const Core::Ptr<PhysicSystem::IBodyOwner>> targets);
    void End(T& bullet);

private:
    IAttackDescriptorResolver& _attackDescriptorResolver;
};

class ServerStraightforwardBulletProcessor final
    : public ServerStraightBulletProcessor<ServerStraightforwardBullet> {
    using ServerStraightBulletProcessor::ServerStraightBulletProcessor;
    void HandleCollision(ServerStraightforwardBullet& bullet,
                         Core::Ptr<PhysicSystem::IBodyOwner> object) override;
};

class ServerStraightCumulativeBulletProcessor final
    : public ServerStraightBulletProcessor<ServerStraightCumulativeBullet> {
    using ServerStraightBulletProcessor::ServerStraightBulletProcessor;
    void HandleCollision(ServerStraightCumulativeBullet& bullet,
                         Core::Ptr<PhysicSystem::IBodyOwner> object) override;
};

class ServerStraightFlyThrowBulletProcessor final
    : public ServerStraightBulletProcessor<ServerStraightFlyThrowBullet> {
    using ServerStraightBulletProcessor::ServerStraightBulletProcessor;
    void HandleCollision(ServerStraightFlyThrowBullet& bullet,
                         Core::Ptr<PhysicSystem::IBodyOwner> object) override;
};

} // namespace Game::Common::Fight::WeaponSystem::Bullets
