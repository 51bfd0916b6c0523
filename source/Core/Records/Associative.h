#pragma once

#include "Core/Collections/SlotMap.h"
#include "Core/Collections/SlotSet.h"
#include "Core/Records/Type.h"

#include <map>
#include <set>

namespace Core {

/// A map or set of a record over a container of its kind: reads as empty while it is absent, and remembers
/// the difference. `Storage` is std::map, std::set, SlotMap or SlotSet.
template <class Storage> class Associative {
public:
    using key_type = typename Storage::key_type;
    using value_type = typename Storage::value_type;
    using const_iterator = typename Storage::const_iterator;
    using iterator = typename Storage::iterator;

    Associative() = default;
    Associative(NewTag) : _present(true) {}
    Associative(std::initializer_list<value_type> items) : _items(items), _present(true) {}

    bool IsNil() const { return !_present; }
    bool empty() const { return _items.empty(); }
    size_t size() const { return _items.size(); }
    const_iterator begin() const { return _items.begin(); }
    const_iterator end() const { return _items.end(); }
    iterator begin() { return _items.begin(); }
    iterator end() { return _items.end(); }
    const_iterator find(const key_type& key) const { return _items.find(key); }
    iterator find(const key_type& key) { return _items.find(key); }
    bool Contains(const key_type& key) const { return _items.find(key) != _items.end(); }

    /// False when the key is there already.
    bool Insert(value_type item) { return Change().insert(std::move(item)).second; }
    void clear() { Change().clear(); }

    friend bool operator==(const Associative&, const Associative&) = default;

protected:
    Storage& Change() {
        _present = true;
        return _items;
    }

private:
    Storage _items;
    bool _present = false;
};

namespace Detail {

template <class T> const T* Content(const T& value) {
    return &value;
}
template <class T> const T* Content(const Box<T>& box) {
    return box.Get().Get();
}
template <class T> T* Content(const Ptr<T>& target) {
    return target.Get();
}

} // namespace Detail

template <class Storage> class AssociativeMap : public Associative<Storage> {
public:
    using typename Associative<Storage>::key_type;
    using mapped_type = typename Storage::mapped_type;
    using Associative<Storage>::Associative;
    /// What looking up a key gives: the value, or what its box or pointer holds.
    using Content = std::remove_pointer_t<decltype(Detail::Content(std::declval<const mapped_type&>()))>;

    /// Empty when the key is not there, or has an empty box or pointer.
    Ptr<Content> Get(const key_type& key) const {
        const auto found = this->find(key);
        return found != this->end() ? Detail::Content(found->second) : nullptr;
    }
    Content& At(const key_type& key) const {
        const auto found = this->find(key);
        if (found == this->end()) Fail(ErrorKind::KeyNotFound, "The key {0} is not there", KeyText(key));
        return *Ptr(Detail::Content(found->second));
    }
    const AssociativeMap& Required() const {
        if (this->IsNil()) FailAbsent("map");
        return *this;
    }
    mapped_type& operator[](const key_type& key) { return this->Change()[key]; }
    /// Raises when the key is there already.
    void Add(const key_type& key, mapped_type item) {
        if (!this->Insert({key, std::move(item)}))
            Fail(ErrorKind::DuplicateKey, "The key {0} is there already", KeyText(key));
    }

private:
    static std::string KeyText(const key_type& key) {
        if constexpr (fmt::is_formattable<key_type>::value)
            return fmt::format("{}", key);
        else
            return std::string(ShortTypeName<key_type>());
    }
};

template <class K, class T> using Map = AssociativeMap<SlotMap<K, T>>;
template <class K, class T> using SortedMap = AssociativeMap<std::map<K, T>>;

template <class T> using Set = Associative<SlotSet<T>>;
template <class T> using SortedSet = Associative<std::set<T>>;

template <class Storage> struct TypeTraits<Associative<Storage>> {
    using Items = Associative<Storage>;
    using Item = typename Storage::key_type;
    static constexpr SetInfo Info = {
        .Item = &TypeOf<Item>,
        .IsNil = [](const void* set) { return static_cast<const Items*>(set)->IsNil(); },
        .Count = [](const void* set) { return static_cast<const Items*>(set)->size(); },
        .Each =
            [](const void* set, FunctionRef<void(const void*)> visit) {
                for (const auto& item : *static_cast<const Items*>(set)) visit(&item);
            },
        .Reset = [](void* set, bool nil) { *static_cast<Items*>(set) = nil ? Items() : Items(New); },
        .Add =
            [](void* set, FunctionRef<void(void*)> fill) {
                Item item{};
                fill(&item);
                return static_cast<Items*>(set)->Insert(std::move(item));
            },
    };
    static constexpr void Describe(TypeInfo& type) {
        type.Kind = TypeKind::Set;
        type.Set = &Info;
    }
};

template <class Storage> struct TypeTraits<AssociativeMap<Storage>> {
    using Items = AssociativeMap<Storage>;
    using Key = typename Storage::key_type;
    using Item = typename Storage::mapped_type;
    static constexpr MapInfo Info = {
        .Key = &TypeOf<Key>,
        .Item = &TypeOf<Item>,
        .IsNil = [](const void* map) { return static_cast<const Items*>(map)->IsNil(); },
        .Count = [](const void* map) { return static_cast<const Items*>(map)->size(); },
        .Each =
            [](const void* map, FunctionRef<void(const void*, const void*)> visit) {
                for (const auto& [key, item] : *static_cast<const Items*>(map)) visit(&key, &item);
            },
        .Reset = [](void* map, bool nil) { *static_cast<Items*>(map) = nil ? Items() : Items(New); },
        .Add =
            [](void* map, FunctionRef<void(void*, void*)> fill) {
                Key key{};
                Item item{};
                fill(&key, &item);
                return static_cast<Items*>(map)->Insert({std::move(key), std::move(item)});
            },
    };
    static constexpr void Describe(TypeInfo& type) {
        type.Kind = TypeKind::Map;
        type.Map = &Info;
    }
};

} // namespace Core
