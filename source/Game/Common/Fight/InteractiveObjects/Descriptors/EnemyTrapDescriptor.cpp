/*
 * Registers the fields of both trap descriptors by name, in the order in which the structs declare
 * them.
 */
#include "Game/Common/Fight/InteractiveObjects/Descriptors/EnemyTrapDescriptor.h"

namespace Game::Common::Fight::InteractiveObjects::Descriptors {

FIELDS(EnemyTrapDescriptor, Position, AoeSize, AoeRadius, FirstDamage, DamagePerHit, HitDelayMs, LifetimeMs,
       OwnerId, OwnerType, TrapId, FirstHeal, HealPerHit, IsDamagePlayers);
FIELDS(EnemyBaitTrapDescriptor, Position, AoeRadius, Damage, LifetimeMs, OwnerId, OwnerType, TrapId,
       ReaggrSettings);

} // namespace Game::Common::Fight::InteractiveObjects::Descriptors
