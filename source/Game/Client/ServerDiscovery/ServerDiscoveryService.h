#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryEndpoint.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryService.h"

namespace Game::Client::ServerDiscovery {

class ServerDiscoveryService : public Core::Rx::ReactiveObject, public IServerDiscoveryService {
    CLASS(ServerDiscoveryService, Core::Rx::ReactiveObject, IServerDiscoveryService)
    PROPERTY(BoxId, int) = 0;
    PROPERTY(IsAutoConnect, bool) = false;
    PROPERTY(Hosts, Core::List<ConfigHost>);
    PROPERTY(CurrentHost, Core::Box<ConfigHost>);

public:
    ServerDiscoveryService(Core::Dep<IServerDiscoveryEndpoint> endpoint, std::string autoConnectServer)
        : _endpoint(std::move(endpoint))
        , _autoConnectServer(std::move(autoConnectServer)) {}
    ~ServerDiscoveryService() override { Dispose(); }

    const std::string& AutoConnectServer() const override { return _autoConnectServer; }
    Core::Rx::Observable<RefreshServersConfigResult> RefreshServersConfig() override;
    void SelectServer(int serverIndex) override { SetCurrentHost(Hosts()[serverIndex]); }

    int DisposeOrder() const override { return 0; }
    void Reset() override { Dispose(); }
    /// Forgets the requests under way.
    void Dispose() override { _requests.Clear(); }

private:
    RefreshServersConfigResult Take(const DiscoveryServerResponse& answer);

    Core::Dep<IServerDiscoveryEndpoint> _endpoint;
    std::string _autoConnectServer;
    Core::Rx::CompositeDisposable _requests;
};

} // namespace Game::Client::ServerDiscovery
