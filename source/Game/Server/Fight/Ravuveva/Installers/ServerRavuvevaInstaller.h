#pragma once

#include "Game/Common/Fight/BaseRavuvevaDI.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::Ravuveva::Installers {

/// Makes the services of one match, and disposes of them with it. Who reads a service in his constructor or
/// gets it by a property is made after it.
class ServerRavuvevaInstaller final : public BaseRavuvevaDI {
public:
    void InjectIntoRavuVeva(Container& container, Core::Ref<Core::ILogger> logger) override;

private:
    void InstallPhysics();
    void InstallPaths();
    void InstallCommon();
    void InstallKillAssist();
    void InstallBoosters();
    void InstallBullets();
    void InstallPerkSystem();
    void InstallBattleEvents();

    /// A service that lives as long as the match, known as `Service`.
    template <class Service, class T = Service, class... Args> Core::Ref<T> Add(Args&&... args) {
        auto service = Core::Make<T>(std::forward<Args>(args)...);
        _container->AddService<Service>(*service);
        if constexpr (std::is_convertible_v<T*, Core::IDisposable*>) Disposables.push_back(service);
        _services.push_back(service.Shared());
        return service;
    }

    Core::Ptr<Container> _container;
    Core::Ref<Core::ILogger> _logger;
    std::vector<std::shared_ptr<void>> _services;
};

} // namespace Game::Server::Fight::Ravuveva::Installers
