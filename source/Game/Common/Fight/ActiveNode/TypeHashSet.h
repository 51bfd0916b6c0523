#pragma once

#include "Core/Base/Finally.h"
#include "Game/Common/Fight/ActiveNode/Entity.h"

#include <iterator>

namespace Game::Common::Fight::inline ActiveNode {

/// The managed entities of one class or interface, in the order in which they came. They may come and go
/// while somebody walks: who comes waits for the next time, and who stands behind one that ends may be left
/// out.
template <class T> class LiveList {
public:
    class Iterator {
    public:
        using value_type = Link<T>;
        using difference_type = std::ptrdiff_t;

        Iterator() = default;
        explicit Iterator(const std::vector<Link<T>>& items) : _items(&items), _end(items.size()) {}

        Link<T> operator*() const { return (*_items)[_index]; }
        Iterator& operator++() {
            ++_index;
            return *this;
        }
        Iterator operator++(int) {
            const Iterator before = *this;
            ++*this;
            return before;
        }
        bool operator==(const Iterator&) const = default;
        bool operator==(std::default_sentinel_t) const { return _index >= std::min(_end, _items->size()); }

    private:
        const std::vector<Link<T>>* _items = nullptr;
        size_t _index = 0;
        size_t _end = 0;
    };

    explicit LiveList(const std::vector<Link<T>>& items) : _items(items) {}

    Iterator begin() const { return Iterator(_items); }
    std::default_sentinel_t end() const { return {}; }
    size_t size() const { return _items.size(); }
    bool empty() const { return _items.empty(); }
    Link<T> operator[](size_t index) const { return _items[index]; }
    Link<T> front() const { return _items.front(); }

private:
    const std::vector<Link<T>>& _items;
};

/// The managed entities, with a list for each class or interface that somebody asks for. All lists keep the
/// order in which the entities came.
class TypeHashSet {
public:
    void Add(Entity& entity);
    void Remove(Entity& entity);

    template <class T> LiveList<T> Get() { return LiveList<T>(ListOf<T>().Items); }

    /// Visits those that are there now; one that ends meanwhile before its turn is left out.
    template <class T, class F> void ForEachAlive(F visit) {
        auto& list = ListOf<T>();
        const size_t first = list.Walk.size();
        list.Walk.insert(list.Walk.end(), list.Items.begin(), list.Items.end());
        const size_t end = list.Walk.size();
        const Core::Finally shrink([&] { list.Walk.resize(first); });
        for (size_t i = first; i < end; ++i) {
            const Link<T> item = list.Walk[i];
            if (item) visit(*item);
        }
    }

private:
    struct ListBase {
        virtual ~ListBase() = default;
        virtual void Add(Entity& entity) = 0;
        virtual void Remove(Entity& entity) = 0;
    };

    template <class T> struct List final : ListBase {
        std::vector<Link<T>> Items;
        /// Copies for the visits under way, one behind the other; those that have ended are empty.
        std::vector<Link<T>> Walk;

        void Add(Entity& entity) override {
            if (auto* item = dynamic_cast<T*>(&entity)) Items.emplace_back(&entity, item);
        }
        void Remove(Entity& entity) override {
            const auto found = std::ranges::find(Items, &entity, &Link<T>::ToEntity);
            if (found != Items.end()) Items.erase(found);
            std::ranges::replace(Walk, &entity, Link<T>(), &Link<T>::ToEntity);
        }
    };

    template <class T> List<T>& ListOf() {
        static constexpr char key = 0;
        for (auto& [of, list] : _lists)
            if (of == &key) return static_cast<List<T>&>(*list);
        auto list = std::make_unique<List<T>>();
        for (const auto entity : _all) list->Add(*entity);
        _lists.emplace_back(&key, std::move(list));
        return static_cast<List<T>&>(*_lists.back().second);
    }

    std::vector<Link<Entity>> _all;
    std::vector<std::pair<const void*, std::unique_ptr<ListBase>>> _lists;
};

} // namespace Game::Common::Fight::inline ActiveNode
