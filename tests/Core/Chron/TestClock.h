#pragma once

#include "Core/Chron/PreciseDateTime.h"

#include <atomic>

namespace Core {

/// Holds the program's time still until the test moves it on; the real clock comes back at the end.
class TestClock {
public:
    explicit TestClock(DateTime start = DateTime(2024, 3, 5, 10, 20, 30, DateTimeKind::Utc)) {
        _ticks = start.Ticks();
        PreciseDateTime::SetSource([] { return DateTime(_ticks, DateTimeKind::Utc); });
    }
    ~TestClock() { PreciseDateTime::SetSource(nullptr); }
    TestClock(const TestClock&) = delete;
    TestClock& operator=(const TestClock&) = delete;

    void Advance(TimeSpan span) { _ticks += span.Ticks(); }

private:
    static inline std::atomic<int64_t> _ticks;
};

} // namespace Core
