#pragma once

#include "Core/Base/Error.h"
#include "Core/Extensions/IService.h"
#include "Core/Logging/ILogger.h"

namespace Game::Client::Engine::App {

/// What must not stay as it is when the player is forced out of his room or the game restarts. Services are
/// noted when they are made, so one that nobody has asked for is left alone.
class RestartedServices {
public:
    struct Service {
        std::string Name;
        int Order = 0;                 // a restart disposes in ascending order
        std::function<void()> Reset;   // when he is forced out; may be empty
        std::function<void()> Dispose; // before the game restarts; may be empty
    };
    /// For services that are disposed after all with an order of their own.
    static constexpr int Last = 1000;

    void Add(Service service) { _services.push_back(std::move(service)); }

    /// One that fails is logged, and the next has its turn.
    void Reset(Core::ILogger& log) const;
    void Dispose(Core::ILogger& log) const;

private:
    std::vector<Service> _services;
};

} // namespace Game::Client::Engine::App
