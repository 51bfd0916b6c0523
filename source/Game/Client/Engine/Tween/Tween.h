#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Base/Reference.h"

#include <functional>
#include <memory>
#include <vector>

namespace Game::Client::Engine::Tween {

class Tween;

/// What moves on in each frame, until the manager forgets it all.
struct PlayingTweens {
    std::vector<Core::Ref<Tween>> Items;
    bool IsForgotten = false;
};

/// Something that plays over time: a value, a wait, an action, or a chain of them. It is idle until it is
/// played, and can be played again. Whoever built it disposes it.
class Tween : public Core::IDisposable, public std::enable_shared_from_this<Tween> {
public:
    using Callback = std::function<void()>;

    explicit Tween(Core::Ref<PlayingTweens> playing) : _playing(std::move(playing)) {}

    /// From its begin. `onDone` runs once, when it is over; a loop ends only when it is stopped.
    void Play(Callback onDone = nullptr, bool isLoop = false) { Start(std::move(onDone), isLoop, false); }
    void PlayReverse(Callback onDone = nullptr, bool isLoop = false) {
        Start(std::move(onDone), isLoop, true);
    }
    /// Ends the playback before, as `Stop` does, and begins anew.
    void Replay(Callback onDone = nullptr, bool isLoop = false);
    void ReplayReverse(Callback onDone = nullptr, bool isLoop = false);
    /// Back to its begin, without starting or ending anything.
    virtual void Reset() = 0;

    /// All that hasn't happened yet happens now, in order, and then it is over. An idle value goes to its
    /// end; an idle chain does nothing.
    void Stop();
    void Skip() { Stop(); }
    void Kill();
    /// It moves no more, and tells nobody.
    void Dispose() override;

    /// One frame of the playback; the manager calls it.
    void Advance(float seconds);
    bool IsPlayed() const { return _isPlayed; }

protected:
    friend class TweenChain;

    /// Of a playback, its own or that of the chain around it.
    void Begin(bool isReverse);
    /// Before its turn comes.
    virtual void Arm(bool isReverse) = 0;
    virtual void OnBegin() = 0;
    /// True when it is over.
    virtual bool Move(float seconds) = 0;
    virtual void Complete() = 0;
    virtual void SettleIdle() {}
    virtual bool IsEmpty() const { return false; }

    /// Changes whenever a playback begins or ends: whoever calls out looks whether it is still the same.
    int Run() const { return _run; }
    bool IsForgotten() const { return _playing->IsForgotten; }

private:
    void Start(Callback onDone, bool isLoop, bool isReverse);
    void Finish();

    Core::Ref<PlayingTweens> _playing;
    Callback _onDone;
    int _run = 0;
    bool _isPlayed = false;
    bool _isLoop = false;
    bool _isReverse = false;
};

/// Tells of its progress from 0 to 1, both ends included.
class SingleTween final : public Tween {
public:
    SingleTween(Core::Ref<PlayingTweens> playing, float duration, std::function<void(float)> onUpdate,
                Callback onDone, Callback onStart);

    void Reset() override;

private:
    void Arm(bool isReverse) override;
    void OnBegin() override;
    bool Move(float seconds) override;
    void Complete() override;
    void SettleIdle() override { Tell(1); }
    void Tell(float progress);

    float _duration;
    float _time = 0;
    bool _isReverse = false;
    bool _isOver = false;
    std::function<void(float)> _onUpdate;
    Callback _onEnd;
    Callback _onStart;
};

} // namespace Game::Client::Engine::Tween
