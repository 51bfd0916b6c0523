/*
 * Builds and plays the animation of the end message as one sequence: appear, wait, disappear. The
 * tweens write the reactive properties that a template shows, and a new Play replaces a running
 * one.
 */
#include "Game/Client/Engine/Fight/UI/MatchResults/EndMessage.h"

namespace Game::Client::Engine::Fight::UI::MatchResults {

MEMBERS(EndMessage);

using Kit::Vector3;
using Tween::Ease;

void EndMessage::Play(float waitSeconds) {
    constexpr float AnimationDuration = 0.5f;
    constexpr float AnimationAngle = 30;
    // Two running tweens would write the same properties in turn.
    Stop();
    // A finished run leaves the scale at zero, and the appearing part doesn't touch it.
    SetMessageRootScale({1, 1, 1});
    const auto setAlpha = [this](float alpha) { SetMessageAlpha(alpha); };
    auto appears =
        _tweens->BuildTweenChain()
            .Value(0.0f, 1.0f, AnimationDuration, setAlpha, Ease::EaseInOutSine)
            .Value(
                Vector3(0, 0, AnimationAngle), Vector3(), AnimationDuration,
                [this](Vector3 angles) { SetMessageLabelRotation(angles); }, Ease::EaseOutBounce)
            .Value(
                Vector3(0, 0, -AnimationAngle), Vector3(), AnimationDuration,
                [this](Vector3 angles) { SetMessageSubLabelRotation(angles); }, Ease::EaseOutBounce)
            .Parallel();
    auto goes = _tweens->BuildTweenChain()
                    .Value(1.0f, 0.0f, AnimationDuration, setAlpha, Ease::EaseInOutSine)
                    .Value(
                        Vector3(1, 1, 1), Vector3(), AnimationDuration,
                        [this](Vector3 scale) { SetMessageRootScale(scale); }, Ease::EaseInBack)
                    .Parallel();
    // The wait excludes both movements of 0.5 s, so waitSeconds = 2 makes 3 s in all. The tween is
    // kept because its setters capture this, and Stop() must be able to end it.
    _tween = _tweens->BuildTweenChain()
                 .Other(std::move(appears))
                 .Wait(waitSeconds)
                 .Other(std::move(goes))
                 .Sequence();
    _tween->Play();
}

} // namespace Game::Client::Engine::Fight::UI::MatchResults
