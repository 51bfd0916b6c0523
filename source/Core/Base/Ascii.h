#pragma once

#include <algorithm>
#include <string>
#include <string_view>

namespace Core {

// Upper and lower case for ids and keys, whose letters are English whatever language the player speaks.

constexpr char ToLower(char letter) {
    return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter + ('a' - 'A')) : letter;
}
constexpr char ToUpper(char letter) {
    return letter >= 'a' && letter <= 'z' ? static_cast<char>(letter - ('a' - 'A')) : letter;
}

inline std::string ToLower(std::string text) {
    for (char& letter : text) letter = ToLower(letter);
    return text;
}
inline std::string ToUpper(std::string text) {
    for (char& letter : text) letter = ToUpper(letter);
    return text;
}

constexpr bool SameIgnoringCase(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, [](char x, char y) { return ToLower(x) == ToLower(y); });
}

} // namespace Core
