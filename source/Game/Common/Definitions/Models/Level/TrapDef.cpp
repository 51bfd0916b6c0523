/*
 * Lists the fields of a trap and of the optional settings for drawing it as a skeleton.
 */
#include "Game/Common/Definitions/Models/Level/TrapDef.h"

namespace Game::Common::Definitions::Models::Level {

FIELDS(TrapSkeletonSettings, SortingLayer, OrderInLayer);
FIELDS(TrapDef, Id, Name, UseDelayMs, DamagePerRound, Polygon, Pivot, LifetimeMs, Size, IsDamagePlayers,
       SkeletonSettings);

} // namespace Game::Common::Definitions::Models::Level
