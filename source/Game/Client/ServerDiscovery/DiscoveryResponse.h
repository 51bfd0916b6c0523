#pragma once

#include "Game/Client/ServerDiscovery/ConfigHost.h"

namespace Game::Client::ServerDiscovery {

ENUM(ErrorCode, int, BadRequest = -1, Success, NoServers, OldVersion);

struct DiscoveryServerResponse {
    RECORD(DiscoveryServerResponse);
    int BoxId = 0; // the group of servers to which this client belongs
    bool IsAutoConnect = false;
    ServerDiscovery::ErrorCode ErrorCode = ErrorCode::Success;
    Core::List<ConfigHost> Hosts;

    std::string ToString() const;
};

/// Another discovery service, for developers to choose.
struct RegionEntry {
    RECORD(RegionEntry);
    int Id = 0;
    Core::Text Locale;
    Core::Text Url;
};

struct DiscoveryRegionResponse {
    RECORD(DiscoveryRegionResponse);
    int BoxId = 0;
    ServerDiscovery::ErrorCode ErrorCode = ErrorCode::Success;
    Core::List<RegionEntry> Regions;

    std::string ToString() const;
};

} // namespace Game::Client::ServerDiscovery
