#pragma once

#include "Core/Client/GameEventSystem/GameEventBus.h"
#include "Core/Client/GameEventSystem/GameEventSystemExtensions.h"

namespace Core::Client::GameEventSystem {

/// Keeps what is published, and delivers it.
class RecordedEvents : public GameEventBus {
public:
    using GameEventBus::GameEventBus;
    using GameEventBus::Publish;
    void Publish(PublishedEvent event) override {
        All.push_back(event);
        GameEventBus::Publish(std::move(event));
    }

    /// The latest event, or null when that is of another type.
    template <class T> const T* Last() const { return All.empty() ? nullptr : All.back().As<T>(); }

    std::vector<PublishedEvent> All;
};

} // namespace Core::Client::GameEventSystem
