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
    if (!(length > 0)) return visit(Pass{0, from, until});
    const double first = std::floor(std::max({from, until - 1000 * length, 0.0}) / length);
    for (int pass = 0; pass <= 1001; ++pass) { // by count: a tiny length is lost when it is added to a time
        const double start = (first + pass) * length;
        if (pass > 0 && !(start <= until)) return;
        visit(Pass{start, from, until});
    }
}

} // namespace Kit
