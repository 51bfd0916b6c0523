/*
 * Shifts times between UTC and server time by one atomic offset that all threads share. Initialize
 * has to come first: times converted earlier aren't adjusted when the offset changes.
 */
#include "Core/Chron/BoxDateTime.h"

#include "Core/Chron/ExtensionsDateTime.h"
#include "Core/Chron/PreciseDateTime.h"

#include <atomic>

namespace Core {

namespace {

std::atomic<TimeSpan> offset;

} // namespace

void BoxDateTime::Initialize(TimeSpan boxTimeOffset) {
    offset = boxTimeOffset;
}

DateTime BoxDateTime::Now() {
    return PreciseDateTime::Now() + offset.load();
}

DateTime BoxDateTime::UtcToBoxTime(DateTime utcTime) {
    return SafeAdd(utcTime, offset);
}

DateTime BoxDateTime::BoxTimeToUtc(DateTime boxTime) {
    return SafeSub(boxTime, offset);
}

} // namespace Core
