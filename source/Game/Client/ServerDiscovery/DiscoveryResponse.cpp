#include "Game/Client/ServerDiscovery/DiscoveryResponse.h"

#include "Core/Extensions/StringExtensions.h"

namespace Game::Client::ServerDiscovery {

namespace {

template <class Items, class F> std::string Listed(const Items& items, F toText) {
    if (items.IsNil()) return "NO HOSTS FOUND!";
    std::vector<std::string> texts;
    for (const auto& item : items) texts.push_back(toText(item));
    return Core::Join(texts, "|");
}

} // namespace

FIELDS(DiscoveryServerResponse, BoxId, IsAutoConnect, ErrorCode, Hosts);
FIELDS(RegionEntry, Id, Locale, Url);
FIELDS(DiscoveryRegionResponse, BoxId, ErrorCode, Regions);

std::string DiscoveryServerResponse::ToString() const {
    return Core::Format("BoxId: {0}, IsAutoConnect: {1}, ErrorCode: {2}, Hosts: {3}", BoxId, IsAutoConnect,
                        ErrorCode, Listed(Hosts, [](const auto& host) { return host.ToString(); }));
}

std::string DiscoveryRegionResponse::ToString() const {
    return Core::Format("BoxId: {0}, ErrorCode: {1}, Regions: {2}", BoxId, ErrorCode,
                        Listed(Regions, [](const auto& region) { return region.Url.String(); }));
}

} // namespace Game::Client::ServerDiscovery
