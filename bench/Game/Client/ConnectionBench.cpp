#include "Core/Logging/LoggerProvider.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tests/Game/Client/ClientServices.h"
#include "tests/Game/Client/ClientSide/Ether/TestServer.h"

#include <benchmark/benchmark.h>

namespace Game::Client {

using namespace Common::Protocol;

struct QuietLog {
    QuietLog() { Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Error)); }
};

/// A client that is connected to a server on this machine.
struct ConnectedClient : QuietLog, ClientServices {
    ConnectedClient() : ClientServices(Wire::Tcp) {
        Adapter->SetServerHost(Remote.Host());
        States->SetState(GameStates::GameState::WaitForConnect);
        Remote.Accept();
        Dispatcher->RunUntil([&] { return Adapter->IsConnected(); });
    }

    ClientSide::Ether::TestServer Remote;
    Core::Ref<ClientSide::Ether::IConnectionAdapter> Adapter =
        Services.Resolve<ClientSide::Ether::IConnectionAdapter>();
};

/// So many requests at once, through bus, codec and loopback, until the last callback has run.
void Requests(benchmark::State& state) {
    ConnectedClient client;
    std::thread server([&] {
        while (const auto request = Core::As<const ClientIdentityC2F>(client.Remote.Read())) {
            ClientIdentityF2C reply;
            reply.RequestId = request->RequestId;
            client.Remote.Send(reply);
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
    client.Adapter->DisconnectFromServer();
    server.join();
}
BENCHMARK(Requests)->Arg(1)->Arg(100)->UseRealTime();

/// From the server's write to the handler on the main thread, which is waiting for it.
void SocketToHandler(benchmark::State& state) {
    ConnectedClient client;
    bool isHere = false;
    client.Api->Subscribe<QuitRoomS2C>([&](const auto&) { isHere = true; });
    for (auto _ : state) {
        isHere = false;
        client.Remote.Send(QuitRoomS2C());
        client.Dispatcher->RunUntil([&] { return isHere; });
    }
}
BENCHMARK(SocketToHandler)->UseRealTime();

} // namespace Game::Client
