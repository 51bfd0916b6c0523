#pragma once

#include "Core/Base/Error.h"
#include "Core/Threading/SmartLockSlim.h"

#include <algorithm>
#include <atomic>
#include <vector>

namespace Core {

/// A list for all threads. To go through its items, take a copy.
template <class T> class ConcurrentList {
public:
    explicit ConcurrentList(std::vector<T> list = {}) : _list(std::move(list)), _count(_list.size()) {}

    void Add(T item) {
        const auto lock = _lock.Write();
        _list.push_back(std::move(item));
        _count = _list.size();
    }
    void Insert(size_t index, T item) {
        const auto lock = _lock.Write();
        if (index > _list.size()) FailOutOfRange("index");
        _list.insert(_list.begin() + index, std::move(item));
        _count = _list.size();
    }
    bool TryAddIfNotExists(const T& item) {
        const auto lock = _lock.UpgradeableRead();
        if (Contains(item)) return false;
        Add(item);
        return true;
    }
    void RemoveAt(size_t index) {
        const auto lock = _lock.Write();
        _list.erase(_list.begin() + Checked(index));
        _count = _list.size();
    }
    bool Remove(const T& item) {
        const auto lock = _lock.UpgradeableRead();
        const auto index = IndexOf(item);
        if (index < 0) return false;
        RemoveAt(index);
        return true;
    }
    void Clear() {
        const auto lock = _lock.Write();
        _list.clear();
        _count = 0;
    }
    void Set(size_t index, T item) {
        const auto lock = _lock.Write();
        _list[Checked(index)] = std::move(item);
    }

    T Get(size_t index) const {
        const auto lock = _lock.Read();
        return _list[Checked(index)];
    }
    /// -1 when it isn't there.
    int IndexOf(const T& item) const {
        const auto lock = _lock.Read();
        const auto found = std::ranges::find(_list, item);
        return found != _list.end() ? static_cast<int>(found - _list.begin()) : -1;
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }
    std::vector<T> ToList() const {
        const auto lock = _lock.Read();
        return _list;
    }
    /// Takes no lock; another thread may be changing it.
    size_t Count() const { return _count; }

private:
    size_t Checked(size_t index) const {
        if (index >= _list.size()) FailOutOfRange("index");
        return index;
    }

    mutable SmartLockSlim _lock{true};
    std::vector<T> _list;
    std::atomic<size_t> _count;
};

} // namespace Core
