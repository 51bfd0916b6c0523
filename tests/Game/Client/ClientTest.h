#pragma once

#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Ioc/Container.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/ClientSide/Ether/TcpConnectionAdapter.h"
#include "Game/Client/GameStates/GameStateMachine.h"
#include "Game/Client/Messaging/GameServerApi.h"
#include "tests/Core/Chron/TestClock.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Core/Client/TestDispatcher.h"
#include "tests/Core/Logging/RecordedLog.h"
#include "tests/Game/Client/ClientSide/Ether/TestConnection.h"

#include <gtest/gtest.h>

namespace Game::Client {

class RecordedErrors : public App::IErrorHandler {
public:
    void Handle(const App::AppException& exception) override { Codes.push_back(exception.Code); }

    std::vector<App::AppExceptionCode> Codes;
};

/// What stands between a service and the wire, with the test as the server and as the master of time.
class ClientTest : public testing::Test {
protected:
    enum class Wire { ToTest, Tcp };

    explicit ClientTest(Wire wire = Wire::ToTest) {
        Core::Rx::RxExtensions::Initialize(Core::Make<Core::Rx::RxFacade>());
        Services.Bind<Core::ILogger>().By(
            [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
        Services.Bind<Core::Coroutines::ICoroutineManager>().ToObject(Coroutines);
        Services.Bind<Core::Client::IUIDispatcher>().ToObject(Dispatcher);
        Services.Bind<Core::Client::GameEventSystem::IGameEventBus>().ToObject(Events);
        Services.Bind<App::IErrorHandler>().ToObject(Errors);
        if (wire == Wire::Tcp)
            Services.Bind<ClientSide::Ether::IConnectionAdapter>()
                .To<ClientSide::Ether::TcpConnectionAdapter>()
                .Single();
        else
            Services.Bind<ClientSide::Ether::IConnectionAdapter>().ToObject(Server);
        Services.Bind<GameStates::GameStateMachine>().ToSelf().Single();
        Services.Bind<AsyncOperationBlocker::AsyncOperationBlocker>().ToSelf().Single();
        Services.Bind<Messaging::GameServerApi>().ToSelf().Single();
        States = Services.Resolve<GameStates::GameStateMachine>();
        Blocker = Services.Resolve<AsyncOperationBlocker::AsyncOperationBlocker>();
        Api = Services.Resolve<Messaging::GameServerApi>();
        Api->Init();
    }

    /// Frames of 50 ms.
    void Pass(double seconds) {
        constexpr double Frame = 0.05;
        for (auto frames = std::lround(seconds / Frame); frames > 0; --frames) {
            Clock.Advance(Core::TimeSpan::FromSeconds(Frame));
            Dispatcher->Run();
            Coroutines->Update(Frame);
        }
    }

    Core::RecordedLog Log;
    Core::TestClock Clock;
    Core::Container Services;
    Core::Ref<Core::Coroutines::CoroutineManagerBase> Coroutines =
        Core::Make<Core::Coroutines::CoroutineManagerBase>(16, 10, Core::LogManager::GetLogger("Coroutines"));
    Core::Ref<Core::Client::TestDispatcher> Dispatcher = Core::Make<Core::Client::TestDispatcher>();
    Core::Ref<Core::Client::GameEventSystem::RecordedEvents> Events =
        Core::Make<Core::Client::GameEventSystem::RecordedEvents>();
    Core::Ref<RecordedErrors> Errors = Core::Make<RecordedErrors>();
    Core::Ref<ClientSide::Ether::TestConnection> Server = Core::Make<ClientSide::Ether::TestConnection>();
    Core::Ref<GameStates::GameStateMachine> States;
    Core::Ref<AsyncOperationBlocker::AsyncOperationBlocker> Blocker;
    Core::Ref<Messaging::GameServerApi> Api;
};

} // namespace Game::Client
