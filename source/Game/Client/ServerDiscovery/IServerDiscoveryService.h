#pragma once

#include "Core/Extensions/IService.h"
#include "Core/Rx/Observable.h"
#include "Game/Client/App/AppException.h"
#include "Game/Client/ServerDiscovery/ConfigHost.h"

namespace Game::Client::ServerDiscovery {

struct RefreshServersConfigResult {
    App::AppExceptionCode Code = App::AppExceptionCode::None;
    std::string Message;
    std::exception_ptr Exception;
};

/// The meta servers to which this client may connect. What it knows stays until the next good answer, and can
/// be watched.
class IServerDiscoveryService : public Core::IService {
public:
    virtual int BoxId() const = 0;
    virtual bool IsAutoConnect() const = 0; // connect without asking the player
    virtual const Core::List<ConfigHost>& Hosts() const = 0;
    virtual const Core::Box<ConfigHost>& CurrentHost() const = 0;
    /// A part of the name of the server to connect to.
    virtual const std::string& AutoConnectServer() const = 0;

    /// One result, whatever happens.
    virtual Core::Rx::Observable<RefreshServersConfigResult> RefreshServersConfig() = 0;
    virtual void SelectServer(int serverIndex) = 0;
};

} // namespace Game::Client::ServerDiscovery
