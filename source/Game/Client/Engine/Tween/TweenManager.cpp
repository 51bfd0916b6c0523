/*
 * Moves the playing tweens once a frame from a coroutine, in unscaled time. Tweens and builders
 * share the manager's list object, so Forget reaches them through its flag, even those held
 * elsewhere; Reset then puts a fresh list and a fresh coroutine in place.
 */
#include "Game/Client/Engine/Tween/TweenManager.h"

#include "Core/Base/Guard.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Tween {

using Core::Ref;

TweenManager::TweenManager(Core::Dep<Core::Coroutines::ICoroutineManager> coroutines)
    : _coroutines(coroutines)
    , _playing(Core::Make<PlayingTweens>()) {
    Reset();
}

Ref<Tween> TweenManager::SpawnTween(float duration, std::function<void(float)> onUpdate,
                                    Tween::Callback onDone, Tween::Callback onStart) const {
    return Core::Make<SingleTween>(_playing, duration, std::move(onUpdate), std::move(onDone),
                                   std::move(onStart));
}

void TweenManager::Forget() {
    _playing->IsForgotten = true;
    _playing->Items.clear();
}

void TweenManager::Reset() {
    Forget();
    _playing = Core::Make<PlayingTweens>();
    _flow.emplace(_coroutines);
    _flow->Run(RunFrames());
}

Core::Coroutines::Coroutine TweenManager::RunFrames() {
    for (;;) {
        Advance(Kit::Time::UnscaledDelta());
        co_yield 0;
    }
}

void TweenManager::Advance(float seconds) {
    const auto playing = _playing; // a callback may reset the manager
    auto& items = playing->Items;
    const size_t count = items.size(); // what a callback plays begins with the next frame
    for (size_t i = 0; i < count && i < items.size(); ++i) {
        // A copy of the reference, as a callback may add to the list or clear it while this tween
        // runs.
        const auto tween = items[i];
        if (!Core::Guarded("TweenManager", [&] { tween->Advance(seconds); })) tween->Dispose();
    }
    // Swept after the loop, so that the indexes hold; a tween stopped and replayed in the same
    // frame stays.
    std::erase_if(items, [](const auto& tween) { return !tween->IsPlayed(); });
}

} // namespace Game::Client::Engine::Tween
