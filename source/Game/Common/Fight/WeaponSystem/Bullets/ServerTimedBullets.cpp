/*
 * Fills timed bullets from the descriptor of a shot and switches them on; the waiting and the
 * effect are left to the processor in the header. LiveTime is not touched here, as
 * OnReturningToGame sets it back for reused bullets.
 */
#include "Game/Common/Fight/WeaponSystem/Bullets/ServerTimedBullets.h"

#include "Game/Common/Fight/Actors/PlayerCommon.h"

namespace Game::Common::Fight::WeaponSystem::Bullets {

MEMBERS(ServerBallisticBullet);
MEMBERS(ServerDelayedEffectBullet);

void ServerBallisticBullet::Initialize(Core::Ptr<IGameNodeDescriptor> bulletDescriptor) {
    const auto descriptor = CastDescriptor<ServerBallisticBulletDescriptor>(*this, bulletDescriptor);
    // Without a fitting descriptor the bullet keeps its old values and is not activated here.
    if (!descriptor) return;
    InitializeCommon(*descriptor);
    SetStartPosition(descriptor->StartPosition);
    SetTargetPosition(descriptor->TargetPosition);
    SetFlyDuration(descriptor->FlyDuration);
    SetIsActive(true);
}

void ServerDelayedEffectBullet::Initialize(Core::Ptr<IGameNodeDescriptor> bulletDescriptor) {
    const auto descriptor = CastDescriptor<ServerDelayedEffectBulletDescriptor>(*this, bulletDescriptor);
    if (!descriptor) return;
    InitializeCommon(*descriptor);
    SetTargetPosition(descriptor->TargetPosition);
    SetDelay(descriptor->Delay);
    SetIsActive(true);
}

} // namespace Game::Common::Fight::WeaponSystem::Bullets
