#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <mutex>

namespace Core {

/// A value that is built once, when somebody first asks for it. If that fails, everybody gets the same error.
/// Safe from every thread.
template <class T> class Lazy {
public:
    explicit Lazy(std::function<std::unique_ptr<T>()> build) : _build(std::move(build)) {}

    T& Value() {
        std::call_once(_isBuilt, [this] {
            try {
                _value = _build();
            } catch (...) {
                _error = std::current_exception();
            }
        });
        if (_error) std::rethrow_exception(_error);
        return *_value;
    }

private:
    std::function<std::unique_ptr<T>()> _build;
    std::once_flag _isBuilt;
    std::unique_ptr<T> _value;
    std::exception_ptr _error;
};

} // namespace Core
