/*
 * Keeps each element once, as the key of a map whose value is the element's slot. Additions end in
 * the private Add and removals in Remove; both change the map first and then tell Added or
 * Removed. The set operations are built from these two, so listeners hear of each element that
 * really comes or goes and of nothing else. They accept a plain range and search it from the
 * start.
 */
#pragma once

#include "Core/Collections/SlotMap.h"
#include "Game/Common/Fight/ActiveNode/PrimitiveCollection.h"

namespace Game::Common::Fight::inline ActiveNode {

/// Each element once. It never ends what it drops.
template <class T> class MSet final : public PrimitiveCollection {
    CLASS(MSet, PrimitiveCollection)

public:
    using Event = CollectionEvent<T, T>;

    int Count() const override {
        NoteContent();
        return static_cast<int>(_items.size());
    }
    bool Contains(const T& item) const {
        NoteContent();
        return _items.contains(item);
    }
    // A copy without the slots; the loops below walk it so that they can remove meanwhile.
    std::vector<T> ToList() const {
        NoteContent();
        std::vector<T> list;
        for (const auto& [item, slot] : _items) list.push_back(item);
        return list;
    }

    /// False when it is there already.
    bool Add(T item) { return !_items.contains(item) && Add(NewSlot(), item); }
    /// Into a slot that somebody else has numbered; nothing when the slot or the item is there.
    void AddByJointId(T item, int jointId) {
        // The joint id has to be searched for element by element, as the map finds only by item.
        const bool isTaken =
            std::ranges::any_of(_items, [&](const auto& each) { return each.second.JointId == jointId; });
        if (!isTaken && !_items.contains(item)) Add(Slot{jointId, {}}, item);
    }
    bool Remove(const T& removed) {
        const auto found = _items.find(removed);
        if (found == _items.end()) return false;
        // Copied, as the argument may refer to the very element that is about to be erased.
        const T item = found->first;
        Slot slot = std::move(found->second);
        _items.erase(found);
        const Event event{CollectionChange::Removed, 0, &item, nullptr};
        Removed(std::move(slot), Detail::ElementEntity(item), ItemEventOf(Core::TypeOf<T>, nullptr, 0),
                &event);
        return true;
    }
    template <class Predicate> void RemoveAll(Predicate predicate) {
        for (const auto& item : ToList())
            if (predicate(item)) Remove(item);
    }
    template <class Range> void UnionWith(const Range& other) {
        for (const auto& item : other) Add(item);
    }
    template <class Range> void ExceptWith(const Range& other) {
        // Searches the range anew for each element, so the cost grows with the product of both
        // sizes.
        RemoveAll([&](const T& item) { return std::ranges::find(other, item) != std::end(other); });
    }
    template <class Range> void IntersectWith(const Range& other) {
        RemoveAll([&](const T& item) { return std::ranges::find(other, item) == std::end(other); });
    }
    /// Removes the elements of all other slots.
    template <class Range> void IntersectWithJointIds(const Range& jointIds) {
        // The slot is looked up again by element, because the predicate gets elements without
        // their slots.
        RemoveAll([&](const T& item) { return !Core::Contains(jointIds, _items.at(item).JointId); });
    }
    /// Removes what both have and adds what only the other has.
    template <class Range> void SymmetricExceptWith(const Range& other) {
        // Needed because ExceptWith has already dropped the common elements when the loop runs.
        // {1, 2} with [2, 3] first becomes {1}; 2 was there before and stays out, 3 was not and
        // goes in, which gives {1, 3}. Without this copy 2 would come back.
        const auto before = ToList();
        ExceptWith(other);
        for (const auto& item : other)
            if (std::ranges::find(before, item) == before.end()) Add(item);
    }
    template <class Range> bool Overlaps(const Range& other) const {
        return std::ranges::any_of(other, [&](const T& item) { return Contains(item); });
    }
    template <class Range> bool IsSupersetOf(const Range& other) const {
        // True for an empty range, since nothing in it is lacking; Overlaps is false for one.
        return std::ranges::all_of(other, [&](const T& item) { return Contains(item); });
    }
    template <class Range> bool IsSubsetOf(const Range& other) const {
        // An empty set is a subset of whatever range it is compared with.
        return std::ranges::all_of(
            ToList(), [&](const T& item) { return std::ranges::find(other, item) != std::end(other); });
    }
    template <class Range> bool IsProperSupersetOf(const Range& other) const {
        return IsSupersetOf(other) && !IsSubsetOf(other);
    }
    template <class Range> bool IsProperSubsetOf(const Range& other) const {
        return IsSubsetOf(other) && !IsSupersetOf(other);
    }
    template <class Range> bool SetEquals(const Range& other) const {
        // Repeats in the range don't count: {1, 2} equals [1, 2, 2].
        return IsSubsetOf(other) && IsSupersetOf(other);
    }
    void Clear() override {
        RemoveAll([](const T&) { return true; });
        // Follows the single removals, and comes even if the set was empty.
        const Event event{CollectionChange::Cleared};
        Cleared(&event);
    }
    template <class F> void Replay(F action) const {
        for (const auto& item : ToList()) action(Event{CollectionChange::Added, 0, &item, nullptr});
    }
    void EntityDestroyed(Entity& entity) override {
        RemoveAll([&](const T& item) { return Detail::ElementEntity(item) == &entity; });
    }
    void ApplyItemEvent(const Protocol::NetEventDto& event, const NetPlayer& player) override {
        // Read ahead of the switch, because a removal finds its element by value too. The joint id
        // isn't used. Adding an element that is present or removing one that is absent changes
        // nothing.
        const T item = ReadItem(event, Core::TypeOf<T>, *this, player).template Get<T>();
        switch (static_cast<ItemEventType>(event.EventType)) {
        case ItemEventType::Added: Add(item); break;
        case ItemEventType::Removed: Remove(item); break;
        default: FailItemEvent(event.EventType);
        }
    }

private:
    // Callers must have checked that the item is absent: otherwise try_emplace would keep the old
    // slot and the addition would still be told. It always returns true, so that the public Add
    // can chain it behind its own test, which also keeps NewSlot from running for a duplicate.
    bool Add(Slot made, const T& item) {
        auto& slot = _items.try_emplace(item, std::move(made)).first->second;
        const Event event{CollectionChange::Added, 0, &item, nullptr};
        Added(slot, Detail::ElementEntity(item), ItemEventOf(Core::TypeOf<T>, nullptr, 0), &event);
        return true;
    }

    Core::SlotMap<T, Slot> _items;
};

template <class T> TEMPLATE_MEMBERS(MSet<T>)

} // namespace Game::Common::Fight::inline ActiveNode
