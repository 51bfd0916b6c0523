#include "Core/Coroutines/CoroutineManagerBase.h"
#include "Core/Ioc/Container.h"
#include "Core/Logging/LoggerProvider.h"
#include "Game/Client/ClientSide/Ether/TcpConnectionAdapter.h"
#include "Game/Client/Messaging/GameServerApi.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tests/Core/Client/GameEventSystem/RecordedEvents.h"
#include "tests/Core/Client/TestDispatcher.h"
#include "tests/Game/Client/ClientSide/Ether/TestServer.h"

#include <benchmark/benchmark.h>

namespace Game::Client {

using namespace Common::Protocol;

/// A client that is connected to a server on this machine.
struct Connected {
    Connected() {
        Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Error));
        Services.Bind<Core::ILogger>().By(
            [](const Core::Request& request) { return Core::LogManager::GetLogger(request.Receiver); });
        Services.Bind<Core::Coroutines::ICoroutineManager>().ToObject(
            Core::Make<Core::Coroutines::CoroutineManagerBase>(16, 10,
                                                               Core::LogManager::GetLogger("Coroutines")));
        Services.Bind<Core::Client::IUIDispatcher>().ToObject(Dispatcher);
        Services.Bind<Core::Client::GameEventSystem::IGameEventBus>().ToObject(
            Core::Make<Core::Client::GameEventSystem::RecordedEvents>());
        Services.Bind<ClientSide::Ether::IConnectionAdapter>()
            .To<ClientSide::Ether::TcpConnectionAdapter>()
            .Single();
        Services.Bind<GameStates::GameStateMachine>().ToSelf().Single();
        Services.Bind<AsyncOperationBlocker::AsyncOperationBlocker>().ToSelf().Single();
        Services.Bind<Messaging::GameServerApi>().ToSelf().Single();
        Services.Resolve<ClientSide::Ether::IConnectionAdapter>()->SetServerHost(Server.Host());
        Api = Services.Resolve<Messaging::GameServerApi>();
        Services.Resolve<GameStates::GameStateMachine>()->SetState(GameStates::GameState::WaitForConnect);
        Server.Accept();
        Dispatcher->RunUntil(
            [&] { return Services.Resolve<ClientSide::Ether::IConnectionAdapter>()->IsConnected(); });
    }

    ClientSide::Ether::TestServer Server;
    Core::Ref<Core::Client::TestDispatcher> Dispatcher = Core::Make<Core::Client::TestDispatcher>();
    Core::Container Services;
    Core::Ref<Messaging::GameServerApi> Api;
};

/// So many requests at once, through bus, codec and loopback, until the last callback has run.
void Requests(benchmark::State& state) {
    Connected client;
    std::thread server([&] {
        while (const auto request = Core::As<const ClientIdentityC2F>(client.Server.Read())) {
            ClientIdentityF2C reply;
            reply.RequestId = request->RequestId;
            client.Server.Send(reply);
        }
    });
    ClientIdentityC2F request;
    request.UniqueId = "0123456789abcdef";
    for (auto _ : state) {
        int64_t answered = 0;
        for (int64_t i = 0; i < state.range(0); ++i)
            client.Api->Request(request).Send([&](const auto&) { ++answered; });
        client.Dispatcher->RunUntil([&] { return answered == state.range(0); });
    }
    state.SetItemsProcessed(state.iterations() * state.range(0));
    client.Services.Resolve<ClientSide::Ether::IConnectionAdapter>()->DisconnectFromServer();
    server.join();
}
BENCHMARK(Requests)->Arg(1)->Arg(100)->UseRealTime();

/// From the server's write to the handler on the main thread, which is waiting for it.
void SocketToHandler(benchmark::State& state) {
    Connected client;
    bool isHere = false;
    client.Api->Subscribe<QuitRoomS2C>([&](const auto&) { isHere = true; });
    for (auto _ : state) {
        isHere = false;
        client.Server.Send(QuitRoomS2C());
        client.Dispatcher->RunUntil([&] { return isHere; });
    }
}
BENCHMARK(SocketToHandler)->UseRealTime();

} // namespace Game::Client
