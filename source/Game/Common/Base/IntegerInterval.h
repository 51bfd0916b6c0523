#pragma once

#include "Core/Records/Record.h"

namespace Game::Common::Base {

/// Both ends belong to it.
struct IntegerInterval {
    RECORD(IntegerInterval);
    int Min = 0;
    int Max = 0;
};

} // namespace Game::Common::Base
