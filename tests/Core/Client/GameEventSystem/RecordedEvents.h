#pragma once

#include "Core/Client/GameEventSystem/IGameEventBus.h"

#include <vector>

namespace Core::Client::GameEventSystem {

/// Keeps what is published.
class RecordedEvents : public IGameEventBus {
public:
    using IGameEventBus::Publish;
    void Publish(Ref<const IGameEvent> event) override { All.push_back(std::move(event)); }

    /// The latest event if it is of that type.
    template <class T> Ref<const T> Last() const { return All.empty() ? nullptr : As<const T>(All.back()); }

    std::vector<Ref<const IGameEvent>> All;
};

} // namespace Core::Client::GameEventSystem
