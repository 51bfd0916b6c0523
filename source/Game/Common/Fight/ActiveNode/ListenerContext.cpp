#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

namespace Game::Common::Fight::inline ActiveNode {

std::shared_ptr<Subscription>
ListenerContext::Subscribe(SubscriptionKind kind, Link<Entity> target,
                           std::function<void(Entity&, const void*)> callback) const {
    auto subscription = std::make_shared<Subscription>(kind, Listener, target, std::move(callback));
    Listener.Node.Subscriptions.push_back(subscription);
    return subscription;
}

} // namespace Game::Common::Fight::inline ActiveNode
