/*
 * Makes keys of two 64-bit halves, from digits, a text or the system's random source, and writes
 * them as digits that Parse reads back.
 */
#include "Kit/Base/Hash128.h"

#include <charconv>
#include <fmt/format.h>
#include <random>

namespace Kit {

namespace {

// Of runs this with two seeds, so that the halves differ. Changing a constant or a seed changes
// the keys of texts.
uint64_t Mix(std::string_view text, uint64_t seed) {
    uint64_t hash = seed;
    // Unsigned, because a signed char above 127 would fill the upper bits and give another hash.
    for (const unsigned char c : text) hash = (hash ^ c) * 0x100000001B3;
    hash = (hash ^ hash >> 30) * 0xBF58476D1CE4E5B9;
    hash = (hash ^ hash >> 27) * 0x94D049BB133111EB;
    return hash ^ hash >> 31;
}

std::optional<uint64_t> ParseHalf(std::string_view digits) {
    uint64_t value = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
    return error == std::errc() && end == digits.data() + digits.size() ? std::optional(value) : std::nullopt;
}

} // namespace

std::optional<Hash128> Hash128::Parse(std::string_view digits) {
    if (digits.size() != 32) return std::nullopt;
    const auto high = ParseHalf(digits.substr(0, 16)), low = ParseHalf(digits.substr(16));
    return high && low ? std::optional(Hash128{*high, *low}) : std::nullopt;
}

Hash128 Hash128::Of(std::string_view text) {
    return {Mix(text, 0xCBF29CE484222325), Mix(text, 0x9E3779B97F4A7C15)};
}

Hash128 Hash128::Random() {
    std::random_device entropy;
    const auto half = [&] { return static_cast<uint64_t>(entropy()) << 32 | entropy(); };
    return {half(), half()};
}

std::string Hash128::ToString() const {
    // Padded with zeros, since Parse wants exactly 32 digits.
    return fmt::format("{:016x}{:016x}", High, Low);
}

} // namespace Kit
