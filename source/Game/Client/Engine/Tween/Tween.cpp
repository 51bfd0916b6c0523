/*
 * Drives one playback from start to end: Start enters the tween in the shared playing list and
 * begins it, Advance moves it, and Finish closes it and calls back. Each begin and end raises the
 * run number, so code that has called out can tell that a callback stopped or replayed the tween,
 * and then leaves it alone. Single tweens keep their own clock and report progress through Tell.
 */
#include "Game/Client/Engine/Tween/Tween.h"

#include "Kit/Base/Arithmetic.h"

namespace Game::Client::Engine::Tween {

void Tween::Start(Callback onDone, bool isLoop, bool isReverse) {
    if (IsForgotten()) return;
    _onDone = std::move(onDone);
    _isLoop = isLoop;
    _isReverse = isReverse;
    _isPlayed = true;
    // A replay from within a callback finds the tween still listed; a second entry would move it
    // twice a frame.
    if (auto& items = _playing->Items; std::ranges::find(items, this, &Core::Ref<Tween>::Get) == items.end())
        items.emplace_back(shared_from_this());
    Begin(isReverse);
    if (IsEmpty()) Finish();
}

void Tween::Begin(bool isReverse) {
    ++_run;
    Arm(isReverse);
    OnBegin();
}

void Tween::Advance(float seconds) {
    if (!_isPlayed) return;
    const int run = _run;
    if (!Move(seconds) || run != _run || IsForgotten()) return;
    if (_isLoop)
        Begin(_isReverse);
    else
        Finish();
}

void Tween::Finish() {
    ++_run;
    _isPlayed = false;
    // The callback is taken out first, as it may play this tween again and set a new one.
    if (const auto onDone = std::exchange(_onDone, nullptr)) onDone();
}

void Tween::Stop() {
    if (IsForgotten()) return;
    if (!_isPlayed) return SettleIdle();
    const int run = _run;
    Complete();
    if (run == _run) Finish();
}

void Tween::Kill() {
    Stop();
    Dispose();
}

void Tween::Dispose() {
    ++_run;
    _isPlayed = false;
    _onDone = nullptr;
}

void Tween::Replay(Callback onDone, bool isLoop) {
    Stop();
    Play(std::move(onDone), isLoop);
}

void Tween::ReplayReverse(Callback onDone, bool isLoop) {
    Stop();
    PlayReverse(std::move(onDone), isLoop);
}

SingleTween::SingleTween(Core::Ref<PlayingTweens> playing, float duration,
                         std::function<void(float)> onUpdate, Callback onDone, Callback onStart)
    : Tween(std::move(playing))
    , _duration(duration)
    , _onUpdate(std::move(onUpdate))
    , _onEnd(std::move(onDone))
    , _onStart(std::move(onStart)) {}

void SingleTween::Arm(bool isReverse) {
    _time = 0;
    _isReverse = isReverse;
    _isOver = false;
}

void SingleTween::OnBegin() {
    if (_onStart) _onStart();
    Tell(0);
}

void SingleTween::Reset() {
    _time = 0;
    OnBegin();
}

void SingleTween::Tell(float progress) {
    if (!_onUpdate) return;
    try {
        _onUpdate(_isReverse ? 1 - progress : progress);
    } catch (...) {
        _isOver = true;
        throw;
    }
}

bool SingleTween::Move(float seconds) {
    if (_isOver) return true;
    const int run = Run();
    _time = std::min(_time + seconds, _duration);
    // The tolerance absorbs rounding in the summed frames, and a duration of 0 ends here, before
    // the division below.
    if (_duration - _time < 0.001f) {
        Complete();
        return true;
    }
    Tell(_time / _duration);
    return run != Run() || _isOver;
}

void SingleTween::Complete() {
    // Set before the calls, so that a Stop from within them doesn't run the end twice.
    if (std::exchange(_isOver, true)) return;
    Tell(1);
    if (_onEnd) _onEnd();
}

} // namespace Game::Client::Engine::Tween
