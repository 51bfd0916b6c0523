#include "Core/Logging/LoggerProvider.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tests/Game/Client/ConnectedClient.h"

#include <benchmark/benchmark.h>

namespace Game::Client {

using namespace Common::Protocol;

void QuietLog() {
    Core::LogManager::Initialize(Core::Make<Core::LoggerProvider>(Core::LogLevel::Error));
}

/// So many requests at once, through bus, codec and loopback, until the last callback has run.
void Requests(benchmark::State& state) {
    QuietLog();
    ConnectedClient client;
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
    client.Adapter->DisconnectFromServer();
    server.join();
}
BENCHMARK(Requests)->Arg(1)->Arg(100)->UseRealTime();

/// From the server's write to the handler on the main thread, which is waiting for it.
void SocketToHandler(benchmark::State& state) {
    QuietLog();
    ConnectedClient client;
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
