#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string_view>

namespace Kit {

/// A key that tells versions of content apart.
struct Hash128 {
    uint64_t High = 0;
    uint64_t Low = 0;

    /// From 32 hexadecimal digits; nothing for any other text.
    static std::optional<Hash128> Parse(std::string_view digits);
    /// Of a text. Always the same, but good for no secret.
    static Hash128 Of(std::string_view text);
    static Hash128 Random();

    /// 32 lower-case digits.
    std::string ToString() const;
    friend bool operator==(const Hash128&, const Hash128&) = default;
};

} // namespace Kit
