/*
 * Ends operations on the main thread: Cancel and Fail only post a job that calls End, which notes
 * the error and runs the listeners.
 */
#include "Kit/Base/AsyncOp.h"

#include "Core/Base/Guard.h"

namespace Kit {

void AsyncOpBase::WhenDone(std::function<void()> listener) const {
    if (IsDone())
        MainThread::Post(std::move(listener));
    else
        _state->Listeners.push_back(std::move(listener));
}

void AsyncOpBase::Cancel() const {
    // The worker sees the flag at once, but a Complete posted earlier still wins.
    _state->IsCancelled = true;
    Fail("Cancelled");
}

void AsyncOpBase::Fail(std::string error) const {
    MainThread::Post([state = _state, error = std::move(error)] { End(*state, error); });
}

void AsyncOpBase::End(State& state, std::string error) {
    if (std::exchange(state.IsDone, true)) return;
    state.Error = std::move(error);
    if (state.Error.empty()) state.Progress = 1;
    // Moved out, so what the listeners captured is released after the loop.
    for (const auto& listener : std::exchange(state.Listeners, {}))
        Core::Guarded("end of an operation", listener);
}

} // namespace Kit
