#include "Kit/Motion/ClipPlayer.h"

#include "Kit/Base/Time.h"

namespace Kit {

MEMBERS(ClipPlayer);

void ClipPlayer::Play() {
    if (!Clip) return;
    _run.Start(Clip, *Object(), false);
    SetAdvancing(true);
}

void ClipPlayer::OnAdvance() {
    if (_run.IsOver()) return SetAdvancing(false);
    _run.Advance(Time::ScaledDelta());
    if (!_run.IsOver()) return;
    SetAdvancing(false);
    Ended.Invoke();
}

} // namespace Kit
