/*
 * Plays several tweens as one by calling their begin, move and complete directly, so only the
 * chain needs to be in the playing list. Arm prepares all steps before the first begins, which
 * lets Complete run even those whose turn hasn't come. These three calls are guarded, so an error
 * in one step doesn't stop the others.
 */
#include "Game/Client/Engine/Tween/TweenChain.h"

#include "Core/Base/Guard.h"

namespace Game::Client::Engine::Tween {

void TweenChain::Reset() {
    for (const auto& step : Steps(_steps)) step->Reset();
}

void TweenChain::Dispose() {
    Tween::Dispose();
    for (const auto& step : Steps(_steps)) step->Dispose();
}

void TweenChain::Arm(bool isReverse) {
    _isReverse = isReverse;
    for (const auto& step : _steps) step->Arm(isReverse);
}

Core::Ref<Tween> TweenChain::Step(size_t number) const {
    // In reverse the last comes first: of three steps, number 0 is index 2.
    return _steps[_isReverse ? _steps.size() - 1 - number : number];
}

void TweenChain::BeginStep(size_t number) {
    Core::Guarded("Step of a tween", [&] { Step(number)->Begin(_isReverse); });
}

bool TweenChain::MoveStep(size_t number, float seconds) {
    // Stays true if the step throws, so a failed step counts as over and can't hold up the chain.
    bool isOver = true;
    Core::Guarded("Step of a tween", [&] { isOver = Step(number)->Move(seconds); });
    return isOver;
}

void TweenChain::CompleteStep(size_t number) {
    Core::Guarded("Step of a tween", [&] { Step(number)->Complete(); });
}

void SequenceTweenChain::OnBegin() {
    _current = 0;
    if (Count() > 0) BeginStep(0);
}

bool SequenceTweenChain::Move(float seconds) {
    const int run = Run();
    while (_current < Count()) {
        // A step begun in this loop moves by the full frame at once: if a wait ends in a frame of
        // 0.1, the next step is already at 0.1.
        const bool isOver = MoveStep(_current, seconds);
        if (run != Run() || IsForgotten()) return false; // the step has ended this chain, or begun it anew
        if (!isOver) return false;
        if (++_current < Count()) BeginStep(_current);
    }
    return true;
}

void SequenceTweenChain::Complete() {
    while (_current < Count() && !IsForgotten()) CompleteStep(_current++); // a step may complete the rest
}

void ParallelTweenChain::OnBegin() {
    for (size_t i = 0; i < Count(); ++i) BeginStep(i);
}

bool ParallelTweenChain::Move(float seconds) {
    const int run = Run();
    bool areOver = true;
    for (size_t i = 0; i < Count(); ++i) {
        // Later steps must move even when an earlier one isn't over, so nothing is short-circuited
        // here.
        areOver &= MoveStep(i, seconds);
        if (run != Run() || IsForgotten()) return false;
    }
    return areOver;
}

void ParallelTweenChain::Complete() {
    for (size_t i = 0; i < Count() && !IsForgotten(); ++i) CompleteStep(i);
}

} // namespace Game::Client::Engine::Tween
