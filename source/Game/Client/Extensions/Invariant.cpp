/*
 * Reads and writes numbers, dates and durations by fixed patterns and rules. Walk cuts a pattern
 * into runs of part letters and plain text, and both Write and Read go through it, so a pattern
 * means the same in both directions. Between them and the values stands a Parts map: PartsOf fills
 * it for writing, while ReadDateTime and ReadTimeSpan start it with defaults, let Read fill it and
 * refuse what is out of range. The Try methods give nothing for text they can't read, where the
 * Parse methods fail.
 */
#include "Game/Client/Extensions/Invariant.h"

#include "Core/Base/Error.h"
#include "Core/Chron/TextCursor.h"

namespace Game::Client::Extensions {

namespace {

/// The parts of a date or duration by the letters that stand for them in a pattern; a fraction in ticks.
using Parts = std::map<char, int>;

// A fraction with this many digits is the number of ticks itself; shorter ones are scaled by a
// power of ten.
constexpr size_t FractionDigits = 7;

int PowerOfTen(size_t exponent) {
    int power = 1;
    while (exponent-- > 0) power *= 10;
    return power;
}

/// Calls `onPart(letter, count)` or `onText(letter)` for the pieces of a pattern until one gives false.
template <class OnPart, class OnText>
bool Walk(std::string_view format, const Parts& parts, OnPart onPart, OnText onText) {
    while (!format.empty()) {
        const char letter = format.front();
        // Only letters in the map are parts. So 'h' is plain text in a date's pattern, and 'H' in
        // a duration's.
        if (parts.contains(letter)) {
            // A run that reaches the end gives npos, which min turns into the length that is left.
            const auto count = std::min(format.find_first_not_of(letter), format.size());
            // With more digits, FractionDigits - count would wrap around, as both are unsigned.
            if (letter == 'f' && count > FractionDigits)
                Core::Fail(Core::ErrorKind::Format, "\"{0}\" has too many digits", format);
            if (!onPart(letter, count)) return false;
            format.remove_prefix(count);
        } else {
            // Drops the backslash, so the letter behind it is text even if it names a part. A
            // backslash at the very end stands for itself.
            if (letter == '\\' && format.size() > 1) format.remove_prefix(1);
            if (!onText(format.front())) return false;
            format.remove_prefix(1);
        }
    }
    return true;
}

std::string Write(std::string_view format, const Parts& parts) {
    std::string text;
    Walk(
        format, parts,
        [&](char letter, size_t count) {
            auto value = parts.at(letter);
            // Cuts and doesn't round: 1234567 ticks by "fff" give 1234567 / 10000 = 123.
            if (letter == 'f') value /= PowerOfTen(FractionDigits - count);
            // The count is the least width. A 7 by "dd" becomes "07", but 2024 by "yy" stays
            // "2024".
            text += fmt::format("{:0{}}", value, count);
            return true;
        },
        [&](char letter) {
            text += letter;
            return true;
        });
    return text;
}

/// False when the text doesn't follow the pattern.
bool Read(std::string_view source, std::string_view format, Parts& parts) {
    Core::TextCursor cursor(source);
    const bool follows = Walk(
        format, parts,
        [&](char letter, size_t count) {
            auto& value = parts[letter];
            // Two digits are tried first, or "17" by "d" would stop after the 1 and leave the 7
            // over.
            if (letter != 'f' && count == 1) return cursor.Number(2, value) || cursor.Number(1, value);
            if (!cursor.Number(count, value)) return false;
            // Back to ticks: "123" by "fff" gives 123 * 10000 = 1230000.
            if (letter == 'f') value *= PowerOfTen(FractionDigits - count);
            return true;
        },
        [&](char letter) { return cursor.Take(letter); });
    // Text left over behind the pattern is a mismatch too.
    return follows && cursor.AtEnd();
}

// Wants a span that isn't negative, since % would keep the minus sign in the fraction.
Parts PartsOf(Core::TimeSpan span) {
    return {{'d', span.Days()},
            {'h', span.Hours()},
            {'m', span.Minutes()},
            {'s', span.Seconds()},
            {'f', static_cast<int>(span.Ticks() % Core::TimeSpan::TicksPerSecond)}};
}

std::optional<Core::DateTime> ReadDateTime(std::string_view source, std::string_view format) {
    // What the pattern leaves out keeps these values, so "yyyy-MM" gives midnight on the first of
    // the month.
    Parts parts{{'y', 1}, {'M', 1}, {'d', 1}, {'H', 0}, {'m', 0}, {'s', 0}, {'f', 0}};
    if (!Read(source, format, parts)) return std::nullopt;
    try {
        return Core::DateTime(parts['y'], parts['M'], parts['d'], parts['H'], parts['m'], parts['s']) +
               Core::TimeSpan(parts['f']);
    } catch (const Core::Error&) { // there is no such day or time
        return std::nullopt;
    }
}

std::optional<Core::TimeSpan> ReadTimeSpan(std::string_view source, std::string_view format) {
    // All zeros, but the map has to hold the letters, as Walk knows the parts by them.
    auto parts = PartsOf({});
    using Core::TimeSpan;
    // The last whole day of the longest span is refused as well, because the hours added to it
    // could go past the limit. Hours, minutes and seconds don't carry over: 25 hours are not read
    // as a day and an hour.
    if (!Read(source, format, parts) || parts['d'] >= TimeSpan::MaxValue.Days() || parts['h'] > 23 ||
        parts['m'] > 59 || parts['s'] > 59)
        return std::nullopt;
    return TimeSpan(parts['d'] * TimeSpan::TicksPerDay + parts['h'] * TimeSpan::TicksPerHour +
                    parts['m'] * TimeSpan::TicksPerMinute + parts['s'] * TimeSpan::TicksPerSecond +
                    parts['f']);
}

} // namespace

std::optional<double> Invariant::TryParseDecimal(std::string_view source) {
    std::string number(Core::Trim(source));
    // Keeps out what from_chars would take as a number, such as "1e5" or "inf".
    if (number.find_first_not_of("+-,.0123456789") != std::string::npos) return std::nullopt;
    // from_chars knows a sign only in front, so "20-" becomes "-20".
    if (number.ends_with('-') || number.ends_with('+')) std::ranges::rotate(number, number.end() - 1);
    const auto point = std::ranges::find(number, '.');
    // Drops the commas before the point, wherever they stand: "1,234.50" becomes "1234.50". One
    // behind the point stays and makes TryParse give nothing.
    number.erase(std::remove(number.begin(), point, ','), point);
    return TryParse<double>(number);
}

std::optional<Core::DateTime> Invariant::TryParseExact(std::string_view source, Formats formats) {
    for (const auto format : formats)
        if (const auto value = ReadDateTime(source, format)) return value;
    return std::nullopt;
}

std::optional<Core::TimeSpan> Invariant::TryParseExactTimeSpan(std::string_view source, Formats formats) {
    for (const auto format : formats)
        if (const auto value = ReadTimeSpan(source, format)) return value;
    return std::nullopt;
}

std::optional<Core::DateTime> Invariant::TryParseDateTime(std::string_view source) {
    source = Core::Trim(source);
    const auto value = ReadDateTime(source, GeneralDateFormat);
    // The own pattern goes first, so "03/04/2024 00:00:00" is the fourth of March before
    // DateTime::Parse is asked.
    return value ? value : Core::DateTime::Parse(source);
}

std::optional<Core::TimeSpan> Invariant::TryParseTimeSpan(std::string_view source) {
    return Core::TimeSpan::Parse(Core::Trim(source));
}

Core::DateTime Invariant::ParseDateTime(std::string_view source) {
    if (const auto value = TryParseDateTime(source)) return *value;
    Core::Fail(Core::ErrorKind::Format, "\"{0}\" is no date", source);
}

Core::TimeSpan Invariant::ParseTimeSpan(std::string_view source) {
    if (const auto value = TryParseTimeSpan(source)) return *value;
    Core::Fail(Core::ErrorKind::Format, "\"{0}\" is no duration", source);
}

std::string ToStringInvariant(Core::DateTime value, std::string_view format) {
    auto parts = PartsOf(value.TimeOfDay());
    // PartsOf names the hours as durations do. If 'h' stayed in the map, it would be written as a
    // part and not as text.
    parts['H'] = parts['h'];
    parts.erase('h');
    parts['y'] = value.Year();
    parts['M'] = value.Month();
    parts['d'] = value.Day();
    return Write(format, parts);
}

// Writes the length without its sign: minus 90 seconds by "m:ss" give "1:30". Who needs the sign
// has to add it.
std::string ToStringInvariant(Core::TimeSpan value, std::string_view format) {
    return Write(format, PartsOf(value < Core::TimeSpan::Zero ? -value : value));
}

} // namespace Game::Client::Extensions
