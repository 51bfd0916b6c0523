#pragma once

#include "Core/Base/Enum.h"
#include "Core/Chron/TimeSpan.h"

#include <compare>
#include <cstdint>
#include <fmt/format.h>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace Core {

ENUM(DateTimeKind, uint8_t, Unspecified, Utc, Local);

/// Ticks of 100 nanoseconds since 0001-01-01, up to the end of year 9999; a value outside is refused.
/// The kind says how the value is meant; comparison and hash leave it out.
class DateTime {
public:
    static const DateTime MinValue;
    static const DateTime MaxValue;
    static const DateTime UnixEpoch;

    constexpr DateTime() = default;
    constexpr explicit DateTime(int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified)
        : _ticks(ticks)
        , _kind(kind) {
        if (ticks < 0 || ticks > MaxTicks) FailOutside();
    }
    DateTime(int year, int month, int day, DateTimeKind kind = DateTimeKind::Unspecified);
    DateTime(int year, int month, int day, int hour, int minute, int second,
             DateTimeKind kind = DateTimeKind::Unspecified);

    constexpr int64_t Ticks() const { return _ticks; }
    constexpr DateTimeKind Kind() const { return _kind; }
    constexpr DateTime WithKind(DateTimeKind kind) const { return DateTime(_ticks, kind); }

    int Year() const;
    int Month() const;
    int Day() const;
    /// Sunday is 0.
    constexpr int DayOfWeek() const { return static_cast<int>((_ticks / TimeSpan::TicksPerDay + 1) % 7); }
    /// 00:00 of the same day.
    constexpr DateTime Date() const { return DateTime(_ticks - _ticks % TimeSpan::TicksPerDay, _kind); }
    /// The time since 00:00.
    constexpr TimeSpan TimeOfDay() const { return TimeSpan(_ticks % TimeSpan::TicksPerDay); }

    /// An unspecified value is taken as local time.
    DateTime ToUniversalTime() const;
    /// An unspecified value is taken as UTC.
    DateTime ToLocalTime() const;

    /// "2024-03-05T10:20:30.5000000", then Z for UTC, the offset for local time, nothing for an unspecified
    /// kind.
    std::string ToIso8601() const;
    /// Reads such a text; the fraction, the seconds and the whole time may be missing.
    static std::optional<DateTime> Parse(std::string_view text);

    friend constexpr bool operator==(DateTime a, DateTime b) { return a._ticks == b._ticks; }
    friend constexpr auto operator<=>(DateTime a, DateTime b) { return a._ticks <=> b._ticks; }
    friend constexpr TimeSpan operator-(DateTime a, DateTime b) { return TimeSpan(a._ticks - b._ticks); }
    friend DateTime operator+(DateTime value, TimeSpan span);
    friend DateTime operator-(DateTime value, TimeSpan span);
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    DateTime& operator-=(TimeSpan span) { return *this = *this - span; }

private:
    static constexpr int64_t MaxTicks = 3'155'378'975'999'999'999;

    [[noreturn]] static void FailOutside();

    int64_t _ticks = 0;
    DateTimeKind _kind = DateTimeKind::Unspecified;
};

inline constexpr DateTime DateTime::MinValue;
inline constexpr DateTime DateTime::MaxValue(MaxTicks);
inline constexpr DateTime DateTime::UnixEpoch(621'355'968'000'000'000, DateTimeKind::Utc);

} // namespace Core

template <> struct std::hash<Core::DateTime> {
    size_t operator()(Core::DateTime value) const { return std::hash<int64_t>()(value.Ticks()); }
};

template <> struct fmt::formatter<Core::DateTime> : fmt::formatter<std::string_view> {
    auto format(Core::DateTime value, format_context& context) const {
        return formatter<std::string_view>::format(value.ToIso8601(), context);
    }
};
