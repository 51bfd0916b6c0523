/*
 * Keeps a decimal as whole digits over a power of ten, so that products are rounded without
 * floating point.
 */
#include "Core/Base/Decimal.h"

#include "Core/Base/Error.h"

#include <limits>

namespace Core {

Decimal::Decimal(int64_t digits, int scale) : _digits(digits) {
    // 10 to the 18th is the largest power of ten that fits into int64_t.
    if (scale < 0 || scale > 18) FailOutOfRange("scale");
    for (int i = 0; i < scale; ++i) _unit *= 10;
}

int Decimal::RoundedProduct(int factor) const {
    const __int128 product = static_cast<__int128>(_digits) * factor;
    const __int128 whole = product / _unit, rest = product % _unit;
    const __int128 twice = 2 * (rest < 0 ? -rest : rest);
    // Doubling the rest compares it with half a unit exactly. 2.5 times 3 is 75 / 10: whole 7, a
    // half left, 7 is odd, so 8. 2.5 times 1 stays at the even 2.
    const bool isAway = twice > _unit || (twice == _unit && whole % 2 != 0);
    const __int128 rounded = isAway ? whole + (product < 0 ? -1 : 1) : whole;
    if (rounded < std::numeric_limits<int>::min() || rounded > std::numeric_limits<int>::max())
        Fail(ErrorKind::Overflow, "The product doesn't fit into 32 bits");
    return static_cast<int>(rounded);
}

} // namespace Core
