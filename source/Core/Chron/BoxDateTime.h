#pragma once

#include "Core/Chron/DateTime.h"

namespace Core {

/// Time as the game server counts it: UTC shifted by an offset that the server announces at login.
class BoxDateTime {
public:
    static void Initialize(TimeSpan boxTimeOffset);

    static DateTime Now();
    /// These stay within the range of DateTime.
    static DateTime UtcToBoxTime(DateTime utcTime);
    static DateTime BoxTimeToUtc(DateTime boxTime);
};

} // namespace Core
