/*
 * Searches, trims and parses text held as UTF-8 bytes. The four public number functions share one
 * reader, which trims the text, takes the sign and gives an error code; one pair turns that code
 * into an exception, the other into an empty optional.
 */
#include "Core/Extensions/StringExtensions.h"

#include "Core/Base/Error.h"

#include <algorithm>
#include <array>
#include <charconv>

namespace Core {

namespace {

// Matched as byte sequences: those beyond ASCII take two or three bytes, so Trim cuts by the size
// of the match.
constexpr std::string_view WhiteSpaces[] = {
    " ",      "\t",     "\n",     "\v",     "\f",     "\r",     "\u0085", "\u00A0", "\u1680",
    "\u2000", "\u2001", "\u2002", "\u2003", "\u2004", "\u2005", "\u2006", "\u2007", "\u2008",
    "\u2009", "\u200A", "\u2028", "\u2029", "\u202F", "\u205F", "\u3000",
};

/// The size of the white space that is accepted, or 0.
template <class Accept> size_t SpaceSize(Accept accept) {
    const auto* space = std::ranges::find_if(WhiteSpaces, accept);
    return space != std::end(WhiteSpaces) ? space->size() : 0;
}

/// Gives `invalid_argument` for a text that is no integer and `result_out_of_range` for one that doesn't fit.
template <class T> std::errc Read(std::string_view text, T& value) {
    text = Trim(text);
    // from_chars takes a minus but no plus, so the plus is cut here. Without the check after it,
    // "+-5" would read as -5.
    if (text.starts_with('+')) {
        text.remove_prefix(1);
        if (text.starts_with('-')) return std::errc::invalid_argument;
    }
    const auto* end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, value);
    // Left-over characters count before overflow: for int32_t, "99999999999x" is a format error
    // and "99999999999" an overflow.
    return rest == end ? error : std::errc::invalid_argument;
}

template <class T> std::optional<T> TryParse(std::string_view text) {
    T value;
    return Read(text, value) == std::errc() ? std::optional(value) : std::nullopt;
}

template <class T> T Parse(std::string_view text) {
    T value;
    const auto error = Read(text, value);
    if (error == std::errc::result_out_of_range)
        Fail(ErrorKind::Overflow, "{0} is too large or too small.", text);
    if (error != std::errc()) Fail(ErrorKind::Format, "\"{0}\" is no whole number.", text);
    return value;
}

} // namespace

std::vector<size_t> AllIndexesOf(std::string_view text, std::string_view sub) {
    std::vector<size_t> indexes;
    // An empty `sub` would be found at the same place for ever, since the search moves on by its
    // size.
    if (sub.empty()) return indexes;
    for (auto at = text.find(sub); at != std::string_view::npos; at = text.find(sub, at + sub.size()))
        indexes.push_back(at);
    return indexes;
}

std::string Strip(std::string_view identifier) {
    std::string text(identifier);
    std::erase(text, '-');
    return text;
}

// The result points into the given text and must not outlive it.
std::string_view Trim(std::string_view text) {
    while (const auto size = SpaceSize([&](auto space) { return text.starts_with(space); }))
        text.remove_prefix(size);
    while (const auto size = SpaceSize([&](auto space) { return text.ends_with(space); }))
        text.remove_suffix(size);
    return text;
}

int64_t ParseInt64(std::string_view text) {
    return Parse<int64_t>(text);
}
int32_t ParseInt32(std::string_view text) {
    return Parse<int32_t>(text);
}
std::optional<int64_t> TryParseInt64(std::string_view text) {
    return TryParse<int64_t>(text);
}
std::optional<int32_t> TryParseInt32(std::string_view text) {
    return TryParse<int32_t>(text);
}

} // namespace Core
