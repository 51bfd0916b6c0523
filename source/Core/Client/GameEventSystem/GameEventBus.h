/*
 * Declares a bus with one listener table per queue and two event buffers that change places at
 * each round. Initialize starts the pump that empties the queue; before that, Publish already
 * reaches immediate listeners and keeps the event for the first round.
 */
#pragma once

#include "Core/Client/GameEventSystem/IGameEventBus.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Core/Reflection/Event.h"
#include "Core/Reflection/Properties.h"

#include <array>
#include <optional>
#include <unordered_map>

namespace Core::Client::GameEventSystem {

class GameEventBus : public IGameEventBus {
    CLASS(GameEventBus, IGameEventBus)
public:
    using IGameEventBus::Publish;
    using IGameEventBus::Subscribe;

    explicit GameEventBus(Dep<Coroutines::ICoroutineManager> coroutineManager)
        : _coroutineManager(coroutineManager) {}

    void Initialize() override;
    Rx::Subscription Subscribe(const GameEventType& type, Listener listener, GameEventQueue queue) override;
    void Publish(PublishedEvent event) override;

    int DisposeOrder() const override { return 1; }
    void Reset() override;
    /// Events of this frame still reach their listeners; those that these publish reach nobody.
    void Dispose() override;

private:
    using Listeners = std::array<std::unordered_map<const GameEventType*, Event<PublishedEvent>>, 2>;

    // The queue's value is the array index, Immediately 0 and NextFrame 1, so a third queue needs
    // a longer Listeners.
    void Tell(GameEventQueue queue, const PublishedEvent& event) const;
    void RaiseNextFrameQueue();
    Coroutines::Coroutine Pump();

    Ref<Coroutines::ICoroutineManager> _coroutineManager;
    std::optional<Coroutines::CoroutineOwner> _pump;
    // Shared so that subscriptions can watch it weakly and tell whether the bus still exists.
    std::shared_ptr<Listeners> _listeners = std::make_shared<Listeners>();
    std::vector<PublishedEvent> _published; // for the next frame
    std::vector<PublishedEvent> _spare;     // keeps its room from frame to frame
    bool _isDisposed = false;
};

} // namespace Core::Client::GameEventSystem
