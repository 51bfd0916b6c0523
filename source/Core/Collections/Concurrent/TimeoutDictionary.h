#pragma once

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Collections/Concurrent/ExpiringEntries.h"
#include "Core/Threading/SmartLockSlim.h"

namespace Core {

/// Values that are each kept for a time of their own. For all threads.
template <class K, class V> class TimeoutDictionary {
public:
    /// Refuses a key that is there, also when its time is over but nobody has looked since.
    void Add(const K& key, V value, TimeSpan timeout) {
        const auto lock = _lock.Write();
        _entries.Add(key, std::move(value), PreciseDateTime::Now() + timeout);
    }
    std::optional<V> TryGetValue(const K& key) {
        const auto reading = _lock.UpgradeableRead();
        _entries.RemoveExpired(_lock);
        return _entries.Find(key);
    }
    void Remove(const K& key) {
        const auto lock = _lock.Write();
        _entries.Remove(key);
    }

private:
    SmartLockSlim _lock;
    ExpiringEntries<K, V> _entries;
};

} // namespace Core
