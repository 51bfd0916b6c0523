#pragma once

#include "Core/Chron/DateTime.h"
#include "Core/Extensions/StringExtensions.h"

#include <charconv>
#include <utility>

namespace Game::Client::Extensions {

/// Numbers, dates and durations as data: the same text on every device, whatever its language. White space
/// around it doesn't matter.
struct Invariant {
    template <std::integral T> static std::optional<T> TryParse(std::string_view source) {
        const auto number = Core::TryParseInt64(source);
        return number && std::in_range<T>(*number) ? std::optional(static_cast<T>(*number)) : std::nullopt;
    }
    template <std::floating_point T> static std::optional<T> TryParse(std::string_view source) {
        source = Core::Trim(source);
        if (source.starts_with('+') && !source.starts_with("+-")) source.remove_prefix(1);
        T number;
        const auto* end = source.data() + source.size();
        const auto [rest, error] = std::from_chars(source.data(), end, number);
        return error == std::errc() && rest == end ? std::optional(number) : std::nullopt;
    }
    /// As people write amounts: "1,234.50", "20-".
    static std::optional<double> TryParseDecimal(std::string_view source);
    static int ParseInt(std::string_view source) { return Core::ParseInt32(source); }

    static std::optional<Core::DateTime> TryParseDateTime(std::string_view source);
    static std::optional<Core::TimeSpan> TryParseTimeSpan(std::string_view source);
    static Core::DateTime ParseDateTime(std::string_view source);
    static Core::TimeSpan ParseTimeSpan(std::string_view source);

    using Formats = std::initializer_list<std::string_view>;

    /// By the first pattern that fits, such as "yyyy-MM-dd HH:mm:ss.fff": as many digits as there are
    /// letters, one letter for one or two. What follows a backslash stands for itself.
    static std::optional<Core::DateTime> TryParseExact(std::string_view source, Formats formats);
    /// The days, hours, minutes and seconds of a duration are d, h, m and s.
    static std::optional<Core::TimeSpan> TryParseExactTimeSpan(std::string_view source, Formats formats);
};

inline constexpr std::string_view GeneralDateFormat = "MM/dd/yyyy HH:mm:ss";

template <class T>
    requires std::is_arithmetic_v<T>
std::string ToStringInvariant(T value) {
    return fmt::format("{}", value);
}
std::string ToStringInvariant(Core::DateTime value, std::string_view format = GeneralDateFormat);
std::string ToStringInvariant(Core::TimeSpan value, std::string_view format);

} // namespace Game::Client::Extensions
