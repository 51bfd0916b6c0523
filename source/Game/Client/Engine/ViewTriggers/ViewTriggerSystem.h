#pragma once

#include "Game/Client/Engine/ViewTriggers/IViewTrigger.h"

namespace Game::Client::Engine::ViewTriggers {

/// Opens the screens that are due when the player comes to the hub, one after another; the hub itself comes
/// last. One that fails is logged, and the next one comes.
class ViewTriggerSystem final : public Core::IDisposable {
public:
    explicit ViewTriggerSystem(Core::Container& services) : _services(services) {}

    void Initialize();
    /// Finds out which screens are due. One that is due later than that waits for the next visit.
    Core::Coroutines::Coroutine PrepareAsync();
    Core::Coroutines::Coroutine UpdateAsync();
    void Dispose() override;

private:
    bool IsDue(const IViewTrigger& trigger) const;
    /// Ends with the flow, also when that raises an error.
    Core::Coroutines::Coroutine Safely(Core::Coroutines::Coroutine flow) const;

    Core::Container& _services;
    const Core::Dep<Core::ILogger> _log = Core::Service;
    std::vector<Core::Ref<IViewTrigger>> _triggers;
    std::vector<Core::Ref<IViewTrigger>> _triggersToShow;
};

} // namespace Game::Client::Engine::ViewTriggers
