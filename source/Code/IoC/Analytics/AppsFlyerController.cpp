/*
 * Translates a few game events into events of AppsFlyer. The constructor does all the wiring: it
 * starts the service, shares the installation id through the client's identity and subscribes to
 * the bus. With an empty DevKey it returns before any of that. The handlers end in Send, which
 * logs the event and passes it on.
 */
#include "Code/IoC/Analytics/AppsFlyerController.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"

#include <nlohmann/json.hpp>

namespace Code::IoC::Analytics {

using namespace Game::Client::Analytics;
using Game::Client::UserProfile::ResourceType;

MEMBERS(AppsFlyerConfig);

AppsFlyerController::AppsFlyerController(Core::Dep<AppsFlyerConfig> config,
                                         Core::Dep<Core::Client::GameEventSystem::IGameEventBus> events,
                                         Core::Dep<Game::Client::App::ClientIdentity> identity) {
    if (config->DevKey.empty()) {
        _log->Warn("AppsFlyer is turned off!");
        return;
    }
    _service->Start(config->DevKey, config->AppId);
    identity->InstallAttributionId = _service->InstallationId();

    // All values go out as text: a price of 4.9 becomes "4.90". The price isn't multiplied by the
    // quantity.
    _subscriptions.Add(events->Subscribe<GameEventRevenue>([this](const GameEventRevenue& purchase) {
        Send("af_purchase", {{"af_currency", purchase.CurrencyCode.String()},
                             {"af_revenue", fmt::format("{:.2f}", purchase.Price)},
                             {"af_quantity", std::to_string(purchase.Quantity)},
                             {"af_content_id", purchase.ProductId.String()},
                             {"af_order_id", purchase.OrderId.String()},
                             {"af_param_10", purchase.IsLocal ? "True" : "False"},
                             {"af_content_type", "purchase"}});
    }));
    _subscriptions.Add(events->Subscribe<GameViewEventMatchResultsViewEnabled>([this] { OnMatchResults(); }));
    _subscriptions.Add(
        events->Subscribe<GameViewEventTrophyRoadChangeReputationMax>([this](const auto& change) {
            // Fires only on the change that crosses a goal. From 1100 to 1200 sends "1150trophy",
            // from 1200 to 1300 nothing, and from 1100 to 9000 both events.
            for (const int goal : {1150, 8600})
                if (change.PreviousTotalReputationMax < goal && change.TotalReputationMax >= goal)
                    Send(fmt::format("{}trophy", goal));
        }));
    _subscriptions.Add(events->Subscribe<GameEventAdVideoFinished>([this] { Send("ad_video_finished"); }));
    _subscriptions.Add(events->Subscribe<GameEventBattlePassBuy>([this] { Send("buy_murblepass"); }));
}

void AppsFlyerController::OnMatchResults() {
    // Only a count of exactly 7 matches. It comes from the local preferences, the numbers below
    // from the profile.
    if (_prefs->GetInt("BattleCount") == 7) Send("RetainedD7");
    const int battles = _profile->GetResourceValue(ResourceType::BattleCount);
    const int victories = _profile->GetResourceValue(ResourceType::BattleFirstPlaceCount);
    // Every battle so far must be won: 6 of 6 sends "win_6battles", 6 of 7 nothing.
    if (battles == victories && battles >= 5 && battles <= 7) Send(fmt::format("win_{}battles", battles));
}

void AppsFlyerController::Send(const std::string& event) {
    // An empty object, so that the log shows {} instead of null.
    Send(event, Core::Json::object());
}

void AppsFlyerController::Send(const std::string& event, const Core::Json& parameters) {
    _log->Info("appsflyer event: {0} with args: {1}", event, parameters.dump());
    _service->Send(event, parameters);
}

} // namespace Code::IoC::Analytics
