#pragma once

#include "Core/Records/Record.h"

namespace Kit {

/// Two numbers, of which the second mostly is the greater. Content writes [a, b], or one number for both.
struct Range {
    RECORD(Range);
    float From = 0;
    float To = 0;

    static Range ReadJson(const Core::Json& json);
};

} // namespace Kit
