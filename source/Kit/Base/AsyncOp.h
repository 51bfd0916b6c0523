#pragma once

#include "Core/Base/Error.h"
#include "Kit/Base/MainThread.h"

#include <atomic>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Kit {

/// What all operations have in common; see AsyncOp.
class AsyncOpBase {
public:
    bool IsDone() const { return _state->IsDone; }
    /// From 0 to 1.
    float Progress() const { return _state->Progress; }
    /// The name of what went wrong; empty when nothing did.
    const std::string& Error() const { return _state->Error; }
    /// Runs the listener when it is done; at the start of the next frame if it is done already.
    void WhenDone(std::function<void()> listener) const;
    /// Ends it with the error "Cancelled", unless it is done before.
    void Cancel() const;

    /// For the one who does the work, from any thread.
    bool IsCancelled() const { return _state->IsCancelled; }
    void SetProgress(float progress) const { _state->Progress = progress; }
    void Fail(std::string error) const;

protected:
    struct State {
        virtual ~State() = default;
        std::atomic<float> Progress = 0;
        std::atomic<bool> IsCancelled = false;
        bool IsDone = false;
        std::string Error;
        std::vector<std::function<void()>> Listeners;
    };

    explicit AsyncOpBase(std::shared_ptr<State> state) : _state(std::move(state)) {}
    /// On the main thread. Only the first end counts.
    static void End(State& state, std::string error);

    std::shared_ptr<State> _state;
};

/// Something that takes its time: a download, a question to a service. Whoever does it completes it from any
/// thread; everybody else sees that at the start of a frame. Copies are the same operation.
template <class T> class AsyncOp : public AsyncOpBase {
public:
    AsyncOp() : AsyncOpBase(std::make_shared<ResultState>()) {}

    /// Of an operation that is done and went well.
    const T& Result() const {
        const auto& result = static_cast<const ResultState&>(*_state).Result;
        if (!IsDone() || !result)
            Core::Fail(Core::ErrorKind::InvalidOperation, "The operation has no result: {0}",
                       IsDone() ? Error() : "it is not done");
        return *result;
    }

    void Complete(T result) const {
        MainThread::Post([state = _state, result = std::move(result)]() mutable {
            if (!state->IsDone) static_cast<ResultState&>(*state).Result = std::move(result);
            End(*state, "");
        });
    }

private:
    struct ResultState : State {
        std::optional<T> Result;
    };
};

} // namespace Kit
