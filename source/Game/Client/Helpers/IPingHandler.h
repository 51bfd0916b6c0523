#pragma once

#include "Core/Base/IDisposable.h"

namespace Game::Client::Helpers {

/// Pings the game server every second, and tells when the connection gets bad.
class IPingHandler : public Core::IDisposable {
public:
    /// Begins to ping, or goes on when somebody has stopped all coroutines.
    virtual void Initialize() = 0;
    virtual bool IsInitialized() const = 0;

    // These two can be watched.
    virtual bool IsBadConnection() const = 0;
    virtual bool IsCriticalPing() const = 0;
    /// The best of the last round trips, or the age of the oldest unanswered ping if that is more.
    virtual int PingValueMs() const = 0;
    /// While the connection is bad.
    virtual int BadConnectionDurationMs() const = 0;
};

} // namespace Game::Client::Helpers
