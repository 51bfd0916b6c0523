#pragma once

namespace Game::Client::Analytics {

/// What analytics knows of the player, whatever the event.
class IAnalyticSharedProperties {
public:
    virtual ~IAnalyticSharedProperties() = default;
    virtual void SetDaysFromStart(int days) = 0;
};

class IAnalyticSystem {
public:
    virtual ~IAnalyticSystem() = default;
    virtual IAnalyticSharedProperties& Properties() = 0;
};

} // namespace Game::Client::Analytics
