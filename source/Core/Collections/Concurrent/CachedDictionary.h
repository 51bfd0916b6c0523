#pragma once

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Collections/Concurrent/ExpiringEntries.h"
#include "Core/Threading/SmartLockSlim.h"

#include <functional>

namespace Core {

/// Values that are fetched when they are first asked for, and forgotten after a time. For all threads.
template <class K, class V> class CachedDictionary {
public:
    using Getter = std::function<std::optional<V>(const K&)>;

    /// With the longest of all time-outs nothing is forgotten. Without a getter only Set puts values in.
    explicit CachedDictionary(Getter fnGetter, TimeSpan timeout = TimeSpan::MaxValue)
        : _fnGetter(std::move(fnGetter))
        , _timeout(timeout) {}
    explicit CachedDictionary(TimeSpan timeout) : _timeout(timeout) {}

    std::optional<V> TryGetValue(const K& key) {
        const auto reading = _lock.UpgradeableRead();
        _entries.RemoveExpired(_lock);
        auto value = _entries.Find(key);
        if (value || !_fnGetter) return value;
        value = _fnGetter(key);
        if (value) {
            const auto writing = _lock.Write();
            _entries.Add(key, *value, Expire());
        }
        return value;
    }
    void Set(const K& key, V value) {
        const auto lock = _lock.Write();
        _entries.Remove(key);
        _entries.Add(key, std::move(value), Expire());
    }
    void Remove(const K& key) {
        const auto lock = _lock.Write();
        _entries.Remove(key);
    }

private:
    std::optional<DateTime> Expire() const {
        return _timeout < TimeSpan::MaxValue ? std::optional(PreciseDateTime::Now() + _timeout)
                                             : std::nullopt;
    }

    SmartLockSlim _lock;
    ExpiringEntries<K, V> _entries;
    Getter _fnGetter;
    TimeSpan _timeout;
};

} // namespace Core
