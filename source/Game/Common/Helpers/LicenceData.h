#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Definitions/Enums/LicenceFlags.h"

namespace Game::Common::Helpers {

using Definitions::Enums::LicenceFlags;

/// What the server grants the player, each until some time. A grant may hold several flags.
struct LicenceData {
    Core::SortedMap<LicenceFlags, Core::DateTime> Licences;

    /// Whether one grant has all bits of the flag.
    bool HasLicence(LicenceFlags flag) const;
    /// The tier of the subscription, from 1 to 3; 0 without one.
    int GetSubscriptionModifier() const;
    friend bool operator==(const LicenceData&, const LicenceData&) = default;
};

} // namespace Game::Common::Helpers
