/*
 * Lists the record fields of a weapon's skin, its shooting effects and its bullet's look; the skin
 * names only the boxes, and the records within them name their own fields.
 */
#include "Game/Common/Definitions/Models/Inventory/WeaponSkinDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(WeaponSkinAnimations, ShootEffectName, ShootEffectScale, ShootEffectDetached, ShootEffectDontRotate,
       ShootEffectOffset, IsContinuousSkeletonShooting, ContinuousShootingEffectName,
       ContinuousShootingDestroyMs, FollowPlayerInsteadOfWeapon);
FIELDS(WeaponSkinDef::BulletSkinInfo, Scale, GraphicsName, DeathAnimation, DeathAnimationScale,
       ExplosionCameraShake);
FIELDS(WeaponSkinDef, Id, Animations, SoundType, Bullet, ShootCameraShake);

} // namespace Game::Common::Definitions::Models::Inventory
