#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/GameServer/IGlobalMessagesListener.h"
#include "Game/Client/Messaging/IGameServerApi.h"

namespace Game::Client::GameServer {

class GlobalMessagesListener : public IGlobalMessagesListener {
public:
    GlobalMessagesListener(Core::Dep<Messaging::IGameServerApi> gameServerApi,
                           Core::Dep<App::IErrorHandler> errorHandler, Core::Dep<Core::ILogger> log);
    ~GlobalMessagesListener() override { Dispose(); }

    void Initialize() override;
    void Dispose() override { _subscriptions.Clear(); }

private:
    Core::Dep<Messaging::IGameServerApi> _gameServerApi;
    Core::Dep<App::IErrorHandler> _errorHandler;
    Core::Dep<Core::ILogger> _log;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::GameServer
