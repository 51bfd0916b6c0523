/*
 * Turns values, waits and actions into single tweens, and gathers tweens into chains. A value
 * tween bends its progress by the curve and hands the mix of both ends to the setter. The chain
 * builder collects its steps in order until Sequence or Parallel closes them. Nothing starts
 * playing here; that is up to the caller. The tweens share the list given to the builder, so once
 * that list is forgotten, playing them does nothing.
 */
#pragma once

#include "Game/Client/Engine/Tween/EasingFunction.h"
#include "Game/Client/Engine/Tween/TweenChain.h"
#include "Kit/Base/Color.h"
#include "Kit/Base/Quaternion.h"

namespace Game::Client::Engine::Tween {

using Ease = EasingFunction::Ease;

template <class T> T Between(T begin, T end, float share) {
    // An int is mixed in float and cut toward zero: 0 to 10 at a share of 0.25 gives 2. A share
    // above 1, as from a curve that overshoots, goes past the end.
    if constexpr (std::is_same_v<T, int>)
        return static_cast<int>(static_cast<float>(begin) + static_cast<float>(end - begin) * share);
    else if constexpr (std::is_same_v<T, Kit::Quaternion>)
        return Lerp(begin, end, share);
    else
        return begin + (end - begin) * share;
}

/// Makes single tweens:
///     tweens->BuildTween().Value(0.0f, 10.0f, 0.3f, [](float value) { … }, Ease::EaseOutBack)
class TweenBuilder {
public:
    explicit TweenBuilder(Core::Ref<PlayingTweens> playing) : _playing(std::move(playing)) {}

    /// From `begin` to `end`, and back again with `isPingPong`. `set` may outlive its target: give it a
    /// handle, whose error ends this tween alone.
    template <class T>
    Core::Ref<Tween> Value(T begin, T end, float duration, std::function<void(std::type_identity_t<T>)> set,
                           Ease ease = Ease::Linear, bool isPingPong = false) const {
        const auto curve = EasingFunction::GetEasingFunction(ease);
        return Single(duration, [=, set = std::move(set)](float progress) {
            if (progress == 0 || progress == 1) // exactly, also where the curve misses the ends
                return set(progress == 0 || isPingPong ? begin : end);
            // There and back within one duration: progress 0.25 gives 0.5, 0.5 gives 1, and 0.75
            // gives 0.5 again.
            const float way = isPingPong ? 1 - std::abs(2 * progress - 1) : progress;
            set(Between(begin, end, curve(0, 1, way)));
        });
    }
    Core::Ref<Tween> Wait(float duration) const { return Single(duration, nullptr); }
    Core::Ref<Tween> TweenAction(Tween::Callback action) const {
        // With a duration of 0 it is over at its first move, and the action runs as its end.
        // Stopping the playback before that move runs it too.
        return Core::Make<SingleTween>(_playing, 0.0f, nullptr, std::move(action), nullptr);
    }

private:
    Core::Ref<Tween> Single(float duration, std::function<void(float)> onUpdate) const {
        return Core::Make<SingleTween>(_playing, duration, std::move(onUpdate), nullptr, nullptr);
    }

    Core::Ref<PlayingTweens> _playing;
};

/// Collects steps, and closes them as a chain:
///     tweens->BuildTweenChain().Value(…).Wait(0.2f).TweenAction([] { … }).Sequence()
class TweenChainBuilder {
public:
    explicit TweenChainBuilder(Core::Ref<PlayingTweens> playing) : _playing(playing), _single(playing) {}

    // The setter takes no part in deducing T, so a plain lambda fits; begin and end must agree on
    // the type.
    template <class T>
    TweenChainBuilder& Value(T begin, T end, float duration, std::function<void(std::type_identity_t<T>)> set,
                             Ease ease = Ease::Linear, bool isPingPong = false) {
        return Other(_single.Value<T>(begin, end, duration, std::move(set), ease, isPingPong));
    }
    TweenChainBuilder& Wait(float duration) { return Other(_single.Wait(duration)); }
    TweenChainBuilder& TweenAction(Tween::Callback action) {
        return Other(_single.TweenAction(std::move(action)));
    }
    /// One made elsewhere, chains included.
    TweenChainBuilder& Other(Core::Ref<Tween> tween) {
        _steps.push_back(std::move(tween));
        return *this;
    }

    Core::Ref<Tween> Sequence() {
        // The steps are moved out, so the builder is empty afterwards and can collect another
        // chain.
        return Core::Make<SequenceTweenChain>(_playing, std::exchange(_steps, {}));
    }
    Core::Ref<Tween> Parallel() {
        return Core::Make<ParallelTweenChain>(_playing, std::exchange(_steps, {}));
    }

private:
    Core::Ref<PlayingTweens> _playing;
    TweenBuilder _single;
    TweenChain::Steps _steps;
};

} // namespace Game::Client::Engine::Tween
