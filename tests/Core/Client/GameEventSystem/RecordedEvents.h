#pragma once

#include "Core/Client/GameEventSystem/GameEventBus.h"
#include "Core/Client/GameEventSystem/GameEventSystemExtensions.h"
#include "Core/Coroutines/CoroutineManagerBase.h"

namespace Core::Client::GameEventSystem {

/// Keeps what is published, and delivers it.
class RecordedEvents : public GameEventBus {
public:
    using GameEventBus::GameEventBus;
    /// Those of a test in which nobody waits for the next frame.
    static Ref<RecordedEvents> Begin() {
        const auto events = Make<RecordedEvents>(
            Ref<Coroutines::ICoroutineManager>(Make<Coroutines::CoroutineManagerBase>(4, 10, nullptr)));
        GameEventSystemExtensions::Initialize(events);
        return events;
    }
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
