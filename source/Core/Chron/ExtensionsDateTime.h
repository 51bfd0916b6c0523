#pragma once

#include "Core/Chron/DateTime.h"

#include <string>
#include <string_view>

namespace Core {

/// Whole seconds, rounded down. A value that isn't UTC is taken as local time.
int64_t ToUnixSecondsUtc(DateTime dateTime);
DateTime AsUnixSecondsUtc(int64_t timestamp);
DateTime AsUnixMillisecondsUtc(int64_t timestamp);
DateTime AsUnixMillisecondsUtc(std::string_view timestamp);

/// 00:00 of the Monday on or before the date.
DateTime StartOfWeek(DateTime dateTime);

TimeSpan AsMilliseconds(int64_t value);

/// For logs: without a time of 00:00:00 and the zeros at the end. A UTC text ends with Z and keeps its
/// fraction.
std::string ToIso8601Trimmed(DateTime value);

/// These end at the smallest and the largest DateTime instead of failing.
DateTime SafeAdd(DateTime value, TimeSpan diff);
DateTime SafeSub(DateTime value, TimeSpan diff);

} // namespace Core
