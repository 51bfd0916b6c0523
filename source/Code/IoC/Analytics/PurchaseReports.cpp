/*
 * Forwards purchases from the game event bus to an event service, in a separate payload for each
 * of two classes. Both do their work in the constructor, where they subscribe a handler that
 * captures this; the object must therefore stay at its address while purchases can arrive.
 * FacebookSDK first checks its config and starts the service, while FirebaseContext subscribes
 * straight away.
 */
#include "Code/IoC/Analytics/PurchaseReports.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"

#include <nlohmann/json.hpp>

namespace Code::IoC::Analytics {

using Game::Client::Analytics::GameEventRevenue;
using Game::Client::Engine::DevicePermissions::DevicePermissionType;

MEMBERS(FacebookConfig);

FacebookSDK::FacebookSDK(
    Core::Dep<FacebookConfig> config, Core::Dep<Core::Client::GameEventSystem::IGameEventBus> events,
    Core::Dep<Game::Client::Engine::DevicePermissions::IDevicePermissionsManager> permissions,
    Core::Dep<Core::ILogger> log) {
    // Returning here means no start and no subscription: the object exists but stays silent. The
    // comparison is exact, so "OFF" would count as a real id.
    if (config->AppId.empty() || config->AppId == "off") {
        log->Warn("Facebook is disabled.");
        return;
    }
    const bool mayTrack = permissions->HasPermission(DevicePermissionType::AppTrackingTransparency);
    // A refusal stops nothing here. The service still starts and purchases are still sent, with
    // advertiser_tracking set to false.
    if (!mayTrack) log->Error("ATT is denied by user!");
    _service->Start(config->AppId, "");
    _service->SetUserProperty("advertiser_tracking", mayTrack);
    _service->Send("activate_app", nullptr);
    _subscriptions.Add(events->Subscribe<GameEventRevenue>([this](const GameEventRevenue& purchase) {
        _service->Send("purchase", {{"amount", purchase.Price},
                                    {"product_id", purchase.ProductId.String()},
                                    {"currency", purchase.CurrencyCode.String()},
                                    {"price", purchase.Price},
                                    {"quantity", purchase.Quantity}});
    }));
}

FirebaseContext::FirebaseContext(Core::Dep<Core::Client::GameEventSystem::IGameEventBus> events) {
    _subscriptions.Add(events->Subscribe<GameEventRevenue>([this](const GameEventRevenue& purchase) {
        _log->Info("FirebaseAnalytics => GameEventRevenue {0}", purchase.ProductId);
        // Unlike the payload above, this one carries the order id, as transaction_id.
        _service->Send("purchase", {{"price", purchase.Price},
                                    {"value", purchase.Price},
                                    {"transaction_id", purchase.OrderId.String()},
                                    {"currency", purchase.CurrencyCode.String()},
                                    {"quantity", purchase.Quantity},
                                    {"promotion_id", purchase.ProductId.String()}});
    }));
}

} // namespace Code::IoC::Analytics
