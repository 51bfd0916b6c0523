/*
 * Keeps values under unique keys and tells the base collection of each element that comes or goes.
 * Additions end in the private Add and removals in Remove; both change the map first and then hand
 * slot, entity, wire event and local event to Added or Removed. Each element sits in a slot with a
 * joint id, by which received events recognise it. Loops that remove walk a copy or a list of
 * keys, because removal changes the map under them.
 */
#pragma once

#include "Core/Collections/SlotMap.h"
#include "Game/Common/Fight/ActiveNode/PrimitiveCollection.h"

namespace Game::Common::Fight::inline ActiveNode {

/// `PROPERTY(StatusEffects, Sub<MDictionary<StatusEffectType, Link<IBaseStatusEffect>>>) = {};`
template <class K, class T> class MDictionary final : public PrimitiveCollection {
    CLASS(MDictionary, PrimitiveCollection)

    struct Item : Slot {
        T Value;
    };
    using Items = Core::SlotMap<K, Item>;

public:
    using Event = CollectionEvent<T, K>;

    // References into the map, good only while the element stays there.
    struct Entry {
        const K& Key;
        const T& Value;
    };

    class Iterator {
    public:
        explicit Iterator(typename Items::const_iterator at) : _at(at) {}
        Entry operator*() const { return {_at->first, _at->second.Value}; }
        Iterator& operator++() {
            ++_at;
            return *this;
        }
        friend bool operator==(const Iterator&, const Iterator&) = default;

    private:
        typename Items::const_iterator _at;
    };

    int Count() const override {
        NoteContent();
        return static_cast<int>(_items.size());
    }
    Iterator begin() const {
        NoteContent();
        return Iterator(_items.begin());
    }
    Iterator end() const { return Iterator(_items.end()); }
    // Tests the pointer and not the value, so a key whose value is zero or null still counts as
    // there.
    bool ContainsKey(const K& key) const { return TryGetValue(key); }
    /// Null when the key is absent.
    const T* TryGetValue(const K& key) const {
        NoteContent();
        const auto found = _items.find(key);
        return found != _items.end() ? &found->second.Value : nullptr;
    }
    const T& Get(const K& key) const {
        const T* value = TryGetValue(key);
        if (!value) Core::Fail(Core::ErrorKind::KeyNotFound, "Key {0} wasn't found in {1}", key, ToString());
        return *value;
    }

    void Add(K key, T value) { Add(NewSlot(), std::move(key), std::move(value)); }
    /// Into a slot that somebody else has numbered.
    void AddByJointIdIfNotExist(int jointId, K key, T value) {
        if (!HasSlot(jointId)) Add(Slot{jointId, {}}, std::move(key), std::move(value));
    }
    bool Remove(const K& removed) {
        const auto found = _items.find(removed);
        if (found == _items.end()) return false;
        // Copied before the erase, because the argument may itself refer to the key inside the
        // map.
        const K key = found->first;
        Item gone = std::move(found->second);
        _items.erase(found);
        // The event points at locals, so listeners can read an element that the map no longer
        // holds.
        const Event event{CollectionChange::Removed, 0, &gone.Value, &key};
        auto* entity = Detail::ElementEntity(gone.Value);
        Removed(std::move(gone), entity, ItemEventOf(Core::TypeOf<K>, &key, 0), &event);
        // Comes last, so that the removal is told before an owned entity is ended.
        EndOwned(entity);
        return true;
    }
    template <class Predicate> void RemoveAll(Predicate predicate) {
        // Walks a copy, since Remove and whoever hears of it may change the map during the loop.
        for (const auto& [key, value] : Copy())
            if (predicate(value)) Remove(key);
    }
    /// Another value gets a new slot; an equal one changes nothing.
    void Set(K key, T value) {
        const auto found = _items.find(key);
        if (found != _items.end() && Core::Same(found->second.Value, value)) return;
        // Listeners hear a removal and then an addition: with 1 under the key, setting 2 tells
        // Removed with 1, then Added with 2. Without the removal, Add would fail on the duplicate
        // key.
        Remove(key);
        Add(std::move(key), std::move(value));
    }
    /// Keys that the other lacks stay.
    template <class Map> void Refill(const Map& source) {
        for (const auto& [key, value] : source) Set(key, value);
    }
    /// Removes the elements of all other slots.
    template <class Range> void IntersectWithJointIds(const Range& jointIds) {
        std::vector<K> gone;
        for (const auto& [key, item] : _items)
            if (!Core::Contains(jointIds, item.JointId)) gone.push_back(key);
        for (const auto& key : gone) Remove(key);
    }
    void Clear() override {
        RemoveAll([](const T&) { return true; });
        // By now each element has been told as removed; this event follows once, even if the
        // dictionary was empty.
        const Event event{CollectionChange::Cleared};
        Cleared(&event);
    }

    /// Tells somebody new of the elements, as if they were just added.
    template <class F> void Replay(F action) const {
        for (const auto& [key, value] : Copy()) action(Event{CollectionChange::Added, 0, &value, &key});
    }

    void EntityDestroyed(Entity& entity) override {
        RemoveAll([&](const T& value) { return Detail::ElementEntity(value) == &entity; });
    }

    void ApplyItemEvent(const Protocol::NetEventDto& event, const NetPlayer& player) override {
        // The key is read for both kinds, the value only for an addition. An addition to a known
        // slot does nothing, but a new slot with a key that is present fails as a duplicate.
        const K key = ReadKey(event, Core::TypeOf<K>, *this, player).template Get<K>();
        switch (static_cast<ItemEventType>(event.EventType)) {
        case ItemEventType::Added:
            AddByJointIdIfNotExist(event.JointId, key,
                                   ReadItem(event, Core::TypeOf<T>, *this, player).template Get<T>());
            break;
        case ItemEventType::Removed:
            if (HasSlot(event.JointId)) Remove(key);
            break;
        default: FailItemEvent(event.EventType);
        }
    }

private:
    bool HasSlot(int jointId) const {
        // Goes through the elements one by one, as the map finds by key and not by joint id.
        return std::ranges::any_of(_items, [&](const auto& item) { return item.second.JointId == jointId; });
    }
    std::vector<std::pair<K, T>> Copy() const {
        std::vector<std::pair<K, T>> copy;
        for (const auto& [key, item] : _items) copy.emplace_back(key, item.Value);
        return copy;
    }

    void Add(Slot slot, K key, T value) {
        // try_emplace would silently keep the old value, so a duplicate has to fail before it.
        if (_items.contains(key)) Core::Fail(Core::ErrorKind::DuplicateKey, "Key {0} is there already", key);
        auto& item = _items.try_emplace(key, Item{std::move(slot), value}).first->second;
        const Event event{CollectionChange::Added, 0, &value, &key};
        Added(item, Detail::ElementEntity(value), ItemEventOf(Core::TypeOf<K>, &key, 0), &event);
    }

    Items _items;
};

template <class K, class T> TEMPLATE_MEMBERS(MDictionary<K, T>)

} // namespace Game::Common::Fight::inline ActiveNode
