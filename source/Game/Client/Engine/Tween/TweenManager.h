#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Extensions/IService.h"
#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/Tween/TweenBuilder.h"

namespace Game::Client::Engine::Tween {

/// Plays what code decides to move, in real time; what content can move by itself is a clip.
class TweenManager final : public Core::IService {
public:
    explicit TweenManager(Core::Dep<Core::Coroutines::ICoroutineManager> coroutines);
    ~TweenManager() override { Forget(); }

    TweenBuilder BuildTween() const { return TweenBuilder(_playing); }
    TweenChainBuilder BuildTweenChain() const { return TweenChainBuilder(_playing); }
    /// `onUpdate` hears the progress from 0 to 1.
    Core::Ref<Tween> SpawnTween(float duration, std::function<void(float)> onUpdate,
                                Tween::Callback onDone = nullptr, Tween::Callback onStart = nullptr) const;

    int DisposeOrder() const override { return 0; }
    /// Forgets all tweens without a word. Those that somebody still holds never move again.
    void Reset() override;
    void Dispose() override { Reset(); }

private:
    void Forget();
    Core::Coroutines::Coroutine RunFrames();
    void Advance(float seconds);

    Core::Ref<Core::Coroutines::ICoroutineManager> _coroutines;
    Core::Ref<PlayingTweens> _playing;
    std::optional<Core::Coroutines::CoroutineOwner> _flow;
};

} // namespace Game::Client::Engine::Tween
