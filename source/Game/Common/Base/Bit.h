#pragma once

#include <bit>
#include <concepts>
#include <cstdint>
#include <type_traits>
#include <vector>

namespace Game::Common::Base {

struct Bit {
    template <std::integral Int> static constexpr int CountOfSetBits(Int value) {
        return std::popcount(static_cast<std::make_unsigned_t<Int>>(value));
    }

    /// The place of the lowest set bit; -1 for 0 and negative values.
    static constexpr int GetLsbIndex(int64_t value) {
        return value > 0 ? std::countr_zero(static_cast<uint64_t>(value)) : -1;
    }

    /// The places of all set bits, lowest first; none for negative values.
    static std::vector<int> GetExponents(int64_t value) {
        std::vector<int> places;
        for (; value > 0; value &= value - 1) places.push_back(GetLsbIndex(value));
        return places;
    }
};

} // namespace Game::Common::Base
