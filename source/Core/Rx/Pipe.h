#pragma once

#include "Core/Base/Guard.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Core/Rx/IObservable.h"

#include <functional>
#include <optional>
#include <vector>

namespace Core::Rx {

/// One subscription to the result of an operator: it tells the observer behind it, and ends with what it has
/// subscribed itself. Errors are caught only round the caller's functions (`Try`), never round the observer.
template <class Out> class Pipe : public IDisposable {
public:
    explicit Pipe(Ref<IObserver<Out>> observer) : _observer(std::move(observer)) {}

    void Next(const Out& value) {
        if (_observer) Ref<IObserver<Out>>(_observer)->OnNext(value);
    }
    void Error(std::exception_ptr error) {
        End([&](IObserver<Out>& observer) { observer.OnError(error); });
    }
    void Complete() {
        End([](IObserver<Out>& observer) { observer.OnCompleted(); });
    }
    bool HasEnded() const { return !_observer; }

    /// Runs a function of the caller. When it raises, the stream ends with that error and the result is
    /// empty.
    template <class F, class Result = std::invoke_result_t<F>> std::optional<Result> Try(F function) {
        try {
            return function();
        } catch (...) {
            Error(std::current_exception());
            return std::nullopt;
        }
    }

    void Own(Ref<IDisposable> subscription) {
        if (HasEnded())
            subscription->Dispose();
        else
            _owned.push_back(std::move(subscription));
    }

    void Dispose() override {
        _observer.Reset();
        DisposeAll(std::exchange(_owned, {}));
    }

private:
    template <class F> void End(F tell) {
        FirstError error;
        if (const auto observer = std::exchange(_observer, nullptr)) error.Try([&] { tell(*observer); });
        error.Try([&] { Dispose(); });
        error.Raise();
    }

    Ref<IObserver<Out>> _observer;
    std::vector<Ref<IDisposable>> _owned;
};

/// What an operator does with the notifications of one source. Without a function of its own an end passes
/// on.
template <class In, class Out> struct Steps {
    std::function<void(Pipe<Out>&, const In&)> Next;
    std::function<void(Pipe<Out>&)> Completed = nullptr;
    std::function<void(Pipe<Out>&, std::exception_ptr)> Error = nullptr;
};

namespace Detail {

template <class In, class Out> class StepObserver : public IObserver<In> {
public:
    StepObserver(Ref<Pipe<Out>> pipe, Steps<In, Out> steps)
        : _pipe(std::move(pipe))
        , _steps(std::move(steps)) {}

    void OnNext(const In& value) override {
        if (!_pipe->HasEnded()) _steps.Next(*_pipe, value);
    }
    void OnError(std::exception_ptr error) override {
        if (_pipe->HasEnded()) return;
        if (_steps.Error)
            _steps.Error(*_pipe, error);
        else
            _pipe->Error(error);
    }
    void OnCompleted() override {
        if (_pipe->HasEnded()) return;
        if (_steps.Completed)
            _steps.Completed(*_pipe);
        else
            _pipe->Complete();
    }

private:
    Ref<Pipe<Out>> _pipe;
    Steps<In, Out> _steps;
};

/// The source keeps a pipe alive, so its handle need not: a chain of operators would hold itself otherwise.
class WeakHandle : public IDisposable {
public:
    explicit WeakHandle(std::weak_ptr<IDisposable> target) : _target(std::move(target)) {}
    void Dispose() override {
        if (const auto target = _target.lock()) target->Dispose();
    }

private:
    std::weak_ptr<IDisposable> _target;
};

template <class Out> class PipeObservable : public IObservable<Out> {
public:
    explicit PipeObservable(std::function<void(const Ref<Pipe<Out>>&)> start) : _start(std::move(start)) {}

    Ref<IDisposable> Subscribe(Ref<IObserver<Out>> observer) override {
        if (!observer) FailArgumentNull("observer");
        const auto pipe = Make<Pipe<Out>>(std::move(observer));
        _start(pipe);
        return Make<WeakHandle>(pipe.Shared());
    }

private:
    std::function<void(const Ref<Pipe<Out>>&)> _start;
};

} // namespace Detail

/// Subscribes to a source on behalf of a pipe.
template <class In, class Out>
void Feed(const Ref<Pipe<Out>>& pipe, const Ref<IObservable<In>>& source, Steps<In, Out> steps) {
    pipe->Own(source->Subscribe(Make<Detail::StepObserver<In, Out>>(pipe, std::move(steps))));
}

} // namespace Core::Rx
