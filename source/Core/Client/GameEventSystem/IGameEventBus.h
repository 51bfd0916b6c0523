#pragma once

#include "Core/Base/Reference.h"

namespace Core::Client::GameEventSystem {

/// Something that happened, of which others may want to know: sounds, analytics, screens.
class IGameEvent {
public:
    virtual ~IGameEvent() = default;
};

class IGameEventBus {
public:
    virtual ~IGameEventBus() = default;
    virtual void Publish(Ref<const IGameEvent> event) = 0;
    template <class TEvent>
        requires std::is_base_of_v<IGameEvent, TEvent>
    void Publish(TEvent event) {
        Publish(Ref<const IGameEvent>(Make<TEvent>(std::move(event))));
    }
};

} // namespace Core::Client::GameEventSystem
