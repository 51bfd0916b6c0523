/*
 * Converts tick counts to calendar fields, ISO 8601 text and local time, and back. Dates go
 * through chrono's day numbers, which count from 1970. TicksOf is the one check of calendar
 * fields; the constructor turns its refusal into an error, Parse into an empty result. Local
 * offsets come from the C library and so follow the system's time zone. Conversions between zones
 * stop at the ends of the range, whereas a sum or difference that overflows raises.
 */
#include "Core/Chron/DateTime.h"

#include "Core/Base/Error.h"
#include "Core/Chron/TextCursor.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <ctime>

namespace Core {

namespace {

// The day number of 1970-01-01 on the tick scale: subtracted to get chrono's days, added to come
// back.
constexpr int64_t DaysToUnixEpoch = DateTime::UnixEpoch.Ticks() / TimeSpan::TicksPerDay;

std::chrono::year_month_day DateOf(DateTime value) {
    return std::chrono::sys_days(std::chrono::days(value.Ticks() / TimeSpan::TicksPerDay - DaysToUnixEpoch));
}

std::optional<int64_t> TicksOf(int year, int month, int day, int hour, int minute, int second) {
    const auto date = std::chrono::year(year) / month / day;
    // ok() refuses days that the month doesn't have: 2023-02-29 fails, 2024-02-29 passes. The year
    // needs its own test, as chrono also takes 0 and negative ones.
    if (year < 1 || year > 9999 || !date.ok()) return std::nullopt;
    // Hour 24 and a leap second, written as 60, are refused as well.
    if (hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 59) return std::nullopt;
    const auto days = std::chrono::sys_days(date).time_since_epoch().count() + DaysToUnixEpoch;
    return days * TimeSpan::TicksPerDay + hour * TimeSpan::TicksPerHour + minute * TimeSpan::TicksPerMinute +
           second * TimeSpan::TicksPerSecond;
}

time_t UnixSeconds(DateTime value) {
    // Drops the fraction of the second; negative before 1970.
    return value.Ticks() / TimeSpan::TicksPerSecond - DateTime::UnixEpoch.Ticks() / TimeSpan::TicksPerSecond;
}

/// How far local time is ahead of UTC at that moment.
TimeSpan OffsetAtUtc(DateTime utc) {
    const time_t seconds = UnixSeconds(utc);
    tm local{};
    // Writes into the caller's own tm, so threads don't share a buffer as with localtime.
    localtime_r(&seconds, &local);
    return TimeSpan(local.tm_gmtoff * TimeSpan::TicksPerSecond);
}

// Has mktime read the fields as local time; while it normalizes them it also fills in tm_gmtoff,
// which is all that is used.
TimeSpan OffsetAtLocal(DateTime local) {
    const auto date = DateOf(local);
    const auto time = local.TimeOfDay();
    tm fields{};
    // tm counts years from 1900 and months from 0, so March 2024 is 124 and 2.
    fields.tm_year = static_cast<int>(date.year()) - 1900;
    fields.tm_mon = static_cast<int>(static_cast<unsigned>(date.month())) - 1;
    fields.tm_mday = static_cast<int>(static_cast<unsigned>(date.day()));
    fields.tm_hour = time.Hours();
    fields.tm_min = time.Minutes();
    fields.tm_sec = time.Seconds();
    // Leaves it to mktime to find out whether daylight saving time applies at that date.
    fields.tm_isdst = -1;
    mktime(&fields);
    return TimeSpan(fields.tm_gmtoff * TimeSpan::TicksPerSecond);
}

DateTime Clamped(int64_t ticks, DateTimeKind kind) {
    return DateTime(std::clamp(ticks, DateTime::MinValue.Ticks(), DateTime::MaxValue.Ticks()), kind);
}

} // namespace

DateTime::DateTime(int year, int month, int day, DateTimeKind kind)
    : DateTime(year, month, day, 0, 0, 0, kind) {}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind) {
    const auto ticks = TicksOf(year, month, day, hour, minute, second);
    // The parameter name stays empty, as TicksOf doesn't tell which field it refused.
    if (!ticks) FailOutOfRange("", "There is no such date or time of day.");
    *this = DateTime(*ticks, kind);
}

int DateTime::Year() const {
    return static_cast<int>(DateOf(*this).year());
}
int DateTime::Month() const {
    return static_cast<int>(static_cast<unsigned>(DateOf(*this).month()));
}
int DateTime::Day() const {
    return static_cast<int>(static_cast<unsigned>(DateOf(*this).day()));
}

