/*
 * Turns hex text into bytes for the tests; spaces between pairs are optional, and a single digit
 * left at the end is dropped.
 */
#pragma once

#include <cstddef>
#include <string>
#include <vector>

namespace Core {

/// The bytes of "4b 57 0b".
inline std::vector<std::byte> FromHex(const std::string& text) {
    std::vector<std::byte> bytes;
    for (size_t i = 0; i + 1 < text.size(); i += text[i] == ' ' ? 1 : 2)
        if (text[i] != ' ')
            bytes.push_back(static_cast<std::byte>(std::stoi(text.substr(i, 2), nullptr, 16)));
    return bytes;
}

} // namespace Core
