/*
 * Starts a wait at each press; letting go or leaving the object stops it before it can tell.
 */
#include "Code/Widgets/Input/LongPressEvent.h"

namespace Code::Widgets {

MEMBERS(LongPressEvent);

void LongPressEvent::OnPointerDown(const Kit::PointerEvent& event) {
    StopRoutines();
    StartRoutine(Wait());
}

Kit::Routine LongPressEvent::Wait() {
    co_yield Kit::Wait::Seconds(DurationThreshold);
    OnLongPress.Invoke();
}

} // namespace Code::Widgets
