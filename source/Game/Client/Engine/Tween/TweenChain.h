#pragma once

#include "Game/Client/Engine/Tween/Tween.h"

namespace Game::Client::Engine::Tween {

/// Tweens that are played as one. A step that raises an error is over; the others go on.
class TweenChain : public Tween {
public:
    using Steps = std::vector<Core::Ref<Tween>>;
    TweenChain(Core::Ref<PlayingTweens> playing, Steps steps)
        : Tween(std::move(playing))
        , _steps(std::move(steps)) {}

    void Reset() override;
    void Dispose() override;

protected:
    void Arm(bool isReverse) override;
    bool IsEmpty() const override { return _steps.empty(); }

    size_t Count() const { return _steps.size(); }
    /// In the order of the playback.
    Core::Ref<Tween> Step(size_t number) const;
    void BeginStep(size_t number);
    bool MoveStep(size_t number, float seconds);
    void CompleteStep(size_t number);

private:
    Steps _steps;
    bool _isReverse = false;
};

/// One after another. The next one begins in the frame in which the one before ends.
class SequenceTweenChain final : public TweenChain {
public:
    using TweenChain::TweenChain;

private:
    void OnBegin() override;
    bool Move(float seconds) override;
    void Complete() override;

    size_t _current = 0;
};

/// All at once, until the last one is over.
class ParallelTweenChain final : public TweenChain {
public:
    using TweenChain::TweenChain;

private:
    void OnBegin() override;
    bool Move(float seconds) override;
    void Complete() override;
};

} // namespace Game::Client::Engine::Tween
