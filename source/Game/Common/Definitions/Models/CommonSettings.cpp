/*
 * Lists the record fields of the match settings. Each nested group has a list of its own, and
 * CommonSettings joins five of the groups to two scales. The reaggression groups are reached
 * through AggrSettings instead.
 */
#include "Game/Common/Definitions/Models/CommonSettings.h"

namespace Game::Common::Definitions::Models {

FIELDS(CommonSettings::StatusEffectReaggrSettings, ExtraPassiveEnemies, ExtraAggressiveEnemies);
FIELDS(CommonSettings::ReaggrSettings, ReaggrRadius, AggrBorder, ExtraPassiveEnemies, ExtraAggressiveEnemies);
// The last two fields are maps, one by status effect type and one by integer id. Here
// ReaggrSettings is the map, while the struct of that name describes one entry in it.
FIELDS(CommonSettings::AggrSettings, MaxPassiveEnemies, MaxAggressiveEnemies, PlayerAggressionRadius,
       LosePassiveTargetSeconds, LoseAggressiveTargetSeconds, MaxPassiveEnemiesModifier, EnemyReaggrDelayMs,
       StatusEffectsReaggrSettings, ReaggrSettings);
FIELDS(CommonSettings::ExplosionEffectSettings, Radius, Damage);
FIELDS(CommonSettings::HammerWeaponSettings, DistanceToCenter, Radius, StunDurationMs);
FIELDS(CommonSettings::EnemyEffectSettings, FreezeRadius, FreezeDurationMs,
       FreezeKillAssistancePostDurationMs, BaitRadius, BaitDurationMs);
FIELDS(CommonSettings::EnemyBehaviourSettings, IsMigrationEnabled, RadiusNearSpawn, RadiusNearCollector,
       EnemySpawnBorderSize);
FIELDS(CommonSettings, SpritePixelsPerUnit, SkeletonScale, Aggr, ExplosionEffect, HammerWeapon, EnemyEffect,
       EnemyBehaviour);

} // namespace Game::Common::Definitions::Models
