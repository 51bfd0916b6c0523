/*
 * Links the game's event bus and its shared user properties to one event service. Events arrive by
 * subscription and leave through Send or Report, while properties come in directly through Set and
 * Unset, which both end in SetUserProperty. Initialize has to come first, since the other calls
 * reach the service only after it succeeded.
 */
#pragma once

#include "Core/Client/GameEventSystem/IGameEventBus.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Rx/CompositeDisposable.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Analytics/IAnalyticSystem.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Services/EventService.h"

namespace Code::IoC::Analytics {

class AmplitudeConfig : public Kit::DataAsset {
    CLASS(AmplitudeConfig, Kit::DataAsset)
    FIELD(ApiKey, std::string); // without one nothing is sent
    // Sent by Start as the user property "analytics_schema_version".
    FIELD(SchemeVersion, std::string);
    // As necessary as the key: when it is empty, the service isn't started.
    FIELD(Url, std::string);
};

/// Sends each AnalyticsEvent that somebody publishes, under its name and with its fields.
class AmplitudeAnalyticSystem : public Game::Client::Analytics::IAnalyticSystem,
                                public Game::Client::Analytics::IAnalyticSharedProperties {
public:
    ~AmplitudeAnalyticSystem() override;

    void Initialize() override;
    void Start() override;
    void Stop() override;
    void SetUserId(int64_t userId) override;
    // The system is its own property store, so the reference lasts as long as the system.
    IAnalyticSharedProperties& Properties() override { return *this; }

    void Set(Game::Client::Analytics::SharedProperty property,
             Game::Client::Analytics::SharedValue value) override;
    void Unset(Game::Client::Analytics::SharedProperty property) override;

private:
    void Send(const Core::Client::GameEventSystem::PublishedEvent& event);
    void Report(const Game::Client::Analytics::GameEventRevenue& event);
    void SetUserProperty(const std::string& name, const Core::Json& value);

    Core::Dep<Core::ILogger> _log = Core::Service;
    Core::Dep<AmplitudeConfig> _config = Core::Service;
    Core::Dep<Kit::EventService> _service = Core::Service;
    Core::Dep<Core::Client::GameEventSystem::IGameEventBus> _events = Core::Service;
    Core::Ref<Core::Rx::CompositeDisposable> _subscriptions = Core::Make<Core::Rx::CompositeDisposable>();
    // True once the service was started with a key and a URL.
    bool _isInitialized = false;
};

} // namespace Code::IoC::Analytics
