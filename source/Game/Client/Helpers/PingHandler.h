#pragma once

#include "Game/Client/App/AppException.h"
#include "Game/Client/Messaging/GameServerApi.h"

#include <array>

namespace Game::Client::Helpers {

/// Pings the game server every second, and tells when the connection gets bad.
class PingHandler : public Core::Rx::ReactiveObject, public Core::IDisposable {
    CLASS(PingHandler, Core::Rx::ReactiveObject)
    PROPERTY(IsBadConnection, bool) = false;
    PROPERTY(IsCriticalPing, bool) = false;

public:
    PingHandler(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager,
                Core::Dep<Messaging::GameServerApi> gameServerApi, Core::Dep<App::IErrorHandler> errorHandler,
                Core::Dep<Core::ILogger> log);
    ~PingHandler() override;

    /// Begins to ping, or goes on when somebody has stopped all coroutines.
    void Initialize();
    bool IsInitialized() const { return static_cast<bool>(_pongs); }
    void Dispose() override;

    /// The best of the last round trips, or the age of the oldest unanswered ping if that is more.
    int PingValueMs() const;
    /// While the connection is bad.
    int BadConnectionDurationMs() const;

private:
    Core::Coroutines::Coroutine SendPings();
    void SendPing();
    void HandlePongResponse(int requestId);
    void Publish();

    Core::Dep<Messaging::GameServerApi> _gameServerApi;
    Core::Dep<App::IErrorHandler> _errorHandler;
    Core::Dep<Core::ILogger> _log;
    Core::Ref<Core::IDisposable> _pongs; // the subscription; empty while there are no pings
    Core::Ref<Core::Coroutines::CoroutineProcess> _sending;
    int _lastRequestId = 0;
    Core::DateTime _badConnectionStartTime;
    double _timeSinceOldestRequestMs = 0; // as of the last ping

    /// What pongs have told, on their thread.
    struct Answers {
        std::map<int, Core::DateTime> SendingTimes; // of the unanswered pings
        std::array<double, 5> LastPingsMs{};
        size_t LastPingIndex = 0;
        double MinPingMs = 0;
        int LastPingMs = 0;
    };
    mutable std::mutex _guard;
    Answers _answers;

    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::Helpers
