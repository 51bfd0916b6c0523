/*
 * Decodes UTF-8 that may be damaged. FirstSequence measures and judges the sequence at the front
 * of a text, and both DecodeUtf8 and TakeCharacter move on by that length. It is at least 1, so
 * malformed input can't stall them.
 */
#include "Core/Base/Utf8.h"

#include <algorithm>
#include <cstdint>
#include <string_view>

namespace Core {

namespace {

struct Sequence {
    size_t Length; // of a malformed one: as far as it could still have become a character
    bool IsWellFormed;
};

// The text must not be empty, as its first byte is read unchecked.
Sequence FirstSequence(std::string_view text) {
    const auto lead = static_cast<uint8_t>(text[0]);
    if (lead < 0x80) return {1, true};
    // 0x80 to 0xbf only continue a sequence, 0xc0 and 0xc1 could only begin overlong forms, and
    // 0xf5 upwards lies beyond U+10FFFF.
    if (lead < 0xc2 || lead > 0xf4) return {1, false};
    const size_t length = lead < 0xe0 ? 2 : lead < 0xf0 ? 3 : 4;
    // The second byte must not make an overlong form, a surrogate or more than U+10FFFF.
    uint8_t least = lead == 0xe0 ? 0xa0 : lead == 0xf0 ? 0x90 : 0x80;
    uint8_t greatest = lead == 0xed ? 0x9f : lead == 0xf4 ? 0x8f : 0xbf;
    for (size_t i = 1; i < length; ++i) {
        if (i == text.size()) return {i, false};
        const auto byte = static_cast<uint8_t>(text[i]);
        // The offending byte isn't counted, so it starts the next sequence: E2 82 41 gives one
        // malformed sequence of 2 bytes, then "A".
        if (byte < least || byte > greatest) return {i, false};
        least = 0x80;
        greatest = 0xbf;
    }
    return {length, true};
}

} // namespace

std::string DecodeUtf8(std::span<const std::byte> bytes) {
    std::string_view rest(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    if (std::ranges::all_of(rest, [](char byte) { return byte >= 0; })) return std::string(rest);
    std::string text;
    text.reserve(rest.size());
    while (!rest.empty()) {
        const auto [length, isWellFormed] = FirstSequence(rest);
        text += isWellFormed ? rest.substr(0, length) : "\uFFFD";
        rest.remove_prefix(length);
    }
    return text;
}

char32_t TakeCharacter(std::string_view& text) {
    const auto [length, isWellFormed] = FirstSequence(text);
    // Strips the length marks from the lead byte. For E2 82 AC the mask is 0x0f, which leaves 2;
    // the next bytes make it 0x82 and then 0x20AC.
    auto character = static_cast<uint8_t>(text[0]) & (length == 1 ? 0x7fu : 0x7fu >> length);
    for (size_t i = 1; i < length; ++i) character = character << 6 | (static_cast<uint8_t>(text[i]) & 0x3f);
    text.remove_prefix(length);
    return isWellFormed ? character : U'\uFFFD';
}

} // namespace Core
