/*
 * Plays the turn as a routine, which starts over when asked again while it runs.
 */
#include "Code/Widgets/Effects/RotateWidget.h"

namespace Code::Widgets {

MEMBERS(RotateWidget);

void RotateWidget::Rotate() {
    StopRoutines();
    StartRoutine(Turn());
}

Kit::Routine RotateWidget::Turn() {
    const auto turned = Kit::Quaternion::FromEuler(RotateAxis * 90);
    bool isPastMiddle = false;
    for (float time = 0; time < AnimationTime; time += Kit::Time::ScaledDelta()) {
        const float share = time / AnimationTime;
        // At a share of 0.25 it is half turned, at 0.5 fully, at 0.75 half again.
        Transform()->SetLocalRotation(Lerp({}, turned, 1 - std::abs(2 * share - 1)));
        if (share > 0.5f && !std::exchange(isPastMiddle, true)) AnimationMiddlePoint.Invoke();
        co_yield Kit::Wait::NextFrame();
    }
    Transform()->SetLocalRotation({});
    // One long frame can jump over the second half; the event is then sent here, so a finished
    // turn has told it once.
    if (!isPastMiddle) AnimationMiddlePoint.Invoke();
}

} // namespace Code::Widgets
