/*
 * Names the status effects, numbered from 0 in list order, so inserting one shifts those after it.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Models::StatusEffects {

ENUM(StatusEffectType, int, Bait, FlamethrowerBurning, Boost, Freeze, Ink, Shield, ShieldAfterTeleport, Stun,
     Wall, Mark, Sleep, NetTrap, Weaknesses, Vigour, FlagOwner, Blur);

} // namespace Game::Common::Definitions::Models::StatusEffects
