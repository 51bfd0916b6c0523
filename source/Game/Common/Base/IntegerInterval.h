#pragma once

#include "Core/Base/Decimal.h"
#include "Core/Records/Record.h"

namespace Game::Common::Base {

/// Both ends belong to it.
struct IntegerInterval {
    RECORD(IntegerInterval);
    int Min = 0;
    int Max = 0;

    /// Rounds both ends, halves to the even neighbour.
    friend IntegerInterval operator*(const IntegerInterval& interval, const Core::Decimal& multiplier) {
        return {multiplier.RoundedProduct(interval.Min), multiplier.RoundedProduct(interval.Max)};
    }
};

} // namespace Game::Common::Base
