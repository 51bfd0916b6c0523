/*
 * Assembles the client's services in a container for tests: the state machine, the operation
 * blocker and the server API, on top of either the scripted TestConnection or a
 * TcpConnectionAdapter. The constructor makes the bindings first and resolves afterwards, so the
 * services find the dispatcher, event bus and connection that the fields hold. Tests act on the
 * services through States, Blocker and Api and watch the effects in the recorders.
 */
#pragma once

#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Ioc/Container.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/AsyncOperationBlocker/AsyncOperationBlocker.h"
#include "Game/Client/ClientSide/Ether/TcpConnectionAdapter.h"
#include "Game/Client/GameStates/GameStateMachine.h"
#include "Game/Client/Messaging/GameServerApi.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Core/Client/TestDispatcher.h"
#include "tests/Game/Client/ClientSide/Ether/TestConnection.h"

namespace Game::Client {

// Keeps just the code of each exception, in order of arrival, and raises nothing, so a test has to
// look at Codes to notice a handled error.
class RecordedErrors : public App::IErrorHandler {
public:
    void Handle(const App::AppException& exception) override { Codes.push_back(exception.Code); }

    std::vector<App::AppExceptionCode> Codes;
};

/// What stands between a service and the wire. Needs the LogManager.
struct ClientServices {
    // With Tcp the Server field still exists but isn't bound, so nothing the client sends shows up
    // in it.
    enum class Wire { ToTest, Tcp };

    explicit ClientServices(Wire wire = Wire::ToTest) {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        Services.Bind<Core::ILogger>().By(
            [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
        Services.Bind<Core::Coroutines::ICoroutineManager>().ToObject(Coroutines);
        Services.Bind<Core::Client::IUIDispatcher>().ToObject(Dispatcher);
        Services.Bind<Core::Client::GameEventSystem::IGameEventBus>().ToObject(Events);
        Core::Client::GameEventSystem::GameEventSystemExtensions::Initialize(Events);
        Services.Bind<App::IErrorHandler>().ToObject(Errors);
        if (wire == Wire::Tcp)
            Services.Bind<ClientSide::Ether::IConnectionAdapter>()
                .To<ClientSide::Ether::TcpConnectionAdapter>()
                .Single();
        else
            Services.Bind<ClientSide::Ether::IConnectionAdapter>().ToObject(Server);
        // Single keeps one instance in the container, so the States resolved below is the state
        // machine that the other services get.
        Services.Bind<GameStates::IGameStateMachine>().To<GameStates::GameStateMachine>().Single();
        Services.Bind<AsyncOperationBlocker::IAsyncOperationBlocker>()
            .To<AsyncOperationBlocker::AsyncOperationBlocker>()
            .Single();
        Services.Bind<Messaging::IGameServerApi>().To<Messaging::GameServerApi>().Single();
        States = Services.Resolve<GameStates::IGameStateMachine>();
        Blocker = Services.Resolve<AsyncOperationBlocker::IAsyncOperationBlocker>();
        Api = Services.Resolve<Messaging::IGameServerApi>();
        Api->Init();
    }

    Core::Container Services;
    Core::Ref<Core::Coroutines::CoroutineManagerBase> Coroutines =
        Core::Make<Core::Coroutines::CoroutineManagerBase>(16, 10, Core::LogManager::GetLogger("Coroutines"));
    Core::Ref<Core::Client::TestDispatcher> Dispatcher = Core::Make<Core::Client::TestDispatcher>();
    // Fields are built in the order of their declaration, so this one has to stay below
    // Coroutines, which it takes.
    Core::Ref<Core::Client::GameEventSystem::RecordedEvents> Events =
        Core::Make<Core::Client::GameEventSystem::RecordedEvents>(Coroutines);
    Core::Ref<RecordedErrors> Errors = Core::Make<RecordedErrors>();
    Core::Ref<ClientSide::Ether::TestConnection> Server = Core::Make<ClientSide::Ether::TestConnection>();
    Core::Ref<GameStates::IGameStateMachine> States;
    Core::Ref<AsyncOperationBlocker::IAsyncOperationBlocker> Blocker;
    Core::Ref<Messaging::IGameServerApi> Api;
};

} // namespace Game::Client
