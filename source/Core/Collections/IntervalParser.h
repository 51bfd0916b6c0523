#pragma once

#include "Core/Chron/DateTime.h"
#include "Core/Collections/Interval.h"
#include "Core/Extensions/StringExtensions.h"

#include <optional>
#include <string_view>

namespace Core {

/// Reads ranges as people write them: "5", "[1,10]", "1-10", "[,10]". A missing end is the lowest or highest
/// value.
class IntervalParser {
public:
    static std::optional<Interval<int32_t>> TryParseInt32(std::string_view text);
    static std::optional<Interval<int64_t>> TryParseInt64(std::string_view text);
    static std::optional<Interval<DateTime>> TryParseDateTime(std::string_view text);

    /// `parser` gives the value of a text, or nothing.
    template <class T, class Parser>
    static std::optional<Interval<T>> TryParse(std::string_view text, Parser parser, T min, T max) {
        if (const auto value = parser(text)) return Interval<T>(*value);
        const auto ends = Split(text);
        if (!ends) return std::nullopt;
        const auto [first, last] = *ends;
        const auto lower = first.empty() ? std::optional(min) : parser(first);
        const auto upper = last.empty() ? std::optional(max) : parser(last);
        if (!lower || !upper) return std::nullopt;
        return Interval<T>(*lower, *upper);
    }

private:
    /// The texts of both ends, without brackets and blanks. A comma goes before a hyphen.
    static std::optional<std::pair<std::string_view, std::string_view>> Split(std::string_view text);
};

} // namespace Core
