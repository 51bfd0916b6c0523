/*
 * Makes a subscription and stores it with the listener's node as well as returning it to the
 * builder that registers it.
 */
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

#include "Core/Base/Guard.h"

namespace Game::Common::Fight::inline ActiveNode {

std::shared_ptr<Subscription>
ListenerContext::Subscribe(SubscriptionKind kind, Link<Entity> target,
                           std::function<void(Entity&, const void*)> callback) const {
    // Only an observer's callback runs guarded, under its class name. The listener is captured by
    // reference and must outlive the callback.
    if (dynamic_cast<IObserver*>(&Listener))
        callback = [&listener = Listener, call = std::move(callback)](Entity& entity, const void* argument) {
            Core::Guarded(listener.Class().ShortName(), [&] { call(entity, argument); });
        };
    auto subscription = std::make_shared<Subscription>(kind, Listener, target, std::move(callback));
    Listener.Node.Subscriptions.push_back(subscription);
    return subscription;
}

} // namespace Game::Common::Fight::inline ActiveNode
