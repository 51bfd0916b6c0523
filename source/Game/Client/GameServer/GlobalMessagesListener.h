/*
 * Ties the handlers of two server messages to the life of one object. Initialize puts the
 * subscriptions into a common container, and Dispose, which the destructor calls too, empties it,
 * because the handlers hold a bare pointer to this object.
 */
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
    ~GlobalMessagesListener() override { Dispose(); }

    // Call it once between disposals, or each message is handled twice.
    void Initialize() override;
    void Dispose() override { _subscriptions.Clear(); }

private:
    Core::Dep<Messaging::IGameServerApi> _gameServerApi = Core::Service;
    Core::Dep<App::IErrorHandler> _errorHandler = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Game::Client::GameServer
