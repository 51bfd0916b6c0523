#pragma once

#include "Core/Client/GameEventSystem/IGameEventBus.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/Engine/DevicePermissions/IDevicePermissionsManager.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Services/EventService.h"

/// Services that hear of purchases, and of little else.
namespace Code::IoC::Analytics {

class FacebookConfig : public Kit::DataAsset {
    CLASS(FacebookConfig, Kit::DataAsset)
    FIELD(AppId, std::string); // without one, or when it is "off", nothing is sent
};

/// The social network from which players come.
class FacebookSDK {
public:
    FacebookSDK(Core::Dep<FacebookConfig> config,
                Core::Dep<Core::Client::GameEventSystem::IGameEventBus> events,
                Core::Dep<Game::Client::Engine::DevicePermissions::IDevicePermissionsManager> permissions,
                Core::Dep<Core::ILogger> log);

private:
    Core::Dep<Kit::EventService> _service = Core::Service;
    Core::Rx::CompositeDisposable _subscriptions;
};

/// The platform's own statistics of its apps.
class FirebaseContext {
public:
    FirebaseContext(Core::Dep<Core::Client::GameEventSystem::IGameEventBus> events);

private:
    Core::Dep<Kit::EventService> _service = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
    Core::Rx::CompositeDisposable _subscriptions;
};

} // namespace Code::IoC::Analytics
