#pragma once

#include "Core/Chron/DateTime.h"

namespace Core {

/// The program's current time, for everything that waits or expires: the system's UTC time read once, then
/// moved on by a clock that never jumps and doesn't stand still while the phone sleeps. Safe from every
/// thread.
class PreciseDateTime {
public:
    static DateTime Now();

    /// Tests put their own clock here (tests/Core/Chron/TestClock.h); null brings back the real one.
    static void SetSource(DateTime (*source)());
};

} // namespace Core
