#pragma once

#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerStraightBullets.h"
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerTimedBullets.h"

/// What a client draws of the server's bullets. Each follows the mirror of one; nothing is hit here.
namespace Game::Common::Fight::WeaponSystem::Bullets {

using CameraShakeType = Definitions::Models::Inventory::WeaponSkinDef::CameraShakeType;

/// How the bullets of a weapon look.
struct BulletGraphics {
    std::string BulletGraphicsResourceId;
    std::string BulletGraphicsExplosionAnimationResourceId;
    float BulletGraphicsScale = 0;
    float BulletGraphicsExplosionScale = 0;
    CameraShakeType BulletExplosionCameraShake = CameraShakeType::None;

    /// Over what it had: the next shot looks like the last one, and its names find room.
    void SetGraphicsOf(const BaseServerBulletEntity& bullet);
};

template <class T> struct CommonClientBulletDescriptor final : IGameNodeDescriptor {
    explicit CommonClientBulletDescriptor(T& serverBullet) : ServerBullet(serverBullet) {}
    T& ServerBullet;
};

class BaseClientBullet : public BaseBulletEntity, public BulletGraphics {
    CLASS(BaseClientBullet, BaseBulletEntity)
public:
    int ParentWeaponId = 0;

protected:
    void InitializeCommon(const BaseServerBulletEntity& serverBullet);
};

/// Drawn on its way between the ticks, at most 1.2 ticks behind the last known place and one before it.
class ClientStraightforwardBullet : public BaseClientBullet {
    CLASS(ClientStraightforwardBullet, BaseClientBullet)
    PROPERTY(ServerBullet, Link<ServerStraightforwardBullet>) = {};
    PROPERTY(VisualPosition, Base::Vector2) = {};

public:
    static constexpr double AllowedInterpolationDelayTicks = 1.2;
    static constexpr double AllowedExtrapolationTicks = 1;

    Base::Vector2 Position; // the last that the server told
    Base::Vector2 StartPosition;
    Base::Vector2 Velocity;
    float MaxDistance = 0;
    bool IsReachFinish = false;

    void Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) override;
    Signal<Base::Vector2> Explode() const {
        return ServerBullet().Then(&ServerStraightforwardBullet::ServerExplode);
    }
    void OnReturningToGame() override { IsReachFinish = false; }
    void OnReturningToPool() override { SetServerBullet(nullptr); }
    void Dispose() override;

    void Advance(float deltaTime);

private:
    void Interpolate(float deltaTime);
    void Extrapolate(float deltaTime);
    float SqrDistanceToServer() const { return (Position - VisualPosition()).SqrMagnitude(); }

    float _speed = 0;
    float _maxSqrInterpolationDistanceDelay = 0;
    float _maxSqrExtrapolateDistance = 0;
};

/// Grows on its way.
class ClientCumulativeBullet final : public ClientStraightforwardBullet {
    CLASS(ClientCumulativeBullet, ClientStraightforwardBullet)
    PROPERTY(CumulativeClientValue, float) = 0; // the part of the greatest distance
};

template <class T> class BaseClientStraightBulletProcessor : public IBulletProcessor<T>, public IUpdateable {
public:
    void AddBullet(T& bullet) override {
        bullet.SetVisualPosition(bullet.StartPosition);
        IBulletProcessor<T>::AddBullet(bullet);
    }
    void OnTick() override {}
    void OnUpdate(float deltaTime) override;
};

using ClientStraightforwardBulletProcessor = BaseClientStraightBulletProcessor<ClientStraightforwardBullet>;

class ClientCumulativeBulletProcessor final
    : public BaseClientStraightBulletProcessor<ClientCumulativeBullet> {
public:
    void OnUpdate(float deltaTime) override;
};

class ClientBallisticBullet final : public BaseClientBullet {
    CLASS(ClientBallisticBullet, BaseClientBullet)
    PROPERTY(ServerBullet, Link<ServerBallisticBullet>) = {};
    PROPERTY(StartPosition, Base::Vector2) = {};
    PROPERTY(TargetPosition, Base::Vector2) = {};
    PROPERTY(OnCurvePosition, float) = 0; // the part of the flight that is done
public:
    float LiveTime = 0;

    float FlyDuration() const { return ServerBullet() ? ServerBullet()->FlyDuration() : 0; }
    bool IsReachLiveTime() const { return LiveTime >= FlyDuration(); }
    Signal<Base::Vector2> Explode() const {
        return ServerBullet().Then(&ServerBallisticBullet::ServerExplode);
    }

    void Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) override;
    void OnReturningToGame() override;
    void OnReturningToPool() override { SetServerBullet(nullptr); }
    void Dispose() override;
};

/// Tells all bullets of a client what becomes of the server's. They have no rules of their own: those would
/// be declared anew with each shot.
class ClientBulletRules final : public Entity, public IListener, public ISingleton {
    CLASS(ClientBulletRules, Entity, IListener, ISingleton)
public:
    void Rules(ListenerContext& context) override;
};

/// After the landing a bullet stays for as long as it has flown.
class ClientBallisticBulletProcessor final : public IBulletProcessor<ClientBallisticBullet>,
                                             public IUpdateable {
public:
    void OnTick() override {}
    void OnUpdate(float deltaTime) override;
};

} // namespace Game::Common::Fight::WeaponSystem::Bullets
