#pragma once

#include "Core/Base/Enum.h"

#include <bit>

namespace Game::Common::Definitions::Enums {

/// What the server grants a player. The subscription tiers are a number from 1 to 3 in bits 16 and 17.
ENUM(LicenceFlags, int, None = 0, RoleAdSkip = 1, RoleMurblePass = 2, RoleVipPass = 128,
     Vip = RoleVipPass | RoleAdSkip, ModSubscription1 = 1 << 16, ModSubscription2 = 2 << 16,
     ModSubscription3 = 3 << 16);

/// The number that stands in the bits of the mask.
constexpr int GetModifier(LicenceFlags flags, LicenceFlags mask) {
    const int bits = static_cast<int>(mask);
    return bits <= 0 ? 0 : (static_cast<int>(flags) & bits) >> std::countr_zero(static_cast<unsigned>(bits));
}
constexpr int GetSubscriptionModifier(LicenceFlags flags) {
    return GetModifier(flags, LicenceFlags::ModSubscription3);
}

template <class Flags> LicenceFlags Aggregate(const Flags& flags) {
    int all = 0;
    for (const LicenceFlags flag : flags) all |= static_cast<int>(flag);
    return static_cast<LicenceFlags>(all);
}

} // namespace Game::Common::Definitions::Enums
