#pragma once

#include "Core/Base/IDisposable.h"
#include "Core/Rx/Observable.h"
#include "Game/Client/ServerDiscovery/DiscoveryResponse.h"
#include "Game/Client/UI/IElementSelectorListener.h"

namespace Game::Client::ServerDiscovery {

/// Asks the discovery service over HTTP. Of several requests that are made in one frame only the last is
/// sent.
///
/// The elements to choose from are the configured address and those of the regions. The choice is kept on the
/// device until a request to it fails.
class IServerDiscoveryEndpoint : public UI::IElementSelectorListener, public Core::IDisposable {
public:
    /// One answer or one error, on a later frame.
    virtual Core::Rx::Observable<DiscoveryServerResponse> ServerRequest() = 0;
    virtual Core::Rx::Observable<DiscoveryRegionResponse> RegionRequest() = 0;
};

} // namespace Game::Client::ServerDiscovery
