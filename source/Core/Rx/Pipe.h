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
template <class Out> class Pipe : public IDisposable, public std::enable_shared_from_this<Pipe<Out>> {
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
    bool HasEnded() const { return !_observer || !_observer->IsListening(); }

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
    void Disown(const Ref<IDisposable>& subscription) { std::erase(_owned, subscription); }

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

template <class T> inline constexpr auto PassOn = [](Pipe<T>& out, const T& item) { out.Next(item); };

/// The subscription of a pipe to one of its sources. It may be disposed before there is a handle: while the
/// source is being subscribed.
class Feeding : public IDisposable {
public:
    void Start(Ref<IDisposable> handle) {
        if (_isOver)
            handle->Dispose();
        else
            _handle = std::move(handle);
    }
    bool IsOver() const { return _isOver; }
    void Dispose() override {
        _isOver = true;
        if (const auto handle = std::exchange(_handle, nullptr)) handle->Dispose();
    }

private:
    Ref<IDisposable> _handle;
    bool _isOver = false;
};

namespace Detail {

/// Runs a step once for each call. Calls that the step itself causes wait for its end: a stream that ends
/// while it is being subscribed would fill the stack otherwise.
class Repeater {
public:
    template <class F> void Run(F step) {
        ++_waiting;
        if (_isRunning) return;
        _isRunning = true;
        FirstError error;
        error.Try([&] {
            for (; _waiting > 0; --_waiting) step();
        });
        _isRunning = false;
        _waiting = 0;
        error.Raise();
    }

private:
    int _waiting = 0;
    bool _isRunning = false;
};

template <class In, class Out> class StepObserver : public IObserver<In> {
public:
    StepObserver(Pipe<Out>& pipe, Ref<Feeding> feeding, Steps<In, Out> steps)
        : _pipe(pipe.shared_from_this())
        , _feeding(std::move(feeding))
        , _steps(std::move(steps)) {}

    void OnNext(const In& value) override {
        if (!_feeding->IsOver()) _steps.Next(*_pipe, value);
    }
    bool IsListening() const override { return !_feeding->IsOver() && !_pipe->HasEnded(); }
    void OnError(std::exception_ptr error) override {
        if (!End()) return;
        if (_steps.Error)
            _steps.Error(*_pipe, error);
        else
            _pipe->Error(error);
    }
    void OnCompleted() override {
        if (!End()) return;
        if (_steps.Completed)
            _steps.Completed(*_pipe);
        else
            _pipe->Complete();
    }

private:
    bool End() {
        if (_feeding->IsOver()) return false;
        _pipe->Disown(_feeding);
        _feeding->Dispose();
        return true;
    }

    Ref<Pipe<Out>> _pipe;
    Ref<Feeding> _feeding;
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
    explicit PipeObservable(std::function<void(Pipe<Out>&)> start) : _start(std::move(start)) {}

    Ref<IDisposable> Subscribe(Ref<IObserver<Out>> observer) override {
        if (!observer) FailArgumentNull("observer");
        const auto pipe = Make<Pipe<Out>>(std::move(observer));
        try {
            _start(*pipe);
        } catch (...) {
            pipe->Dispose(); // nobody gets a handle to do it
            throw;
        }
        return Make<WeakHandle>(pipe.Shared());
    }

private:
    std::function<void(Pipe<Out>&)> _start;
};

} // namespace Detail

/// Subscribes to a source on behalf of a pipe, until the source or the pipe ends or the feeding is disposed.
template <class In, class Out>
void Feed(Pipe<Out>& pipe, const Ref<IObservable<In>>& source, Steps<In, Out> steps,
          const Ref<Feeding> feeding = Make<Feeding>()) {
    pipe.Own(feeding);
    if (feeding->IsOver()) return;
    feeding->Start(source->Subscribe(Make<Detail::StepObserver<In, Out>>(pipe, feeding, std::move(steps))));
}

} // namespace Core::Rx
