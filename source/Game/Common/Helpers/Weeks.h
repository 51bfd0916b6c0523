#pragma once

#include "Core/Chron/DateTime.h"

/// Weeks begin on Mondays, for the client and the server alike.
namespace Game::Common::Helpers {

inline Core::DateTime ThisWeek(Core::DateTime serverNow) {
    const int daysSinceMonday = (serverNow.DayOfWeek() + 6) % 7;
    return serverNow.Date() - Core::TimeSpan::FromDays(daysSinceMonday);
}
inline Core::DateTime NextWeek(Core::DateTime serverNow) {
    return ThisWeek(serverNow) + Core::TimeSpan::FromDays(7);
}

} // namespace Game::Common::Helpers
