#pragma once

#include "Core/Coroutines/CoroutineOwner.h"
#include "Core/Io/Http.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/RxExtensions.h"
#include "Game/Client/App/ClientIdentity.h"
#include "Game/Client/ServerDiscovery/IServerDiscoveryEndpoint.h"

namespace Game::Client::ServerDiscovery {

class ServerDiscoveryEndpoint : public IServerDiscoveryEndpoint {
public:
    ServerDiscoveryEndpoint(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager,
                            std::string discoveryUrl);

    Core::Rx::Observable<DiscoveryServerResponse> ServerRequest() override;
    Core::Rx::Observable<DiscoveryRegionResponse> RegionRequest() override;

    const std::vector<std::string>& Elements() const override { return _elements; }
    void SelectElement(int index) override { SelectRegion(_elements.at(index)); }
    void Refresh() override;
    /// An empty one is the configured address. The next request goes there.
    void SelectRegion(const std::string& region);

    /// Forgets the requests under way.
    void Dispose() override { _coroutines.Kill(); }

protected:
    using Parameters = std::vector<std::pair<std::string, std::string>>;

    virtual Core::HttpRequest MakeRequest(const std::string& baseUrl, const std::string& path,
                                          const Parameters& parameters) const;
    /// Raises when it is no answer of the service.
    virtual void Check(const Core::HttpAnswer& answer) const;

private:
    template <class T>
    Core::Rx::Observable<T> Request(std::string baseUrl, std::string path, Parameters parameters);
    template <class T>
    Core::Coroutines::Coroutine Exchange(Core::Ref<Core::Rx::ISubject<T>> answers, std::string baseUrl,
                                         std::string path, Parameters parameters);

    Core::Dep<App::ClientIdentity> _clientIdentity = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    Core::Dep<Core::IHttpClient> _http = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    std::string _selectedRegion;
    std::vector<std::string> _elements;
    int _requests = 0;
    Core::Coroutines::CoroutineOwner _coroutines;
};

/// For a service that wants the parameters as headers, and whose address may have a path.
class ServerDiscoveryEndpoint_EWR : public ServerDiscoveryEndpoint {
public:
    using ServerDiscoveryEndpoint::ServerDiscoveryEndpoint;

protected:
    Core::HttpRequest MakeRequest(const std::string& baseUrl, const std::string& path,
                                  const Parameters& parameters) const override;
    void Check(const Core::HttpAnswer& answer) const override;
};

} // namespace Game::Client::ServerDiscovery
