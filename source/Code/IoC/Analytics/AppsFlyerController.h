/*
 * Declares a reporter that listens to the game event bus and passes events on to an event service,
 * by name and with optional JSON parameters. The config, the bus and the identity come in through
 * the constructor; the other services are member defaults, which are filled before the constructor
 * body runs and so can be used in it.
 */
#pragma once

#include "Core/Client/GameEventSystem/IGameEventBus.h"
#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/App/ClientIdentity.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Services/EventService.h"

namespace Code::IoC::Analytics {

class AppsFlyerConfig : public Kit::DataAsset {
    CLASS(AppsFlyerConfig, Kit::DataAsset)
    FIELD(DevKey, std::string); // without one nothing is sent
    FIELD(AppId, std::string);
};

/// Tells the service that knows which advertisement has brought the player what became of him.
class AppsFlyerController {
public:
    AppsFlyerController(Core::Dep<AppsFlyerConfig> config,
                        Core::Dep<Core::Client::GameEventSystem::IGameEventBus> events,
                        Core::Dep<Game::Client::App::ClientIdentity> identity);

private:
    void Send(const std::string& event, const Core::Json& parameters);
    void Send(const std::string& event);
    void OnMatchResults();

    Core::Dep<Kit::EventService> _service = Core::Service;
    Core::Dep<Game::Client::UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    // Keep this last: members are destroyed in reverse order, so the subscriptions go before the
    // services above them.
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Code::IoC::Analytics
