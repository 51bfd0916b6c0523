#pragma once

#include "Core/Base/Error.h"
#include "Core/Base/Random.h"
#include "Core/Collections/SlotSet.h"

#include <algorithm>
#include <iterator>
#include <map>
#include <optional>
#include <ranges>
#include <utility>
#include <vector>

/// What the standard library lacks for lists, sets and maps of any kind.

namespace Core {

template <class Collection> using ItemOf = std::ranges::range_value_t<Collection>;

/// The place of the first item that equals `wanted`, or for which it holds; -1 when there is none.
template <class List, class Wanted> int IndexOf(const List& list, const Wanted& wanted) {
    const auto found = std::ranges::find_if(list, [&](const auto& item) {
        if constexpr (std::is_invocable_v<const Wanted&, decltype(item)>)
            return wanted(item);
        else
            return item == wanted;
    });
    return found != std::ranges::end(list) ? static_cast<int>(std::ranges::distance(list.begin(), found))
                                           : -1;
}

template <class List, class Predicate> bool Contains(const List& list, const Predicate& predicate) {
    return IndexOf(list, predicate) >= 0;
}

/// The first item for an index below the list, the last for one behind it, the default value for an empty
/// list.
template <class List> ItemOf<List> GetClampedOrDefault(const List& list, int index) {
    if (std::empty(list)) return {};
    return list[std::clamp(index, 0, static_cast<int>(std::size(list)) - 1)];
}

/// Looks in `length` items from `index` on, which must ascend by their keys. Gives the place of the item with
/// the key, else the complement (~) of the place where it belongs.
template <class List, class Key, class Selector>
int BinarySearch(const List& source, int index, int length, const Key& value, Selector selector) {
    if (index < 0 || length < 0) FailOutOfRange("index");
    if (static_cast<int>(std::size(source)) - index < length) Fail(ErrorKind::Argument, "Invalid offset");
    const auto first = std::begin(source) + index;
    const auto found = std::ranges::lower_bound(first, first + length, value, {}, selector);
    const auto place = static_cast<int>(found - std::begin(source));
    return found != first + length && !(value < selector(*found)) ? place : ~place;
}

template <class List, class Key, class Selector>
int BinarySearch(const List& source, const Key& value, Selector selector) {
    return BinarySearch(source, 0, static_cast<int>(std::size(source)), value, selector);
}

/// Lists of `size` items each; the last may be shorter.
template <class Collection>
std::vector<std::vector<ItemOf<Collection>>> Batch(const Collection& source, int size) {
    if (size < 1) FailOutOfRange("size");
    std::vector<std::vector<ItemOf<Collection>>> batches;
    for (const auto& item : source) {
        if (batches.empty() || static_cast<int>(batches.back().size()) == size)
            batches.emplace_back().reserve(size);
        batches.back().push_back(item);
    }
    return batches;
}

template <class Collection> ItemOf<Collection> RandomElement(const Collection& source) {
    if (std::empty(source)) FailOutOfRange("source");
    return *std::next(std::begin(source),
                      ConcurrentRandom::Instance().Next(static_cast<int>(std::size(source))));
}

template <class Collection> std::vector<ItemOf<Collection>> OrderByRandom(const Collection& source) {
    std::vector<ItemOf<Collection>> items(std::begin(source), std::end(source));
    for (size_t i = items.size(); i > 1; --i)
        std::swap(items[i - 1], items[ConcurrentRandom::Instance().Next(static_cast<int>(i))]);
    return items;
}

/// Takes the first item out of a queue or set.
template <class Collection> std::optional<ItemOf<Collection>> TryDequeue(Collection& collection) {
    if (std::empty(collection)) return std::nullopt;
    std::optional<ItemOf<Collection>> first = *collection.begin();
    collection.erase(collection.begin());
    return first;
}

/// Puts the key into the set or takes it out. Tells whether that changed the set.
template <class Set, class Key> bool Toggle(Set& set, const Key& key, bool value) {
    return value ? set.insert(key).second : set.erase(key) > 0;
}

/// The items that only the one has, and those that only the other has.
template <class T>
std::pair<SlotSet<T>, SlotSet<T>> Difference(const SlotSet<T>& self, const SlotSet<T>& other) {
    std::pair<SlotSet<T>, SlotSet<T>> result;
    for (const auto& item : self)
        if (!other.contains(item)) result.first.insert(item);
    for (const auto& item : other)
        if (!self.contains(item)) result.second.insert(item);
    return result;
}

template <class Map, class Key> typename Map::mapped_type GetOrDefault(const Map& map, const Key& key) {
    const auto found = map.find(key);
    return found != map.end() ? found->second : typename Map::mapped_type();
}

/// Takes the value of a key out of the map.
template <class Map, class Key> std::optional<typename Map::mapped_type> TryRemove(Map& map, const Key& key) {
    const auto found = map.find(key);
    if (found == map.end()) return std::nullopt;
    std::optional<typename Map::mapped_type> value = std::move(found->second);
    map.erase(found);
    return value;
}

/// The values of the keys that are there.
template <class Map, class Keys>
std::vector<typename Map::mapped_type> Resolve(const Map& map, const Keys& keys) {
    std::vector<typename Map::mapped_type> values;
    for (const auto& key : keys)
        if (const auto found = map.find(key); found != map.end()) values.push_back(found->second);
    return values;
}

/// The entries for which `predicate(key, value)` holds.
template <class Map, class Predicate> Map Filter(const Map& source, Predicate predicate) {
    Map result;
    for (const auto& [key, value] : source)
        if (predicate(key, value)) result.insert({key, value});
    return result;
}

/// The predicate sees every entry before one is removed.
template <class Map, class Predicate> void RemoveWhere(Map& map, Predicate predicate) {
    std::vector<typename Map::key_type> keys;
    for (const auto& [key, value] : map)
        if (predicate(key, value)) keys.push_back(key);
    for (const auto& key : keys) map.erase(key);
}

template <class Collection, class KeySelector, class ElementSelector = std::identity>
auto ToSortedDictionary(const Collection& source, KeySelector keySelector,
                        ElementSelector elementSelector = {}) {
    using Key = std::remove_cvref_t<std::invoke_result_t<KeySelector, const ItemOf<Collection>&>>;
    using Element = std::remove_cvref_t<std::invoke_result_t<ElementSelector, const ItemOf<Collection>&>>;
    std::map<Key, Element> result;
    for (const auto& item : source)
        if (!result.emplace(std::invoke(keySelector, item), std::invoke(elementSelector, item)).second)
            Fail(ErrorKind::DuplicateKey, "Two items have the same key.");
    return result;
}

} // namespace Core
