/*
 * Stores key and value pairs in a SlotTable, which does the hashing, the numbering of slots and
 * the insertion. operator[] and insert_or_assign build on try_emplace, while at() and the
 * comparison only look up. A missing key therefore gets a new value from operator[] but an error
 * from at().
 */
#pragma once

#include "Core/Base/Error.h"
#include "Core/Collections/SlotTable.h"

#include <algorithm>
#include <initializer_list>
#include <tuple>

namespace Core {

template <class Key> [[noreturn]] void FailKeyNotFound(const Key& key) {
    // Decided at compile time, so a key type that fmt can't format still compiles.
    if constexpr (fmt::is_formattable<Key>::value)
        Fail(ErrorKind::KeyNotFound, "The given key {0} was not present in the dictionary.", key);
    else
        Fail(ErrorKind::KeyNotFound, "The given key was not present in the dictionary.");
}

/// A hash map that is enumerated in slot order.
template <class K, class V> class SlotMap : public SlotTable<K, std::pair<const K, V>> {
public:
    using mapped_type = V;
    using typename SlotTable<K, std::pair<const K, V>>::value_type;
    using typename SlotTable<K, std::pair<const K, V>>::iterator;
    using typename SlotTable<K, std::pair<const K, V>>::Sought;

    SlotMap() = default;
    SlotMap(std::initializer_list<value_type> items) : SlotMap(items.begin(), items.end()) {}
    template <class Iterator> SlotMap(Iterator first, Iterator last) { this->insert(first, last); }

    // With no arguments the value is value-initialised, so a new int starts at 0.
    V& operator[](const K& key) { return try_emplace(key).first->second; }
    const V& at(Sought key) const {
        const auto found = this->find(key);
        if (found == this->end()) FailKeyNotFound(key);
        return found->second;
    }
    V& at(Sought key) { return const_cast<V&>(std::as_const(*this).at(key)); }

    template <class... Args> std::pair<iterator, bool> try_emplace(const K& key, Args&&... args) {
        // Builds key and value in place, and only for a new key; otherwise the arguments stay
        // untouched.
        return this->Add(key, std::piecewise_construct, std::forward_as_tuple(key),
                         std::forward_as_tuple(std::forward<Args>(args)...));
    }
    std::pair<iterator, bool> insert_or_assign(const K& key, V value) {
        const auto [at, isNew] = try_emplace(key, std::move(value));
        // The first move took nothing, since try_emplace leaves its arguments alone when the key
        // exists.
        if (!isNew) at->second = std::move(value);
        return {at, isNew};
    }

    /// The order doesn't matter.
    friend bool operator==(const SlotMap& a, const SlotMap& b) {
        // Keys are unique, so with equal sizes one direction is enough.
        return a.size() == b.size() && std::ranges::all_of(a, [&](const value_type& item) {
                   const auto other = b.find(item.first);
                   return other != b.end() && Same(item.second, other->second);
               });
    }
};

} // namespace Core
