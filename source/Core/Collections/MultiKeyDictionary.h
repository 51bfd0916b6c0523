#pragma once

#include "Core/Base/Reference.h"
#include "Core/Collections/SlotMap.h"

#include <functional>
#include <ranges>
#include <utility>
#include <vector>

namespace Core {

/// A map with two keys for each value, which can list all that lies under one first key.
template <class K1, class K2, class V> class MultiKeyDictionary {
public:
    void Add(const K1& key1, const K2& key2, V value) {
        if (!_dictionary[key1].try_emplace(key2, std::move(value)).second)
            Fail(ErrorKind::DuplicateKey, "The key {0} is there already.", TextOf(key1, key2));
    }
    /// Replaces the value of before.
    void Set(const K1& key1, const K2& key2, V value) {
        _dictionary[key1].insert_or_assign(key2, std::move(value));
    }
    bool Remove(const K1& key1, const K2& key2) {
        const auto found = _dictionary.find(key1);
        if (found == _dictionary.end() || found->second.erase(key2) == 0) return false;
        if (found->second.empty()) _dictionary.erase(found);
        return true;
    }
    void Clear() { _dictionary.clear(); }

    /// Empty when the keys aren't there.
    Ptr<const V> TryGetValue(const K1& key1, const K2& key2) const {
        const auto outer = _dictionary.find(key1);
        if (outer == _dictionary.end()) return nullptr;
        const auto inner = outer->second.find(key2);
        return inner != outer->second.end() ? &inner->second : nullptr;
    }
    const V& At(const K1& key1, const K2& key2) const {
        const auto value = TryGetValue(key1, key2);
        if (!value) FailKeyNotFound(TextOf(key1, key2));
        return *value;
    }
    bool ContainsKey(const K1& key1, const K2& key2) const {
        return static_cast<bool>(TryGetValue(key1, key2));
    }
    bool ContainsValue(const V& value) const {
        return std::ranges::any_of(Values(), [&](const V& other) { return Same(other, value); });
    }
    size_t Count() const {
        size_t count = 0;
        for (const auto& [key, values] : _dictionary) count += values.size();
        return count;
    }

    std::vector<std::pair<K1, K2>> Keys() const {
        std::vector<std::pair<K1, K2>> keys;
        for (const auto& [key1, values] : _dictionary)
            for (const auto& [key2, value] : values) keys.emplace_back(key1, key2);
        return keys;
    }
    std::vector<V> Values() const {
        std::vector<V> all;
        for (const auto& [key1, values] : _dictionary)
            for (const auto& [key2, value] : values) all.push_back(value);
        return all;
    }
    std::vector<K2> KeysFor(const K1& key) const {
        std::vector<K2> keys;
        for (const auto& [key2, value] : _dictionary.at(key)) keys.push_back(key2);
        return keys;
    }

private:
    static std::string TextOf(const K1& key1, const K2& key2) { return fmt::format("({}, {})", key1, key2); }

    SlotMap<K1, SlotMap<K2, V>> _dictionary; // no inner map is empty
};

template <class Collection, class Key1Selector, class Key2Selector, class ElementSelector = std::identity>
auto ToMultiKeyDictionary(const Collection& source, Key1Selector key1Selector, Key2Selector key2Selector,
                          ElementSelector elementSelector = {}) {
    using Item = std::ranges::range_reference_t<const Collection>;
    MultiKeyDictionary<std::remove_cvref_t<std::invoke_result_t<Key1Selector, Item>>,
                       std::remove_cvref_t<std::invoke_result_t<Key2Selector, Item>>,
                       std::remove_cvref_t<std::invoke_result_t<ElementSelector, Item>>>
        result;
    for (const auto& item : source)
        result.Add(std::invoke(key1Selector, item), std::invoke(key2Selector, item),
                   std::invoke(elementSelector, item));
    return result;
}

} // namespace Core
