#pragma once

#include "Game/Client/Analytics/IAnalyticSystem.h"

#include <map>

namespace Game::Client::Analytics {

/// Keeps what was last told of the player.
struct RecordedAnalytics : IAnalyticSystem, IAnalyticSharedProperties {
    IAnalyticSharedProperties& Properties() override { return *this; }
    void Set(SharedProperty property, SharedValue value) override { Shared[property] = std::move(value); }
    void Unset(SharedProperty property) override { Shared.erase(property); }

    std::map<SharedProperty, SharedValue> Shared;
};

} // namespace Game::Client::Analytics
