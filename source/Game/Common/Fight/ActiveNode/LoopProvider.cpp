#include "Game/Common/Fight/ActiveNode/LoopProvider.h"

namespace Game::Common::Fight::inline ActiveNode {

void LoopProvider::Post(std::function<void()> action) {
    const std::lock_guard lock(_lock);
    _posted.push_back(std::move(action));
}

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
