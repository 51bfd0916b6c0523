#pragma once

#include "Core/Client/Engine/ResourceSystem/ContentConfig.h"
#include "Kit/Assets/DataAsset.h"

namespace Code {

/// "System/GameConfig": whom the program asks. MURBLE_SERVICE holds another address for discovery and
/// content.
class GameConfig : public Kit::DataAsset {
    CLASS(GameConfig, Kit::DataAsset)
    FIELD(DiscoveryUrl, std::string);
    FIELD(AutoConnectServer, std::string); // a part of its name
    FIELD(Content, Core::Client::Engine::ResourceSystem::ContentConfig);
    FIELD(ApplicationId, std::string); // in the store
    FIELD(SupportAddress, std::string);
    FIELD(LinkOrigin, std::string); // "https://…", without a slash at its end
};

} // namespace Code
