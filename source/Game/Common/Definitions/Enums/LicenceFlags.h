#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Definitions::Enums {

/// What the server grants a player. The subscription tiers are a number from 1 to 3 in bits 16 and 17.
ENUM(LicenceFlags, int, None = 0, RoleAdSkip = 1, RoleMurblePass = 2, RoleVipPass = 128,
     Vip = RoleVipPass | RoleAdSkip, ModSubscription1 = 1 << 16, ModSubscription2 = 2 << 16,
     ModSubscription3 = 3 << 16);

} // namespace Game::Common::Definitions::Enums
