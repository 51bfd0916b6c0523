#pragma once

#include "Core/Chron/TimeSpan.h"

#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <vector>

namespace Game::Common::Fight::inline ActiveNode {

/// Unlike with other events, a listener that fails ends the tick, and whoever runs that gets the error.
class TickEvent {
public:
    using Listener = std::function<void(int tick)>;
    using Token = std::shared_ptr<const Listener>;

    Token Add(Listener listener);
    /// Works at once, also during a tick.
    void Remove(const Token& token);
    void Invoke(int tick);

private:
    std::vector<Token> _listeners; // null where one has left
};

/// The clock of a fight, and the only way onto its thread.
class LoopProvider {
public:
    explicit LoopProvider(Core::TimeSpan tickDuration) : TickDuration(tickDuration) {}

    const Core::TimeSpan TickDuration;
    int CurrentTick() const { return _currentTick; }
    Core::TimeSpan CurrentTime() const { return TickDuration * _currentTick; }

    /// Hears the number of each tick, after the posted actions have run.
    TickEvent OnUpdate;

    /// From any thread: runs the action at the start of the next tick.
    void Post(std::function<void()> action);
    void Init() { Reset(); }
    void Reset() { _currentTick = 0; }
    /// Runs one tick. What fails in it ends it; the actions behind it wait for the next.
    void Update();

private:
    std::function<void()> TakePosted();

    int _currentTick = 0;
    std::mutex _lock;
    std::deque<std::function<void()>> _posted;
};

} // namespace Game::Common::Fight::inline ActiveNode
