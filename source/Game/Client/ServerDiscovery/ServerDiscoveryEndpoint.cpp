#include "Game/Client/ServerDiscovery/ServerDiscoveryEndpoint.h"

#include "Core/Base/Guard.h"
#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

namespace Game::Client::ServerDiscovery {

using namespace std::chrono_literals;

namespace {

const std::string SelectedRegionKey = "ServerUrlSelected";
constexpr size_t LongestAnswer = 1 << 20;

std::string WithoutEndSlashes(std::string url) {
    while (url.ends_with('/')) url.pop_back();
    return url;
}

/// "https://a.b:80" of "https://a.b:80/c/d".
std::string Root(const std::string& url) {
    const auto host = url.find("://");
    return url.substr(0, url.find('/', host == std::string::npos ? 0 : host + 3));
}

} // namespace

ServerDiscoveryEndpoint::ServerDiscoveryEndpoint(
    Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager, std::string discoveryUrl)
    : _selectedRegion(_prefs->GetString(SelectedRegionKey))
    , _elements{std::move(discoveryUrl)}
    , _coroutines(coroutineManager) {}

Core::Rx::Observable<DiscoveryServerResponse> ServerDiscoveryEndpoint::ServerRequest() {
    const auto answers = Request<DiscoveryServerResponse>(
        WithoutEndSlashes(_selectedRegion.empty() ? _elements.front() : _selectedRegion), "/server",
        {{"Protocol", _clientIdentity->BattleProtocol()},
         {"Version", std::to_string(_clientIdentity->Version())},
         {"Platform", std::to_string(static_cast<int>(_clientIdentity->Platform()))}});
    const auto forget = [this, asked = _selectedRegion] {
        if (asked == _selectedRegion) SelectRegion("");
    };
    answers.Subscribe(
        [forget](const auto& answer) {
            if (answer.ErrorCode == ErrorCode::NoServers) forget();
        },
        [forget](std::exception_ptr) { forget(); });
    return answers;
}

Core::Rx::Observable<DiscoveryRegionResponse> ServerDiscoveryEndpoint::RegionRequest() {
    return Request<DiscoveryRegionResponse>(_elements.front(), "/regions", {});
}

void ServerDiscoveryEndpoint::Refresh() {
    RegionRequest().Subscribe(
        [this](const auto& answer) {
            _elements.resize(1);
            for (const auto& region : answer.Regions) _elements.push_back(region.Url);
        },
        [](std::exception_ptr) {}); // which is in the log
}

void ServerDiscoveryEndpoint::SelectRegion(const std::string& region) {
    _selectedRegion = region;
    _prefs->SetString(SelectedRegionKey, region);
}

template <class T>
Core::Rx::Observable<T> ServerDiscoveryEndpoint::Request(std::string baseUrl, std::string path,
                                                         Parameters parameters) {
    const auto answers = Core::Rx::RxExtensions::CreateSubject<T>();
    _coroutines.Run(Exchange(answers, std::move(baseUrl), std::move(path), std::move(parameters)));
    return Core::Rx::Observable<T>(answers);
}

template <class T>
Core::Coroutines::Coroutine ServerDiscoveryEndpoint::Exchange(Core::Ref<Core::Rx::ISubject<T>> answers,
                                                              std::string baseUrl, std::string path,
                                                              Parameters parameters) {
    const auto number = ++_requests;
    co_yield 0; // for the caller to subscribe
    if (number != _requests) co_return;

    _log->Trace("Requesting {0}{1} ... Info:\n{2}", baseUrl, path, _clientIdentity->ToString());
    const auto call = _http->Send(MakeRequest(baseUrl, path, parameters));
    while (!call->IsDone()) co_yield 0;

    T response;
    std::exception_ptr error;
    try {
        const auto answer = call->Answer();
        if (!answer) Core::Fail(Core::ErrorKind::Plain, call->Error());
        Check(*answer);
        if (answer->Body.size() > LongestAnswer)
            Core::Fail(Core::ErrorKind::Plain, "Response error: {0} bytes", answer->Body.size());
        _log->Trace("Got server discovery response: [{0}] {1}", answer->MediaType, answer->Text());
        response = Core::FromJson<T>(Core::Json::parse(answer->Text()), Core::JsonKeys::Lenient);
    } catch (...) {
        error = std::current_exception();
        _log->Error(Core::Format("Request to {0}{1} error {2}", baseUrl, path, Core::Describe(error)));
    }
    if (error)
        answers->OnError(error);
    else
        answers->OnNext(response);
}

Core::HttpRequest ServerDiscoveryEndpoint::MakeRequest(const std::string& baseUrl, const std::string& path,
                                                       const Parameters& parameters) const {
    auto address = Root(baseUrl) + path;
    for (const auto& [key, value] : parameters)
        address += (&key == &parameters.front().first ? "?" : "&") + key + "=" + value;
    return {.Address = address, .Headers = {{"Accept", "application/json"}}, .TimeOut = 5s};
}

void ServerDiscoveryEndpoint::Check(const Core::HttpAnswer& answer) const {
    if (answer.Status != 200) Core::Fail(Core::ErrorKind::Plain, "Response error: code {0}", answer.Status);
    if (answer.MediaType != "application/json")
        Core::Fail(Core::ErrorKind::Plain, "Response error: content type '{0}'", answer.MediaType);
}

Core::HttpRequest ServerDiscoveryEndpoint_EWR::MakeRequest(const std::string& baseUrl,
                                                           const std::string& path,
                                                           const Parameters& parameters) const {
    return {.Address = baseUrl + path, .Headers = {parameters.begin(), parameters.end()}, .TimeOut = 3s};
}

void ServerDiscoveryEndpoint_EWR::Check(const Core::HttpAnswer& answer) const {
    if (!answer.IsSuccess()) Core::Fail(Core::ErrorKind::Plain, "[{0}] Network error", answer.Status);
}

} // namespace Game::Client::ServerDiscovery
