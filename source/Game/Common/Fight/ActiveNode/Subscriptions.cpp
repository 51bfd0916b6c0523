/*
 * Calls the handlers of an event and drops dead ones in two steps: they are marked first and freed
 * later by Clean.
 */
#include "Game/Common/Fight/ActiveNode/Subscriptions.h"

namespace Game::Common::Fight::inline ActiveNode {

bool Subscription::IsDead() const {
    // An empty link doesn't end a subscription; only an entity that is no longer valid does.
    const auto ended = [](Link<Entity> entity) { return entity && !entity->Node.IsValid(); };
    return Removed || ended(Listener) || ended(Target);
}

void SubscriptionList::Call(SubscriptionKind kind, Entity& entity, const void* argument) const {
    // Taken once: with three handlers, a fourth that the second one adds isn't reached in this
    // round.
    const size_t count = _items.size();
    for (size_t i = 0; i < count; ++i) {
        auto& subscription = *_items[i]; // stays in place, though the list may grow
        if (subscription.Kind != kind) continue;
        if (subscription.IsDead())
            subscription.Removed = true;
        else if (subscription.Listener->Node.IsLifetimeEnabled())
            subscription.Callback(entity, argument);
    }
}

bool SubscriptionList::Remove(Link<Entity> target) const {
    bool isAny = false;
    // Only marks, since a Call may be walking the list right now.
    for (const auto& subscription : _items)
        if (subscription->Target == target) isAny = subscription->Removed = true;
    return isAny;
}

void SubscriptionList::Clean() {
    std::erase_if(_items, [](const auto& subscription) { return subscription->IsDead(); });
}

} // namespace Game::Common::Fight::inline ActiveNode
