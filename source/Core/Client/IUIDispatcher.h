#pragma once

#include <functional>

namespace Core::Client {

/// Brings the work of other threads to the main thread.
class IUIDispatcher {
public:
    virtual ~IUIDispatcher() = default;
    /// Runs the action at the main thread's next turn, in the order of calls; on the main thread at once.
    virtual void Dispatch(std::function<void()> action) = 0;
};

} // namespace Core::Client
