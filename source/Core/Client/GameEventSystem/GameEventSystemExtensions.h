/*
 * Lets code publish and subscribe without holding a bus, through one static reference that both
 * free functions look up at each call. Initialize must come first; calling it again replaces the
 * bus for later calls.
 */
#pragma once

#include "Core/Client/GameEventSystem/IGameEventBus.h"

namespace Core::Client::GameEventSystem {

/// The bus that Publish and Subscribe use.
class GameEventSystemExtensions {
public:
    static void Initialize(const Ref<IGameEventBus>& bus) { _bus = bus.Shared(); }
    static Ref<IGameEventBus> Bus();

private:
    // Weak, so it doesn't keep the bus alive.
    static inline std::weak_ptr<IGameEventBus> _bus;
};

///     Publish<GameViewEventBattleStart>();
///     Publish(GameEventTreasuryUpgrade{.Level = 3});
template <class T> void Publish(T event = {}) {
    GameEventSystemExtensions::Bus()->Publish(PublishedEvent(std::move(event)));
}

///     Subscribe<GameEventTreasuryUpgrade>([this](const auto& event) { … }).AddTo(CompositeDisposable());
template <class T, class F>
Rx::Subscription Subscribe(F listener, GameEventQueue queue = GameEventQueue::Immediately) {
    return GameEventSystemExtensions::Bus()->Subscribe<T>(std::move(listener), queue);
}

} // namespace Core::Client::GameEventSystem
