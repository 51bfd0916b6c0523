/*
 * Declares the timer manager as two lists and one coroutine that serves them. Both getters go
 * through Add, which differs for them only in the list and the clock. The lists share each timer
 * with whoever asked for it, so a timer dropped from its list can still be read.
 */
#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/GameServer/GameServerState.h"
#include "Game/Client/TimerLogic/ITimerManager.h"

namespace Game::Client::TimerLogic {

class TimerManager : public ITimerManager {
public:
    TimerManager(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager);

    Core::Ref<ClientTimer> GetClientTimer(Core::DateTime clientExpiresAt) override;
    Core::Ref<ClientTimer> GetClientServerTimer(Core::DateTime serverExpiresAt) override;

    int DisposeOrder() const override { return 0; }
    /// Forgets all timers, which stand still from then on.
    void Reset() override;
    void Dispose() override { Reset(); }

private:
    using Timers = std::vector<Core::Ref<ClientTimer>>;

    // Both times must come from the clock that the list is measured by, or the time left is wrong
    // from the start.
    Core::Ref<ClientTimer> Add(Timers& timers, Core::DateTime expiresAt, Core::DateTime now);
    Core::Coroutines::Coroutine ProcessTimers();
    void Update(Timers& timers, Core::DateTime now, std::string_view kind);

    Core::Dep<GameServer::GameServerState> _gameServerState = Core::Service;
    Core::Dep<Core::ILogger> _logger = Core::Service;
    Timers _clientServerTimers;
    Timers _clientTimers;
    // Kept to ask whether the last run is done, so that Add doesn't start a second one beside it.
    Core::Ref<Core::Coroutines::CoroutineProcess> _processing;
    Core::Coroutines::CoroutineOwner _coroutines;
};

} // namespace Game::Client::TimerLogic
