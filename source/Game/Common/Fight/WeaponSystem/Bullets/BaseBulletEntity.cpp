/*
 * Handles what all bullets share at the start and end of their use: a server bullet takes its
 * owner, weapon and attacks from the descriptor, and disposing a bullet clears its owner and
 * active flag.
 */
#include "Game/Common/Fight/WeaponSystem/Bullets/BaseBulletEntity.h"

#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::WeaponSystem::Bullets {

MEMBERS(BaseBulletEntity);
MEMBERS(BaseServerBulletEntity);

void BaseBulletEntity::Dispose() {
    SetIsActive(false);
    SetOwnerNetId(NetPlayerManager::UndefinedNetPlayerId);
}

void BaseServerBulletEntity::InitializeCommon(const BaseServerBulletDescriptor& descriptor) {
    SetOwnerNetId(descriptor.OwnerNetPlayerId);
    SetSourceWeaponDefId(descriptor.SourceWeaponDefId);
    SetSourceWeaponSkinDefId(descriptor.SourceWeaponSkinDefId);
    Attacks = descriptor.Attacks;
}

} // namespace Game::Common::Fight::WeaponSystem::Bullets
