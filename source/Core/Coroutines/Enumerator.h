#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <optional>
#include <utility>

namespace Core::Coroutines {

/// A function that hands out values with co_yield and goes on when the next one is wanted. Copies share one
/// body and compare by identity. A body that has ended, or failed, ends for good. One thread at a time.
template <class T> class Enumerator {
public:
    struct promise_type {
        Enumerator get_return_object() {
            return Enumerator(std::coroutine_handle<promise_type>::from_promise(*this));
        }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        std::suspend_always yield_value(T value) {
            Value = std::move(value);
            return {};
        }
        void return_void() {}
        /// `MoveNext` raises it. If it left from here, the body's variables would end a second time with the
        /// body.
        void unhandled_exception() noexcept { Failure = std::current_exception(); }

        std::optional<T> Value;
        std::exception_ptr Failure;
        int Owners = 1;
    };

    Enumerator() = default;
    Enumerator(const Enumerator& other) : _body(other._body) {
        if (_body) ++_body.promise().Owners;
    }
    Enumerator(Enumerator&& other) noexcept : _body(std::exchange(other._body, nullptr)) {}
    Enumerator& operator=(Enumerator other) noexcept {
        std::swap(_body, other._body);
        return *this;
    }
    ~Enumerator() {
        if (_body && --_body.promise().Owners == 0) _body.destroy();
    }

    /// Runs the body up to its next value; false when it has ended.
    bool MoveNext() const {
        if (!_body || _body.done()) return false;
        const Enumerator self = *this; // the step may drop the last other owner
        self._body.resume();
        if (const auto failure = std::exchange(self._body.promise().Failure, nullptr))
            std::rethrow_exception(failure);
        return !self._body.done();
    }
    const T& Current() const { return *_body.promise().Value; }
    /// Runs the body to its end at once; a flow waits for nothing then.
    void Iterate() const {
        while (MoveNext()) continue;
    }

    explicit operator bool() const { return _body != nullptr; }
    friend bool operator==(const Enumerator& a, const Enumerator& b) { return a._body == b._body; }

private:
    explicit Enumerator(std::coroutine_handle<promise_type> body) : _body(body) {}

    std::coroutine_handle<promise_type> _body;
};

} // namespace Core::Coroutines
