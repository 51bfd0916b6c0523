/*
 * Builds, prints, parses and adds up durations, all held as one signed 64-bit tick count. The From
 * methods share FromUnits, which checks the range before it converts. Parse reads what ToString
 * writes, and the operators raise an error where the count would overflow.
 */
#include "Core/Chron/TimeSpan.h"

#include "Core/Base/Error.h"
#include "Core/Chron/TextCursor.h"

#include <cmath>
#include <cstdlib>

namespace Core {

namespace {

[[noreturn]] void FailOverflow() {
    Fail(ErrorKind::Overflow, "TimeSpan overflowed because the duration is too long.");
}

TimeSpan FromUnits(double value, int64_t ticksPerUnit) {
    // NaN must go first: it passes both range comparisons below, and casting it to an integer is
    // undefined.
    if (std::isnan(value)) Fail(ErrorKind::Argument, "TimeSpan does not accept NaN.");
    const double ticks = std::round(value * static_cast<double>(ticksPerUnit));
    constexpr double limit = 0x1p63;
    // The largest int64_t has no exact double, so the upper bound is 2^63 itself and excluded;
    // -2^63 is exact and allowed.
    if (ticks < -limit || ticks >= limit) FailOverflow();
    return TimeSpan(static_cast<int64_t>(ticks));
}

} // namespace

TimeSpan TimeSpan::FromDays(double value) {
    return FromUnits(value, TicksPerDay);
}
TimeSpan TimeSpan::FromHours(double value) {
    return FromUnits(value, TicksPerHour);
}
TimeSpan TimeSpan::FromMinutes(double value) {
    return FromUnits(value, TicksPerMinute);
}
TimeSpan TimeSpan::FromSeconds(double value) {
    return FromUnits(value, TicksPerSecond);
}
TimeSpan TimeSpan::FromMilliseconds(double value) {
    return FromUnits(value, TicksPerMillisecond);
}

std::string TimeSpan::ToString() const {
    // The sign is written once and each part made positive by itself, because the smallest tick
    // count has no positive counterpart. -15'000'000 ticks give "-00:00:01.5000000".
    std::string text = _ticks < 0 ? "-" : "";
    if (Days() != 0) text += fmt::format("{}.", std::abs(Days()));
    text += fmt::format("{:02}:{:02}:{:02}", std::abs(Hours()), std::abs(Minutes()), std::abs(Seconds()));
    const auto fraction = std::abs(_ticks % TicksPerSecond);
    if (fraction != 0) text += fmt::format(".{:07}", fraction);
    return text;
}

std::optional<TimeSpan> TimeSpan::Parse(std::string_view text) {
    TextCursor cursor(text);
    const bool negative = cursor.Take('-');
    int days = 0, hours, minutes, seconds, fraction;
    // The first number counts as hours until a point follows; in "1.02:03:04" the 1 then moves to
    // days and 02 becomes the hours.
    if (!cursor.Number(hours)) return std::nullopt;
    if (cursor.Take('.')) {
        days = hours;
        if (!cursor.Number(2, hours)) return std::nullopt;
    }
    if (!cursor.Take(':') || !cursor.Number(2, minutes) || !cursor.Take(':') || !cursor.Number(2, seconds) ||
        !cursor.Fraction(fraction) || !cursor.AtEnd())
        return std::nullopt;
    // The limit on days also keeps the multiplication by TicksPerDay below within int64_t.
    if (days > MaxValue.Days() || hours > 23 || minutes > 59 || seconds > 59) return std::nullopt;

    const uint64_t timeOfDay =
        hours * TicksPerHour + minutes * TicksPerMinute + seconds * TicksPerSecond + fraction;
    const uint64_t ticks = static_cast<uint64_t>(days * TicksPerDay) + timeOfDay;
    // A minus sign allows one tick more, 2^63, which is MinValue. Unsigned arithmetic lets that
    // value be negated without overflow.
    if (ticks > static_cast<uint64_t>(MaxValue.Ticks()) + negative) return std::nullopt;
    return TimeSpan(static_cast<int64_t>(negative ? -ticks : ticks));
}

TimeSpan operator+(TimeSpan a, TimeSpan b) {
    int64_t sum;
    if (__builtin_add_overflow(a._ticks, b._ticks, &sum)) FailOverflow();
    return TimeSpan(sum);
}

TimeSpan operator-(TimeSpan a, TimeSpan b) {
    int64_t difference;
    if (__builtin_sub_overflow(a._ticks, b._ticks, &difference)) FailOverflow();
    return TimeSpan(difference);
}

TimeSpan operator*(TimeSpan a, int64_t factor) {
    int64_t product;
    if (__builtin_mul_overflow(a._ticks, factor, &product)) FailOverflow();
    return TimeSpan(product);
}

} // namespace Core
