#pragma once

#include "Core/Base/Same.h"

#include <algorithm>
#include <bit>
#include <concepts>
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
    static constexpr int32_t FirstChunk = 4;

    struct Slot {
        std::optional<Item> Content;
        Slot* Next = nullptr; // of the same bucket, or of the free slots
        uint32_t Hash = 0;
        int32_t Number = 0;
    };

    template <class Value> class Iterator {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = Item;
        using difference_type = std::ptrdiff_t;
        using pointer = Value*;
        using reference = Value&;

        Iterator() = default;
        Iterator(const SlotTable* table, Slot* slot) : _table(table), _slot(slot) {}
        template <std::same_as<Item> Other>
            requires std::is_const_v<Value>
        Iterator(const Iterator<Other>& other) : _table(other._table)
                                               , _slot(other._slot) {}

        Value& operator*() const { return *_slot->Content; }
        Value* operator->() const { return &*_slot->Content; }
        Iterator& operator++() {
            _slot = _table->Occupied(_slot->Number + 1, _slot);
            return *this;
        }
        Iterator operator++(int) {
            auto before = *this;
            ++*this;
            return before;
        }
        friend bool operator==(const Iterator& a, const Iterator& b) { return a._slot == b._slot; }

    private:
        friend SlotTable;
        friend Iterator<const Item>;
        const SlotTable* _table = nullptr;
        Slot* _slot = nullptr;
    };

public:
    using key_type = Key;
    using value_type = Item;
    using size_type = size_t;
    using const_iterator = Iterator<const Item>;
    using iterator = std::conditional_t<IsSet, const_iterator, Iterator<Item>>;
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
    const_iterator begin() const { return {this, Occupied(0, nullptr)}; }
    const_iterator end() const { return {}; }
    iterator begin() { return {this, Occupied(0, nullptr)}; }
    iterator end() { return {}; }

    const_iterator find(Sought key) const { return {this, Find(key, HashOfKey(key))}; }
    iterator find(Sought key) { return {this, Find(key, HashOfKey(key))}; }
    bool contains(Sought key) const { return Find(key, HashOfKey(key)); }

    /// False when the key is there already; then nothing changes.
    std::pair<iterator, bool> insert(Item item) { return Add(KeyOf(item), std::move(item)); }
    template <class Other> void insert(Other first, Other last) {
        for (; first != last; ++first) insert(*first);
    }
    size_t erase(Sought key) {
        auto* slot = Find(key, HashOfKey(key));
        if (slot) Free(*slot);
        return slot != nullptr;
    }
    /// Gives the item behind the erased one.
    iterator erase(const_iterator at) {
        Free(*at._slot);
        return {this, Occupied(at._slot->Number + 1, at._slot)};
    }
    template <class Predicate> friend size_t erase_if(SlotTable& table, Predicate predicate) {
        const auto before = table.size();
        for (auto at = table.begin(); at != table.end();) at = predicate(*at) ? table.erase(at) : ++at;
        return before - table.size();
    }
    void clear() {
        for (auto* slot = Occupied(0, nullptr); slot; slot = Occupied(slot->Number + 1, slot))
            slot->Content.reset();
        std::ranges::fill(_buckets, nullptr);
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
        if (auto* found = Find(key, hash)) return {{this, found}, false};
        if (!_free && static_cast<size_t>(_used) == Capacity()) Grow();
        auto* slot = _free ? _free : &At(_used);
        slot->Content.emplace(std::forward<Args>(args)...);
        if (_free)
            _free = slot->Next;
        else
            ++_used;
        ++_count;
        slot->Hash = hash;
        Link(*slot);
        return {{this, slot}, true};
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
    Slot& At(int32_t number) const {
        const auto chunk = std::bit_width(static_cast<uint32_t>(number / FirstChunk + 1)) - 1;
        return _chunks[chunk][number + FirstChunk - (FirstChunk << chunk)];
    }
    size_t Capacity() const { return (size_t(FirstChunk) << _chunks.size()) - FirstChunk; }

    /// The first occupied slot from a number on; `before` is the slot in front of it.
    Slot* Occupied(int32_t number, Slot* before) const {
        for (; number < _used; ++number) {
            const bool startsChunk = std::has_single_bit(static_cast<uint32_t>(number + FirstChunk));
            before = startsChunk ? &At(number) : before + 1;
            if (before->Content) return before;
        }
        return nullptr;
    }
    Slot*& BucketOf(uint32_t hash) { return _buckets[hash & (_buckets.size() - 1)]; }
    Slot* Find(Sought key, uint32_t hash) const {
        if (_count == 0) return nullptr;
        auto* slot = _buckets[hash & (_buckets.size() - 1)];
        while (slot && !(slot->Hash == hash && Same<std::remove_cvref_t<Sought>>(KeyOf(*slot->Content), key)))
            slot = slot->Next;
        return slot;
    }
    void Link(Slot& slot) {
        auto*& bucket = BucketOf(slot.Hash);
        slot.Next = bucket;
        bucket = &slot;
    }
    void Free(Slot& slot) {
        auto** link = &BucketOf(slot.Hash);
        while (*link != &slot) link = &(*link)->Next;
        *link = slot.Next;
        slot.Content.reset();
        slot.Next = _free;
        _free = &slot;
        if (--_count == 0) ForgetSlots();
    }
    void ForgetSlots() {
        _used = 0;
        _free = nullptr;
    }
    void Grow() {
        const auto first = static_cast<int32_t>(Capacity());
        const auto count = FirstChunk << _chunks.size();
        auto& chunk = _chunks.emplace_back(std::make_unique<Slot[]>(count));
        for (int32_t i = 0; i < count; ++i) chunk[i].Number = first + i;
        _buckets.assign(count, nullptr);
        for (auto* slot = Occupied(0, nullptr); slot; slot = Occupied(slot->Number + 1, slot)) Link(*slot);
    }
    void Swap(SlotTable& other) {
        std::swap(_chunks, other._chunks);
        std::swap(_buckets, other._buckets);
        std::swap(_count, other._count);
        std::swap(_used, other._used);
        std::swap(_free, other._free);
    }

    std::vector<std::unique_ptr<Slot[]>> _chunks;
    std::vector<Slot*> _buckets;
    int32_t _count = 0;
    int32_t _used = 0; // slots taken since the table was last empty
    Slot* _free = nullptr;
};

} // namespace Core
