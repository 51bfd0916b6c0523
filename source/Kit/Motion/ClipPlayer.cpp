#include "Kit/Motion/ClipPlayer.h"

#include "Kit/Base/Time.h"

namespace Kit {

MEMBERS(ClipPlayer);

void ClipPlayer::Play() {
    if (!Clip) return;
    _run.Start(Clip, *Object(), false);
    _wait = Delay;
    SetAdvancing(true);
}

void ClipPlayer::OnAdvance() {
    if (_run.IsOver()) return SetAdvancing(false);
    const float seconds = IsUnscaled ? Time::UnscaledDelta() : Time::ScaledDelta();
    _wait -= seconds;
    if (_wait > 0) return _run.Hold();
    _run.Advance(std::min(seconds, -_wait));
    if (!_run.IsOver()) return;
    SetAdvancing(false);
    Ended.Invoke();
}

} // namespace Kit
