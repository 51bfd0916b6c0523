/*
 * Counts down bullets that have no physics body and resolves their attacks at the target point
 * when the time is up. One processor template serves both kinds through the members they share:
 * LiveTime, Duration, TargetPosition and IsExplosive. A bullet is filled by Initialize, gains one
 * tick of LiveTime per OnTick and is released as it takes effect.
 */
#pragma once

#include "Game/Common/Fight/WeaponSystem/Bullets/BulletSystem.h"

/// Bullets that meet nobody on their way: after a time they take effect at their target.
namespace Game::Common::Fight::WeaponSystem::Bullets {

struct ServerBallisticBulletDescriptor final : BaseServerBulletDescriptor {
    float FlyDuration = 0; // seconds
    Base::Vector2 StartPosition;
    Base::Vector2 TargetPosition;
};

/// Is thrown over everything. Clients draw the arc.
class ServerBallisticBullet final : public BaseServerBulletEntity {
    CLASS(ServerBallisticBullet, BaseServerBulletEntity,
          Code<Protocol::EntityTypeCode::ServerBallisticBullet>)
    PROPERTY(StartPosition, Base::Vector2) = {};
    PROPERTY(TargetPosition, Base::Vector2) = {};
    PROPERTY(FlyDuration, float) = 0;

public:
    // Read by the processor: whether the end is signalled through ServerExplode.
    static constexpr bool IsExplosive = true;
    // Seconds since the start, summed up by the processor. A plain field, not a property like the
    // duration.
    float LiveTime = 0;

    void Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) override;
    void OnReturningToGame() override { LiveTime = 0; }
    // The common name under which the processor reads the time of either kind.
    float Duration() const { return FlyDuration(); }
};

struct ServerDelayedEffectBulletDescriptor final : BaseServerBulletDescriptor {
    float Delay = 0; // seconds
    Base::Vector2 TargetPosition;
};

/// Is shown from the start, and needs no explosion.
class ServerDelayedEffectBullet final : public BaseServerBulletEntity {
    CLASS(ServerDelayedEffectBullet, BaseServerBulletEntity,
          Code<Protocol::EntityTypeCode::ServerDelayedEffectBullet>)
    PROPERTY(TargetPosition, Base::Vector2) = {};
    PROPERTY(Delay, float) = 0;

public:
    static constexpr bool IsExplosive = false;
    float LiveTime = 0;

    void Initialize(Core::Ptr<IGameNodeDescriptor> descriptor) override;
    void OnReturningToGame() override { LiveTime = 0; }
    float Duration() const { return Delay(); }
};

template <class T> class ServerTimedBulletProcessor final : public IBulletProcessor<T> {
public:
    // The resolver is held by reference and must outlive the processor. The cast comes before the
    // division to keep the fraction: 50 ms become 0.05 s, not 0.
    ServerTimedBulletProcessor(IAttackDescriptorResolver& resolver, int tickDurationMs)
        : _attackDescriptorResolver(resolver)
        , _tickDurationS(static_cast<float>(tickDurationMs) / 1000) {}

    void OnTick() override {
        this->ForEachBullet([this](T& bullet) {
            // Added before the comparison, so a duration of 0 ends on the first tick. With ticks
            // of 0.25 s and a duration of 0.6 s the bullet ends on the third, at 0.75.
            bullet.LiveTime += _tickDurationS;
            if (bullet.LiveTime >= bullet.Duration()) FinishBulletAction(bullet);
        });
    }

private:
    void FinishBulletAction(T& bullet) {
        this->ReleaseAfter(bullet, [&] {
            if (T::IsExplosive) bullet.ServerExplode().Call(bullet.TargetPosition());
            // Nothing was touched, so the attacks get an empty list of targets and have just the
            // place to go by.
            for (const auto& attack : *bullet.Attacks)
                _attackDescriptorResolver.Resolve(*attack, bullet.TargetPosition(), {});
        });
    }

    IAttackDescriptorResolver& _attackDescriptorResolver;
    const float _tickDurationS;
};

using ServerBallisticBulletProcessor = ServerTimedBulletProcessor<ServerBallisticBullet>;
using ServerDelayedEffectBulletProcessor = ServerTimedBulletProcessor<ServerDelayedEffectBullet>;

} // namespace Game::Common::Fight::WeaponSystem::Bullets
