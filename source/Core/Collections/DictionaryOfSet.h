#pragma once

#include "Core/Collections/SlotMap.h"
#include "Core/Collections/SlotSet.h"

namespace Core {

/// A set of values for each key. A key is there while it has values, or after AddRange gave it none.
template <class K, class V> class DictionaryOfSet {
public:
    /// False when the key has the value already.
    bool Add(const K& key, const V& value) { return _data[key].insert(value).second; }
    template <class Values> void AddRange(const K& key, const Values& values) {
        auto& set = _data[key];
        for (const auto& value : values) set.insert(value);
    }
    bool Remove(const K& key, const V& value) {
        const auto found = _data.find(key);
        if (found == _data.end() || found->second.erase(value) == 0) return false;
        if (found->second.empty()) _data.erase(found);
        return true;
    }

    /// Put one value under many keys, and take it away again.
    template <class Keys> void ReverseAddRange(const V& value, const Keys& keys) {
        for (const auto& key : keys) Add(key, value);
    }
    template <class Keys> void ReverseRemove(const V& value, const Keys& keys) {
        for (const auto& key : keys) Remove(key, value);
    }

    bool Contains(const K& key) const { return _data.contains(key); }
    bool Contains(const K& key, const V& value) const { return Enumerate(key).contains(value); }
    /// Empty for a key that isn't there.
    const SlotSet<V>& Enumerate(const K& key) const {
        static const SlotSet<V> none;
        const auto found = _data.find(key);
        return found != _data.end() ? found->second : none;
    }

private:
    SlotMap<K, SlotSet<V>> _data;
};

} // namespace Core
