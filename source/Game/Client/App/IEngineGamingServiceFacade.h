#pragma once

namespace Game::Client::App {

/// The online services of the platform on which the game runs.
class IEngineGamingServiceFacade {
public:
    virtual ~IEngineGamingServiceFacade() = default;
    virtual bool IsInitialized() const = 0;
};

} // namespace Game::Client::App
