#pragma once

#include <charconv>
#include <cstdint>
#include <string_view>

namespace Core {

/// Reads the parts of a date or duration from the front of a text.
class TextCursor {
public:
    explicit TextCursor(std::string_view text) : _rest(text) {}

    bool AtEnd() const { return _rest.empty(); }
    bool Take(char wanted) {
        if (!_rest.starts_with(wanted)) return false;
        _rest.remove_prefix(1);
        return true;
    }
    /// All digits that follow.
    bool Number(int& value) { return Number(_rest.find_first_not_of("0123456789"), value); }
    bool Number(size_t digits, int& value) {
        const auto text = _rest.substr(0, digits);
        if (text.empty() || text.find_first_not_of("0123456789") != std::string_view::npos) return false;
        if (digits != std::string_view::npos && text.size() != digits) return false;
        _rest.remove_prefix(text.size());
        return std::from_chars(text.data(), text.data() + text.size(), value).ec == std::errc();
    }
    /// A point and up to seven digits, as ticks; nothing is 0.
    bool Fraction(int& ticks) {
        ticks = 0;
        if (!Take('.')) return true;
        const auto digits = std::min(_rest.find_first_not_of("0123456789"), _rest.size());
        if (digits > 7 || !Number(digits, ticks)) return false;
        for (auto i = digits; i < 7; ++i) ticks *= 10;
        return true;
    }

private:
    std::string_view _rest;
};

} // namespace Core
