/*
 * Wires the connection services of the client to a TestServer over TCP and leaves them connected
 * once constructed. The constructor binds the services, resolves the shared ones into members,
 * gives the adapter the server's host and calls Connect. Connect moves the state machine to
 * WaitForConnect, lets the server accept and runs the dispatcher until the adapter reports a
 * connection.
 */
#pragma once

#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Ioc/Container.h"
#include "Game/Client/ClientSide/Ether/TcpConnectionAdapter.h"
#include "Game/Client/Messaging/GameServerApi.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Core/Client/TestDispatcher.h"
#include "tests/Game/Client/ClientSide/Ether/TestServer.h"

namespace Game::Client {

/// The services of a connection, over a real one to a server on this machine. Needs the LogManager.
struct ConnectedClient {
    ConnectedClient() {
        // Names the logger after the class that asks for it.
        Services.Bind<Core::ILogger>().By(
            [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
        Services.Bind<Core::Coroutines::ICoroutineManager>().ToObject(Coroutines);
        Services.Bind<Core::Client::IUIDispatcher>().ToObject(Dispatcher);
        Services.Bind<Core::Client::GameEventSystem::IGameEventBus>().ToObject(
            Core::Make<Core::Client::GameEventSystem::RecordedEvents>());
        // Single matters here: the adapter held by this struct has to be the one that the other
        // services are given, or Connect would watch the wrong one.
        Services.Bind<ClientSide::Ether::IConnectionAdapter>()
            .To<ClientSide::Ether::TcpConnectionAdapter>()
            .Single();
        Services.Bind<GameStates::GameStateMachine>().ToSelf().Single();
        Services.Bind<AsyncOperationBlocker::AsyncOperationBlocker>().ToSelf().Single();
        Services.Bind<Messaging::GameServerApi>().ToSelf().Single();
        Adapter = Services.Resolve<ClientSide::Ether::IConnectionAdapter>();
        States = Services.Resolve<GameStates::GameStateMachine>();
        Api = Services.Resolve<Messaging::GameServerApi>();
        // The host has to be known before Connect starts the attempt.
        Adapter->SetServerHost(Server.Host());
        Connect();
    }

    void Connect() {
        States->SetState(GameStates::GameState::WaitForConnect);
        Server.Accept();
        // The connection is reported by way of the dispatcher, which runs only when the test
        // drives it. This returns once the adapter says it is connected.
        Dispatcher->RunUntil([&] { return Adapter->IsConnected(); });
    }

    // The constructor binds the dispatcher and the coroutines, so they are declared as ready
    // objects ahead of the container. Destruction goes the other way: the resolved services and
    // the container are released before them and before the server.
    ClientSide::Ether::TestServer Server;
    Core::Ref<Core::Client::TestDispatcher> Dispatcher = Core::Make<Core::Client::TestDispatcher>();
    Core::Ref<Core::Coroutines::CoroutineManagerBase> Coroutines =
        Core::Make<Core::Coroutines::CoroutineManagerBase>(16, 10, Core::LogManager::GetLogger("Coroutines"));
    Core::Container Services;
    Core::Ref<ClientSide::Ether::IConnectionAdapter> Adapter;
    Core::Ref<GameStates::GameStateMachine> States;
    Core::Ref<Messaging::GameServerApi> Api;
};

} // namespace Game::Client
