/*
 * Describes what an actor may do as a set of bits, with operators that join, intersect and reduce
 * such sets, and an interface that answers questions about the current one. Each single ability is
 * a power of two, so a set is their sum: 30 is 2 + 4 + 8 + 16, and 126 adds 32 and 64.
 */
#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight::Actors {

/// What an actor may do at the moment; status effects take single abilities away.
ENUM(Capabilities, int, None = 0, UseMainWeapon = 2, Movement = 4, Rotation = 8, ReceiveDamage = 16,
     UsePerk = 32, UseRage = 64, EnemyCapabilitySet = 30, PlayerCapabilitySet = 126,
     EnabledActionExists = 126);

constexpr Capabilities operator|(Capabilities a, Capabilities b) {
    return static_cast<Capabilities>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr Capabilities operator&(Capabilities a, Capabilities b) {
    return static_cast<Capabilities>(static_cast<int>(a) & static_cast<int>(b));
}
// Bits that aren't set may be taken too: 30 without 4 gives 26, and 26 without 4 stays 26.
constexpr Capabilities Without(Capabilities abilities, Capabilities taken) {
    return static_cast<Capabilities>(static_cast<int>(abilities) & ~static_cast<int>(taken));
}

class ICapabilitiesHolder {
public:
    virtual ~ICapabilitiesHolder() = default;
    virtual Capabilities CurrentCapabilities() const = 0;

    /// Any of them.
    bool IsEnabled(Capabilities abilities) const {
        return (CurrentCapabilities() & abilities) != Capabilities::None;
    }
    // With only Movement (4) left, asking for Movement and Rotation (12) gives false here but true
    // in IsEnabled.
    bool IsAllEnabled(Capabilities abilities) const {
        return (CurrentCapabilities() & abilities) == abilities;
    }
    /// All of them.
    bool IsBlocked(Capabilities abilities) const { return !IsEnabled(abilities); }
    bool IsAnyBlocked(Capabilities abilities) const { return !IsAllEnabled(abilities); }
    bool IsAllActionsBlocked() const { return IsBlocked(Capabilities::EnabledActionExists); }
};

} // namespace Game::Common::Fight::Actors
