#pragma once

#include "Core/Rx/IObservable.h"

#include <atomic>
#include <mutex>
#include <utility>
#include <vector>

namespace Core::Rx {

/// The plain subject: keeps no value, tells its observers in the order in which they came. One that is
/// detached during a delivery, or whose subject is disposed then, hears nothing more of it; one that comes
/// then hears the next.
template <class T> class Subject final : public ISubject<T> {
public:
    Ref<IDisposable> Subscribe(Ref<IObserver<T>> observer) override {
        if (!observer) FailArgumentNull("observer");
        const auto entry = std::make_shared<Entry>(observer);
        {
            const std::lock_guard lock(_state->Mutex);
            _state->RequireOpen();
            if (!_state->IsEnded) {
                _state->Change([&](Entries& entries) { entries.push_back(entry); });
                return Make<Handle>(_state, entry);
            }
        }
        Tell(*observer, _state->Error);
        return Make<Handle>(std::weak_ptr<State>(), std::weak_ptr<Entry>());
    }

    bool HasObservers() const { return _state->HasObservers; }

    void OnNext(const T& value) override {
        if (_state->IsDisposed) _state->RequireOpen();
        if (!_state->HasObservers) return;
        const auto entries = _state->Observers.load();
        if (!entries) return;
        for (const auto& entry : *entries)
            if (entry->IsAttached) entry->Observer->OnNext(value);
    }

    void OnError(std::exception_ptr error) override {
        if (!error) FailArgumentNull("error");
        End(error);
    }
    void OnCompleted() override { End(nullptr); }

    void Dispose() override {
        std::shared_ptr<const Entries> entries; // let go after the lock: it may be an observer's last hold
        {
            const std::lock_guard lock(_state->Mutex);
            _state->IsDisposed = true;
            entries = _state->Put(nullptr);
        }
        if (!entries) return;
        for (const auto& entry : *entries) entry->IsAttached = false;
    }

private:
    struct Entry {
        explicit Entry(Ref<IObserver<T>> observer) : Observer(std::move(observer)) {}
        Ref<IObserver<T>> Observer;
        std::atomic<bool> IsAttached = true;
    };
    using Entries = std::vector<std::shared_ptr<Entry>>;

    struct State {
        void RequireOpen() const {
            if (IsDisposed) Fail(ErrorKind::Disposed, "Cannot access a disposed object.");
        }
        /// Replaces the list: a delivery under way goes over the one it has.
        template <class F> void Change(F change) {
            const auto old = Observers.load();
            auto entries = std::make_shared<Entries>(old ? *old : Entries());
            change(*entries);
            Put(entries->empty() ? nullptr : std::move(entries));
        }
        std::shared_ptr<const Entries> Put(std::shared_ptr<const Entries> entries) {
            HasObservers = entries != nullptr;
            return Observers.exchange(std::move(entries));
        }

        std::mutex Mutex; // for all but deliveries
        std::atomic<std::shared_ptr<const Entries>> Observers;
        std::atomic<bool> HasObservers = false; // spares those that nobody hears the look at the list
        std::atomic<bool> IsDisposed = false;
        bool IsEnded = false;
        std::exception_ptr Error;
    };

    /// Holds neither the subject nor the observer, since observers hold their handles.
    class Handle : public IDisposable {
    public:
        Handle(std::weak_ptr<State> state, std::weak_ptr<Entry> entry)
            : _state(std::move(state))
            , _entry(std::move(entry)) {}
        void Dispose() override {
            const auto entry = _entry.lock();
            const auto state = _state.lock();
            if (!entry || !state || !entry->IsAttached.exchange(false)) return;
            const std::lock_guard lock(state->Mutex);
            state->Change([&](Entries& entries) { std::erase(entries, entry); });
        }

    private:
        std::weak_ptr<State> _state;
        std::weak_ptr<Entry> _entry;
    };

    static void Tell(IObserver<T>& observer, const std::exception_ptr& error) {
        if (error)
            observer.OnError(error);
        else
            observer.OnCompleted();
    }

    void End(std::exception_ptr error) {
        std::shared_ptr<const Entries> entries;
        {
            const std::lock_guard lock(_state->Mutex);
            _state->RequireOpen();
            if (std::exchange(_state->IsEnded, true)) return;
            _state->Error = error;
            entries = _state->Put(nullptr);
        }
        if (!entries) return;
        for (const auto& entry : *entries)
            if (entry->IsAttached.exchange(false)) Tell(*entry->Observer, error);
    }

    std::shared_ptr<State> _state = std::make_shared<State>();
};

} // namespace Core::Rx
