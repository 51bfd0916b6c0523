/*
 * Turns bytes into hexadecimal text by looking up each half, the upper one first: 0x2f gives "2f",
 * no data an empty text.
 */
#include "Core/Base/Hex.h"

namespace Core {

std::string ToHexString(std::span<const std::byte> data, bool uppercase) {
    const char* digits = uppercase ? "0123456789ABCDEF" : "0123456789abcdef";
    std::string text;
    text.reserve(2 * data.size());
    for (const auto byte : data) {
        text += digits[static_cast<size_t>(byte) >> 4];
        text += digits[static_cast<size_t>(byte) & 0xf];
    }
    return text;
}

} // namespace Core
