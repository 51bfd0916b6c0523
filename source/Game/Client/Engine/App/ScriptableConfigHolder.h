#pragma once

#include "Game/Client/Contexts/Shop/OfferOrderingSettingsAdapter.h"
#include "Kit/Assets/DataAsset.h"

namespace Game::Client::Engine::App {

/// Settings that come with the downloaded content, so that they change without a new client.
class ScriptableConfigHolder : public Kit::DataAsset {
    CLASS(ScriptableConfigHolder, Kit::DataAsset)
    FIELD(OfferOrdering, Contexts::OfferOrderingConfig);

public:
    static constexpr const char* ResourceId = "core_system_configs_configsholder";
};

} // namespace Game::Client::Engine::App
