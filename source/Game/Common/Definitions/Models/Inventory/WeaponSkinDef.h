/*
 * Holds how a weapon looks and sounds when it shoots, and how the camera shakes. The effects of
 * the shot and the look of the bullet are records of their own, boxed within the skin. The shake
 * is set twice, once for the shot and once for the bullet's explosion.
 */
#pragma once

#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Definitions::Models::Inventory {

struct WeaponSkinAnimations {
    RECORD(WeaponSkinAnimations);

    Core::Text ShootEffectName; // empty for none
    float ShootEffectScale = 1;
    bool ShootEffectDetached = false;
    bool ShootEffectDontRotate = false;
    Base::Vector2 ShootEffectOffset;
    bool IsContinuousSkeletonShooting = false;
    Core::Text ContinuousShootingEffectName; // empty for none
    int ContinuousShootingDestroyMs = 0;
    bool FollowPlayerInsteadOfWeapon = false;
};

/// How a weapon looks and sounds.
struct WeaponSkinDef {
    RECORD(WeaponSkinDef);

    // Stands before BulletSkinInfo because that record has a member of this type.
    MEMBER_ENUM(CameraShakeType, int, None, Soft, Medium, Hard);

    struct BulletSkinInfo {
        RECORD(BulletSkinInfo);

        float Scale = 0;
        Core::Text GraphicsName;
        Core::Text DeathAnimation;
        float DeathAnimationScale = 1;
        CameraShakeType ExplosionCameraShake = CameraShakeType::None;
    };

    int Id = 0;
    // Starts empty, as Bullet does, so test either box before reading it.
    Core::Box<WeaponSkinAnimations> Animations;
    int SoundType = 0;
    Core::Box<BulletSkinInfo> Bullet;
    CameraShakeType ShootCameraShake = CameraShakeType::None;
};

} // namespace Game::Common::Definitions::Models::Inventory
