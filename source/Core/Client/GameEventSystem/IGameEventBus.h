#pragma once

#include "Core/Client/GameEventSystem/GameEvent.h"
#include "Core/Extensions/IService.h"
#include "Core/Rx/Observable.h"

namespace Core::Client::GameEventSystem {

/// When a listener hears of an event: inside the publishing call, or in the frame after it.
enum class GameEventQueue : uint16_t { Immediately, NextFrame };

/// Tells parts of the client that don't know each other what has happened. A listener that fails is logged;
/// the others and the publisher go on.
class IGameEventBus : public IService {
public:
    using Listener = std::function<void(const PublishedEvent&)>;

    virtual void Initialize() = 0;
    virtual Rx::Subscription Subscribe(const GameEventType& type, Listener listener,
                                       GameEventQueue queue = GameEventQueue::Immediately) = 0;
    virtual void Publish(PublishedEvent event) = 0;

    /// The listener takes the event or nothing.
    template <class T, class F>
    Rx::Subscription Subscribe(F listener, GameEventQueue queue = GameEventQueue::Immediately) {
        const auto listen = [listener = std::move(listener)](const PublishedEvent& event) mutable {
            if constexpr (std::is_invocable_v<F&, const T&>)
                listener(*event.As<T>());
            else
                listener();
        };
        return Subscribe(GameEventTypeOf<T>, listen, queue);
    }
    template <class T> void Publish(T event) { Publish(PublishedEvent(std::move(event))); }
};

} // namespace Core::Client::GameEventSystem
