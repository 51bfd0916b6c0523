#pragma once

#include "Game/Common/Fight/ActiveNode/Extensions.h"

namespace Game::Common::Fight::Pools {

template <class T> class ModelPool;

/// An entity that can leave the game and come back.
template <class T> class IPoolable {
public:
    virtual ~IPoolable() = default;
    virtual void OnReturningToGame() = 0;
    virtual void OnReturningToPool() = 0;

    Link<ModelPool<T>> Pool; // that it belongs to
};

/// Keeps entities that are out of play, to put them into play again with other settings. They stay entities
/// of the fight all the time.
template <class T> class ModelPool final : public Entity {
    CLASS(ModelPool, Entity)
public:
    /// The initializer runs for new ones and for those that come back.
    template <class F> T& GetOrCreate(F initializer) {
        return GetOrCreate([](const T&) { return true; }, initializer);
    }
    template <class Predicate, class F> T& GetOrCreate(Predicate predicate, F initializer) {
        return GetOrCreate<T>(predicate, initializer);
    }
    /// Of a kind of its own.
    template <class Item, class Predicate, class F> Item& GetOrCreate(Predicate predicate, F initializer) {
        std::erase_if(_free, [](Link<T> free) { return !free->Node.IsValid(); });
        for (auto& free : _free) {
            auto* item = dynamic_cast<Item*>(free.Get());
            if (!item || !predicate(*item)) continue;
            free = _free.back();
            _free.pop_back();
            initializer(*item);
            return Use(*item);
        }
        return Use(Create<Item>(*this, initializer));
    }
    /// Makes one for later.
    template <class Item = T, class F> void WarmUp(F initializer) {
        auto& item = Create<Item>(*this, initializer);
        item.Pool = *this;
        Return(item);
    }

    void Return(T& item) {
        if (item.Pool.Get() != this)
            Core::Fail(Core::ErrorKind::Argument, "{0} belongs to another pool", item.ToString());
        if (std::ranges::find(_free, Link<T>(item)) != _free.end()) return;
        item.OnReturningToPool();
        std::erase(_used, Link<T>(item));
        _free.push_back(item);
    }
    void ReturnAll() {
        for (const auto item : std::vector(_used)) Return(*item);
    }
    /// Ends those that are out of play.
    void Cleanup() {
        for (const auto item : std::exchange(_free, {})) Destroy(*this, *item);
    }

private:
    template <class Item> Item& Use(Item& item) {
        item.OnReturningToGame();
        item.Pool = *this;
        _used.push_back(item);
        return item;
    }

    std::vector<Link<T>> _free;
    std::vector<Link<T>> _used;
};

template <class T>
TEMPLATE_MEMBERS(ModelPool<T>)

template <class T>
void ReturnToPoolOrDestroy(T& poolable) {
    poolable.Pool ? poolable.Pool->Return(poolable) : DestroySelf(poolable);
}

} // namespace Game::Common::Fight::Pools
