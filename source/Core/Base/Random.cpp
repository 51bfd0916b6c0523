/*
 * Advances a 64-bit state by a fixed step and scrambles a copy of it into each number; both Next
 * overloads scale NextDouble to their range.
 */
#include "Core/Base/Random.h"

#include "Core/Base/Error.h"

#include <random>

namespace Core {

Random::Random() {
    std::random_device entropy;
    _state = static_cast<uint64_t>(entropy()) << 32 | entropy();
}

int Random::Next(int max) {
    if (max < 0) FailOutOfRange("max");
    return Next(0, max);
}

int Random::Next(int min, int max) {
    if (min > max) FailOutOfRange("min");
    // Subtracted as double, since the distance can exceed an int: from -2000000000 to 2000000000
    // it is 4000000000.
    const auto range = static_cast<double>(max) - min;
    return static_cast<int>(min + static_cast<int64_t>(NextDouble() * range));
}

/// SplitMix64, of which the upper 53 bits fill a double.
double Random::NextDouble() {
    uint64_t bits = _state += 0x9E3779B97F4A7C15;
    bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
    bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
    bits ^= bits >> 31;
    return static_cast<double>(bits >> 11) * 0x1p-53;
}

Random& ConcurrentRandom::Instance() {
    // Seeded at the thread's first call; drawing from it needs no lock.
    thread_local Random random;
    return random;
}

} // namespace Core
