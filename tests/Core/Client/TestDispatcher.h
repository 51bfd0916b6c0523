#pragma once

#include "Core/Client/IUIDispatcher.h"

#include <chrono>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace Core::Client {

/// The thread of the test plays the main thread: what others dispatch runs when the test lets it.
class TestDispatcher : public IUIDispatcher {
public:
    void Dispatch(std::function<void()> action) override {
        if (std::this_thread::get_id() == _thread) return action();
        const std::lock_guard lock(_mutex);
        _actions.push_back(std::move(action));
        _arrived.notify_all();
    }

    /// Runs what is there.
    void Run() {
        for (auto waiting = Waiting(); waiting > 0; --waiting) RunNext();
    }
    void RunNext() {
        std::unique_lock lock(_mutex);
        const auto action = std::move(_actions.front());
        _actions.pop_front();
        lock.unlock();
        action();
    }
    /// Runs what arrives until the condition holds; false when nothing has come for too many turns.
    template <class F> bool RunUntil(F condition) {
        for (int turn = 0; !condition(); ++turn) {
            if (turn == 20'000) return false;
            {
                std::unique_lock lock(_mutex);
                _arrived.wait_for(lock, std::chrono::milliseconds(1), [this] { return !_actions.empty(); });
            }
            if (Waiting() > 0) turn = 0;
            Run();
        }
        return true;
    }
    size_t Waiting() const {
        const std::lock_guard lock(_mutex);
        return _actions.size();
    }

private:
    const std::thread::id _thread = std::this_thread::get_id();
    mutable std::mutex _mutex;
    std::condition_variable _arrived;
    std::deque<std::function<void()>> _actions;
};

} // namespace Core::Client
