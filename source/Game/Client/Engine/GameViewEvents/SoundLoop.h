#pragma once

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"

namespace Game::Client::Engine::GameViewEvents {

/// A sound that lasts until its view stops it: in `OnDestroy`, and on the way to the pool.
class SoundLoop {
public:
    using Cue = Core::Client::Engine::GameEventSystem::SoundCue;

    /// Under which whoever plays sounds knows one that goes on.
    static uint64_t NewId() { return ++_last; }

    template <class Event> void Start(Cue cue) {
        Stop();
        cue.SourceId = NewId();
        Publish(Event(cue));
        cue.IsStart = cue.IsKeyOff = false;
        _stop = [cue] { Publish(Event(cue)); };
    }
    void Stop() {
        if (const auto stop = std::exchange(_stop, nullptr)) stop();
    }
    bool IsOn() const { return static_cast<bool>(_stop); }

private:
    static inline uint64_t _last = 0;
    std::function<void()> _stop;
};

} // namespace Game::Client::Engine::GameViewEvents
