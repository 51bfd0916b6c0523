#pragma once

#include "Core/Base/IDisposable.h"
#include "Game/Common/Fight/ActiveNode/GameNodes.h"
#include "Game/Common/Fight/ActiveNode/Metatype.h"
#include "Game/Common/Fight/ActiveNode/NetPlayer.h"
#include "Game/Common/Fight/WeaponSystem/AttackDescriptors.h"

namespace Game::Common::Fight::WeaponSystem::Bullets {

/// A projectile. It comes from the pool of game nodes, and a processor advances it until it ends.
class BaseBulletEntity : public BaseRavuvevaGameNode, public Core::IDisposable {
    CLASS(BaseBulletEntity, BaseRavuvevaGameNode)
    PROPERTY(OwnerNetId, uint8_t) = NetPlayerManager::UndefinedNetPlayerId;
    PROPERTY(IsActive, bool) = false; // in flight
public:
    void Dispose() override;
};

/// What a weapon tells its bullets. It keeps one and changes it for each shot.
struct BaseServerBulletDescriptor : IGameNodeDescriptor {
    int SourceWeaponDefId = 0;
    int SourceWeaponSkinDefId = 0;
    AttackDescriptors Attacks;
    uint8_t OwnerNetPlayerId = NetPlayerManager::UndefinedNetPlayerId;
};

/// Decides what is hit. Clients have a mirror of it.
class BaseServerBulletEntity : public BaseBulletEntity {
    CLASS(BaseServerBulletEntity, BaseBulletEntity)
    PROPERTY(SourceWeaponDefId, int) = 0;
    PROPERTY(SourceWeaponSkinDefId, int) = 0;
    PROPERTY(ServerExplode, Signal<Base::Vector2>) = {}; // where it hit
public:
    AttackDescriptors Attacks;

    void OnReturningToPool() override { SetIsActive(false); }

protected:
    void InitializeCommon(const BaseServerBulletDescriptor& descriptor);
};

} // namespace Game::Common::Fight::WeaponSystem::Bullets
