#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Extensions/IService.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/GameServer/GameServerState.h"
#include "Game/Client/TimerLogic/ClientTimer.h"

namespace Game::Client::TimerLogic {

/// Moves on all timers, three times a second, until they expire or are disposed.
class TimerManager : public Core::IService {
public:
    TimerManager(Core::Dep<GameServer::GameServerState> gameServerState,
                 Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager,
                 Core::Dep<Core::ILogger> logger);

    Core::Ref<ClientTimer> GetClientTimer(Core::DateTime clientExpiresAt);
    /// To a moment by the server's time.
    Core::Ref<ClientTimer> GetClientServerTimer(Core::DateTime serverExpiresAt);

    int DisposeOrder() const override { return 0; }
    /// Forgets all timers, which stand still from then on.
    void Reset() override;
    void Dispose() override { Reset(); }

private:
    using Timers = std::vector<Core::Ref<ClientTimer>>;

    Core::Ref<ClientTimer> Add(Timers& timers, Core::DateTime expiresAt, Core::DateTime now);
    Core::Coroutines::Coroutine ProcessTimers();
    void Update(Timers& timers, Core::DateTime now, std::string_view kind);

    Core::Dep<GameServer::GameServerState> _gameServerState;
    Core::Dep<Core::ILogger> _logger;
    Timers _clientServerTimers;
    Timers _clientTimers;
    Core::Ref<Core::Coroutines::CoroutineProcess> _processing;
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::TimerLogic
