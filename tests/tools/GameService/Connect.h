/*
 * Takes a test's client from nothing to a signed-in user. BindDiscovery gives it the services that
 * the way there needs, Connect finds the server and waits for the connection, and SignIn asks for
 * the user's id; they have to be called in this order. The waiting is done by RunUntil, which
 * keeps the client's coroutines going meanwhile.
 */
#pragma once

#include "Core/Io/Http.h"
#include "Core/Io/LocalPlayerPrefs.h"
#include "Game/Client/App/ClientIdentity.h"
#include "Game/Client/ServerDiscovery/ServerDiscoveryEndpoint.h"
#include "Game/Client/ServerDiscovery/ServerDiscoveryService.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "tests/Game/Client/ClientServices.h"
#include "tests/Kit/Services/RecordedDevice.h"

#include <gtest/gtest.h>

/// How tests reach the service: as the program does, over its own discovery and connection.
namespace Tools::GameService {

inline void BindDiscovery(Game::Client::ClientServices& client, const std::filesystem::path& folder) {
    auto& services = client.Services;
    services.Bind<Kit::Device>().ToObject(Core::Make<Kit::RecordedDevice>());
    services.Bind<Game::Client::App::ClientIdentity>().ToObject(
        services.Create<Game::Client::App::ClientIdentity>(800, 600));
    services.Bind<Core::ILocalPlayerPrefs>().ToObject(
        Core::Make<Core::LocalPlayerPrefs>(Core::Files(folder)));
    services.Bind<Core::IHttpClient>().ToObject(Core::Make<Core::HttpClient>());
}

/// Lets frames pass, as fast as they can; no time goes by for the client.
template <class F> bool RunUntil(Game::Client::ClientServices& client, F condition) {
    // The coroutines move before the condition is asked, so what they bring about counts in the
    // same round.
    return client.Dispatcher->RunUntil([&] {
        client.Coroutines->Update(0);
        return condition();
    });
}

inline bool Connect(Game::Client::ClientServices& client, const std::string& webAddress) {
    using namespace Game::Client::ServerDiscovery;
    using Game::Client::GameStates::GameState;
    const Core::Ref<IServerDiscoveryEndpoint> endpoint =
        client.Services.Create<ServerDiscoveryEndpoint>(webAddress);
    ServerDiscoveryService discovery(endpoint, "");
    bool isFound = false;
    discovery.RefreshServersConfig().Subscribe([&] { isFound = true; });
    // Without a list of servers there is nothing to select, and CurrentHost is read below without
    // a check.
    if (!RunUntil(client, [&] { return isFound; })) return false;
    discovery.SelectServer(0);
    client.Services.Resolve<Game::Client::ClientSide::Ether::IConnectionAdapter>()->SetServerHost(
        *discovery.CurrentHost());
    // The host must be set by now, as this state is what makes the client connect.
    client.States->SetState(GameState::WaitForConnect);
    return RunUntil(client, [&] { return client.States->State() == GameState::Connected; });
}

/// His id; 0 when he isn't let in.
inline int64_t SignIn(Game::Client::ClientServices& client, const std::string& identity = "") {
    Game::Common::Protocol::AuthC2S request;
    request.Token = identity;
    // Tells a missing reply from one with the id 0. Both return 0, but only the missing one fails
    // the expectation.
    std::optional<int64_t> id;
    client.Api->Request(request).Send([&](const auto& reply) { id = reply->UserId; });
    EXPECT_TRUE(RunUntil(client, [&] { return id; }));
    return id.value_or(0);
}

} // namespace Tools::GameService
