#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Models::Attributes {

/// The kinds of damage that the arsenal tells of.
ENUM(WeaponDamageTypeForUI, int, Undefined, Default, Explosive, Piercing, Knockback, DoT, AoE, Killheal, Heal,
     Slowdown);

std::string_view ToLocalizationKey(WeaponDamageTypeForUI weaponDamageType);

} // namespace Game::Common::Definitions::Models::Attributes
