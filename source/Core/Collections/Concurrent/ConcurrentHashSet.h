#pragma once

#include "Core/Collections/SlotSet.h"
#include "Core/Threading/SmartLockSlim.h"

#include <algorithm>
#include <atomic>

namespace Core {

/// A set for all threads. To go through its items, take a copy.
template <class T> class ConcurrentHashSet {
public:
    explicit ConcurrentHashSet(SlotSet<T> set = {}) : _set(std::move(set)), _count(_set.size()) {}

    bool Add(const T& item) {
        return Change([&] { _set.insert(item); });
    }
    bool Remove(const T& item) {
        return Change([&] { _set.erase(item); });
    }
    void Clear() {
        Change([&] { _set.clear(); });
    }
    void UnionWith(const SlotSet<T>& other) {
        Change([&] { _set.insert(other.begin(), other.end()); });
    }
    void IntersectWith(const SlotSet<T>& other) {
        Change([&] { erase_if(_set, [&](const T& item) { return !other.contains(item); }); });
    }
    void ExceptWith(const SlotSet<T>& other) {
        Change([&] { erase_if(_set, [&](const T& item) { return other.contains(item); }); });
    }
    /// Keeps what only one of the two has.
    void SymmetricExceptWith(const SlotSet<T>& other) {
        Change([&] {
            for (const auto& item : other)
                if (_set.erase(item) == 0) _set.insert(item);
        });
    }

    bool Contains(const T& item) const {
        const auto lock = _lock.Read();
        return _set.contains(item);
    }
    bool IsSubsetOf(const SlotSet<T>& other) const {
        const auto lock = _lock.Read();
        return Includes(other, _set);
    }
    bool IsSupersetOf(const SlotSet<T>& other) const {
        const auto lock = _lock.Read();
        return Includes(_set, other);
    }
    bool IsProperSubsetOf(const SlotSet<T>& other) const {
        const auto lock = _lock.Read();
        return Includes(other, _set) && other.size() > _set.size();
    }
    bool IsProperSupersetOf(const SlotSet<T>& other) const {
        const auto lock = _lock.Read();
        return Includes(_set, other) && _set.size() > other.size();
    }
    bool Overlaps(const SlotSet<T>& other) const {
        const auto lock = _lock.Read();
        return std::ranges::any_of(other, [&](const T& item) { return _set.contains(item); });
    }
    bool SetEquals(const SlotSet<T>& other) const {
        const auto lock = _lock.Read();
        return _set == other;
    }
    SlotSet<T> ToHashSet() const {
        const auto lock = _lock.Read();
        return _set;
    }
    /// Takes no lock; another thread may be changing it.
    size_t Count() const { return _count; }

private:
    static bool Includes(const SlotSet<T>& set, const SlotSet<T>& part) {
        return std::ranges::all_of(part, [&](const T& item) { return set.contains(item); });
    }

    /// Tells whether the number of items is another.
    template <class F> bool Change(F change) {
        const auto lock = _lock.Write();
        const auto before = _set.size();
        change();
        _count = _set.size();
        return _set.size() != before;
    }

    mutable SmartLockSlim _lock;
    SlotSet<T> _set;
    std::atomic<size_t> _count;
};

} // namespace Core
