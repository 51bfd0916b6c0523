/*
 * Hands published events to listeners found by event type, at once for one queue and from a
 * coroutine for the other. Publish does the first and stores the event; Pump later hands out what
 * is stored. The listener table is left alone by Reset, so subscriptions outlast it.
 */
#include "Core/Client/GameEventSystem/GameEventBus.h"

#include "Core/Base/Guard.h"

namespace Core::Client::GameEventSystem {

MEMBERS(GameEventBus);

void GameEventBus::Initialize() {
    _isDisposed = false;
    _pump.emplace(_coroutineManager);
    _pump->Run(Pump());
}

Rx::Subscription GameEventBus::Subscribe(const GameEventType& type, Listener listener, GameEventQueue queue) {
    // The type is captured by reference and its address is the key, so it must outlive the
    // subscription.
    const auto listen = [&type, listener = std::move(listener)](const PublishedEvent& event) {
        Guarded(type.Name(), [&] { listener(event); });
    };
    const auto find = [&type, queue](Listeners& listeners) -> auto& {
        return listeners[static_cast<size_t>(queue)][&type];
    };
    const auto token = find(*_listeners).Add(listen);
    // The table is held weakly: a subscription that ends after the bus does nothing.
    const auto end = [find, token, listeners = std::weak_ptr(_listeners)] {
        if (const auto all = listeners.lock()) find(*all).Remove(token);
    };
    return Rx::Subscription(Make<Rx::AnonymousDisposable>(end));
}

void GameEventBus::Publish(PublishedEvent event) {
    if (_isDisposed) return;
    Tell(GameEventQueue::Immediately, event);
    _published.push_back(std::move(event));
}

void GameEventBus::Reset() {
    Dispose();
    Initialize();
}

void GameEventBus::Dispose() {
    // Set first, so that Publish drops what listeners send during the last round.
    _isDisposed = true;
    RaiseNextFrameQueue();
    _published.clear();
    _pump.reset();
}

void GameEventBus::Tell(GameEventQueue queue, const PublishedEvent& event) const {
    const auto& listeners = (*_listeners)[static_cast<size_t>(queue)];
    const auto found = listeners.find(&event.Type());
    if (found != listeners.end()) found->second.Invoke(event);
}

void GameEventBus::RaiseNextFrameQueue() {
    // Swapped out before the loop: what a listener publishes meanwhile lands in _published and
    // waits for the next round.
    auto events = std::exchange(_published, std::move(_spare));
    for (const auto& event : events) Tell(GameEventQueue::NextFrame, event);
    events.clear();
    _spare = std::move(events);
}

Coroutines::Coroutine GameEventBus::Pump() {
    for (;;) {
        RaiseNextFrameQueue();
        co_yield 0;
    }
}

} // namespace Core::Client::GameEventSystem
