#pragma once

#include "Core/Chron/TimeSpan.h"
#include "Core/Reflection/Event.h"

#include <deque>
#include <mutex>

namespace Game::Common::Fight::inline ActiveNode {

/// The clock of a fight, and the only way onto its thread.
class LoopProvider {
public:
    explicit LoopProvider(Core::TimeSpan tickDuration) : TickDuration(tickDuration) {}

    const Core::TimeSpan TickDuration;
    int CurrentTick() const { return _currentTick; }
    Core::TimeSpan CurrentTime() const { return TickDuration * _currentTick; }

    /// Hears the number of each tick, after the posted actions have run.
    Core::Event<int> OnUpdate;

    /// From any thread: runs the action at the start of the next tick.
    void Post(std::function<void()> action);
    void Init() { Reset(); }
    void Reset() { _currentTick = 0; }
    /// Runs one tick. An action that fails ends it; those behind it wait for the next.
    void Update();

private:
    std::function<void()> TakePosted();

    int _currentTick = 0;
    std::mutex _lock;
    std::deque<std::function<void()>> _posted;
};

} // namespace Game::Common::Fight::inline ActiveNode
