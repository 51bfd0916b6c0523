/*
 * Converts between DateTime and Unix timestamps, finds the start of a week, shortens dates for
 * logs and adds spans within the range. The integer timestamp readers share AsUnixTime, which
 * refuses a timestamp whose ticks overflow.
 */
#include "Core/Chron/ExtensionsDateTime.h"

#include "Core/Base/Error.h"
#include "Core/Extensions/StringExtensions.h"

namespace Core {

namespace {

DateTime AsUnixTime(int64_t timestamp, int64_t ticksPerUnit) {
    int64_t ticks;
    if (__builtin_mul_overflow(timestamp, ticksPerUnit, &ticks)) FailOutOfRange("timestamp");
    return DateTime::UnixEpoch + TimeSpan(ticks);
}

} // namespace

// Half a second before 1970 gives 62135596799 - 62135596800 = -1; dividing the difference of the
// ticks would give 0.
int64_t ToUnixSecondsUtc(DateTime dateTime) {
    // Ticks are never negative, so this rounds down before 1970 too.
    return dateTime.ToUniversalTime().Ticks() / TimeSpan::TicksPerSecond -
           DateTime::UnixEpoch.Ticks() / TimeSpan::TicksPerSecond;
}

DateTime AsUnixSecondsUtc(int64_t timestamp) {
    return AsUnixTime(timestamp, TimeSpan::TicksPerSecond);
}

DateTime AsUnixMillisecondsUtc(int64_t timestamp) {
    return AsUnixTime(timestamp, TimeSpan::TicksPerMillisecond);
}

DateTime AsUnixMillisecondsUtc(std::string_view timestamp) {
    return AsUnixMillisecondsUtc(ParseInt64(timestamp));
}

DateTime StartOfWeek(DateTime dateTime) {
    // Sunday is 0 and goes back (0 + 6) % 7 = 6 days; Monday is 1 and goes back none.
    return dateTime.Date() - TimeSpan((dateTime.DayOfWeek() + 6) % 7 * TimeSpan::TicksPerDay);
}

TimeSpan AsMilliseconds(int64_t value) {
    return TimeSpan(static_cast<int64_t>(static_cast<uint64_t>(value) * TimeSpan::TicksPerMillisecond));
}

std::string ToIso8601Trimmed(DateTime value) {
    auto text = value.ToIso8601();
    // The point ends this trimming, so "10:20:30.5000000" becomes "10:20:30.5" and a whole second
    // keeps its own zeros.
    text.erase(text.find_last_not_of('0') + 1);
    text.erase(text.find_last_not_of('.') + 1);
    constexpr std::string_view midnight = "T00:00:00";
    if (const auto at = text.find(midnight); at != std::string::npos) text.erase(at, midnight.size());
    return text;
}

DateTime SafeAdd(DateTime value, TimeSpan diff) {
    // Comparing with the room that is left comes first, so the addition below stays in range.
    if (DateTime::MaxValue - value <= diff) return DateTime::MaxValue;
    if (DateTime::MinValue - value >= diff) return DateTime::MinValue;
    return value + diff;
}

DateTime SafeSub(DateTime value, TimeSpan diff) {
    return SafeAdd(value, -diff);
}

} // namespace Core
