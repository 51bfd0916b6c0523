/*
 * Searches the player's licences by their flags; the expiry times aren't looked at.
 */
#include "Game/Client/UserProfile/LicenceData.h"

#include <algorithm>

namespace Game::Client::UserProfile {

bool LicenceData::HasLicence(LicenceFlags flag) const {
    return std::ranges::any_of(Licences,
                               [&](const auto& licence) { return Core::HasFlags(licence.first, flag); });
}

// The first licence with a modifier other than 0 decides; 0 means that none has one.
int LicenceData::GetSubscriptionModifier() const {
    for (const auto& [flags, expireTime] : Licences)
        if (const int modifier = Common::Definitions::Enums::GetSubscriptionModifier(flags)) return modifier;
    return 0;
}

} // namespace Game::Client::UserProfile
