/*
 * Brings work from other threads to the main one: Dispatch queues it under a lock, and Run carries
 * it out in order.
 */
#include "Code/UIDispatcher.h"

#include "Core/Base/Guard.h"

namespace Code {

MEMBERS(UIDispatcherComponent);

void UIDispatcher::Dispatch(std::function<void()> action) {
    // Runs at once, ahead of whatever is still queued.
    if (std::this_thread::get_id() == _mainThread) {
        _log->Warn("Dispatching an action from the main thread");
        return action();
    }
    const std::scoped_lock lock(_guard);
    _actions.push_back(std::move(action));
}

void UIDispatcher::Run() {
    std::vector<std::function<void()>> actions;
    {
        const std::scoped_lock lock(_guard);
        // Emptied in one step, so the actions run without the lock and may take their time.
        actions.swap(_actions);
    }
    for (const auto& action : actions) Core::Guarded("A dispatched action", action);
}

} // namespace Code
