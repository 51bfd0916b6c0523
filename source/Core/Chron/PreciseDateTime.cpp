/*
 * Tells the time as a fixed start plus the time since boot, unless a replacement source is set.
 */
#include "Core/Chron/PreciseDateTime.h"

#include <atomic>
#include <ctime>

namespace Core {

namespace {

std::atomic<DateTime (*)()> replacedSource = nullptr;

TimeSpan Read(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return TimeSpan(time.tv_sec * TimeSpan::TicksPerSecond + time.tv_nsec / 100);
}

} // namespace

DateTime PreciseDateTime::Now() {
    if (auto* source = replacedSource.load(std::memory_order_relaxed)) return source();
    // Set once, by the first call without a replacement; later changes of the system's clock don't
    // move it.
    static const DateTime bootTime = DateTime::UnixEpoch + Read(CLOCK_REALTIME) - Read(CLOCK_BOOTTIME);
    return bootTime + Read(CLOCK_BOOTTIME);
}

void PreciseDateTime::SetSource(DateTime (*source)()) {
    replacedSource = source;
}

} // namespace Core
