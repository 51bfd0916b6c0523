#include "Game/Client/ServerDiscovery/ServerDiscoveryService.h"

#include "Core/Base/Guard.h"
#include "Core/Rx/RxExtensions.h"

namespace Game::Client::ServerDiscovery {

using enum App::AppExceptionCode;

MEMBERS(ServerDiscoveryService);

Core::Rx::Observable<RefreshServersConfigResult> ServerDiscoveryService::RefreshServersConfig() {
    const auto results = Core::Rx::RxExtensions::CreateSubject<RefreshServersConfigResult>();
    _requests.Add(_endpoint->ServerRequest().Subscribe(
        [this, results](const auto& answer) { results->OnNext(Take(answer)); },
        [results](std::exception_ptr error) {
            results->OnNext(
                {Discovery_NetworkError, "Server discovery is failed. " + Core::Describe(error), error});
        }));
    return Core::Rx::Observable<RefreshServersConfigResult>(results);
}

RefreshServersConfigResult ServerDiscoveryService::Take(const DiscoveryServerResponse& answer) {
    switch (answer.ErrorCode) {
    case ErrorCode::Success: break;
    case ErrorCode::OldVersion: return {Discovery_ApplicationIsOutOfDate};
    case ErrorCode::NoServers: return {Discovery_NoServersWereFound};
    default: return {Discovery_BadResponse, "Discovery Bad Response " + Core::NameOf(answer.ErrorCode)};
    }
    auto hosts = answer.Hosts;
    for (auto& host : hosts)
        if (!host.Content) host.Content = Core::New;
    SetBoxId(answer.BoxId);
    SetIsAutoConnect(answer.IsAutoConnect);
    SetHosts(std::move(hosts));
    return {};
}

} // namespace Game::Client::ServerDiscovery
