#pragma once

#include "Core/Base/Error.h"
#include "Core/Base/Reference.h"
#include "Core/Collections/Interval.h"

#include <algorithm>
#include <ranges>
#include <span>
#include <string>
#include <vector>

namespace Core {

/// A map from ranges of keys to values, looked up by a single key. No two ranges share a point.
template <class K, class V> class IntervalCollection {
public:
    struct Entry {
        Interval<K> Key;
        V Value;
    };

    bool Contains(const K& point) const { return Intersects(Interval<K>(point)); }
    bool Intersects(const Interval<K>& key) const {
        const auto place = PlaceOf(key);
        return place != _entries.end() && place->Key.Intersects(key);
    }

    void Add(const Interval<K>& key, V value) {
        if (!TryAdd(key, std::move(value)))
            Fail(ErrorKind::InvalidOperation, "Interval {0} intersects with existing ones", key);
    }
    /// False when the range shares a point with one that is there; then nothing changes.
    bool TryAdd(const Interval<K>& key, V value) {
        if (Intersects(key)) return false;
        _entries.insert(PlaceOf(key), {key, std::move(value)});
        return true;
    }
    /// The range that contains the point, with its value; empty when there is none.
    Ptr<const Entry> TryGetValue(const K& point) const {
        const auto place = PlaceOf(Interval<K>(point));
        return place != _entries.end() && place->Key.Contains(point) ? &*place : nullptr;
    }

    void Clear() { _entries.clear(); }
    size_t Count() const { return _entries.size(); }
    /// In ascending order.
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }
    auto Keys() const { return std::views::transform(_entries, &Entry::Key); }
    auto Values() const { return std::views::transform(_entries, &Entry::Value); }

    /// From the lower end of the first range to the upper end of the last.
    Interval<K> Bounds() const {
        if (_entries.empty()) Fail(ErrorKind::InvalidOperation, "Collection is empty");
        return {_entries.front().Key.Min, _entries.back().Key.Max};
    }

    /// The form in which definitions store it: the ends of all ranges, two for each, and the values.
    std::pair<std::vector<K>, std::vector<V>> Pack() const {
        std::pair<std::vector<K>, std::vector<V>> packed;
        for (const auto& [key, value] : _entries) {
            packed.first.insert(packed.first.end(), {key.Min, key.Max});
            packed.second.push_back(value);
        }
        return packed;
    }
    /// Without validation, ranges that overlap or stand in the wrong order make lookups unreliable.
    static IntervalCollection Unpack(std::span<const K> keys, std::span<const V> values, bool validate) {
        if (keys.size() != 2 * values.size()) FailOutOfRange("keys");
        IntervalCollection collection;
        collection._entries.reserve(values.size());
        for (size_t i = 0; i < values.size(); ++i) {
            const Interval<K> key(keys[2 * i], keys[2 * i + 1]);
            if (validate && i > 0 && key.CompareTo(collection._entries.back().Key) <= 0)
                FailOutOfRange("keys", Format("Wrong order at index {0}", i));
            collection._entries.push_back({key, values[i]});
        }
        return collection;
    }

    /// "{ [1,3]: 100, [4,10]: 50 }"
    std::string ToString() const {
        std::string text;
        for (const auto& [key, value] : _entries)
            text += fmt::format("{}{}: {}", text.empty() ? "{ " : ", ", key, value);
        return text.empty() ? "{}" : text + " }";
    }

private:
    /// The first entry that doesn't lie wholly before the key.
    auto PlaceOf(const Interval<K>& key) const {
        return std::ranges::partition_point(_entries,
                                            [&](const Entry& entry) { return entry.Key.CompareTo(key) < 0; });
    }

    std::vector<Entry> _entries;
};

} // namespace Core
