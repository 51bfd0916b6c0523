/*
 * Runs one tick per Update: posted actions first, in their order, then the listeners with the new
 * count.
 */
#include "Game/Common/Fight/ActiveNode/LoopProvider.h"

#include <algorithm>

namespace Game::Common::Fight::inline ActiveNode {

TickEvent::Token TickEvent::Add(Listener listener) {
    return _listeners.emplace_back(std::make_shared<const Listener>(std::move(listener)));
}

void TickEvent::Remove(const Token& token) {
    // Blanks the slot without erasing it, so indices hold during a running Invoke; the next Invoke
    // erases it.
    std::ranges::replace(_listeners, token, nullptr);
}

void TickEvent::Invoke(int tick) {
    std::erase(_listeners, nullptr);
    // Fixed beforehand, so a listener added during this tick is first called at the next.
    const size_t count = _listeners.size();
    for (size_t i = 0; i < count; ++i)
        if (const auto listener = _listeners[i]) (*listener)(tick);
}

void LoopProvider::Post(std::function<void()> action) {
    const std::lock_guard lock(_lock);
    _posted.push_back(std::move(action));
}

// The lock is released before the action runs, so it may Post again; Update still runs that in the
// same tick.
std::function<void()> LoopProvider::TakePosted() {
    const std::lock_guard lock(_lock);
    if (_posted.empty()) return nullptr;
    auto action = std::move(_posted.front());
    _posted.pop_front();
    return action;
}

void LoopProvider::Update() {
    ++_currentTick;
    while (const auto action = TakePosted()) action();
    OnUpdate.Invoke(_currentTick);
}

} // namespace Game::Common::Fight::inline ActiveNode
