/*
 * Tells whether a routine's wait is over, be it for an operation, the end of the frame or a time.
 */
#include "Kit/Scene/Routine.h"

namespace Kit {

double Wait::Now(Clock clock) {
    switch (clock) {
    case Clock::Scaled: return Time::Scaled();
    case Clock::Unscaled: return Time::Unscaled();
    default: return 0;
    }
}

bool Wait::IsOver() const {
    if (_operation) return _operation->IsDone();
    if (_when == Moment::EndOfFrame) return true;
    // Even a wait that is due at once lasts into a later frame.
    return Time::Frame() > _frame && Now(_clock) >= _due;
}

} // namespace Kit
