#pragma once

#include "Core/Client/Engine/ResourceSystem/IResourceManager.h"
#include "Game/Client/ServerDiscovery/ConfigHost.h"

namespace Game::Client::Engine::App {

/// Where this run gets its content, and in which versions: what the chosen server wants.
struct ContentRuntimeConfig {
    Core::Client::Engine::ResourceSystem::ResourceSystemMode Mode;
    std::string BaseUrl; // ends in a slash
    ServerDiscovery::ConfigContent Content;
};

} // namespace Game::Client::Engine::App
