#pragma once

namespace Game::Client::App {

class IAppStoreTools {
public:
    virtual ~IAppStoreTools() = default;
    /// Opens the game's page in the platform's store.
    virtual void GoToStore() = 0;
};

} // namespace Game::Client::App
