#pragma once

#include "Kit/Base/Vector2.h"

namespace Kit {

/// Random numbers for what only the eye sees, shared by everybody on the main thread. The rules of a fight
/// draw theirs from a generator of their own.
class Random {
public:
    /// The same seed gives the same sequence: for tests.
    static void Seed(int seed);

    /// From 0 to below 1.
    static float Value();
    /// From `min` to below `max`.
    static float Range(float min, float max);
    static int Range(int min, int max);
    /// Evenly from a circle of radius 1.
    static Vector2 InCircle();
};

} // namespace Kit
