#pragma once

#include "Core/Base/Error.h"
#include "Core/Chron/PreciseDateTime.h"

#include <atomic>
#include <functional>
#include <memory>
#include <mutex>

namespace Core {

/// A value that is computed when it is read, but not again before the time-out has passed. Safe from every
/// thread.
template <class T> class CachedValue {
public:
    CachedValue(TimeSpan timeout, std::function<T()> source) : _timeout(timeout), _source(std::move(source)) {
        if (!_source) FailArgumentNull("source");
    }

    T Value() {
        const auto now = PreciseDateTime::Now();
        if (const auto known = _known.load(); known && now <= known->Expire) return known->Value;

        const std::scoped_lock lock(_mutex);
        if (const auto known = _known.load(); known && now <= known->Expire) return known->Value;
        T value = _source();
        _known = std::make_shared<const Known>(value, PreciseDateTime::Now() + _timeout);
        return value;
    }

private:
    /// Published whole, so that nobody reads a value with the expiry of another.
    struct Known {
        Known(T value, DateTime expire) : Value(std::move(value)), Expire(expire) {}
        T Value;
        DateTime Expire;
    };

    TimeSpan _timeout;
    std::function<T()> _source;
    std::mutex _mutex;
    std::atomic<std::shared_ptr<const Known>> _known;
};

} // namespace Core
