#pragma once

#include "Core/Records/Record.h"

namespace Kit {

/// Something that goes from -1 to 1, as settings lay it on keys and sticks.
struct InputAxis {
    RECORD(InputAxis);
    std::string Name;
    Core::List<int> Lower = Core::New;  // keys that mean -1
    Core::List<int> Higher = Core::New; // keys that mean 1
    int Stick = -1; // of the gamepad: 0 and 1 are the left one's way right and down, 2 and 3 the right one's
    bool IsReversed = false; // the stick counts the other way
    float DeadZone = 0.2f;   // what a stick at rest may show

    static Core::List<InputAxis> Default();
};

} // namespace Kit
