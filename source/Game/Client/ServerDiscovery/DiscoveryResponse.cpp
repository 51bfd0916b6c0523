#include "Game/Client/ServerDiscovery/DiscoveryResponse.h"

namespace Game::Client::ServerDiscovery {

FIELDS(DiscoveryServerResponse, BoxId, IsAutoConnect, ErrorCode, Hosts);
FIELDS(RegionEntry, Id, Locale, Url);
FIELDS(DiscoveryRegionResponse, BoxId, ErrorCode, Regions);

} // namespace Game::Client::ServerDiscovery
