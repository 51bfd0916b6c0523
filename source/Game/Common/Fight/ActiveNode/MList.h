/*
 * Keeps elements in order, duplicates allowed, each in a slot with a joint id. Additions end in
 * the private Insert, and removals other than IntersectWithJointIds in RemoveAt; both change the
 * vector first and then pass slot, entity, wire event and local event to Added or Removed.
 * Received events come in through ApplyItemEvent, which places an element by index and finds it
 * again by entity id or joint id. Refill matches another list place by place, while MakeEqual only
 * matches which entities are present.
 */
#pragma once

#include "Game/Common/Fight/ActiveNode/PrimitiveCollection.h"

#include <iterator>

namespace Game::Common::Fight::inline ActiveNode {

/// `PROPERTY(Perks, Sub<MList<Link<BasePerk>>, Owns>) = {};`
template <class T> class MList final : public PrimitiveCollection {
    CLASS(MList, PrimitiveCollection)

    struct Item : Slot {
        T Value;
    };

public:
    using Event = CollectionEvent<T, T>;

    // Wraps a vector iterator, so an insertion or removal may invalidate it. It can be walked more
    // than once, which lets a vector built from a pair of them count the elements first.
    class Iterator {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = T;
        using difference_type = std::ptrdiff_t;
        using pointer = const T*;
        using reference = const T&;

        Iterator() = default;
        explicit Iterator(typename std::vector<Item>::const_iterator at) : _at(at) {}
        const T& operator*() const { return _at->Value; }
        const T* operator->() const { return &_at->Value; }
        Iterator& operator++() {
            ++_at;
            return *this;
        }
        Iterator operator++(int) { return Iterator(_at++); }
        friend bool operator==(const Iterator&, const Iterator&) = default;

    private:
        typename std::vector<Item>::const_iterator _at;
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
    const T& operator[](int index) const {
        NoteContent();
        return At(index).Value;
    }
    /// -1 when it isn't there.
    int IndexOf(const T& item) const {
        NoteContent();
        // The first equal element counts, so with duplicates Remove takes the one nearest the
        // front.
        return Find([&](const Item& present) { return Core::Same(present.Value, item); });
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }
    int IndexOfJointId(int jointId) const {
        return Find([&](const Item& present) { return present.JointId == jointId; });
    }

    void Add(T item) { Insert(static_cast<int>(_items.size()), std::move(item)); }
    template <class Range> void AddRange(const Range& source) {
        // Copied first, so that a list can be added to itself: [a, b] becomes [a, b, a, b] and the
        // loop ends.
        const std::vector<T> copy(source.begin(), source.end());
        for (const auto& item : copy) Add(item);
    }
    void Insert(int index, T item) { Insert(index, NewSlot(), std::move(item)); }
    /// Into a slot that somebody else has numbered.
    void InsertWithJointId(int index, int jointId, T item) {
        Insert(index, Slot{jointId, {}}, std::move(item));
    }

    bool Remove(const T& item) {
        const int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    void RemoveAt(int index) {
        // Called for its range check alone, before anything is moved.
        At(index);
        // Moved out before the erase, so the event can still point at the value while the list is
        // already shorter.
        Item gone = std::move(_items[index]);
        _items.erase(_items.begin() + index);
        const Event event{CollectionChange::Removed, index, &gone.Value, nullptr};
        auto* entity = Detail::ElementEntity(gone.Value);
        Removed(std::move(gone), entity, ItemEventOf(Core::TypeOf<T>, nullptr, index), &event);
        EndOwned(entity);
    }
    template <class Predicate> void RemoveAll(Predicate predicate) {
        // Walks a copy, as Remove shifts the elements. Two equal elements that both match lead to
        // two calls, and each call takes one of them.
        const std::vector<T> copy(begin(), end());
        for (const auto& item : copy)
            if (predicate(item)) Remove(item);
    }
    /// A new element gets a new slot; an equal one changes nothing.
    void Set(int index, T item) {
        // At checks the index too, so a bad one fails before anything is removed. An index equal
        // to the size is refused here, though Insert takes it.
        if (Core::Same(At(index).Value, item)) return;
        RemoveAt(index);
        Insert(index, std::move(item));
    }
    /// Makes the list equal to another, and leaves alone what is in its place already.
    template <class Range> void Refill(const Range& source) {
        // Copied, so that listeners who change the source don't disturb the loop. [a, b, c, d]
        // refilled with [a, x] drops c, then d, keeps a and replaces b by x. The comparison goes
        // place by place, so an element that has merely moved is removed and added again.
        const std::vector<T> wanted(source.begin(), source.end());
        while (_items.size() > wanted.size()) RemoveAt(static_cast<int>(wanted.size()));
        for (size_t i = 0; i < wanted.size(); ++i)
            i < _items.size() ? Set(static_cast<int>(i), wanted[i]) : Add(wanted[i]);
    }
    /// Drops the elements of all other slots, and tells nobody.
    template <class Range> void IntersectWithJointIds(const Range& jointIds) {
        std::erase_if(_items, [&](const Item& item) { return !Core::Contains(jointIds, item.JointId); });
    }
    void Clear() override {
        while (!_items.empty()) RemoveAt(static_cast<int>(_items.size()) - 1);
        // The elements went from the back, so none had to shift, and the loop also took what
        // listeners added meanwhile. This event comes even for a list that was empty.
        const Event event{CollectionChange::Cleared};
        Cleared(&event);
    }

    /// Tells somebody new of the elements, as if they were just added.
    template <class F> void Replay(F action) const {
        for (const auto& item : std::vector<T>(begin(), end()))
            action(Event{CollectionChange::Added, 0, &item, nullptr});
    }

    void EntityDestroyed(Entity& entity) override {
        RemoveAll([&](const T& item) { return Detail::ElementEntity(item) == &entity; });
    }

    void ApplyItemEvent(const Protocol::NetEventDto& event, const NetPlayer& player) override {
        switch (static_cast<ItemEventType>(event.EventType)) {
        case ItemEventType::Added:
            // A joint id stands for one element, so a repeated addition fails instead of putting
            // in a second one.
            if (IndexOfJointId(event.JointId) >= 0)
                Core::Fail(Core::ErrorKind::InvalidOperation, "{0}. Element with jointId={1} already exists.",
                           Class().ShortName(), event.JointId);
            InsertWithJointId(event.Index, event.JointId,
                              ReadItem(event, Core::TypeOf<T>, *this, player).template Get<T>());
            break;
        case ItemEventType::Removed: RemoveReceived(event); break;
        default: FailItemEvent(event.EventType);
        }
    }

    std::vector<Link<Entity>> Entities() const override {
        std::vector<Link<Entity>> entities;
        // Elements without an entity are left out, so the result can be shorter than the list.
        for (const auto& item : _items)
            if (auto* entity = Detail::ElementEntity(item.Value)) entities.emplace_back(*entity);
        return entities;
    }

    void MakeEqual(std::span<const Link<Entity>> wanted) override {
        // Decided at compile time, because the branch needs a type that can be pointed at an
        // entity; for other types the base decides.
        if constexpr (Detail::IsLinkType<T>) {
            // Order isn't matched: [a, b, c] made equal to [d, c] drops a and b and appends d,
            // which gives [c, d]. What stays keeps its slot.
            RemoveAll([&](const T& item) {
                return std::ranges::find(wanted, item.ToEntity(), &Link<Entity>::ToEntity) == wanted.end();
            });
            for (const auto entity : wanted) {
                T item;
                item.Point(Core::TypeOf<T>, entity.ToEntity());
                // The test also makes an entity that is named twice go in once.
                if (!Contains(item)) Add(item);
            }
        } else {
            PrimitiveCollection::MakeEqual(wanted);
        }
    }

private:
    const Item& At(int index) const {
        if (index < 0 || index >= std::ssize(_items)) Core::FailOutOfRange("index");
        return _items[index];
    }

    template <class Predicate> int Find(Predicate predicate) const {
        const auto found = std::ranges::find_if(_items, predicate);
        return found != _items.end() ? static_cast<int>(found - _items.begin()) : -1;
    }

    void Insert(int index, Slot slot, T value) {
        // The size itself is a valid index here and means the end of the list.
        if (index < 0 || index > std::ssize(_items)) Core::FailOutOfRange("index");
        // The list gets a copy of the value, so the event below can point at the parameter.
        const auto at = _items.insert(_items.begin() + index, Item{std::move(slot), value});
        const Event event{CollectionChange::Added, index, &value, nullptr};
        Added(*at, Detail::ElementEntity(value), ItemEventOf(Core::TypeOf<T>, nullptr, index), &event);
    }

    /// An entity is found by itself: who has joined by a snapshot has other slots than the sender.
    void RemoveReceived(const Protocol::NetEventDto& event) {
        // For an entity its id decides and the joint id is ignored; a plain value has nothing but
        // the joint id to go by.
        const int index = Find([&](const Item& present) {
            const auto* entity = Detail::ElementEntity(present.Value);
            return entity ? entity->Node.Id == event.Item.Id : present.JointId == event.JointId;
        });
        if (index < 0)
            Core::Fail(Core::ErrorKind::InvalidOperation, "{0}. Element with jointId={1} was not found.",
                       Class().ShortName(), event.JointId);
        RemoveAt(index);
    }

    std::vector<Item> _items;
};

template <class T> TEMPLATE_MEMBERS(MList<T>)

} // namespace Game::Common::Fight::inline ActiveNode
