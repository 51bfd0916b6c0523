#pragma once

#include "Core/Base/Same.h"

#include <bit>
#include <cstdint>
#include <iterator>
#include <memory>
#include <optional>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Core {

/// What SlotSet and SlotMap share: a hash table whose items lie in numbered slots and are enumerated in that
/// order. A new item takes the slot freed last, else the next new one; an emptied table starts again at slot
/// 0. Looking up and erasing allocate nothing, and items stay where they are until they are erased. Items may
/// be erased while the table is being enumerated; those added meanwhile may or may not be seen.
template <class Key, class Item> class SlotTable {
    static_assert(Hashable<Key>, "a key needs a std::hash");
    static constexpr bool IsSet = std::is_same_v<Key, Item>;
    static constexpr bool IsText = std::is_convertible_v<const Key&, std::string_view>;
    static constexpr int32_t None = -1;
    static constexpr int32_t FirstChunk = 4;

    struct Slot {
        std::optional<Item> Content;
        uint32_t Hash = 0;
        int32_t Next = None; // of the same bucket, or of the free slots
    };

    template <class Table, class Value> class Iterator {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = Item;
        using difference_type = std::ptrdiff_t;
        using pointer = Value*;
        using reference = Value&;

        Iterator() = default;
        Iterator(Table* table, int32_t slot) : _table(table), _slot(slot) {}
        template <class Other>
            requires std::is_convertible_v<Other*, Table*>
        Iterator(const Iterator<Other, Item>& other) : _table(other._table)
                                                     , _slot(other._slot) {}

        Value& operator*() const { return *_table->At(_slot).Content; }
        Value* operator->() const { return &**this; }
        Iterator& operator++() {
            _slot = _table->OccupiedFrom(_slot + 1);
            return *this;
        }
        Iterator operator++(int) {
            auto before = *this;
            ++*this;
            return before;
        }
        friend bool operator==(const Iterator& a, const Iterator& b) { return a._slot == b._slot; }

    private:
        template <class, class> friend class Iterator;
        friend SlotTable;
        Table* _table = nullptr;
        int32_t _slot = None;
    };

public:
    using key_type = Key;
    using value_type = Item;
    using size_type = size_t;
    using const_iterator = Iterator<const SlotTable, const Item>;
    using iterator = std::conditional_t<IsSet, const_iterator, Iterator<SlotTable, Item>>;
    /// A text key is found by any kind of text.
    using Sought = std::conditional_t<IsText, std::string_view, const Key&>;

    SlotTable() = default;
    SlotTable(SlotTable&& other) noexcept { Swap(other); }
    /// The copy has the same order, in slots without gaps.
    SlotTable(const SlotTable& other) {
        reserve(other.size());
        for (const auto& item : other) Add(KeyOf(item), item);
    }
    SlotTable& operator=(SlotTable other) noexcept {
        Swap(other);
        return *this;
    }

    bool empty() const { return _count == 0; }
    size_t size() const { return _count; }
    const_iterator begin() const { return {this, OccupiedFrom(0)}; }
    const_iterator end() const { return {this, None}; }
    iterator begin() { return {this, OccupiedFrom(0)}; }
    iterator end() { return {this, None}; }

    const_iterator find(Sought key) const { return {this, Find(key, HashOfKey(key))}; }
    iterator find(Sought key) { return {this, Find(key, HashOfKey(key))}; }
    bool contains(Sought key) const { return Find(key, HashOfKey(key)) != None; }

    /// False when the key is there already; then nothing changes.
    std::pair<iterator, bool> insert(Item item) { return Add(KeyOf(item), std::move(item)); }
    size_t erase(Sought key) {
        const auto slot = Find(key, HashOfKey(key));
        if (slot != None) Free(slot);
        return slot != None;
    }
    /// Gives the item behind the erased one.
    iterator erase(const_iterator at) {
        Free(at._slot);
        return {this, OccupiedFrom(at._slot + 1)};
    }
    void clear() {
        for (int32_t slot = 0; slot < _used; ++slot) At(slot).Content.reset();
        std::ranges::fill(_buckets, None);
        _count = 0;
        ForgetSlots();
    }
    /// Makes room for so many items without further allocation.
    void reserve(size_t count) {
        while (Capacity() < count) Grow();
    }

protected:
    /// Constructs the item from the arguments unless the key is there.
    template <class... Args> std::pair<iterator, bool> Add(Sought key, Args&&... args) {
        const auto hash = HashOfKey(key);
        if (const auto found = Find(key, hash); found != None) return {{this, found}, false};
        const auto index = _free != None ? _free : _used;
        if (static_cast<size_t>(index) == Capacity()) Grow();
        auto& slot = At(index);
        slot.Content.emplace(std::forward<Args>(args)...);
        if (_free != None)
            _free = slot.Next;
        else
            ++_used;
        ++_count;
        slot.Hash = hash;
        Link(slot, index);
        return {{this, index}, true};
    }

private:
    static const Key& KeyOf(const Item& item) {
        if constexpr (IsSet)
            return item;
        else
            return item.first;
    }
    static uint32_t HashOfKey(Sought key) {
        // Numbers hash to themselves; this spreads them over the upper half.
        return static_cast<uint32_t>((HashOf(key) * 0x9E3779B97F4A7C15u) >> 32);
    }

    /// Chunks hold 4, 8, 16 … slots, so that growing moves nothing.
    const Slot& At(int32_t index) const {
        const auto chunk = std::bit_width(static_cast<uint32_t>(index / FirstChunk + 1)) - 1;
        return _chunks[chunk][index + FirstChunk - (FirstChunk << chunk)];
    }
    Slot& At(int32_t index) { return const_cast<Slot&>(std::as_const(*this).At(index)); }
    size_t Capacity() const { return (size_t(FirstChunk) << _chunks.size()) - FirstChunk; }

    int32_t OccupiedFrom(int32_t index) const {
        for (; index < _used; ++index)
            if (At(index).Content) return index;
        return None;
    }
    int32_t& BucketOf(uint32_t hash) { return _buckets[hash & (_buckets.size() - 1)]; }
    int32_t Find(Sought key, uint32_t hash) const {
        if (_count == 0) return None;
        auto index = _buckets[hash & (_buckets.size() - 1)];
        while (index != None) {
            const auto& slot = At(index);
            if (slot.Hash == hash && Same<std::remove_cvref_t<Sought>>(KeyOf(*slot.Content), key)) break;
            index = slot.Next;
        }
        return index;
    }
    void Link(Slot& slot, int32_t index) {
        auto& bucket = BucketOf(slot.Hash);
        slot.Next = bucket;
        bucket = index;
    }
    void Free(int32_t index) {
        auto& slot = At(index);
        auto* link = &BucketOf(slot.Hash);
        while (*link != index) link = &At(*link).Next;
        *link = slot.Next;
        slot.Content.reset();
        slot.Next = _free;
        _free = index;
        if (--_count == 0) ForgetSlots();
    }
    void ForgetSlots() {
        _used = 0;
        _free = None;
    }
    void Grow() {
        const auto count = FirstChunk << _chunks.size();
        _chunks.push_back(std::make_unique<Slot[]>(count));
        _buckets.assign(count, None);
        for (int32_t index = 0; index < _used; ++index)
            if (auto& slot = At(index); slot.Content) Link(slot, index);
    }
    void Swap(SlotTable& other) {
        std::swap(_chunks, other._chunks);
        std::swap(_buckets, other._buckets);
        std::swap(_count, other._count);
        std::swap(_used, other._used);
        std::swap(_free, other._free);
    }

    std::vector<std::unique_ptr<Slot[]>> _chunks;
    std::vector<int32_t> _buckets;
    int32_t _count = 0;
    int32_t _used = 0; // slots taken since the table was last empty
    int32_t _free = None;
};

} // namespace Core
