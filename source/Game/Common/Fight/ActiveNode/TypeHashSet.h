#pragma once

#include "Core/Base/Finally.h"
#include "Game/Common/Fight/ActiveNode/Entity.h"

#include <span>

namespace Game::Common::Fight::inline ActiveNode {

/// The managed entities, with a list for each class or interface that somebody asks for. All lists keep the
/// order in which the entities came.
class TypeHashSet {
public:
    void Add(Entity& entity);
    void Remove(Entity& entity);

    /// Changes with the set.
    template <class T> std::span<const Link<T>> Get() { return ListOf<T>().Items; }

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
