#pragma once

#include <cstdint>

namespace Core {

/// An exact decimal number: 2.5 is Decimal(25, 1).
class Decimal {
public:
    /// `scale` counts the digits behind the point, at most 18.
    Decimal(int64_t digits, int scale = 0);

    /// The product as a whole number, halves going to the even neighbour. Raises an overflow error when it
    /// doesn't fit.
    int RoundedProduct(int factor) const;

private:
    int64_t _digits;
    int64_t _unit = 1;
};

} // namespace Core
