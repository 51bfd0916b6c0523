#pragma once

#include <cstdint>
#include <limits>

namespace Core {

/// A small generator of uniform numbers. A seed always gives the same sequence; neighbouring seeds give
/// unrelated ones.
class Random {
public:
    Random();
    explicit Random(int seed) : _state(static_cast<uint32_t>(seed)) {}

    /// From 0 to below `max`; 0 when `max` is 0.
    int Next(int max = std::numeric_limits<int>::max());
    /// From `min` to below `max`; `min` when both are equal.
    int Next(int min, int max);
    /// From 0 to below 1.
    double NextDouble();

private:
    uint64_t _state;
};

struct ConcurrentRandom {
    /// The calling thread's own generator.
    static Random& Instance();
};

} // namespace Core
