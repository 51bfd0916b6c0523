#pragma once

#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/Messaging/GameServerApi.h"

namespace Game::Client::GameServer {

/// Hears what the server may push at any time: the end of the player's room, and errors.
class GlobalMessagesListener : public Core::IDisposable {
public:
    GlobalMessagesListener(Core::Dep<Messaging::GameServerApi> gameServerApi,
                           Core::Dep<App::IErrorHandler> errorHandler, Core::Dep<Core::ILogger> log);
    ~GlobalMessagesListener() override { Dispose(); }

    void Initialize();
    void Dispose() override { _subscriptions.Clear(); }

private:
    Core::Dep<Messaging::GameServerApi> _gameServerApi;
    Core::Dep<App::IErrorHandler> _errorHandler;
    Core::Dep<Core::ILogger> _log;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::GameServer