DateTime DateTime::ToUniversalTime() const {
    // Every kind but Utc is read as local time.
    if (_kind == DateTimeKind::Utc) return *this;
    return Clamped(_ticks - OffsetAtLocal(*this).Ticks(), DateTimeKind::Utc);
}

DateTime DateTime::ToLocalTime() const {
    // Every kind but Local is read as UTC, so a value that is neither gets shifted by both
    // conversions.
    if (_kind == DateTimeKind::Local) return *this;
    return Clamped(_ticks + OffsetAtUtc(*this).Ticks(), DateTimeKind::Local);
}

std::string DateTime::ToIso8601() const {
    const auto time = TimeOfDay();
    // The ticks below a second are padded with zeros, so that 5 of them give ".0000005" and not
    // ".5".
    auto text = fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}.{:07}", Year(), Month(), Day(), time.Hours(),
                            time.Minutes(), time.Seconds(), time.Ticks() % TimeSpan::TicksPerSecond);
    if (_kind == DateTimeKind::Utc) text += 'Z';
    if (_kind == DateTimeKind::Local) {
        const auto offset = OffsetAtLocal(*this);
        // The sign is written once and the parts without theirs: three and a half hours behind UTC
        // gives "-03:30".
        text += fmt::format("{}{:02}:{:02}", offset < TimeSpan::Zero ? '-' : '+', std::abs(offset.Hours()),
                            std::abs(offset.Minutes()));
    }
    return text;
}

// Takes a date, then optionally a time after "T" or a space, then optionally "Z" or an offset.
// Seconds may be missing, and a date alone means midnight. Text left over at the end gives an
// empty result.
std::optional<DateTime> DateTime::Parse(std::string_view text) {
    TextCursor cursor(text);
    int year, month, day, hour = 0, minute = 0, second = 0, fraction = 0;
    if (!cursor.Number(4, year) || !cursor.Take('-') || !cursor.Number(2, month) || !cursor.Take('-') ||
        !cursor.Number(2, day))
        return std::nullopt;
    if (cursor.Take('T') || cursor.Take(' ')) {
        if (!cursor.Number(2, hour) || !cursor.Take(':') || !cursor.Number(2, minute)) return std::nullopt;
        if (cursor.Take(':') && (!cursor.Number(2, second) || !cursor.Fraction(fraction)))
            return std::nullopt;
    }
    const auto ticks = TicksOf(year, month, day, hour, minute, second);
    if (!ticks) return std::nullopt;
    // The fraction is added as ticks after the check, since TicksOf works in whole seconds.
    const DateTime value(*ticks + fraction);
    if (cursor.AtEnd()) return value;
    if (cursor.Take('Z'))
        return cursor.AtEnd() ? std::optional(value.WithKind(DateTimeKind::Utc)) : std::nullopt;

    // Without a minus there has to be a plus, so any other character fails here.
    const bool behind = cursor.Take('-');
    int hours, minutes;
    if ((!behind && !cursor.Take('+')) || !cursor.Number(2, hours) || !cursor.Take(':') ||
        !cursor.Number(2, minutes) || !cursor.AtEnd())
        return std::nullopt;
    const auto offset = hours * TimeSpan::TicksPerHour + minutes * TimeSpan::TicksPerMinute;
    // An offset ahead of UTC is taken away: 12:00+02:00 is 10:00 UTC. The result is then given in
    // local time, whereas text that ends in "Z" stays UTC.
    return Clamped(value._ticks + (behind ? offset : -offset), DateTimeKind::Utc).ToLocalTime();
}

DateTime operator+(DateTime value, TimeSpan span) {
    int64_t ticks;
    // Signed overflow is undefined in C++, so it is detected here before a DateTime is made from
    // the sum.
    if (__builtin_add_overflow(value._ticks, span.Ticks(), &ticks)) DateTime::FailOutside();
    return DateTime(ticks, value._kind);
}

DateTime operator-(DateTime value, TimeSpan span) {
    int64_t ticks;
    if (__builtin_sub_overflow(value._ticks, span.Ticks(), &ticks)) DateTime::FailOutside();
    return DateTime(ticks, value._kind);
}

void DateTime::FailOutside() {
    FailOutOfRange("ticks", "Ticks must lie between the smallest and the largest DateTime.");
}

} // namespace Core
