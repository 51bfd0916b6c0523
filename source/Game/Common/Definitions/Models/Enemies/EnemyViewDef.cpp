/*
 * Names the fields of an enemy's view and of the two records nested in it, its animations and its
 * health bar.
 */
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"

namespace Game::Common::Definitions::Models::Enemies {

FIELDS(EnemyViewDef::EnemyAnimations, Attack, Damage, Death, Idle, SlowWalk, Aggr, Walks, Aim);
FIELDS(EnemyViewDef::HealthBarDef, Offset, Scale);
// DeathDelay and SecondaryAttackAnimationDuration are in milliseconds too, though they lack the Ms
// of the other times.
FIELDS(EnemyViewDef, Id, Name, Animations, WalkReferenceSpeed, ColliderRadius, Scale, DeathDelay, Polygon,
       HitDelayRatio, AttackAnimationDurationMs, DamageAnimationDurationMs, AoeEffectRadius, AttackSound,
       DeathSound, WalkSound, AppearSound, SoundResourceId, AppearAnimationDurationMs,
       HasAttackEffectSkeleton, HasAimEffectSkeleton, HasExtraDeathEffectSkeleton, EnemyVfxAttack,
       EnemyVfxAttackDelayMs, HealthBar, Tags, SecondaryAttackAnimationDuration, BodyHeightForVfx,
       MinimapWidget, DeathVfxResourceId, DeathTrapId);

} // namespace Game::Common::Definitions::Models::Enemies
