#pragma once

#include "Core/Base/Error.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Core/Collections/SlotMap.h"
#include "Core/Threading/SmartLockSlim.h"

#include <map>
#include <optional>

namespace Core {

/// What CachedDictionary and TimeoutDictionary keep: entries and when each of them ends.
template <class K, class V> class ExpiringEntries {
public:
    /// Without a time the entry stays. No two entries end at the same tick: the later one ends a tick later.
    void Add(const K& key, V value, std::optional<DateTime> expire) {
        if (_entries.contains(key))
            Fail(ErrorKind::Argument, "An item with the same key has already been added.");
        while (expire && _expiries.contains(*expire)) *expire += TimeSpan(1);
        if (expire) _expiries.emplace(*expire, key);
        _entries.insert({key, {std::move(value), expire}});
    }
    void Remove(const K& key) {
        const auto found = _entries.find(key);
        if (found == _entries.end()) return;
        if (found->second.Expire) _expiries.erase(*found->second.Expire);
        _entries.erase(found);
    }

    std::optional<V> Find(const K& key) const {
        const auto found = _entries.find(key);
        return found != _entries.end() ? std::optional(found->second.Value) : std::nullopt;
    }

    /// The caller holds the lock for an upgradeable read; it is taken for writing only when there is
    /// something to do.
    void RemoveExpired(SmartLockSlim& lock) {
        const auto now = PreciseDateTime::Now();
        const auto hasExpired = [&] { return !_expiries.empty() && _expiries.begin()->first <= now; };
        if (!hasExpired()) return;
        const auto writing = lock.Write();
        while (hasExpired()) Remove(K(_expiries.begin()->second));
    }

private:
    struct Entry {
        V Value;
        std::optional<DateTime> Expire;
    };

    SlotMap<K, Entry> _entries;
    std::map<DateTime, K> _expiries;
};

} // namespace Core
