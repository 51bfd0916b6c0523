#pragma once

#include "Game/Common/Fight/ActiveNode/Entity.h"

namespace Game::Common::Fight::inline ActiveNode {

enum class SubscriptionKind : uint8_t { Value, Signal, Collection, Lifetime };

/// One handler of a listener.
struct Subscription {
    SubscriptionKind Kind;
    Link<Entity> Listener;
    Link<Entity> Target; // ends together with this; empty for all entities of a type
    /// Gets the entity that the event is about.
    std::function<void(Entity& entity, const void* argument)> Callback;
    bool Removed = false;

    bool IsDead() const;
};

/// The handlers of one event, called in the order in which they were added. One that is added during a call
/// waits for the next; one that is removed isn't called any more.
class SubscriptionList {
public:
    void Add(std::shared_ptr<Subscription> subscription) { _items.push_back(std::move(subscription)); }
    void Call(SubscriptionKind kind, Entity& entity, const void* argument) const;
    /// False when nothing here waits for the target.
    bool Remove(Link<Entity> target) const;
    /// Frees the removed ones. Not during a call.
    void Clean();
    bool IsEmpty() const { return _items.empty(); }

private:
    std::vector<std::shared_ptr<Subscription>> _items;
};

} // namespace Game::Common::Fight::inline ActiveNode
