/*
 * Declares the adapter that stands between one physics body and the game. It shares the world with
 * the other adapters and owns its body in effect: disposing or dropping the adapter destroys the
 * body.
 */
#pragma once

#include "Game/Common/Fight/PhysicSystem/IPhysicBody.h"
#include "TarselPhysics/TarsWorld.h"

namespace Game::Common::Fight::PhysicSystem {

// Has to be held by a shared reference, since a touch calls shared_from_this.
class TarsPhysicBodyAdapter : public IPhysicBody, public std::enable_shared_from_this<TarsPhysicBodyAdapter> {
public:
    TarsPhysicBodyAdapter(Core::Ref<Tarsel::TarsWorld> world, Tarsel::TarsBody& body,
                          Core::Ptr<IBodyOwner> owner);
    ~TarsPhysicBodyAdapter() override { Dispose(); }
    // A copy would destroy the same body a second time, and the body's UserData could point to
    // only one of the two.
    TarsPhysicBodyAdapter(const TarsPhysicBodyAdapter&) = delete;
    TarsPhysicBodyAdapter& operator=(const TarsPhysicBodyAdapter&) = delete;

    static Core::Ptr<IBodyOwner> OwnerOf(const Tarsel::TarsBody& body);

    Base::Vector2 Position() const override;
    Base::Vector2 Velocity() const override;
    void SetVelocity(Base::Vector2 value) override;
    bool IsEnabled() const override;
    void SetIsEnabled(bool value) override;
    bool IsAllowMultiCollisions() const override;
    void ForceSeparateBodyUpdate() override;
    void ForceSetPosition(Base::Vector2 newPosition) override;
    void ForceSetContinuousCollision(bool isSensor) override;
    void ResetMultiCollisionIgnoreMask() override;
    void Dispose() override;

private:
    static void OnCollided(Tarsel::TarsBody& source, Tarsel::TarsBody& target);

    Core::Ref<Tarsel::TarsWorld> _world;
    // A handle and not a reference, because the world may destroy the body first.
    Tarsel::TarsBodyHandle _body;
    Core::Ptr<IBodyOwner> _owner;
};

} // namespace Game::Common::Fight::PhysicSystem
