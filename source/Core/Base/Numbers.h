#pragma once

#include <cmath>
#include <concepts>
#include <limits>
#include <type_traits>

namespace Core {

/// Cuts off the fraction. Numbers beyond the type's range give its nearest end, NaN gives 0.
template <std::signed_integral Int = int> constexpr Int ToInt(double value) {
    constexpr auto end = -static_cast<double>(std::numeric_limits<Int>::min());
    if (value >= end) return std::numeric_limits<Int>::max();
    if (value < -end) return std::numeric_limits<Int>::min();
    return value == value ? static_cast<Int>(value) : 0;
}

// Sums and products that wrap around at the ends of the type.

template <std::signed_integral Int> constexpr Int WrappingAdd(Int a, std::type_identity_t<Int> b) {
    using Bits = std::make_unsigned_t<Int>;
    return static_cast<Int>(static_cast<Bits>(a) + static_cast<Bits>(b));
}

template <std::signed_integral Int> constexpr Int WrappingSubtract(Int a, std::type_identity_t<Int> b) {
    using Bits = std::make_unsigned_t<Int>;
    return static_cast<Int>(static_cast<Bits>(a) - static_cast<Bits>(b));
}

template <std::signed_integral Int> constexpr Int WrappingMultiply(Int a, std::type_identity_t<Int> b) {
    using Bits = std::make_unsigned_t<Int>;
    return static_cast<Int>(static_cast<Bits>(a) * static_cast<Bits>(b));
}

} // namespace Core
