/*
 * Declares the ping handler's state, split by thread. What pongs write sits in Answers behind
 * _guard; the rest belongs to the coroutine and to whoever calls Initialize and Dispose. Both
 * verdicts are reactive properties, so others can watch them.
 */
#pragma once

#include "Core/Chron/PreciseDateTime.h"
#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/Helpers/IPingHandler.h"
#include "Game/Client/Messaging/IGameServerApi.h"

#include <array>

namespace Game::Client::Helpers {

class PingHandler : public Core::Rx::ReactiveObject, public IPingHandler {
    CLASS(PingHandler, Core::Rx::ReactiveObject, IPingHandler)
    PROPERTY(IsBadConnection, bool) = false;
    PROPERTY(IsCriticalPing, bool) = false;

public:
    PingHandler(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager);
    ~PingHandler() override;

    void Initialize() override;
    bool IsInitialized() const override { return static_cast<bool>(_pongs); }
    int PingValueMs() const override;
    int BadConnectionDurationMs() const override;
    void Dispose() override;

private:
    double MinPingMs() const;
    Core::Coroutines::Coroutine SendPings();
    void SendPing();
    void HandlePongResponse(int requestId);
    void Publish();

    Core::Dep<Messaging::IGameServerApi> _gameServerApi = Core::Service;
    Core::Dep<App::IErrorHandler> _errorHandler = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    Core::Ref<Core::IDisposable> _pongs; // the subscription; empty while there are no pings
    // Kept to find out whether the loop still runs; Initialize starts a new one if it doesn't.
    Core::Ref<Core::Coroutines::CoroutineProcess> _sending;
    int _lastRequestId = 0;
    // Means something only while IsBadConnection is true; it isn't cleared when the connection
    // recovers.
    Core::DateTime _badConnectionStartTime;
    double _timeSinceOldestRequestMs = 0; // as of the last ping

    /// What pongs have told, on their thread.
    struct Answers {
        std::map<int, Core::DateTime> SendingTimes; // of the unanswered pings
        std::array<double, 5> LastPingsMs{};
        // Only ever grows; its remainder by the array's size gives the slot to write.
        size_t LastPingIndex = 0;
        double MinPingMs = 0;
        int LastPingMs = 0;
    };
    // For _answers, which the pong callback changes while the coroutine reads it. Mutable because
    // MinPingMs is const.
    mutable std::mutex _guard;
    Answers _answers;

    // Members are destroyed in reverse order, so as the last one this goes before the state its
    // coroutines use.
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::Helpers
