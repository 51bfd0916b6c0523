#pragma once

#include "Core/Extensions/IService.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/ServerDiscovery/ServerDiscoveryEndpoint.h"

namespace Game::Client::ServerDiscovery {

struct RefreshServersConfigResult {
    App::AppExceptionCode Code = App::AppExceptionCode::None;
    std::string Message;
    std::exception_ptr Exception;
};

/// The meta servers to which this client may connect. What it knows stays until the next good answer.
class ServerDiscoveryService : public Core::Rx::ReactiveObject, public Core::IService {
    CLASS(ServerDiscoveryService, Core::Rx::ReactiveObject)
    PROPERTY(BoxId, int) = 0;
    PROPERTY(IsAutoConnect, bool) = false; // connect without asking the player
    PROPERTY(Hosts, Core::List<ConfigHost>);
    PROPERTY(CurrentHost, Core::Box<ConfigHost>);

public:
    /// `autoConnectServer` is a part of the name of the server to connect to.
    ServerDiscoveryService(Core::Dep<ServerDiscoveryEndpoint> endpoint, std::string autoConnectServer)
        : AutoConnectServer(std::move(autoConnectServer))
        , _endpoint(std::move(endpoint)) {}
    ~ServerDiscoveryService() override { Dispose(); }

    /// One result, whatever happens.
    Core::Rx::Observable<RefreshServersConfigResult> RefreshServersConfig();
    void SelectServer(int serverIndex) { SetCurrentHost(Hosts()[serverIndex]); }

    int DisposeOrder() const override { return 0; }
    void Reset() override { Dispose(); }
    /// Forgets the requests under way.
    void Dispose() override { _requests.Clear(); }

    const std::string AutoConnectServer;

private:
    RefreshServersConfigResult Take(const DiscoveryServerResponse& answer);

    Core::Dep<ServerDiscoveryEndpoint> _endpoint;
    Core::Rx::CompositeDisposable _requests;
};

} // namespace Game::Client::ServerDiscovery
