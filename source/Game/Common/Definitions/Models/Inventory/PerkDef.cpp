/*
 * Lists the record fields of a perk and of the enemy it may summon, which is a record of its own.
 */
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"

namespace Game::Common::Definitions::Models::Inventory {

FIELDS(PerkEnemySettings, PerkEnemyViewId, SkinNames, LootTableDefId, AttackType, AttackCooldown,
       AttackOnHitDelayMs, AttackDelayMs);
FIELDS(PerkDef, AimingType, PerkAimingAngle, EnemySettings, AnimationDurationMs, CharacterId, AbilityLogic);

} // namespace Game::Common::Definitions::Models::Inventory
