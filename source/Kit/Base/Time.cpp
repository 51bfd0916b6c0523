/*
 * Keeps frame clocks that move only in Advance, next to a real clock that counts from Start.
 */
#include "Kit/Base/Time.h"

#include "Core/Chron/PreciseDateTime.h"

namespace Kit {

namespace {

// Set at the first call, so without a Reset the first Real gives about 0.
Core::DateTime& Start() {
    static Core::DateTime start = Core::PreciseDateTime::Now();
    return start;
}

} // namespace

double Time::Real() {
    return (Core::PreciseDateTime::Now() - Start()).TotalSeconds();
}

void Time::Advance(float seconds) {
    ++_frame;
    _unscaledDelta = seconds;
    _scaledDelta = seconds * _scale;
    _unscaled += _unscaledDelta;
    _scaled += _scaledDelta;
}

void Time::Reset() {
    _frame = 0;
    _scaled = _unscaled = 0;
    _scaledDelta = _unscaledDelta = 0;
    _scale = 1;
    Start() = Core::PreciseDateTime::Now();
}

} // namespace Kit
