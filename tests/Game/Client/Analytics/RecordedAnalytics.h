/*
 * Replaces the analytics system in tests and is its own property store, so what a service sets
 * through Properties() can be read back from Shared, while starting and stopping do nothing.
 */
#pragma once

#include "Game/Client/Analytics/IAnalyticSystem.h"

#include <map>

namespace Game::Client::Analytics {

/// Keeps what was last told of the player.
struct RecordedAnalytics : IAnalyticSystem, IAnalyticSharedProperties {
    void Initialize() override {}
    void Start() override {}
    void Stop() override {}
    void SetUserId(int64_t userId) override { UserId = userId; }
    IAnalyticSharedProperties& Properties() override { return *this; }
    void Set(SharedProperty property, SharedValue value) override { Shared[property] = std::move(value); }
    void Unset(SharedProperty property) override { Shared.erase(property); }

    std::map<SharedProperty, SharedValue> Shared;
    int64_t UserId = 0;
};

} // namespace Game::Client::Analytics
