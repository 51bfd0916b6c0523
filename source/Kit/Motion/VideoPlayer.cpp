#include "Kit/Motion/VideoPlayer.h"

namespace Kit {

MEMBERS(VideoClip);
MEMBERS(VideoPlayer);

void VideoPlayer::Prepare() {
    End();
    _isAwaited = !IsActive(); // then it is made ready as soon as somebody can see it
    if (_isAwaited) return;
    if (!Clip() || !Clip()->Template)
        return Error.Invoke(Clip() ? Clip()->Name() + " has no template" : "there is no film");
    _film = Clip()->Template->Root().Copy({.Parent = Object(), .IsInactive = true});
    StartRoutine(TellPrepared());
}

void VideoPlayer::OnEnable() {
    if (_isAwaited) Prepare();
}

Routine VideoPlayer::TellPrepared() {
    co_yield Wait::NextFrame();
    Prepared.Invoke();
}

void VideoPlayer::Play() {
    if (!_film) return;
    _film->SetActive(true);
    StartRoutine(Run());
}

Routine VideoPlayer::Run() {
    co_yield Wait::NextFrame();
    FirstFrame.Invoke();
    co_yield Wait::UnscaledSeconds(Clip()->Length);
    End();
    Ended.Invoke();
}

void VideoPlayer::End() {
    if (const auto film = std::exchange(_film, {})) film->Destroy();
    StopRoutines();
}

} // namespace Kit
