#include "Core/Collections/IntervalParser.h"

#include <algorithm>
#include <limits>

namespace Core {

std::optional<Interval<int32_t>> IntervalParser::TryParseInt32(std::string_view text) {
    using Limits = std::numeric_limits<int32_t>;
    return TryParse<int32_t>(text, Core::TryParseInt32, Limits::min(), Limits::max());
}

std::optional<Interval<int64_t>> IntervalParser::TryParseInt64(std::string_view text) {
    using Limits = std::numeric_limits<int64_t>;
    return TryParse<int64_t>(text, Core::TryParseInt64, Limits::min(), Limits::max());
}

std::optional<Interval<DateTime>> IntervalParser::TryParseDateTime(std::string_view text) {
    const auto parser = [](std::string_view date) { return DateTime::Parse(Trim(date)); };
    return TryParse<DateTime>(text, parser, DateTime::MinValue, DateTime::MaxValue);
}

std::optional<std::pair<std::string_view, std::string_view>> IntervalParser::Split(std::string_view text) {
    for (const char separator : {',', '-'}) {
        if (std::ranges::count(text, separator) != 1) continue;
        const auto at = text.find(separator);
        auto first = text.substr(0, at);
        auto last = text.substr(at + 1);
        while (first.starts_with('[')) first.remove_prefix(1);
        while (last.ends_with(']')) last.remove_suffix(1);
        return std::pair(Trim(first), Trim(last));
    }
    return std::nullopt;
}

} // namespace Core
