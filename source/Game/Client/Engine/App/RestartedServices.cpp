/*
 * Calls the noted functions one by one, resets in the order of adding and disposals by Order, and
 * lets none of their exceptions out.
 */
#include "Game/Client/Engine/App/RestartedServices.h"

namespace Game::Client::Engine::App {

namespace {

void Try(Core::ILogger& log, std::string_view what, const std::string& name,
         const std::function<void()>& call) {
    if (!call) return;
    log.Trace("{0} game service: {1}", what, name);
    try {
        call();
    } catch (...) {
        log.Error(Core::Format("{0} of {1} failed", what, name), std::current_exception());
    }
}

} // namespace

void RestartedServices::Reset(Core::ILogger& log) const {
    // Goes over a copy, so that a service noted during a reset doesn't disturb the loop.
    for (const auto& service : std::vector(_services)) Try(log, "Reset", service.Name, service.Reset);
}

void RestartedServices::Dispose(Core::ILogger& log) const {
    auto services = _services;
    // Equal orders keep the order of adding.
    std::ranges::stable_sort(services, {}, &Service::Order);
    for (const auto& service : services) Try(log, "Dispose", service.Name, service.Dispose);
}

} // namespace Game::Client::Engine::App
