/*
 * Holds a duration as a single signed tick count from which every other figure is derived. Days to
 * Milliseconds split the count into parts, while the Total methods express the whole of it in one
 * unit. Addition, subtraction, multiplication and negation are checked for overflow, and the
 * compound operators go through the checked ones.
 */
#pragma once

#include <compare>
#include <cstdint>
#include <fmt/format.h>
#include <functional>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

namespace Core {

/// A signed duration in ticks of 100 nanoseconds. Arithmetic that leaves the range raises an overflow error.
class TimeSpan {
public:
    // Each unit is built from the one before: 10'000 ticks of 100 ns are a millisecond, and a day
    // comes to 864'000'000'000 ticks.
    static constexpr int64_t TicksPerMillisecond = 10'000;
    static constexpr int64_t TicksPerSecond = 1'000 * TicksPerMillisecond;
    static constexpr int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr int64_t TicksPerDay = 24 * TicksPerHour;

    // Only declared here, since the class is still incomplete at this point; the values follow
    // below it.
    static const TimeSpan Zero;
    static const TimeSpan MinValue;
    static const TimeSpan MaxValue;

    constexpr TimeSpan() = default;
    // Takes any tick count unchecked, as the whole range of int64_t is valid.
    constexpr explicit TimeSpan(int64_t ticks) : _ticks(ticks) {}

    /// These round to the nearest tick.
    static TimeSpan FromDays(double value);
    static TimeSpan FromHours(double value);
    static TimeSpan FromMinutes(double value);
    static TimeSpan FromSeconds(double value);
    static TimeSpan FromMilliseconds(double value);

    constexpr int64_t Ticks() const { return _ticks; }

    // The parts are cut toward zero and carry the sign of the whole: -90 minutes give Hours() -1
    // and Minutes() -30. Days is the only part without an upper wrap, and at most 10'675'199 it
    // fits an int.
    constexpr int Days() const { return static_cast<int>(_ticks / TicksPerDay); }
    constexpr int Hours() const { return static_cast<int>(_ticks / TicksPerHour % 24); }
    constexpr int Minutes() const { return static_cast<int>(_ticks / TicksPerMinute % 60); }
    constexpr int Seconds() const { return static_cast<int>(_ticks / TicksPerSecond % 60); }
    constexpr int Milliseconds() const { return static_cast<int>(_ticks / TicksPerMillisecond % 1'000); }

    // Here the fraction stays, so -90 minutes are -1.5 hours. Beyond 2^53 ticks a double can no
    // longer hold each tick exactly.
    constexpr double TotalDays() const { return static_cast<double>(_ticks) / TicksPerDay; }
    constexpr double TotalHours() const { return static_cast<double>(_ticks) / TicksPerHour; }
    constexpr double TotalMinutes() const { return static_cast<double>(_ticks) / TicksPerMinute; }
    constexpr double TotalSeconds() const { return static_cast<double>(_ticks) / TicksPerSecond; }
    constexpr double TotalMilliseconds() const { return static_cast<double>(_ticks) / TicksPerMillisecond; }

    /// "[-][days.]hours:minutes:seconds[.fraction]", for example "1.02:03:04.5000000".
    std::string ToString() const;
    static std::optional<TimeSpan> Parse(std::string_view text);

    // The defaulted comparison orders by ticks and brings == with it.
    friend constexpr auto operator<=>(TimeSpan, TimeSpan) = default;
    friend TimeSpan operator+(TimeSpan a, TimeSpan b);
    friend TimeSpan operator-(TimeSpan a, TimeSpan b);
    friend TimeSpan operator*(TimeSpan a, int64_t factor);
    // Cuts toward zero: -3 ticks divided by 2 are -1 tick.
    friend constexpr TimeSpan operator/(TimeSpan a, int64_t divisor) { return TimeSpan(a._ticks / divisor); }
    // Goes through the checked subtraction, so negating MinValue raises the overflow error.
    TimeSpan operator-() const { return Zero - *this; }
    TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }

private:
    int64_t _ticks = 0;
};

inline constexpr TimeSpan TimeSpan::Zero;
inline constexpr TimeSpan TimeSpan::MinValue(std::numeric_limits<int64_t>::min());
inline constexpr TimeSpan TimeSpan::MaxValue(std::numeric_limits<int64_t>::max());

} // namespace Core

// Equal spans have equal ticks, so hash and == agree.
template <> struct std::hash<Core::TimeSpan> {
    size_t operator()(Core::TimeSpan value) const { return std::hash<int64_t>()(value.Ticks()); }
};

// Builds on the formatter for text, so width and alignment in a format string apply to the
// finished duration.
template <> struct fmt::formatter<Core::TimeSpan> : fmt::formatter<std::string_view> {
    auto format(Core::TimeSpan value, format_context& context) const {
        return formatter<std::string_view>::format(value.ToString(), context);
    }
};
