#pragma once

#include "Core/Base/Same.h"

#include <functional>
#include <unordered_map>
#include <vector>

namespace Kit {

enum class PoolOrder { NewestFirst, OldestFirst };

/// Keeps things that will be used again, by what they are good for: shots by their picture, rows by their
/// template. Items are handles; one whose target has gone meanwhile is dropped when it is met.
template <class Key, class Item> class KeyedPool {
public:
    struct Hooks {
        std::function<void(const Item&)> Made = {};
        std::function<void(const Item&)> Taken = {};
        std::function<void(const Item&)> Returned = {}; // hides it, for example
    };

    explicit KeyedPool(Hooks hooks, PoolOrder order = PoolOrder::NewestFirst)
        : _hooks(std::move(hooks))
        , _order(order) {}

    /// One that waits, or a new one from `make`.
    template <class Make> Item Take(const Key& key, Make make) {
        auto item = TakeIdle(_idle[key]);
        if (!item) item = MakeItem(make);
        Call(_hooks.Taken, item);
        return item;
    }
    void Give(const Key& key, Item item) {
        if (!item) return;
        Call(_hooks.Returned, item);
        _idle[key].push_back(std::move(item));
    }
    /// Makes some in advance.
    template <class Make> void Warm(const Key& key, int count, Make make) {
        for (int i = 0; i < count; ++i) Give(key, MakeItem(make));
    }
    void Clear() { _idle.clear(); }

private:
    Item TakeIdle(std::vector<Item>& idle) {
        while (!idle.empty()) {
            const auto place = _order == PoolOrder::NewestFirst ? std::prev(idle.end()) : idle.begin();
            const Item item = *place;
            idle.erase(place);
            if (item) return item;
        }
        return {};
    }
    template <class Make> Item MakeItem(Make& make) {
        Item item = make();
        Call(_hooks.Made, item);
        return item;
    }
    static void Call(const std::function<void(const Item&)>& hook, const Item& item) {
        if (hook) hook(item);
    }

    Hooks _hooks;
    PoolOrder _order;
    std::unordered_map<Key, std::vector<Item>, Core::Hash<Key>> _idle;
};

} // namespace Kit
