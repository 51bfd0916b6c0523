#pragma once

#include "Core/Base/Error.h"
#include "Core/Collections/SlotMap.h"

#include <list>
#include <optional>

namespace Core {

/// A bounded set that knows which of its items was used longest ago.
template <class T> class LruQueue {
public:
    explicit LruQueue(int capacity) : _capacity(capacity) {
        if (capacity < 1) FailOutOfRange("capacity", "Greater than zero required");
        _places.reserve(capacity);
    }

    /// Makes the item the one used last. Gives the item that had to go for it, if any.
    std::optional<T> Enqueue(T item) {
        if (const auto known = _places.find(item); known != _places.end()) {
            _items.splice(_items.begin(), _items, known->second);
            return std::nullopt;
        }
        std::optional<T> evicted;
        if (_items.size() == _capacity) {
            evicted = std::move(_items.back());
            _places.erase(*evicted);
            _items.pop_back();
        }
        _items.push_front(item);
        _places.insert({std::move(item), _items.begin()});
        return evicted;
    }

private:
    size_t _capacity;
    std::list<T> _items; // the one used last comes first
    SlotMap<T, typename std::list<T>::iterator> _places;
};

} // namespace Core
