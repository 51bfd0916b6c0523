/*
 * Forwards game events and user properties to the event service. Initialize starts the service and
 * subscribes to the event types that have an EventName; Send then builds the parameters from the
 * fields that the type's record describes, so a new event needs no code here. Revenue takes its
 * own path through Report. Before a successful Initialize, user ids and properties are logged but
 * go no further.
 */
#include "Code/IoC/Analytics/AmplitudeAnalyticSystem.h"

#include "Core/Base/Guard.h"
#include "Core/Client/Engine/GameEventSystem/GameViewEvent.h"
#include "Core/Records/Json.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

#include <array>
#include <nlohmann/json.hpp>

namespace Code::IoC::Analytics {

using namespace Core::Client::GameEventSystem;
using namespace Game::Client::Analytics;

MEMBERS(AmplitudeConfig);

namespace {

/// In the order of SharedProperty.
constexpr std::array<std::string_view, 21> PropertyNames = {
    "appsflyer_id",
    "battles_started",
    "current_game_mode",
    "current_league_id",
    "custom_session_id",
    "days_from_start",
    "gamecenter_id",
    "gamecenter_name",
    "googleplay_id",
    "googleplay_name",
    "is_meta_tutorial_skipped",
    "offer_ids",
    "rate_profile",
    "bpoint",
    "murble",
    "gold_murble",
    "reputation",
    "reputation_max",
    "treasury_bpoint_percent",
    "treasury_murble_percent",
    "treasury_level",
};

// The enum value is the index: 3 gives "current_league_id". A new property needs its name at the
// same position; at() throws when the value lies beyond the table.
std::string NameOf(SharedProperty property) {
    return std::string(PropertyNames.at(static_cast<size_t>(property)));
}

/// "ScreenId" is "screen_id".
std::string ParameterName(std::string_view field) {
    std::string name;
    for (const char c : field) {
        const bool isUpper = c >= 'A' && c <= 'Z';
        // Each capital counts by itself: "UserID" becomes "user_i_d". Renaming a field of an event
        // thus renames the parameter that is sent.
        if (isUpper && !name.empty()) name += '_';
        name += isUpper ? static_cast<char>(c - 'A' + 'a') : c;
    }
    return name;
}

/// Null when it has none. How an event sounds is no parameter.
Core::Json ParametersOf(const PublishedEvent& event) {
    Core::Json parameters;
    // A pointer to bytes, because the field offsets are added to it.
    const auto* start = static_cast<const std::byte*>(event.Get());
    for (const auto& field : event.Type().Record().Fields())
        if (field.Type != &Core::TypeOf<SoundCue>)
            parameters[ParameterName(field.Name)] = Core::ToJson(*field.Type, start + field.Offset);
    return parameters;
}

} // namespace

AmplitudeAnalyticSystem::~AmplitudeAnalyticSystem() {
    // An exception that left the destructor would end the program, hence the guard around Stop.
    Core::Guarded("analytics", [this] { Stop(); });
    // The handlers hold this object's pointer and must not outlive it.
    _subscriptions->Dispose();
}

// Meant to run once, as each run adds its subscriptions to the earlier ones.
void AmplitudeAnalyticSystem::Initialize() {
    if (_config->ApiKey.empty()) return _log->Warn("Analytic is turned off!");
    if (_config->Url.empty()) return _log->Warn("Analytic url is empty");
    _service->Start(_config->ApiKey, _config->Url);
    // Set before the call of Start below, which does nothing without it.
    _isInitialized = true;

    for (const auto* type : GameEventType::All())
        if (!type->EventName.empty())
            _events
                ->Subscribe(
                    *type, [this](const auto& event) { Send(event); }, GameEventQueue::NextFrame)
                .AddTo(_subscriptions);
    // Has its own handler because Report fills a purchase with receipt and signature instead of
    // generic parameters.
    _events->Subscribe<GameEventRevenue>([this](const auto& event) { Report(event); }).AddTo(_subscriptions);
    Start();
}

void AmplitudeAnalyticSystem::Start() {
    if (_isInitialized) _service->SetUserProperty("analytics_schema_version", _config->SchemeVersion);
}

// Only the user is forgotten. The subscriptions stay, so events published later are still sent.
void AmplitudeAnalyticSystem::Stop() {
    if (_isInitialized) _service->ForgetUser();
}

void AmplitudeAnalyticSystem::SetUserId(int64_t userId) {
    if (_isInitialized) _service->SetUserId(std::to_string(userId));
    _log->Info("set user id {0}", userId);
}

void AmplitudeAnalyticSystem::Set(SharedProperty property, SharedValue value) {
    // Whichever type the variant holds becomes the matching JSON value.
    SetUserProperty(NameOf(property), std::visit([](const auto& it) { return Core::Json(it); }, value));
}

void AmplitudeAnalyticSystem::Unset(SharedProperty property) {
    // Unsetting is sending the property with a JSON null.
    SetUserProperty(NameOf(property), nullptr);
}

void AmplitudeAnalyticSystem::SetUserProperty(const std::string& name, const Core::Json& value) {
    // Asks for the level first, to spare the dump when nobody logs it.
    if (_log->IsEnabled(Core::LogLevel::Info)) _log->Info("set user property {0}: {1}", name, value.dump());
    if (_isInitialized) _service->SetUserProperty(name, value);
}

// Needs no check of _isInitialized: its subscriptions are made only after the service was started.
void AmplitudeAnalyticSystem::Send(const PublishedEvent& event) {
    const std::string name(event.Type().EventName);
    const auto parameters = ParametersOf(event);
    if (_log->IsEnabled(Core::LogLevel::Info)) _log->Info("send event {0}: {1}", name, parameters.dump());
    _service->Send(name, parameters);
}

/// The receipt stays out of the log.
void AmplitudeAnalyticSystem::Report(const GameEventRevenue& event) {
    _log->Info("send event Revenue: {0} x {1}, {2} {3}", event.Quantity, event.ProductId, event.Price,
               event.CurrencyCode);
    _service->Report({
        .ProductId = event.ProductId,
        .Quantity = event.Quantity,
        .Price = event.Price,
        .CurrencyCode = event.CurrencyCode,
        .IsLocal = event.IsLocal,
        .Receipt = event.Receipt,
        .ReceiptSignature = event.ReceiptSignature,
    });
}

} // namespace Code::IoC::Analytics
