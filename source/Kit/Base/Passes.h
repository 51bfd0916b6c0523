#pragma once

#include <algorithm>
#include <cmath>

namespace Kit {

/// One pass of something that repeats, with the part of it that is being played.
struct Pass {
    double Start;
    double From; // excluded
    double Until;

    bool Meets(double time) const { return From < Start + time && Start + time <= Until; }
};

/// Visits the passes that are touched when something is played from one time to another: the last thousand of
/// them at most. Length 0 makes all of it one pass. What begins is played from -1, so that time 0 is met too.
template <class Visit> void ForEachPass(double from, double until, double length, Visit visit) {
    const double first = std::max({from, until - 1000 * length, 0.0});
    double start = length > 0 ? std::floor(first / length) * length : 0;
    do {
        visit(Pass{start, from, until});
        start += length;
    } while (length > 0 && start <= until);
}

} // namespace Kit
