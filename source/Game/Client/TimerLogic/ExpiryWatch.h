#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/GameServer/GameServerState.h"
#include "Game/Client/TimerLogic/ITimerManager.h"

namespace Game::Client::TimerLogic {

/// Calls when a moment of the server's time has passed, so that the server can be asked what comes next. If
/// it goes on to name the past, it is asked every five seconds.
class ExpiryWatch {
public:
    ExpiryWatch(Core::Dep<ITimerManager> timers, Core::Dep<GameServer::GameServerState> serverState)
        : _timers(std::move(timers))
        , _serverState(std::move(serverState)) {}
    ExpiryWatch(const ExpiryWatch&) = delete;
    ExpiryWatch& operator=(const ExpiryWatch&) = delete;
    ~ExpiryWatch() { Stop(); }

    /// In place of the moment before. The zero date never passes.
    void Set(Core::DateTime moment, std::function<void()> onPassed);
    void Stop();

private:
    Core::Dep<ITimerManager> _timers;
    Core::Dep<GameServer::GameServerState> _serverState;
    Core::Ref<Core::Rx::ICompositeDisposable> _watching;
    Core::DateTime _lastCall;
};

} // namespace Game::Client::TimerLogic
