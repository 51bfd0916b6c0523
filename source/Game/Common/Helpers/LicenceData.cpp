/*
 * Answers questions about a user's licences by their flags alone, so an entry counts as long as it
 * is in Licences.
 */
#include "Game/Common/Helpers/LicenceData.h"

#include <algorithm>

namespace Game::Common::Helpers {

bool LicenceData::HasLicence(LicenceFlags flag) const {
    return std::ranges::any_of(Licences,
                               [&](const auto& licence) { return Core::HasFlags(licence.first, flag); });
}

int LicenceData::GetSubscriptionModifier() const {
    // The first entry with a modifier other than 0 decides; modifiers are neither added up nor
    // compared.
    for (const auto& [flags, expireTime] : Licences)
        if (const int modifier = Definitions::Enums::GetSubscriptionModifier(flags)) return modifier;
    return 0;
}

} // namespace Game::Common::Helpers
