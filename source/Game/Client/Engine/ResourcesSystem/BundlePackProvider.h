#pragma once

#include <string>

namespace Game::Client::Engine::ResourcesSystem {

/// In which pack a bundle comes with the program. Whoever packs the content writes it into the catalogue.
struct BundlePackProvider {
    static std::string GetPackName(const std::string& url);
};

} // namespace Game::Client::Engine::ResourcesSystem
