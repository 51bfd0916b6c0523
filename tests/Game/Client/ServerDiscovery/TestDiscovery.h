#pragma once

#include "Core/Rx/RxExtensions.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryService.h"

namespace Game::Client::ServerDiscovery {

/// Knows the servers that a test wants, and answers when it says so.
struct TestDiscovery final : IServerDiscoveryService {
    int BoxId() const override { return 1; }
    bool IsAutoConnect() const override { return DoesAutoConnect; }
    const Core::List<ConfigHost>& Hosts() const override { return Servers; }
    const Core::Box<ConfigHost>& CurrentHost() const override { return Current; }
    const std::string& AutoConnectServer() const override { return Filter; }
    Core::Rx::Observable<RefreshServersConfigResult> RefreshServersConfig() override {
        ++Requests;
        _answer = Core::Rx::RxExtensions::CreateSubject<RefreshServersConfigResult>();
        return Core::Rx::Observable<RefreshServersConfigResult>(_answer);
    }
    void SelectServer(int index) override { Current = Servers[index]; }
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}

    void Answer(App::AppExceptionCode code) { Core::Ref(_answer)->OnNext({.Code = code}); }

    bool DoesAutoConnect = false;
    std::string Filter;
    Core::List<ConfigHost> Servers;
    Core::Box<ConfigHost> Current;
    int Requests = 0;

private:
    Core::Ref<Core::Rx::ISubject<RefreshServersConfigResult>> _answer;
};

} // namespace Game::Client::ServerDiscovery
