/*
 * Pairs a std::string with a presence flag, set by construction from New or from a string. No
 * method changes a text in place, so a new state comes by assignment. Conversions, hashing and
 * formatting see just the string; comparisons and Required() heed the flag too.
 */
#pragma once

#include "Core/Records/Nil.h"

#include <compare>
#include <fmt/format.h>
#include <string>
#include <string_view>

namespace Core {

/// A text of a record: reads as empty while it is absent, and remembers the difference.
class Text {
public:
    Text() = default;
    Text(NewTag) : _present(true) {}
    Text(const char* text) : _text(text), _present(true) {}
    Text(std::string text) : _text(std::move(text)), _present(true) {}
    Text(std::string_view text) : _text(text), _present(true) {}

    bool IsNil() const { return !_present; }
    const std::string& Required() const {
        if (!_present) FailAbsent("text");
        return _text;
    }

    const std::string& String() const { return _text; }
    operator const std::string&() const { return _text; }
    operator std::string_view() const { return _text; }
    bool empty() const { return _text.empty(); }
    size_t size() const { return _text.size(); }

    friend bool operator==(const Text&, const Text&) = default;
    // Orders by string first and flag second, so an absent text comes just before a present empty
    // one.
    friend auto operator<=>(const Text&, const Text&) = default;
    // An absent text equals no string, not even an empty one.
    friend bool operator==(const Text& a, std::string_view b) { return a._present && a._text == b; }
    // Without this overload a literal would convert equally well to Text and to std::string_view,
    // and the comparison would be ambiguous.
    friend bool operator==(const Text& a, const char* b) { return a == std::string_view(b); }

private:
    std::string _text;
    bool _present = false;
};

} // namespace Core

// Absent and empty texts hash alike though they differ, which costs a collision and no more.
template <> struct std::hash<Core::Text> {
    size_t operator()(const Core::Text& text) const { return std::hash<std::string>()(text.String()); }
};

template <> struct fmt::formatter<Core::Text> : fmt::formatter<std::string_view> {
    auto format(const Core::Text& text, format_context& context) const {
        return formatter<std::string_view>::format(text.String(), context);
    }
};
